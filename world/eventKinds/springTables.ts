// The spring feast: two tables of prizes, with other contents on older servers.
import { CLAIM, DRAW } from '../../src/events/draws/rules'
import { SpringVal } from '../../src/events/draws/tableRun/TableModel'
import type { TargetRow } from '../../src/events/draws/tables'
import type { DishRow, SpringConfig } from '../../src/events/themed/spring/SpringModel'
import { claimTargets, drawOne, rewardOf, tokensOfDay } from '../draws'
import { cycleFor, phaseOf } from '../eventRounds'
import { type EventPlan, type EventRules, eventTable } from '../events'
import { Tip } from '../Player'
import { dishesOf, drawOnTables } from '../tableDraws'
import { tokenOf } from '../tables/events/draws/pools'
import { SPRING } from '../tables/events/spring'
import { RUSH } from '../tables/races'
import type { World } from '../World'
import { tellPoints } from './prayTargets'

const { leiji_count } = SpringVal.Keys
const TOKEN = tokenOf(17)
const PLAN: EventPlan = { id: SPRING, weight: 60, days: 7, since: 2 }

/**
 * Suffix of the table names: empty up to phase 1 and '1' for every later one, so phases 2 and 3
 * read the same tables.
 */
const phaseFor = (world: World, nid: number, cycle?: number): '' | '1' =>
  phaseOf(world, nid, PLAN, cycle) > 1 ? '1' : ''

/**
 * Joins both tables into one list; for the draw, `tableOf` tells the rows apart by their id.
 */
const dishes = (id: number, phase: '' | '1'): readonly DishRow[] => {
  const tables = eventTable(id, `Dragon${phase}`)
  return dishesOf([...tables.get(1).values, ...tables.get(2).values])
}

export const springTables: EventRules = {
  kind: 17,
  plans: [PLAN],
  ranking: RUSH,
  day: tokensOfDay(TOKEN),
  unclaimed: () => [{ action: CLAIM }],
  act(player, id, { action, key }) {
    // Draws and claims use the cycle found for this player, so prizes and targets come from the
    // same phase. `wins` has no player and leaves the cycle out.
    const phase = phaseFor(player.world, player.state.nid, cycleFor(player, PLAN))
    const targets: readonly TargetRow[] = eventTable(id, `Achieve${phase}`).values
    if (action === DRAW) {
      const { baodi }: SpringConfig = eventTable(id, 'Config')
      const tables = { rows: dishes(id, phase), token: TOKEN, tableOf: (row: DishRow) => row.id, baodi }
      const draws = drawOnTables(player, id, key, tables)
      // The count is read after the draw, so it's the value that `drawOnTables` left behind.
      tellPoints(player, id, targets, draws, player.get(id, leiji_count))
    } else if (action === CLAIM) {
      claimTargets(player, id, targets, { key })
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  // A single pick from both tables together, which takes no player and so no token.
  wins: (world, id, nid) => rewardOf(drawOne(world, dishes(id, phaseFor(world, nid)))),
}
