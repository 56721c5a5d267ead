import { feature, LayerType, type LinkData, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { TwinType, XunbaoType } from './kinds'
import { TreasureModel } from './TreasureModel'
import type { CountData } from './windows/Xunbao2AlertWin'
import { Xunbao2Model } from './Xunbao2Model'
import { XunbaoShopModel } from './XunbaoShopModel'
import { XunxianModel } from './XunxianModel'

const { UI } = LayerType

/** Opens the hunt. A link can also open the tasks of the second tab. */
function openHunt(data: LinkData): void {
  zq.module.open(UIID.Xunbao2Win, data)
  if (data.tabIdx === 2 && data.tabIdx2 === UIID.CanbaoTaskWin) {
    zq.timer.scheduleOnce(() => zq.module.open(UIID.CanbaoTaskWin), 0.1)
  }
}

export default feature({
  name: 'hunt',
  gui: 'findbaby',
  models: {
    10: () => TreasureModel,
    59: () => XunbaoShopModel,
    75: () => Xunbao2Model,
    124: () => XunxianModel,
  },
  views: {
    // these numbers also appear in the tables and in the badges of the hunt
    Xunbao2Win: { id: 827, layer: UI, follow: openHunt, load: () => import('./hub/Xunbao2Win') },
    XunBaoPage: { id: 802, layer: UI, load: () => import('./page/XunBaoPage') },
    CanbaoTaskWin: { id: 24200, hide_below: 0, load: () => import('./windows/CanbaoTaskWin') },
    CanbaoWishWin: { id: 24201, hide_below: 0, load: () => import('./windows/CanbaoWishWin') },
    Xunbao2AlertWin: { id: 24202, hide_below: 0, load: () => import('./windows/Xunbao2AlertWin') },
    Xunbao2AwardWin: { id: 24203, hide_below: 0, load: () => import('./windows/Xunbao2AwardWin') },
    XunBaoShopWin: { id: 24204, hide_below: 0, load: () => import('./windows/XunBaoShopWin') },
    FindBabyInfoWin: { id: 24205, hide_below: 0, load: () => import('./page/FindBabyInfoWin') },
    XunBaoWishWin: { id: 24206, hide_below: 0, load: () => import('./page/XunBaoWishWin') },
    ZhuanXiangWin: { id: 24207, hide_below: 0, load: () => import('./page/ZhuanXiangWin') },
    TreasureWin: { id: 24208, hide_below: 0, load: () => import('./page/TreasureWin') },
    TreasureGetWin: { id: 24209, hide_below: 0, load: () => import('./page/TreasureGetWin') },
  },
  commands: { 全部抽奖道具: 'draws 200' },
})

declare module '../../app/registry' {
  interface Models {
    XunbaoShopModel: XunbaoShopModel
    TreasureModel: TreasureModel
    Xunbao2Model: Xunbao2Model
    XunxianModel: XunxianModel
  }
  interface Views {
    /** `tabIdx` counts from 1 */
    Xunbao2Win: { readonly tabIdx?: number } | undefined
    CanbaoTaskWin: { readonly type: TwinType } | undefined
    CanbaoWishWin: { readonly code?: number; readonly type: TwinType }
    Xunbao2AlertWin: CountData
    Xunbao2AwardWin: { readonly type: XunbaoType } | undefined
    XunBaoShopWin: { readonly tabIdx?: number } | undefined
    /** `tabIdx2` is 1 to select 珍宝阁 first */
    XunBaoPage: { readonly tabIdx?: number; readonly tabIdx2?: number } | undefined
    /** 0: prizes of 探宝阁, 1: prizes of 珍宝阁 */
    FindBabyInfoWin: { readonly tabIdx: number } | undefined
    XunBaoWishWin: { readonly code: number; readonly title?: string } | undefined
    ZhuanXiangWin: undefined
    TreasureWin: undefined
    /** 1: the common draw, 2: the expensive one */
    TreasureGetWin: { readonly idx: 1 | 2 }
  }
  interface GameEvents {
    /** the progress of a task of the hunt has changed */
    XunbaoTaskUpdate: undefined
    /** whether touches on the hunt are blocked, since a vessel opens */
    XunbaoBlockNode: boolean
    /** whether touches on the treasure page are blocked, since a vessel opens */
    XunbaoSheidClick: boolean
    /** the player has chosen a number of draws */
    TreasureDrawData: { readonly type: 1 | 2; readonly cont: number }
    /** the player has bought an exclusive pack */
    TreasureZX: undefined
  }
}
