// The feast of spring: two tables of prizes, and others for older servers.
import type { DishRow, SpringConfig } from '../../src/events/themed/spring/SpringModel'
import { claimTargets, drawOne, rewardOf, tokensOfDay } from '../draws'
import { phaseOf } from '../eventRounds'
import { type EventPlan, type EventRules, eventTable } from '../events'
import { Tip } from '../Player'
import { dishesOf, drawOnTables } from '../tableDraws'
import { tokenOf } from '../tables/events/draws/pools'
import { SPRING } from '../tables/events/spring'
import { RUSH } from '../tables/races'
import type { World } from '../World'

const [DRAW, CLAIM] = [1, 2]
const TOKEN = tokenOf(17)
const PLAN: EventPlan = { id: SPRING, weight: 60, days: 7, since: 2 }

const phaseFor = (world: World, nid: number): '' | '1' => (phaseOf(world, nid, PLAN) > 1 ? '1' : '')

const dishes = (id: number, phase: '' | '1'): readonly DishRow[] => {
  const tables = eventTable(id, `Dragon${phase}`)
  return dishesOf([...tables.get(1).values, ...tables.get(2).values])
}

export const springTables: EventRules = {
  kind: 17,
  plans: [PLAN],
  ranking: RUSH,
  day: tokensOfDay(TOKEN),
  act(player, id, { action, key }) {
    const phase = phaseFor(player.world, player.state.nid)
    if (action === DRAW) {
      const { baodi }: SpringConfig = eventTable(id, 'Config')
      drawOnTables(player, id, key, { rows: dishes(id, phase), token: TOKEN, tableOf: (row) => row.id, baodi })
    } else if (action === CLAIM) {
      claimTargets(player, id, eventTable(id, `Achieve${phase}`).values, { key })
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins: (world, id, nid) => rewardOf(drawOne(world, dishes(id, phaseFor(world, nid)))),
}
