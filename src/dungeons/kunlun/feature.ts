import { feature } from '../../app/registry'
import { KunlunModel } from './KunlunModel'

export default feature({ name: 'kunlun', models: { 83: () => KunlunModel } })
