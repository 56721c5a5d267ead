// Pages and windows of the partners; those of their growth stand in growth/views.ts.
import { LayerType, type ViewRow } from '../app/registry'
import type { CardVO } from './CardVO'
import type { PartnerViewData } from './info/HideShowTypeEnum'
import type { SmallInfo } from './info/PartnerInfoSmallWin'
import type { BloodRollTip } from './tips/BloodRollTip'
import type { SkillData } from './widgets/SkillIcon'

const { UI, PopUp } = LayerType

export const partnerViews: { readonly [name: string]: ViewRow } = {
  PartnerPage: {
    id: 300,
    layer: UI,
    prefab: 'gui/partner/PartnerPage',
    load: () => import('./page/PartnerPage').then((file) => file.PartnerPage),
  },
  PartnerMainWin: {
    id: 301,
    layer: UI,
    prefab: 'gui/partner/PartnerMainWin',
    load: () => import('./main/PartnerMainWin').then((file) => file.PartnerMainWin),
  },
  PartnerInfoPage: {
    id: 302,
    layer: UI,
    prefab: 'gui/partner/PartnerInfoPage',
    load: () => import('./info/PartnerInfoPage').then((file) => file.PartnerInfoPage),
  },
  PartnerInfoSmallWin: {
    id: 303,
    layer: PopUp,
    prefab: 'gui/partner/PartnerInfoSmallWin',
    hide_below: 0,
    load: () => import('./info/PartnerInfoSmallWin').then((file) => file.PartnerInfoSmallWin),
  },
  PartnerInfoWin: {
    id: 304,
    layer: UI,
    prefab: 'gui/partner/PartnerInfoWin',
    load: () => import('./info/PartnerInfoWin').then((file) => file.PartnerInfoWin),
  },
  PartnerAllAttrWin: {
    id: 305,
    layer: PopUp,
    prefab: 'gui/partner/PartnerAllAttrWin',
    hide_below: 0,
    load: () => import('./attributes/PartnerAllAttrWin').then((file) => file.PartnerAllAttrWin),
  },
  PartnerRankWin: {
    id: 306,
    layer: UI,
    prefab: 'gui/partner/PartnerRankPage',
    load: () => import('./ranks/PartnerRankPage').then((file) => file.PartnerRankPage),
  },
  SkillInfoWin: {
    id: 307,
    layer: PopUp,
    prefab: 'gui/common/SkillInfoWin',
    hide_below: 0,
    load: () => import('./skills/SkillInfoWin').then((file) => file.SkillInfoWin),
  },
  SkillJXInfoWin: {
    id: 308,
    layer: PopUp,
    prefab: 'gui/common/SkillJXInfoWin',
    hide_below: 0,
    load: () => import('./skills/SkillJXInfoWin').then((file) => file.SkillJXInfoWin),
  },
  SkillInfoSpecWin: {
    id: 309,
    layer: PopUp,
    prefab: 'gui/common/SkillInfoSpecWin',
    hide_below: 0,
    load: () => import('./skills/SkillInfoSpecWin').then((file) => file.SkillInfoSpecWin),
  },
  GainPartnerWin: {
    id: 310,
    layer: PopUp,
    prefab: 'gui/partner/GainPartnerWin',
    hide_below: 0,
    load: () => import('./gain/GainPartnerWin').then((file) => file.GainPartnerWin),
  },
  PartnerGainWin: {
    id: 311,
    layer: PopUp,
    prefab: 'gui/common/CommonGainWin',
    hide_below: 0,
    load: () => import('./gain/PartnerGainWin').then((file) => file.PartnerGainWin),
  },
  PartnerNewSkinWin: {
    id: 312,
    layer: PopUp,
    prefab: 'gui/partner/PartnerNewSkinWin',
    hide_below: 0,
    load: () => import('./gain/PartnerNewSkinWin').then((file) => file.PartnerNewSkinWin),
  },
  PartnerLiHuiPage: {
    id: 313,
    layer: UI,
    prefab: 'gui/partner/PartnerLiHuiPage',
    load: () => import('./main/portraits').then((file) => file.PartnerLiHuiPage),
  },
  PartnerMingGeWin: {
    id: 314,
    layer: PopUp,
    prefab: 'gui/partner/PartnerMingGeWin',
    hide_below: 0,
    load: () => import('./main/portraits').then((file) => file.PartnerMingGeWin),
  },
}

declare module '../app/registry' {
  interface Shared {
    BloodRollTip: typeof BloodRollTip
  }
  interface GameEvents {
    /** the partner window shows another of its pages, by place */
    PartnerTabUpdate: number
    /** its page was changed: what the sage screens celebrate can go */
    PartnerHSUpClose: undefined
    /** the window that celebrates a new star has closed */
    PartnerXMClose: undefined
    /** a skin was picked to be looked at */
    PartnerSkinUpdate: number
    /** a partner has its last star */
    PartnerStarFull: undefined
    /** the tutorial points at a level button of the partner page */
    PartnerPageScrollView: undefined
  }
  interface Views {
    PartnerMainWin: PartnerViewData
    PartnerInfoPage: PartnerViewData
    PartnerInfoSmallWin: SmallInfo
    PartnerInfoWin: PartnerViewData
    /** whoever has attributes */
    PartnerAllAttrWin: unknown
    PartnerRankWin: unknown
    SkillInfoSpecWin: SkillData
    GainPartnerWin: unknown
    PartnerGainWin: { data: readonly CardVO[] }
    PartnerLiHuiPage: CardVO
    PartnerMingGeWin: CardVO
  }
}
