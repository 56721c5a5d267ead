import { SystemType } from '../app/items/GameEnum'
import { itemKinds } from '../app/items/itemKinds'
import { feature } from '../app/registry'
import { RelicVO } from './RelicVO'
import { SpiritVO } from './SpiritVO'
import { TreasuredVO } from './TreasuredVO'
import './widgets/EquipEssenceIcon'

itemKinds({
  [SystemType.Treasured]: { make: (entry) => new TreasuredVO(entry), digits: 'star', least: 1 },
  [SystemType.Relic]: { make: (entry) => new RelicVO(entry), digits: 'star', least: 1 },
  [SystemType.Spirit]: { make: (entry) => new SpiritVO(entry), digits: 'level', least: 1 },
})

export default feature({
  name: 'treasures',
  views: {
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
  interface Views {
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
