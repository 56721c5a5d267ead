/*
 * Runs a draw event with guaranteed treasures and targets to claim. A draw is paid first and then
 * made on a tally: each prize changes the counters that guarantees and limits are read from, and
 * the changes are stored in one step before the awards go out. Targets are claimed on a separate
 * path. The daily step gives tokens and stores the start day of the round.
 */
import { CLAIM, DRAW } from '../../src/events/draws/rules'
import { BoardVal, type BubbleRow } from '../../src/events/draws/wishBoard/BoardModel'
import { sureAfter, YunYing39Val } from '../../src/events/draws/wishBoard/YunYing39Model'
import { awardDraws, claimTargets, drawInTurn, drawOne, payDraws, rewardOf, tallyOf, tokensOfDay } from '../draws'
import { startDayOf } from '../eventRounds'
import { type EventPlan, type EventRules, eventTable } from '../events'
import { type Player, Tip } from '../Player'
import { tokenOf } from '../tables/events/draws/pools'
import { TREASURES } from '../tables/events/draws/treasures'

const { Keys, Place } = BoardVal
const TOKEN = tokenOf(39)
const CYCLE = 1
const PLAN: EventPlan = { id: TREASURES, weight: 50, days: 7, since: 1, cycles: 1 }

const pool = (id: number): readonly BubbleRow[] => eventTable(id, 'Befall1').get(CYCLE).values

/** Draws treasures. Each is guaranteed after a number of draws without any; the number rises with each one that is won. */
function draw(player: Player, id: number, key?: number): void {
  const count = payDraws(player, TOKEN, key)
  const tally = tallyOf(player, id)
  const isSure = ({ radio, cid }: BubbleRow) => {
    const sure = sureAfter(eventTable(id, 'Config'), tally.get(Place.big + cid)) ?? Number.POSITIVE_INFINITY
    // Counts the coming draw too: with `sure` at 50, a `sinceBig` of 49 is enough. Without a value
    // the limit is infinite, and rows without `radio` are never sure.
    return !!radio && tally.get(Keys.sinceBig) + 1 >= sure
  }
  // A function, so that limits and guarantees can be read afresh from the tally between prizes.
  const look = () => ({
    there: pool(id).filter(({ cid, left_num }) => !left_num || tally.get(Place.big + cid) < left_num),
    isSure,
  })
  const prizes = drawInTurn(player.world, count, look, ({ radio, cid }) => {
    // Any row with `radio` resets the one count that all of them share.
    tally.set(Keys.sinceBig, radio ? 0 : tally.get(Keys.sinceBig) + 1)
    if (radio) {
      tally.add(Place.big + cid)
    }
  })
  tally.add(Keys.leiji_count, count)
  player.set(id, tally.changed)
  awardDraws(player, id, prizes)
}

export const treasures: EventRules = {
  kind: 39,
  plans: [PLAN],
  day(player, id) {
    tokensOfDay(TOKEN)(player)
    player.set(id, { [YunYing39Val.Keys.phase]: startDayOf(player.world, player.state.nid, PLAN) })
  },
  unclaimed: () => [{ action: CLAIM }],
  act(player, id, { action, key }) {
    if (action === DRAW) {
      draw(player, id, key)
    } else if (action === CLAIM) {
      claimTargets(player, id, eventTable(id, 'Achieve1').get(CYCLE).values, { key })
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  // Ignores `left_num`, which is counted per player.
  wins: (world, id) => rewardOf(drawOne(world, pool(id))),
}
