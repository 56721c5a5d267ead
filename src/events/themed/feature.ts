/*
 * Registers FuXingLaiLinModel under the key 92, without any views.
 */
import { feature } from '../../app/registry'
import { FuXingLaiLinModel } from './FuXingLaiLinModel'

export default feature({
  name: 'themed',
  models: { 92: () => FuXingLaiLinModel },
})
