import { feature, LayerType, type LinkData, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { TwinType, XunbaoType } from './kinds'
import { TreasureModel } from './TreasureModel'
import type { CountData } from './windows/Xunbao2AlertWin'
import { Xunbao2Model } from './Xunbao2Model'
import { XunbaoShopModel } from './XunbaoShopModel'
import { XunxianModel } from './XunxianModel'

const { UI } = LayerType

/** A link may lead on to the tasks of the second tab. */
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
    // tables and the badges of the hunt name these two by their numbers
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
    /** `tabIdx`: from 1 */
    Xunbao2Win: { readonly tabIdx?: number } | undefined
    CanbaoTaskWin: { readonly type: TwinType } | undefined
    CanbaoWishWin: { readonly code?: number; readonly type: TwinType }
    Xunbao2AlertWin: CountData
    Xunbao2AwardWin: { readonly type: XunbaoType } | undefined
    XunBaoShopWin: { readonly tabIdx?: number } | undefined
    /** `tabIdx2` 1: 珍宝阁 comes first */
    XunBaoPage: { readonly tabIdx?: number; readonly tabIdx2?: number } | undefined
    /** 0: what 探宝阁 can bring, 1: the same of 珍宝阁 */
    FindBabyInfoWin: { readonly tabIdx: number } | undefined
    XunBaoWishWin: { readonly code: number; readonly title?: string } | undefined
    ZhuanXiangWin: undefined
    TreasureWin: undefined
    /** 1: the common draw, 2: the dear one */
    TreasureGetWin: { readonly idx: 1 | 2 }
  }
  interface GameEvents {
    /** a task of the hunt has gone on */
    XunbaoTaskUpdate: undefined
    /** nothing of the hunt can be touched while a vessel opens */
    XunbaoBlockNode: boolean
    /** the same on the treasure page */
    XunbaoSheidClick: boolean
    /** so many draws were chosen */
    TreasureDrawData: { readonly type: 1 | 2; readonly cont: number }
    /** an exclusive pack was bought */
    TreasureZX: undefined
  }
}
