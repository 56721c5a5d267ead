// A boat that travels further with each thing that the player spends, and tasks that the whole server does together.

import { BoatAction } from '../../src/events/things/boat/actions'
import {
  type BoatConfig,
  leftToGo,
  ownersKey,
  type ReachRow,
  stepsOf,
  Yunying57Val,
} from '../../src/events/things/boat/Yunying57Model'
import { answerDraw, tokensOfDay } from '../draws'
import { cycleFor, phaseOf } from '../eventRounds'
import { awardOf, type EventPlan, type EventRules, eventTable } from '../events'
import { owns } from '../handlers/wearing'
import { type Player, type Reward, Tip, wholeCount } from '../Player'
import { BOAT, DRUMSTICK, SNOW_CARD } from '../tables/events/things/boat'

/**
 * Values of one player for this event: how much was spent in all, the last claimed row of the
 * Reach table, and the progress of the tasks.
 */
const { Keys } = Yunying57Val
const PLAN: EventPlan = { id: BOAT, weight: 50, days: 10, since: 2 }
const A_DAY = 10

const configOf = (id: number): BoatConfig => eventTable(id, 'Config')

/** Counts the roles of the server that own the thing of each task. The count never falls. */
function count(player: Player, id: number): void {
  // Only roles with the player's own nid are compared, so a world with several servers keeps their
  // counts apart.
  const { world, state } = player
  const people = [...world.players.values()].filter((role) => role.facts.nid === state.nid)
  for (const [task, [[code]]] of Object.entries(configOf(id).quest)) {
    const key = ownersKey(Number(task))
    const owners = people.filter((role) => owns(role, code)).length
    // Stores a count only when it beats the stored one. A role that stops owning the thing
    // therefore doesn't take back progress that claimTask has already paid for.
    if (owners > player.get(id, key)) {
      player.set(id, { [key]: owners })
    }
  }
}

/**
 * Spends up to the amount asked for in key, but not past the end of the way. With 30 left to go
 * and 50 asked for, 30 are paid. When nothing is left, the zero falls through to the refusal
 * before anything is paid.
 */
function spend(player: Player, id: number, key?: number): void {
  const before = player.get(id, Keys.costNum)
  const left = leftToGo(eventTable(id, 'Reach').values, before)
  const spent = Math.min(wholeCount(player, key ?? 0), left || player.refuse(Tip.boatHasArrived))
  player.pay([[DRUMSTICK, spent]])
  const all = before + spent
  player.set(id, { [Keys.costNum]: all })
  answerDraw(player, id, [spent, all], BoatAction.spend)
}

/** Replaces a card that the player has already by another award. */
function ofUse(player: Player, reward: Reward): Reward {
  const { look, item, instead } = SNOW_CARD
  return reward[0] === item && (owns(player, look) || player.count(item) > 0) ? instead : reward
}

/** Claims all awards that the boat has reached. */
function claim(player: Player, id: number): void {
  // The phase picks the column of awards: in phase 2 the rows are read at reward2.
  const reward = `reward${phaseOf(player.world, player.state.nid, PLAN, cycleFor(player, PLAN))}` as const
  const rows: readonly ReachRow[] = eventTable(id, 'Reach').values
  const [spent, claimed] = [player.get(id, Keys.costNum), player.get(id, Keys.rewardId)]
  // Takes the rows above the last claimed id whose schedule is covered by the sum spent. The id of
  // the last one is stored as the new mark, so the rows must stand in rising order of id and
  // schedule; otherwise the mark would skip rows.
  const due = rows.filter((row) => row.id > claimed && row.schedule <= spent)
  const last = due.at(-1) ?? player.refuse(Tip.notReached)
  player.set(id, { [Keys.rewardId]: last.id })
  awardOf(
    player,
    id,
    due.flatMap((row) => row[reward] ?? []).map((one) => ofUse(player, one)),
  )
}

/**
 * The value under the task's own number holds how many owners have been rewarded so far, and only
 * whole steps above it pay. With a step of 10, 20 already paid and 2 steps due, it stores 40 and
 * gives twice the award.
 */
function claimTask(player: Player, id: number, task = 0): void {
  const [[, step], [code, award]] = configOf(id).quest[task] ?? player.refuse(Tip.unknownRequest)
  const paid = player.get(id, task)
  const steps = stepsOf(player.get(id, ownersKey(task)), paid, step)
  if (steps === 0) {
    player.refuse(Tip.notReached)
  }
  player.set(id, { [task]: paid + steps * step })
  awardOf(player, id, [[code, steps * award]])
}

export const boat: EventRules = {
  kind: 57,
  plans: [PLAN],
  day(player, id) {
    tokensOfDay(DRUMSTICK, A_DAY)(player)
    // a client shows the event only after a message with values
    player.set(id, { [Keys.costNum]: player.get(id, Keys.costNum) })
  },
  catchUp: count,
  minute: count,
  // Lists requests in the shape that act takes: one for the boat's awards, and one for each task
  // with its number as the key.
  unclaimed: (_, id) => [
    { action: BoatAction.claim },
    ...Object.keys(configOf(id).quest).map((task) => ({ action: BoatAction.claimTask, key: Number(task) })),
  ],
  act(player, id, { action, key }) {
    // Counts again before the action, so that a task claim is measured against the owners of this
    // moment and not of the last minute.
    count(player, id)
    if (action === BoatAction.spend) {
      spend(player, id, key)
    } else if (action === BoatAction.claim) {
      claim(player, id)
    } else if (action === BoatAction.claimTask) {
      claimTask(player, id, key)
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
}
