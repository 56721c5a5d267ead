// Pages and windows of what partners grow by, and of what binds them.
import { LayerType, type ViewRow } from '../../app/registry'
import type { Vec2 } from '../../engine'
import type { CardVO } from '../CardVO'
import type { FetterEntry } from './bonds/fetters'
import type { LadderData } from './breaks/PartnerJJPreviewWin'
import type { BreakingUnit } from './breaks/unit'
import type { ChipExchange } from './chips/PartnerChipExchangeWin'
import type { ResetData } from './resets/ResetWin'

const { UI, PopUp } = LayerType

export const growthViews: { readonly [name: string]: ViewRow } = {
  PartnerStarBreakWin: {
    id: 330,
    layer: PopUp,
    prefab: 'gui/partner/PartnerStarBreakWin',
    hide_below: 0,
    load: () => import('./star/PartnerStarBreakWin').then((file) => file.PartnerStarBreakWin),
  },
  PartnerTSPriviewWin: {
    id: 331,
    layer: PopUp,
    prefab: 'gui/partner/PartnerTSPriviewWin',
    hide_below: 0,
    load: () => import('./star/PartnerTSPreviewWin').then((file) => file.PartnerTSPreviewWin),
  },
  PartnerBreakUpLvWin: {
    id: 332,
    layer: PopUp,
    prefab: 'gui/partner/PartnerBreakUpLvWin',
    hide_below: 0,
    load: () => import('./breaks/PartnerBreakUpLvWin').then((file) => file.PartnerBreakUpLvWin),
  },
  PartnerBreakLvWin: {
    id: 333,
    layer: PopUp,
    prefab: 'gui/partner/PartnerBreakLvWin',
    hide_below: 0,
    load: () => import('./breaks/PartnerBreakLvWin').then((file) => file.PartnerBreakLvWin),
  },
  PartnerBreakSkillWin: {
    id: 334,
    layer: PopUp,
    prefab: 'gui/partner/PartnerBreakSkillWin',
    hide_below: 0,
    load: () => import('./breaks/PartnerBreakSkillWin').then((file) => file.PartnerBreakSkillWin),
  },
  PartnerJJPreviewWin: {
    id: 335,
    layer: UI,
    prefab: 'gui/partner/PartnerJJPreviewWin',
    load: () => import('./breaks/PartnerJJPreviewWin').then((file) => file.PartnerJJPreviewWin),
  },
  PartnerChipExchangeWin: {
    id: 336,
    layer: PopUp,
    prefab: 'gui/partner/PartnerChipExchangeWin',
    hide_below: 0,
    load: () => import('./chips/PartnerChipExchangeWin').then((file) => file.PartnerChipExchangeWin),
  },
  PartnerHSUpWin: {
    id: 337,
    layer: PopUp,
    prefab: 'gui/partner/PartnerHSUpWin',
    hide_below: 0,
    load: () => import('./sage/PartnerHSUpWin').then((file) => file.PartnerHSUpWin),
  },
  PartnerHSAttrWin: {
    id: 338,
    layer: PopUp,
    prefab: 'gui/partner/PartnerHSAttrWin',
    hide_below: 0,
    load: () => import('./sage/PartnerHSAttrWin').then((file) => file.PartnerHSAttrWin),
  },
  PartnerResetWin: {
    id: 339,
    layer: PopUp,
    prefab: 'gui/partner/PartnerResetWin',
    hide_below: 0,
    load: () => import('./resets/PartnerResetWin').then((file) => file.PartnerResetWin),
  },
  PartnerResetHSWin: {
    id: 340,
    layer: PopUp,
    prefab: 'gui/partner/PartnerResetHSWin',
    hide_below: 0,
    load: () => import('./resets/PartnerResetHSWin').then((file) => file.PartnerResetHSWin),
  },
  PartnerSkinSkillWin: {
    id: 341,
    layer: PopUp,
    prefab: 'gui/partner/PartnerSkinSkillWin',
    hide_below: 0,
    load: () => import('./skins/PartnerSkinSkillWin').then((file) => file.PartnerSkinSkillWin),
  },
  PartnerFetterPage: {
    id: 342,
    layer: UI,
    prefab: 'gui/partner/PartnerFetterPage',
    load: () => import('./bonds/PartnerFetterPage').then((file) => file.PartnerFetterPage),
  },
  PartnerFetterWin: {
    id: 343,
    layer: PopUp,
    prefab: 'gui/partner/PartnerFetterWin',
    hide_below: 0,
    load: () => import('./bonds/PartnerFetterWin').then((file) => file.PartnerFetterWin),
  },
  PartnerFetterPreviewWin: {
    id: 344,
    layer: PopUp,
    prefab: 'gui/partner/PartnerFetterPreviewWin',
    hide_below: 0,
    load: () => import('./bonds/PartnerFetterPreviewWin').then((file) => file.PartnerFetterPreviewWin),
  },
  PartnerFetterGainWin: {
    id: 345,
    layer: PopUp,
    prefab: 'gui/partner/PartnerFetterGainWin',
    hide_below: 0,
    load: () => import('./bonds/PartnerFetterGainWin').then((file) => file.PartnerFetterGainWin),
  },
  PartnerYokePage: {
    id: 346,
    layer: UI,
    prefab: 'gui/partner/PartnerYokePage',
    load: () => import('./bonds/PartnerYokePage').then((file) => file.PartnerYokePage),
  },
}

declare module '../../app/registry' {
  interface GameEvents {
    /** the stage from which a partner climbs on */
    HuaShengUpEff: number
    /** where the level that was reached stands on the screen */
    PartnerJJGetItemPos: Vec2
    /** the ladder of the sage stages goes there */
    TujianScrollVal: number
    /** a step of the tutorial follows another; one ends and none follows */
    GuideEvent: number
    GuideEventOneEnd: number
  }
  interface Views {
    PartnerTSPriviewWin: CardVO
    PartnerBreakUpLvWin: BreakingUnit
    PartnerBreakSkillWin: readonly { readonly id: number }[]
    PartnerJJPreviewWin: LadderData
    PartnerChipExchangeWin: ChipExchange
    PartnerHSAttrWin: CardVO
    PartnerResetWin: ResetData
    PartnerResetHSWin: ResetData
    PartnerSkinSkillWin: CardVO
    PartnerFetterPage: undefined
    PartnerFetterWin: { readonly vo: CardVO }
    PartnerFetterPreviewWin: Pick<FetterEntry, 'cfg'>
    PartnerYokePage: undefined
  }
}
