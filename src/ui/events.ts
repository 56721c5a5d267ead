import type { CostTip } from './tips/RollTips'

declare module '../app/registry' {
  interface GameEvents {
    /** UI id of a page or window that has closed */
    GlobalCloseUI: number
    /** module whose title the top bar shows */
    ChangeTopTitile: number | string
    /** whether the upper bar leaves its left end to the page in front */
    OwnBarsChange: boolean
    /** parameter of a link in a text that no view owns */
    GlobalRichTextClickEvent: string
    GlobalShowCostChange: CostTip
    UpdateAttrCost: CostTip
    /** a notice of the guild's transports: its row and its values */
    TransPopTip: { cfg: { id: number }; params?: unknown[] }
    /** something drawn flies to the top bar */
    showXunbao2Drop: { targetNode: import('../engine').Node }
    /** a partner's blood has risen */
    ShowBloodTip: { code: number; cur: number; pre: number; max: number }
    ActLoppUpdate: import('./tips/LoopEventTips').LoopEventProgress
    PopPrayTips: import('./tips/PrayTips').PrayProgress
    PreciousTask: { vo: unknown; changeCnt: number }
  }
}
