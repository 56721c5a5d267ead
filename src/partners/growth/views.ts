// Pages and windows for the growth and the bonds of partners.
import { LayerType, type ViewRow } from '../../app/registry'
import type { Vec2 } from '../../engine'
import type { CardVO } from '../CardVO'
import type { FetterEntry } from './bonds/fetters'
import type { LadderData } from './breaks/PartnerJJPreviewWin'
import type { BreakingUnit } from './breaks/unit'
import type { ChipExchange } from './chips/PartnerChipExchangeWin'
import type { ResetData } from './resets/ResetWin'

/**
 * Taken out once so that the rows of pages and of the ladder can name their layer shortly.
 */
const { UI } = LayerType

/**
 * Keyed by the name under which a view is opened. `load` holds a dynamic import, so the module of
 * a view is asked for when `load` is called and not when this table is read. Ids run from 330 to
 * 346 without a repeat. The index signature accepts any string, so the compiler does not compare
 * these keys with `Views` below.
 */
export const growthViews: { readonly [name: string]: ViewRow } = {
  PartnerStarBreakWin: { id: 330, hide_below: 0, load: () => import('./star/PartnerStarBreakWin') },
  PartnerTSPriviewWin: {
    id: 331,
    hide_below: 0,
    // Picks the class out of the module, where the other rows hand over the whole module. The key
    // of this row is spelt as in `Views`, unlike the file and the class, so a rename has to keep
    // key and `Views` together.
    load: () => import('./star/PartnerTSPreviewWin').then((file) => file.PartnerTSPreviewWin),
  },
  PartnerBreakUpLvWin: { id: 332, hide_below: 0, load: () => import('./breaks/PartnerBreakUpLvWin') },
  PartnerBreakLvWin: { id: 333, hide_below: 0, load: () => import('./breaks/PartnerBreakLvWin') },
  PartnerBreakSkillWin: { id: 334, hide_below: 0, load: () => import('./breaks/PartnerBreakSkillWin') },
  PartnerJJPreviewWin: { id: 335, layer: UI, load: () => import('./breaks/PartnerJJPreviewWin') },
  PartnerChipExchangeWin: { id: 336, hide_below: 0, load: () => import('./chips/PartnerChipExchangeWin') },
  PartnerHSUpWin: { id: 337, hide_below: 0, load: () => import('./sage/PartnerHSUpWin') },
  PartnerHSAttrWin: { id: 338, hide_below: 0, load: () => import('./sage/PartnerHSAttrWin') },
  PartnerResetWin: { id: 339, hide_below: 0, load: () => import('./resets/PartnerResetWin') },
  PartnerResetHSWin: { id: 340, hide_below: 0, load: () => import('./resets/PartnerResetHSWin') },
  PartnerSkinSkillWin: { id: 341, hide_below: 0, load: () => import('./skins/PartnerSkinSkillWin') },
  PartnerFetterPage: { id: 342, layer: UI, load: () => import('./bonds/PartnerFetterPage') },
  PartnerFetterWin: { id: 343, hide_below: 0, load: () => import('./bonds/PartnerFetterWin') },
  PartnerFetterPreviewWin: { id: 344, hide_below: 0, load: () => import('./bonds/PartnerFetterPreviewWin') },
  PartnerFetterGainWin: { id: 345, hide_below: 0, load: () => import('./bonds/PartnerFetterGainWin') },
  PartnerYokePage: { id: 346, layer: UI, load: () => import('./bonds/PartnerYokePage') },
}

/**
 * Merged into the interfaces of the registry by the compiler; it adds types and leaves nothing at
 * run time.
 */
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
  // What a view is given when it is opened. `undefined` stands for a view without data.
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
    /**
     * Wrapped in an object, while `PartnerHSAttrWin` takes the card itself; callers must not mix
     * the two forms.
     */
    PartnerFetterWin: { readonly vo: CardVO }
    /**
     * Narrowed to `cfg`, so a caller needs no complete entry.
     */
    PartnerFetterPreviewWin: Pick<FetterEntry, 'cfg'>
    PartnerYokePage: undefined
  }
}
