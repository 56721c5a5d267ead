// Targets for spent jade; each begins after the one before is reached.
import { JADE } from '../../src/app/items/things'
import { type ConsumeRow, HUNDREDTHS, Yunying59Val } from '../../src/events/things/spent/Yunying59model'
import { cycleFor, phaseOf } from '../eventRounds'
import { awardOf, type EventPlan, type EventRules, eventTable, noteDeed } from '../events'
import { Tip } from '../Player'
import { SPENDING } from '../tables/events/things/spending'

const { lastGain, lastRock, customNum, lastCustom, done } = Yunying59Val.Keys
const PLAN: EventPlan = { id: SPENDING, weight: 30, days: 10, since: 2 }

const rowsOf = (id: number): readonly ConsumeRow[] => eventTable(id, 'Consume').values

export const spending: EventRules = {
  kind: 59,
  plans: [PLAN],
  // the client shows the first target only after a message with values
  day: (player, id) => player.set(id, { [done]: player.get(id, done) }),
  spent(player, id, costs) {
    // Only jade counts; a payment in other things leaves the sum at 0 and the targets untouched.
    const jade = costs.reduce((sum, [code, count]) => sum + (code === JADE ? count : 0), 0)
    if (jade <= 0) {
      return
    }
    noteDeed(player, id)
    let reached = player.get(id, lastRock)
    // What was left over from earlier spending counts toward the next target.
    let left = player.get(id, customNum) + jade * HUNDREDTHS
    const open = rowsOf(id).filter((row) => row.id > reached)
    // One payment can reach several targets: with 1500 left and totals of 500 and 800, both are
    // reached and 200 remain. Rows must be in ascending order, since the loop stops at the first
    // one that `left` doesn't cover.
    for (const row of open) {
      if (left < row.total) {
        break
      }
      left -= row.total
      reached = row.id
    }
    // `lastCustom` adds up the spending without deducting targets, while `customNum` keeps just
    // the remainder.
    player.set(id, {
      [lastRock]: reached,
      [customNum]: left,
      [lastCustom]: player.get(id, lastCustom) + jade * HUNDREDTHS,
      [done]: reached === rowsOf(id).at(-1)?.id ? 1 : 0,
    })
  },
  unclaimed: () => [{}],
  /** Claims all reached targets. */
  act(player, id) {
    // The phase picks the column of awards; a row without that column gives nothing.
    const reward = `reward${phaseOf(player.world, player.state.nid, PLAN, cycleFor(player, PLAN))}` as const
    const [claimed, reached] = [player.get(id, lastGain), player.get(id, lastRock)]
    const due = rowsOf(id).filter((row) => row.id > claimed && row.id <= reached)
    if (due.length === 0) {
      player.refuse(Tip.notReached)
    }
    // Moved up before the award, so these targets aren't due in the next claim.
    player.set(id, { [lastGain]: reached })
    awardOf(
      player,
      id,
      due.flatMap((row) => row[reward] ?? []),
    )
  },
}
