import { CLAIMED, placeOf, SpringVal, Table } from '../../src/events/draws/tableRun/TableModel'
import { PrizeClass, type TargetRow, TargetState } from '../../src/events/draws/tables'
import type { CircleRow, WeekTablesConfig } from '../../src/events/draws/weekTables/Yunying35Model'
import { answerDraw, awardDraws, drawOne, drawPrizes, dueTargets, payDraws, rewardOf, tokensOfDay } from '../draws'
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
function drawnBy(player: Player, id: number, count: number) {
  const { baodi = 1, baodi_1 = 1 }: WeekTablesConfig = eventTable(id, 'Config')
  const prizes: CircleRow[] = []
  let [untilInside, untilGreatest] = [player.get(id, Keys.count_2), player.get(id, Keys.lun_count)]
  const left = (row: CircleRow) =>
    row.left_num
      ? row.left_num - player.get(id, placeOf(row.id, row.cid)) - prizes.filter((one) => one === row).length
      : Number.POSITIVE_INFINITY
  while (prizes.length < count) {
    const isSure = untilGreatest + 1 >= baodi_1
    const luck = isSure
      ? { value: 0, most: 1, isBig: isGreatest }
      : { value: untilInside, most: baodi, isBig: isInside }
    const [prize] = drawPrizes(player.world, pool(id, cycleOf(player)), 1, { left, luck }) as [CircleRow]
    prizes.push(prize)
    untilInside = isInside(prize) ? 0 : untilInside + 1
    untilGreatest = isGreatest(prize) ? 0 : untilGreatest + 1
  }
  return { prizes, counters: { [Keys.count_2]: untilInside, [Keys.lun_count]: untilGreatest } }
}

function draw(player: Player, id: number, key?: number): void {
  const count = payDraws(player, TOKEN, key)
  const { prizes, counters } = drawnBy(player, id, count)
  const counts: { [place: number]: number } = {}
  for (const { id: cycle, cid } of prizes) {
    const place = placeOf(cycle, cid)
    counts[place] = (counts[place] ?? player.get(id, place)) + 1
  }
  const draws = player.get(id, Keys.leiji_count) + count
  player.set(id, { [Keys.leiji_count]: draws, [Keys.last_id]: prizes.at(-1)?.cid ?? 0, ...counters, ...counts })
  awardDraws(player, id, prizes)
  answerDraw(
    player,
    id,
    prizes.map(({ circle, cid }) => placeOf(circle, cid)),
  )
}

function claim(player: Player, id: number, key?: number): void {
  const rows: readonly TargetRow[] = eventTable(id, 'Achieve1').get(cycleOf(player)).values
  const stateOf = ({ cid = 0, schedule }: TargetRow) =>
    player.get(id, CLAIMED + cid)
      ? TargetState.claimed
      : schedule <= player.get(id, Keys.leiji_count)
        ? TargetState.due
        : TargetState.open
  const due = dueTargets(player, rows, stateOf, key ? ({ cid }) => cid === key : undefined)
  player.set(id, Object.fromEntries(due.map(({ cid = 0 }) => [CLAIMED + cid, 1])))
  player.award(
    0,
    due.flatMap(({ reward1 = [] }) => reward1),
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
      claim(player, id, key)
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins: (world: World, id) => rewardOf(drawOne(world, pool(id, 1))),
}
