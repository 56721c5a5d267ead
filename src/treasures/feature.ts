import { SystemType } from '../app/items/GameEnum'
import { itemKinds } from '../app/items/itemKinds'
import { feature, LayerType } from '../app/registry'
import type { GrowthData } from './growth/EquipArtifactMainWin'
import { RelicVO } from './RelicVO'
import { SpiritVO } from './SpiritVO'
import { TreasuredVO } from './TreasuredVO'
import type { TreasureVO } from './TreasureVO'
import './widgets/EquipEssenceIcon'

itemKinds({
  [SystemType.Treasured]: { make: (entry) => new TreasuredVO(entry), digits: 'star', least: 1 },
  [SystemType.Relic]: { make: (entry) => new RelicVO(entry), digits: 'star', least: 1 },
  [SystemType.Spirit]: { make: (entry) => new SpiritVO(entry), digits: 'level', least: 1 },
})

const growthWin = () => import('./growth/EquipArtifactMainWin').then((file) => file.EquipArtifactMainWin)

export default feature({
  name: 'treasures',
  gui: 'equip',
  views: {
    EquipArtifactMainWin: { id: 1310, layer: LayerType.UI, load: growthWin },
    EquipRelicMainWin: { id: 1311, layer: LayerType.UI, prefab: 'gui/equip/EquipArtifactMainWin', load: growthWin },
    PartnerFbSelectedWin: 1312,
    EquipRelicSelectedWin: 1313,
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

declare module '../app/registry' {
  interface GameEvents {
    /** another treasure is looked at in the growth window */
    ArtifactSelectedChanged: TreasureVO
    RelicSelectedChanged: TreasureVO
    /** the treasure of the growth window has gained a star */
    ArtifactUpStarSucc: TreasureVO
    RelicUpStarSucc: TreasureVO
    /** an effect plays in the growth window: taps have to wait */
    EquipArtifactUpStarUnClick: boolean
    EquipRelicUpStarUnClick: boolean
  }
  interface Views {
    EquipArtifactMainWin: GrowthData
    EquipRelicMainWin: GrowthData
    /** choice of an artifact, of a relic */
    PartnerFbSelectedWin: unknown
    EquipRelicSelectedWin: unknown
    EquipArtifactUpStarWin: undefined
    EquipArtifactEssenceView: undefined
    EquipArtifactSpiritView: undefined
    EquipRelicUpStarWin: undefined
    EquipRelicEssenceView: undefined
    EquipRelicSpiritView: undefined
    EquipArtifactRefine: undefined
  }
}
