/*
 * Ties treasures into the app: it registers how three kinds of item entries become value objects,
 * and hands the registry the feature's windows, ids and command. Window code is reached through
 * import() calls, and the window modules named at the top are imported for their types alone, so
 * loading this does not load the windows. Artifact and relic windows come in pairs that share one
 * loader and one prefab under two names. The module augmentation at the end adds the feature's
 * events and window data to the registry's interfaces, which lets the compiler check what is
 * dispatched and opened under those names.
 */
import { SystemType } from '../app/items/GameEnum'
import { itemKinds } from '../app/items/itemKinds'
import { feature, LayerType } from '../app/registry'
import type { SkillData } from '../items/widgets/SkillIcon'
import type { CardVO } from '../partners/CardVO'
import type { MaterialSlot } from './forge/EquipArtifactUpStarPropWin'
import type { GrowthData } from './growth/EquipArtifactMainWin'
import { RelicVO } from './RelicVO'
import type { ResetChoice } from './resets/EquipArtifactResetWin'
import { SpiritVO } from './SpiritVO'
import { TreasuredVO } from './TreasuredVO'
import type { TreasureVO } from './TreasureVO'
import type { TreasureTip } from './tips/EquipFbTipsWin'
import type { TreasureMove } from './wear/ArtifaceReplaceWin'
import './widgets/EquipEssenceIcon'

// Runs as soon as this module is loaded. Each entry names the class that wraps a raw item entry,
// and the field its digits stand for: star for Treasured and Relic, level for Spirit.
itemKinds({
  [SystemType.Treasured]: { make: (entry) => new TreasuredVO(entry), digits: 'star', least: 1 },
  [SystemType.Relic]: { make: (entry) => new RelicVO(entry), digits: 'star', least: 1 },
  [SystemType.Spirit]: { make: (entry) => new SpiritVO(entry), digits: 'level', least: 1 },
})

/**
 * These loaders pick the window class out of its module, and the artifact and relic views share
 * them. Several views below hand over the whole module instead. An import() that is called again
 * resolves to the same module, so twins get the same class.
 */
const growthWin = () => import('./growth/EquipArtifactMainWin').then((file) => file.EquipArtifactMainWin)
const moveWin = () => import('./wear/ArtifaceReplaceWin').then((file) => file.ArtifaceReplaceWin)
const tipsWin = () => import('./tips/EquipFbTipsWin').then((file) => file.EquipFbTipsWin)
const newsWin = () => import('./stars/EquipArtifactRefineSuccWin').then((file) => file.EquipArtifactRefineSuccWin)
const rollBackWin = () => import('./resets/EquipArtifactResetStarWin').then((file) => file.EquipArtifactResetStarWin)

/**
 * The keys under views are the names used with UIID when a window is opened. A relic twin that
 * shares an artifact's layout names that prefab explicitly, because its own key differs from the
 * prefab's name. Ids must stay distinct: windows use 1310 to 1327, the plain numbers for tabs and
 * pages 1301 to 1307.
 */
export default feature({
  name: 'treasures',
  gui: 'equip',
  commands: { 全部神器: 'treasure_show' },
  views: {
    EquipArtifactMainWin: { id: 1310, layer: LayerType.UI, load: growthWin },
    EquipRelicMainWin: { id: 1311, layer: LayerType.UI, prefab: 'gui/equip/EquipArtifactMainWin', load: growthWin },
    PartnerFbSelectedWin: { id: 1312, hide_below: 0, load: () => import('./wear/PartnerFbSelectedWin') },
    EquipRelicSelectedWin: { id: 1313, hide_below: 0, load: () => import('./wear/PartnerFbSelectedWin') },
    ArtifaceReplaceWin: { id: 1314, hide_below: 0, load: moveWin },
    RelicReplaceWin: { id: 1315, hide_below: 0, prefab: 'gui/equip/ArtifaceReplaceWin', load: moveWin },
    EquipFbTipsWin: { id: 1316, hide_below: 0, load: tipsWin },
    EquipRelicTipsWin: { id: 1317, hide_below: 0, prefab: 'gui/equip/EquipFbTipsWin', load: tipsWin },
    EquipArtifactSkill: { id: 1318, hide_below: 0, load: () => import('./tips/EquipArtifactSkill') },
    EquipArtifactRefineSuccWin: { id: 1319, hide_below: 0, load: newsWin },
    EquipRelicSuccWin: { id: 1320, hide_below: 0, prefab: 'gui/equip/EquipArtifactRefineSuccWin', load: newsWin },
    EquipArtifactResetStarWin: { id: 1321, hide_below: 0, load: rollBackWin },
    EquipRelicResetStarWin: {
      id: 1322,
      hide_below: 0,
      prefab: 'gui/equip/EquipArtifactResetStarWin',
      load: rollBackWin,
    },
    EquipArtifactResetWin: { id: 1323, hide_below: 0, load: () => import('./resets/EquipArtifactResetWin') },
    EquipArtifactWin: { id: 1324, layer: LayerType.UI, load: () => import('./forge/EquipArtifactWin') },
    EquipArtifactUpStarPropWin: { id: 1325, hide_below: 0, load: () => import('./forge/EquipArtifactUpStarPropWin') },
    EquipArtifactBreakSuccWin: { id: 1326, hide_below: 0, load: () => import('./forge/EquipArtifactBreakSuccWin') },
    EquipArtifactsUpStarWin: { id: 1327, hide_below: 0, load: () => import('./forge/EquipArtifactsUpStarWin') },
    // tabs and pages of windows: each is open or shut for itself, and has its own help text
    EquipArtifactUpStarWin: 1301,
    EquipArtifactEssenceView: 1302,
    EquipArtifactSpiritView: 1303,
    EquipRelicUpStarWin: 1304,
    EquipRelicEssenceView: 1305,
    EquipRelicSpiritView: 1306,
    EquipArtifactRefine: 1307,
  },
})

/**
 * This merges with the interfaces of the registry module and exists for the compiler alone. The
 * module path must keep pointing at the registry, or the names below are no longer known there.
 */
declare module '../app/registry' {
  // Maps an event's name to the type of its payload. Those typed undefined, such as ArtifactClose,
  // are dispatched with the name alone.
  interface GameEvents {
    /** another treasure is looked at in the growth window */
    ArtifactSelectedChanged: TreasureVO
    RelicSelectedChanged: TreasureVO
    /** the treasure of the growth window has gained a star */
    ArtifactUpStarSucc: TreasureVO
    RelicUpStarSucc: TreasureVO
    /** an effect plays in the growth window: taps have to wait */
    EquipArtifactUpStarUnClick: boolean
    /** the window that celebrates a new star has closed */
    ArtifactRefineSuccClose: undefined
    /** an artifact was tapped in the forge's list; it is the one to be raised */
    ArtifactSelected: TreasuredVO
    /**
     * Follows ArtifactSelected: the forge window first accepts the tapped artifact, then sends
     * this so that the refine panel shows it. The window also sends it when it falls back to the
     * first artifact of its list.
     */
    ArtifactSelectedUpdateView: TreasuredVO
    /** the player looks for more artifacts elsewhere */
    ArtifactClose: undefined
    /** pieces were chosen for a slot of the forge */
    ArtifactCostSure: readonly [slot: number, uids: readonly number[]]
    EquipRelicUpStarUnClick: boolean
  }
  // Maps a view's name to the data it is opened with. Twins that share a class have the same data
  // type here, and a change to one has to be made to both.
  interface Views {
    EquipArtifactMainWin: GrowthData
    EquipRelicMainWin: GrowthData
    PartnerFbSelectedWin: CardVO
    EquipRelicSelectedWin: CardVO
    ArtifaceReplaceWin: TreasureMove
    RelicReplaceWin: TreasureMove
    EquipFbTipsWin: TreasureTip
    EquipRelicTipsWin: TreasureTip
    EquipArtifactSkill: SkillData
    EquipArtifactRefineSuccWin: TreasureVO
    EquipRelicSuccWin: TreasureVO
    EquipArtifactResetStarWin: TreasureVO
    EquipRelicResetStarWin: TreasureVO
    EquipArtifactResetWin: ResetChoice
    /**
     * Without an artifact the forge chooses the first one of its list.
     */
    EquipArtifactWin: TreasuredVO | undefined
    EquipArtifactUpStarPropWin: MaterialSlot
    EquipArtifactBreakSuccWin: TreasuredVO
    EquipArtifactsUpStarWin: undefined
    EquipArtifactUpStarWin: undefined
    EquipArtifactEssenceView: undefined
    EquipArtifactSpiritView: undefined
    EquipRelicUpStarWin: undefined
    EquipRelicEssenceView: undefined
    EquipRelicSpiritView: undefined
    EquipArtifactRefine: undefined
  }
}
