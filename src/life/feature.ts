/*
 * Describes hatching and incubating to the registry: the object lists windows and models for the
 * running game, and the declarations below give the same names their types. Windows are imported
 * only when their `load` is called, while the models and `HatchPanel` come in at once with this
 * module. The types taken from window modules use `import type`, which vanishes at run time and so
 * doesn't load those windows early.
 */
import type { ItemObject } from '../app/items/itemKinds'
import { feature } from '../app/registry'
import type { PresentedPartner } from '../items/feature'
import type { Award } from '../items/gain/award'
import { HatchModel, type HatchPop } from './hatch/HatchModel'
import './hatch/HatchPanel'
import type { Privilege } from './hatch/privileges'
import type { NewPartner } from './hatch/QuickRelpaceWin'
import { IncubateModel } from './incubate/IncubateModel'

/**
 * A window needs an entry here and one under the same name in `Views` below; the odd spelling of
 * `QuickRelpaceWin` is part of the name in both, and of its path.
 */
export default feature({
  name: 'life',
  gui: 'hatch',
  views: {
    HatchPopWin: { id: 2010, hide_below: 0, load: () => import('./hatch/HatchPopWin') },
    QuickRelpaceWin: { id: 2011, hide_below: 0, load: () => import('./hatch/QuickRelpaceWin') },
    HatchUpgradeWin: { id: 2012, hide_below: 0, load: () => import('./hatch/HatchUpgradeWin') },
    HatchUpgradeSucWin: { id: 2013, hide_below: 0, load: () => import('./hatch/HatchUpgradeSucWin') },
    HatchUpgradeInfoWin: { id: 2014, hide_below: 0, load: () => import('./hatch/HatchUpgradeInfoWin') },
    HatchTeQuanInfoWin: { id: 2015, hide_below: 0, load: () => import('./hatch/HatchTeQuanInfoWin') },
    HatchAutoBagWin: { id: 2016, hide_below: 0, load: () => import('./hatch/HatchAutoBagWin') },
    HatchSettingWin: { id: 2017, hide_below: 0, load: () => import('./hatch/HatchSettingWin') },
    HatchScoreWin: { id: 2018, hide_below: 0, load: () => import('./hatch/HatchScoreWin') },
    IncubateWin: { id: 2020, hide_below: 0, load: () => import('./incubate/IncubateWin') },
    IncubateGainWin: { id: 2021, hide_below: 0, load: () => import('./incubate/IncubateGainWin') },
  },
  models: {
    // Each function hands over the class itself, not an instance.
    2: () => HatchModel,
    72: () => IncubateModel,
  },
})

/**
 * Merges into the interfaces of the registry, so other features see these names typed without
 * importing anything from here. It produces no code.
 */
declare module '../app/registry' {
  interface Models {
    HatchModel: HatchModel
    IncubateModel: IncubateModel
  }
  // The type is that of the data a window is opened with; `undefined` marks windows that take
  // none.
  interface Views {
    HatchPopWin: HatchPop
    QuickRelpaceWin: NewPartner
    HatchUpgradeWin: undefined
    HatchUpgradeSucWin: undefined
    HatchUpgradeInfoWin: undefined
    HatchTeQuanInfoWin: Privilege
    HatchAutoBagWin: undefined
    HatchSettingWin: undefined
    HatchScoreWin: undefined
    IncubateWin: undefined
    IncubateGainWin: Award
  }
  // The type is what comes with the event, and `undefined` means that nothing does. Listeners of
  // `CloseHatchPopWin` and `PickUpHatch` must be ready for a missing partner.
  interface GameEvents {
    HatchSingleAward: { readonly effLvs: readonly number[]; readonly ids: readonly number[] }
    HatchLevelChange: undefined
    /** the score tokens have arrived, and the score is drawn anew */
    HatchAutoOpenBag: undefined
    /** partner to place after hatching; undefined when the player only looked */
    CloseHatchPopWin: PresentedPartner | undefined
    PickUpHatch: PresentedPartner | undefined
    HatchPopNext: undefined
    UpdatePopNext: ItemObject
    /** the player wants to open eggs again; with the parameters of the award */
    IncubateGain: readonly string[]
  }
}
