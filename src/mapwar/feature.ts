import { feature } from '../app/registry'
import { RealmsModel } from './RealmsModel'
import { RealmsProxy } from './RealmsProxy'
import { ZiroDuvMeetModel } from './ZiroDuvMeetModel'
import { ZiroDuvProxy } from './ZiroDuvProxy'

export default feature({
  name: 'mapwar',
  models: { 112: () => RealmsModel },
  otherModels: [() => ZiroDuvMeetModel],
  proxies: {
    realms: () => RealmsProxy,
    ziroDuv: () => ZiroDuvProxy,
  },
  services: { ziroDuvModel: () => ZiroDuvMeetModel.ins },
})

declare module '../app/registry' {
  interface Proxies {
    realms: RealmsProxy
    ziroDuv: ZiroDuvProxy
  }
}
