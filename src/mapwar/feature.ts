import { feature } from '../app/registry'
import { DivinityModel } from './DivinityModel'
import { DivinityOrderModel } from './DivinityOrderModel'
import { DivinityProxy } from './DivinityProxy'
import { RealmsModel } from './RealmsModel'
import { RealmsProxy } from './RealmsProxy'
import { ZiroDuvMeetModel } from './ZiroDuvMeetModel'
import { ZiroDuvProxy } from './ZiroDuvProxy'

export default feature({
  name: 'mapwar',
  models: {
    112: () => RealmsModel,
    129: () => DivinityModel,
    229: () => DivinityOrderModel,
  },
  otherModels: [() => ZiroDuvMeetModel],
  proxies: {
    realms: () => RealmsProxy,
    ziroDuv: () => ZiroDuvProxy,
    divinity: () => DivinityProxy,
  },
  services: { ziroDuvModel: () => ZiroDuvMeetModel.ins },
})

declare module '../app/registry' {
  interface Models {
    DivinityModel: DivinityModel
  }
  interface Proxies {
    realms: RealmsProxy
    ziroDuv: ZiroDuvProxy
    divinity: DivinityProxy
  }
}
