import { type TargetRow, TargetState } from '../../src/events/draws/tables'
import { BoardVal, type BubbleRow } from '../../src/events/draws/wishBoard/BoardModel'
import { sureAfter, YunYing39Val } from '../../src/events/draws/wishBoard/YunYing39Model'
import { awardDraws, drawOne, dueTargets, payDraws, rewardOf, tallyOf, tokensOfDay } from '../draws'
import { startDayOf } from '../eventRounds'
import { type EventPlan, type EventRules, eventTable } from '../events'
import { type Player, Tip } from '../Player'
import { tokenOf } from '../tables/events/draws/pools'
import { TREASURES } from '../tables/events/draws/treasures'

const { Keys, Place } = BoardVal
const [DRAW, CLAIM] = [1, 2]
const TOKEN = tokenOf(39)
const CYCLE = 1
const PLAN: EventPlan = { id: TREASURES, weight: 50, days: 7, since: 1 }

const pool = (id: number): readonly BubbleRow[] => eventTable(id, 'Befall1').get(CYCLE).values

/** Every treasure is sure after so many draws without any; the more of it were won, the later. */
function draw(player: Player, id: number, key?: number): void {
  const count = payDraws(player, TOKEN, key)
  const tally = tallyOf(player, id)
  const prizes: BubbleRow[] = []
  while (prizes.length < count) {
    const there = pool(id).filter(({ cid, left_num }) => !left_num || tally.get(Place.big + cid) < left_num)
    const isSure = ({ radio, cid }: BubbleRow) =>
      !!radio &&
      tally.get(Keys.sinceBig) + 1 >= (sureAfter(eventTable(id, 'Config'), tally.get(Place.big + cid)) ?? Infinity)
    const sure = there.filter(isSure)
    const prize = drawOne(player.world, sure.length > 0 ? sure : there) as BubbleRow
    prizes.push(prize)
    if (prize.radio) {
      tally.add(Place.big + prize.cid)
      tally.set(Keys.sinceBig, 0)
    } else {
      tally.add(Keys.sinceBig)
    }
  }
  tally.add(Keys.leiji_count, count)
  player.set(id, tally.changed)
  awardDraws(player, id, prizes)
}

/** Pays the target that was named, or all that are due. */
export function claimBoard(player: Player, id: number, rows: readonly TargetRow[], key?: number): void {
  const stateOf = ({ cid = 0, schedule }: TargetRow) =>
    player.get(id, Place.claimed + cid)
      ? TargetState.claimed
      : schedule <= player.get(id, Keys.leiji_count)
        ? TargetState.due
        : TargetState.open
  const due = dueTargets(player, rows, stateOf, key ? ({ cid }) => cid === key : undefined)
  player.set(id, Object.fromEntries(due.map(({ cid = 0 }) => [Place.claimed + cid, 1])))
  player.award(
    0,
    due.flatMap(({ reward1, reward = [] }) => reward1 ?? reward),
  )
}

export const treasures: EventRules = {
  kind: 39,
  plans: [PLAN],
  day(player, id) {
    tokensOfDay(TOKEN)(player)
    player.set(id, { [YunYing39Val.Keys.phase]: startDayOf(player.world, player.state.nid, PLAN) })
  },
  act(player, id, { action, key }) {
    if (action === DRAW) {
      draw(player, id, key)
    } else if (action === CLAIM) {
      claimBoard(player, id, eventTable(id, 'Achieve1').get(CYCLE).values, key)
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins: (world, id) => rewardOf(drawOne(world, pool(id))),
}
