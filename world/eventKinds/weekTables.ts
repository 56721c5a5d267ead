/*
 * Runs a draw event that is tied to a ranking. A draw takes its rows from the content cycle of the
 * server's current round, passes the result on as earnings and then tells the player's place.
 * Claims read the targets of the cycle found for the player instead. The daily step gives the
 * tokens that draws cost.
 */
import { CLAIM, DRAW } from '../../src/events/draws/rules'
import type { CircleRow, WeekTablesConfig } from '../../src/events/draws/weekTables/Yunying35Model'
import { claimTargets, drawOne, rewardOf, tokensOfDay } from '../draws'
import { contentCycle, cycleFor, roundOf } from '../eventRounds'
import { type EventPlan, type EventRules, eventTable } from '../events'
import { type Player, Tip } from '../Player'
import { tellOwnPlace } from '../ranks'
import { dishesOf, drawOnTables } from '../tableDraws'
import { tokenOf } from '../tables/events/draws/pools'
import { WEEK_TABLES } from '../tables/events/draws/weekTables'
import { WEEK_RANK } from '../tables/races'
import type { World } from '../World'
import { earnByDraws } from './races'

const TOKEN = tokenOf(35)
const PLAN: EventPlan = { id: WEEK_TABLES, weight: 50, days: 7, since: 2, cycles: 2 }

/**
 * The round's cycle is mapped to a content cycle first, since the tables are looked up by that.
 */
const cycleOf = (world: World, nid: number): number => contentCycle(PLAN, roundOf(world, nid, PLAN).cycle)
const pool = (id: number, cycle: number): readonly CircleRow[] => dishesOf(eventTable(id, 'Dragon1').get(cycle).values)

/** Draws prizes. One counter guarantees the inner table, and another one its best prize. */
function draw(player: Player, id: number, key?: number): void {
  const { baodi, baodi_1 }: WeekTablesConfig = eventTable(id, 'Config')
  const rows = pool(id, cycleOf(player.world, player.state.nid))
  const tables = { rows, token: TOKEN, tableOf: ({ circle }: CircleRow) => circle, baodi, baodi_1 }
  // The draws are handed to `earnByDraws` before the place is told, so keep this order.
  earnByDraws(player, drawOnTables(player, id, key, tables))
  // the page also shows the player's place in the ranking
  tellOwnPlace(player, WEEK_RANK)
}

export const weekTables: EventRules = {
  kind: 35,
  plans: [PLAN],
  ranking: WEEK_RANK,
  day: tokensOfDay(TOKEN),
  unclaimed: () => [{ action: CLAIM }],
  act(player, id, { action, key }) {
    if (action === DRAW) {
      draw(player, id, key)
    } else if (action === CLAIM) {
      // `cycleFor` takes the player into account, where `cycleOf` knows only the server; the
      // result is mapped to a content cycle in the same way.
      claimTargets(player, id, eventTable(id, 'Achieve1').get(contentCycle(PLAN, cycleFor(player, PLAN))).values, {
        key,
      })
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins: (world, id, nid) => rewardOf(drawOne(world, pool(id, cycleOf(world, nid)))),
}
