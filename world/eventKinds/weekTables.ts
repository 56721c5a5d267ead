import { placeOf, SpringVal, Table } from '../../src/events/draws/tableRun/TableModel'
import { PrizeClass } from '../../src/events/draws/tables'
import type { CircleRow, WeekTablesConfig } from '../../src/events/draws/weekTables/Yunying35Model'
import {
  answerDraw,
  awardDraws,
  claimTargets,
  drawInTurn,
  drawOne,
  payDraws,
  rewardOf,
  tallyOf,
  tokensOfDay,
} from '../draws'
import { contentCycle, roundOf } from '../eventRounds'
import { type EventPlan, type EventRules, eventTable } from '../events'
import { type Player, Tip } from '../Player'
import { tokenOf } from '../tables/events/draws/pools'
import { WEEK_TABLES } from '../tables/events/draws/weekTables'
import type { World } from '../World'

const { Keys } = SpringVal
const [DRAW, CLAIM] = [1, 2]
const TOKEN = tokenOf(35)
const PLAN: EventPlan = { id: WEEK_TABLES, weight: 50, days: 7, since: 2, cycles: 2 }

const cycleOf = ({ world, state }: Player): number => contentCycle(PLAN, roundOf(world, state.nid, PLAN).cycle)
/** All that can be won: not the gate. */
const pool = (id: number, cycle: number): readonly CircleRow[] =>
  eventTable(id, 'Dragon1')
    .get(cycle)
    .values.filter(({ award }: CircleRow) => award)

const isInside = ({ circle }: CircleRow): boolean => circle === Table.inner
const isGreatest = ({ radio }: CircleRow): boolean => radio === PrizeClass.biggest

/** Two counters run: until the inner table is sure, and until its greatest prize is. */
function draw(player: Player, id: number, key?: number): void {
  const count = payDraws(player, TOKEN, key)
  const { baodi = 1, baodi_1 = 1 }: WeekTablesConfig = eventTable(id, 'Config')
  const rows = pool(id, cycleOf(player))
  const tally = tallyOf(player, id)
  const isNext = (counter: number, sure: number) => tally.get(counter) + 1 >= sure
  const look = () => ({
    there: rows.filter((row) => !row.left_num || tally.get(placeOf(row.id, row.cid)) < row.left_num),
    isSure: (row: CircleRow) =>
      isNext(Keys.lun_count, baodi_1) ? isGreatest(row) : isNext(Keys.count_2, baodi) && isInside(row),
  })
  const prizes = drawInTurn(player.world, count, look, (prize) => {
    tally.add(placeOf(prize.id, prize.cid))
    tally.set(Keys.count_2, isInside(prize) ? 0 : tally.get(Keys.count_2) + 1)
    tally.set(Keys.lun_count, isGreatest(prize) ? 0 : tally.get(Keys.lun_count) + 1)
    tally.set(Keys.last_id, prize.cid)
  })
  tally.add(Keys.leiji_count, count)
  player.set(id, tally.changed)
  awardDraws(player, id, prizes)
  answerDraw(
    player,
    id,
    prizes.map(({ circle, cid }) => placeOf(circle, cid)),
  )
}

export const weekTables: EventRules = {
  kind: 35,
  plans: [PLAN],
  day: tokensOfDay(TOKEN),
  act(player, id, { action, key }) {
    if (action === DRAW) {
      draw(player, id, key)
    } else if (action === CLAIM) {
      claimTargets(player, id, eventTable(id, 'Achieve1').get(cycleOf(player)).values, { key })
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins: (world: World, id) => rewardOf(drawOne(world, pool(id, 1))),
}
