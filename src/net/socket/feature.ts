import { type TypeName, velmora } from '../../../proto'
import { feature } from '../../app/registry'
import { NetMgr } from './NetMgr'

/** Apart from the login's own feature, because that must be small and this knows every message. */
export default feature({
  name: 'socket',
  services: { net: () => new NetMgr() },
  shared: {
    newMessage: (name) => velmora.create(name as TypeName, true),
    decodeMessage: (name, bytes) => velmora.decode(name as TypeName, bytes),
  },
})
