// Badges that stay dark at first, because a home page full of badges doesn't help a new player.
import { ExploreVal } from '../../../src/home/ExploreVal'
import { JulingVal } from '../../../src/home/JulingModel'
import { BagVal } from '../../../src/items/BagVal'
import { RoleVal } from '../../../src/role/RoleVal'
import { table } from '../../table'
import { LATER, QUIET_STAGES, SIDE_THINGS, uiidOf } from '../../views'

const WELFARE = 702003
const SEVEN_GOALS = 70200801

/** system -> badges that stay dark until it opens, though their pages can be seen before */
const WAITING: readonly (readonly [system: string | number, badges: readonly number[]])[] = [
  // the tutorial shows the spring with the mansion
  [uiidOf('FarmPage'), [JulingVal.Red.free]],
  [SIDE_THINGS, [WELFARE, SEVEN_GOALS, BagVal.Red.propsOneKey]],
  // the partners' page says the same of the hero's level
  [LATER, [ExploreVal.Red.first_add_clock, RoleVal.Red.upgrade]],
]

/** The number of stages until all these badges can light up. */
const SETTLED_STAGES = 15

export const calmTables = [
  table('Systemopen', 'SystemOpen', [
    { id: SIDE_THINGS, open_explore: QUIET_STAGES },
    { id: LATER, open_explore: SETTLED_STAGES },
  ]),
  table(
    'RedDot',
    'RedDot',
    WAITING.flatMap(([system_id, badges]) => badges.map((id) => ({ id, system_id }))),
  ),
]
