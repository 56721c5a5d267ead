/*
 * Registers the war with the app: a window loaded on first use, the model, the proxy and the
 * service. The declarations below merge with the app's own interfaces, so their names have to
 * match the keys passed to feature.
 */
import { feature, LayerType } from '../../app/registry'
import type { SettlementNews, WarNews } from './state'
import './tables'
import { ZiroDuvMeetModel } from './ZiroDuvMeetModel'
import { ZiroDuvProxy } from './ZiroDuvProxy'

export default feature({
  name: 'ziroduv',
  gui: 'ziroduvmeet',
  endsWithGuild: true,
  views: {
    ZiroDuvBigMapWin: { id: 1880, layer: LayerType.UI, load: () => import('./map/ZiroDuvBigMapWin') },
  },
  otherModels: [() => ZiroDuvMeetModel],
  proxies: { ziroDuv: () => ZiroDuvProxy },
  services: { ziroDuvModel: () => ZiroDuvMeetModel.ins },
})

declare module '../../app/registry' {
  interface Views {
    ZiroDuvBigMapWin: undefined
  }
  interface Models {
    ZiroDuvMeetModel: ZiroDuvMeetModel
  }
  interface Proxies {
    ziroDuv: ZiroDuvProxy
  }
  interface GameEvents {
    ZiroDuvInfoUpate: WarNews
    /** countdowns of the war have moved on */
    ZiroDuvSecondUpdate: readonly [kind: number, ...of: (number | string)[]]
    /** something waits in `tipsInfoList` */
    ZiroDuvShowTipsUpdat: readonly [tipType: number]
    ZiroDuvSettlementEvent: SettlementNews
  }
}

declare module '../../app/services' {
  // Extending the class gives the service the model's members without a second list to keep in
  // step.
  interface ZiroDuvService extends ZiroDuvMeetModel {}
}
