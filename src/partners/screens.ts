// Pages and windows of the partners; those of their growth stand in growth/views.ts.
import { LayerType, type ViewRow } from '../app/registry'
import type { SkillData } from '../items/widgets/SkillIcon'
import type { CardVO } from './CardVO'
import type { PartnerViewData } from './info/HideShowTypeEnum'
import type { SmallInfo } from './info/PartnerInfoSmallWin'
import { openWhoGrows } from './main/whoGrows'
import type { BloodRollTip } from './tips/BloodRollTip'

const { UI } = LayerType

export const partnerViews: { readonly [name: string]: ViewRow } = {
  PartnerPage: { id: 300, layer: UI, load: () => import('./page/PartnerPage') },
  PartnerMainWin: { id: 301, layer: UI, follow: openWhoGrows, load: () => import('./main/PartnerMainWin') },
  // a partner of another player, opened from the window of one's own
  PartnerShownWin: {
    id: 316,
    layer: UI,
    prefab: 'gui/partner/PartnerMainWin',
    load: () => import('./main/PartnerMainWin').then((file) => file.PartnerMainWin),
  },
  PartnerTuJianWin: { id: 315, layer: UI, load: () => import('./main/PartnerTuJianWin') },
  PartnerInfoPage: { id: 302, layer: UI, load: () => import('./info/PartnerInfoPage') },
  PartnerInfoSmallWin: { id: 303, hide_below: 0, load: () => import('./info/PartnerInfoSmallWin') },
  PartnerInfoWin: { id: 304, layer: UI, load: () => import('./info/PartnerInfoWin') },
  PartnerAllAttrWin: { id: 305, hide_below: 0, load: () => import('./attributes/PartnerAllAttrWin') },
  PartnerRankWin: {
    id: 306,
    layer: UI,
    prefab: 'gui/partner/PartnerRankPage',
    load: () => import('./ranks/PartnerRankPage').then((file) => file.PartnerRankPage),
  },
  SkillInfoWin: {
    id: 307,
    prefab: 'gui/common/SkillInfoWin',
    hide_below: 0,
    load: () => import('./skills/SkillInfoWin'),
  },
  SkillJXInfoWin: {
    id: 308,
    prefab: 'gui/common/SkillJXInfoWin',
    hide_below: 0,
    load: () => import('./skills/SkillJXInfoWin'),
  },
  SkillInfoSpecWin: {
    id: 309,
    prefab: 'gui/common/SkillInfoSpecWin',
    hide_below: 0,
    load: () => import('./skills/SkillInfoSpecWin'),
  },
  GainPartnerWin: { id: 310, hide_below: 0, load: () => import('./gain/GainPartnerWin') },
  PartnerGainWin: {
    id: 311,
    prefab: 'gui/common/CommonGainWin',
    hide_below: 0,
    load: () => import('./gain/PartnerGainWin'),
  },
  PartnerNewSkinWin: { id: 312, hide_below: 0, load: () => import('./gain/PartnerNewSkinWin') },
  PartnerLiHuiPage: { id: 313, layer: UI, load: () => import('./main/portraits') },
  PartnerMingGeWin: { id: 314, hide_below: 0, load: () => import('./main/portraits') },
}

declare module '../app/registry' {
  interface Shared {
    BloodRollTip: typeof BloodRollTip
  }
  interface GameEvents {
    /** the partner window shows another of its pages, by place */
    PartnerTabUpdate: number
    /** its page has changed: the sage screen's celebration can close */
    PartnerHSUpClose: undefined
    /** the window that celebrates a new star has closed */
    PartnerXMClose: undefined
    /** a skin was picked to be looked at */
    PartnerSkinUpdate: number
    /** the tutorial points at a level button of the partner page */
    PartnerPageScrollView: undefined
  }
  interface Views {
    PartnerMainWin: PartnerViewData
    PartnerShownWin: PartnerViewData
    PartnerTuJianWin: PartnerViewData
    PartnerInfoPage: PartnerViewData
    PartnerInfoSmallWin: SmallInfo
    PartnerInfoWin: PartnerViewData
    /** a unit with attributes */
    PartnerAllAttrWin: unknown
    PartnerRankWin: unknown
    SkillInfoSpecWin: SkillData
    GainPartnerWin: unknown
    PartnerGainWin: { data: readonly CardVO[] }
    PartnerLiHuiPage: CardVO
    PartnerMingGeWin: CardVO
  }
}
