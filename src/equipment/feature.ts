import { SystemType } from '../app/items/GameEnum'
import { itemKinds } from '../app/items/itemKinds'
import { feature } from '../app/registry'
import { EquipVO } from './EquipVO'
import { FlameVO } from './FlameVO'
import { LifeCaseVO } from './LifeCaseVO'
import { PlaidVO } from './PlaidVO'
import { SoulVO } from './SoulVO'

itemKinds({
  [SystemType.Equipment]: { make: (entry) => new EquipVO(entry) },
  [SystemType.Lifecase]: { make: (entry) => new LifeCaseVO(entry) },
  [SystemType.Plaid]: { make: (entry) => new PlaidVO(entry), digits: 'level' },
  [SystemType.Soul]: { make: (entry) => new SoulVO(entry), digits: 'star' },
  [SystemType.Flame]: { make: (entry) => new FlameVO(entry) },
})

export default feature({
  name: 'equipment',
  views: {
    // functions that are open or shut, or have a help text
    SoulWin: 1201,
    PlaidWin: 1202,
    SoulFlamePlane: 1203,
  },
})

declare module '../app/registry' {
  interface Views {
    PlaidWin: undefined
    SoulWin: undefined
    SoulFlamePlane: undefined
    EquipPage: unknown
  }
}
