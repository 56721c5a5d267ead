/*
 * Registers the views of the souls feature and declares the data that they are opened with. The
 * table gives each view an id, its display options and a loader whose dynamic import fetches the
 * module when it is called. The declarations below extend the registry's interfaces with the
 * matching types. View modules are otherwise imported here for their types alone, so this
 * registration does not load them early.
 */
import { feature, LayerType } from '../../app/registry'
import type { ItemVO } from '../../items/ItemVO'
import type { SkillData } from '../../items/widgets/SkillIcon'
import type { FlameVO } from '../FlameVO'
import type { SoulVO } from '../SoulVO'
import type { SoulSlot } from './bag/SoulBagWin'
import type { SoulMove } from './bag/SoulReplaceWin'
import type { FlameMove } from './flames/FlameReplaceWin'
import type { ForgePageData } from './forge/choice'
import type { ForgeAlert } from './forge/SoulForgeAlertWin'
import type { WashAlert } from './pool/SoulWashAlertWin'
import type { GearTip } from './tips/EquipSoulTipsWin'

/**
 * The ids run from 1240 to 1253 without a repeat, so a new view needs a number outside that range.
 * SoulForgePage is the one view that names a layer; the others set hide_below.
 */
export default feature({
  name: 'souls',
  gui: 'equip',
  views: {
    SoulForgePage: { id: 1240, layer: LayerType.UI, load: () => import('./forge/SoulForgePage') },
    SoulForgeAlertWin: { id: 1241, hide_below: 0, load: () => import('./forge/SoulForgeAlertWin') },
    SoulBagWin: { id: 1242, hide_below: 0, load: () => import('./bag/SoulBagWin') },
    SoulReplaceWin: { id: 1243, hide_below: 0, load: () => import('./bag/SoulReplaceWin') },
    EquipSoulTipsWin: { id: 1244, hide_below: 0, load: () => import('./tips/EquipSoulTipsWin') },
    SoulTipsWin: { id: 1245, hide_below: 0, load: () => import('./tips/SoulTipsWin') },
    SoulSkillsWin: { id: 1246, hide_below: 0, load: () => import('./pool/SoulSkillsWin') },
    SoulWashAlertWin: { id: 1247, hide_below: 0, load: () => import('./pool/SoulWashAlertWin') },
    SoulWishWin: { id: 1248, hide_below: 0, load: () => import('./pool/SoulWishWin') },
    SoulDefineWin: { id: 1249, hide_below: 0, load: () => import('./pool/SoulDefineWin') },
    SoulFlameBagWin: { id: 1250, hide_below: 0, load: () => import('./flames/SoulFlameBagWin') },
    FlameReplaceWin: { id: 1251, hide_below: 0, load: () => import('./flames/FlameReplaceWin') },
    SoulFlameRecastWin: { id: 1252, hide_below: 0, load: () => import('./flames/SoulFlameRecastWin') },
    EquipSoulFlameTipsWin: { id: 1253, hide_below: 0, load: () => import('./flames/EquipSoulFlameTipsWin') },
  },
})

/**
 * This merges into the registry's interfaces and exists for the type checker alone, so it
 * registers nothing at run time.
 */
declare module '../../app/registry' {
  interface GameEvents {
    /** the player has agreed that this soul can be forged although it loses good skills */
    SoulUpdateMaterial: readonly [soul: SoulVO, type: number]
  }
  // The union with undefined lets SoulForgePage and SoulSkillsWin be opened without data, so their
  // code has to cope with its absence.
  interface Views {
    SoulForgePage: ForgePageData | undefined
    SoulForgeAlertWin: ForgeAlert
    SoulBagWin: SoulSlot
    SoulReplaceWin: SoulMove
    EquipSoulTipsWin: GearTip<SoulVO>
    SoulTipsWin: SkillData
    /** group of skills that is selected first */
    SoulSkillsWin: { readonly tabIdx?: number } | undefined
    SoulWashAlertWin: WashAlert
    SoulDefineWin: ItemVO
    /**
     * Here vo is the soul that receives a flame, while SoulFlameRecastWin takes the flame itself
     * under the same key.
     */
    SoulFlameBagWin: { readonly vo: SoulVO }
    FlameReplaceWin: FlameMove
    SoulFlameRecastWin: { readonly vo: FlameVO }
    EquipSoulFlameTipsWin: GearTip<FlameVO>
  }
}
