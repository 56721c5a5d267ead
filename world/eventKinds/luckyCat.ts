/*
 * Sells a chain of steps whose awards are scaled by a random multiple. A purchase runs step, which
 * draws the multiple, stores the step and the multiple, and only then pays the scaled award. The
 * number of the last bought step is the shared state: it decides which pack is accepted next, and
 * act uses it as the progress for the targets.
 */
import { CLAIM, HUNDREDTHS, type RunnerRow, Yunying55Val } from '../../src/events/draws/cat/Yunying55Model'
import { claimNext, drawOne } from '../draws'
import { type EventRules, eventTable } from '../events'
import { tellWins } from '../eventWins'
import { type Player, type Reward, Tip } from '../Player'
import { CAT } from '../tables/events/draws/cat'
import type { World } from '../World'

const { leiji_count, lastGearRate, targetId } = Yunying55Val.Keys

const runner = (id: number): readonly RunnerRow[] => eventTable(id, 'Runner').values

/** Draws the multiple by the chances that the client shows. */
function drawRate(world: World, { times, hatch_prob }: RunnerRow): number {
  // A multiple and its chance share an index in the two lists; a multiple without a chance gets
  // weight 0.
  return drawOne(
    world,
    times.map((one, at) => ({ times: one, weight: hatch_prob[at] ?? 0 })),
  )?.times as number
}

/**
 * Multiples are whole hundredths. If HUNDREDTHS is 100, a count of 5 at a multiple of 150 gives
 * Math.round(7.5) = 8.
 */
const multiplied = ({ charge_award }: RunnerRow, times: number): readonly Reward[] =>
  charge_award.map(([code, count]) => [code, Math.round((count * times) / HUNDREDTHS)])

/** Gives the award of a step that was bought, times a random multiple. */
function step(player: Player, id: number, row: RunnerRow): void {
  // Steps go strictly in order: with leiji_count at 2 only the row with id 3 passes, so a repeated
  // or skipped step is refused before anything is drawn or stored.
  if (row.id !== player.get(id, leiji_count) + 1) {
    player.refuse(Tip.notReached)
  }
  const times = drawRate(player.world, row)
  const award = multiplied(row, times)
  player.set(id, { [leiji_count]: row.id, [lastGearRate]: times })
  player.award(id, award, { params: [String(times / HUNDREDTHS)] })
  tellWins(player, id, award)
}

export const luckyCat: EventRules = {
  kind: 55,
  plans: [{ id: CAT, weight: 40, days: 7, since: 1 }],
  // a client shows the event only after a message with values
  day: (player, id) => player.set(id, { [leiji_count]: player.get(id, leiji_count) }),
  sells: (player, id) =>
    Object.fromEntries(runner(id).map((row) => [row.charge_id, { props: [], deliver: () => step(player, id, row) }])),
  unclaimed: () => [{ action: CLAIM }],
  act(player, id, { action }) {
    if (action !== CLAIM) {
      player.refuse(Tip.unknownRequest)
    }
    claimNext(player, id, eventTable(id, 'Achieve').values, { last: targetId, progress: player.get(id, leiji_count) })
  },
  wins(world, id) {
    const rows = runner(id)
    const row = rows[Math.floor(world.random() * rows.length)]
    // An empty table leaves row undefined, and then there is no win to show. Otherwise only the
    // first reward of the row is used.
    return row && multiplied(row, drawRate(world, row))[0]
  },
}
