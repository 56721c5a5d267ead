// Windows behind the icons of the home page.
import { LayerType, type ViewRow } from '../app/registry'
import type { Award } from '../items/gain/award'
import type { TorchUse } from './torches/TorchUseWin'

/** the same look as other windows of awards */
const GAIN = { prefab: 'gui/common/CommonGainWin', hide_below: 0 } as const

/**
 * Ties each view name to its id, layer and loader. The dynamic imports load a window's code only
 * when `load` is called, and `satisfies` checks the rows without widening their literal types.
 * Most loaders return the whole module; `JulingWin` picks out its class, which has a different
 * name from the key.
 */
export const screens = {
  SettingWin: { id: 1051, load: () => import('./settings/SettingWin') },
  PowerSavingSettingWin: { id: 1052, load: () => import('./settings/PowerSavingSettingWin') },
  PowerSavingWin: {
    id: 1053,
    layer: LayerType.Top,
    hide_below: 0,
    undisturbed: true,
    music: 'bg_night',
    load: () => import('./settings/PowerSavingWin'),
  },
  ExploreTorchWin: { id: 1061, load: () => import('./torches/ExploreTorchWin') },
  TorchUseWin: { id: 1062, hide_below: 0, load: () => import('./torches/TorchUseWin') },
  TorchBuyWin: { id: 1063, hide_below: 0, load: () => import('./torches/TorchBuyWin') },
  ExpComTorchWin: { id: 1064, hide_below: 0, load: () => import('./torches/ExpComTorchWin') },
  ExpLotteryWin: { id: 1071, load: () => import('./lottery/ExpLotteryWin') },
  ExpLotteryPreviewWin: { id: 1072, ...GAIN, load: () => import('./lottery/ExpLotteryPreviewWin') },
  ExplorePassAwardWin: { id: 1073, load: () => import('./lottery/ExplorePassAwardWin') },
  TimeTracWin: { id: 1081, load: () => import('./trace/TimeTracWin') },
  JulingWin: { id: 1082, load: () => import('./amass/GatherWin').then((file) => file.GatherWin) },
  GatherGainWin: { id: 1083, ...GAIN, load: () => import('./amass/GatherGainWin') },
  FarmPage: { id: 1091, layer: LayerType.UI, music: 'bg_mansion', load: () => import('./mansion/FarmPage') },
} satisfies { readonly [name: string]: ViewRow }

/**
 * Adds the parameter type of each view above to the shared `Views` interface. A new screen needs
 * an entry in both places under the same name; `undefined` marks a view that is opened without
 * parameters.
 */
declare module '../app/registry' {
  interface Views {
    SettingWin: undefined
    PowerSavingSettingWin: undefined
    PowerSavingWin: undefined
    ExploreTorchWin: undefined
    TorchUseWin: TorchUse
    TorchBuyWin: { id: number }
    ExpComTorchWin: undefined
    ExpLotteryWin: undefined
    /**
     * Every field of the award is optional here: the sample for this window passes only `data` and
     * `params`.
     */
    ExpLotteryPreviewWin: Partial<Award>
    ExplorePassAwardWin: undefined
    TimeTracWin: undefined
    FarmPage: undefined
    JulingWin: undefined
    GatherGainWin: Partial<Award>
  }
}
