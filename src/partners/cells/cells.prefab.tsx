import { prefab } from '../../engine/jsx/prefab'
import { UnitCard } from './UnitCard'

export default [
  prefab('gui/partner/BattleUnitItem', () => <UnitCard is="BattleUnitItem" />),
  prefab('gui/partner/PartnerBagItem', () => <UnitCard is="PartnerBagItem" />),
]
