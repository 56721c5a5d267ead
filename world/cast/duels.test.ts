/*
 * Sends the same pairings of cast roles through `fightAgain` and through `duel`, then compares the
 * share of wins and the mean HP of the winners. Both read the powers written to the roles just
 * before, so setting powers, fighting and duelling must stay together in each round of the loop.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../proto'
import { fightAgain } from '../battles'
import { shareOf } from '../handlers/mapwar/fights'
import { lineUpOf } from '../lineUps'
import { stageOf } from '../openings'
import type { Player } from '../Player'
import { newest } from '../servers'
import { collector, dice } from '../testing'
import { updatedCast } from './cast'
import { type Duel, duel } from './duels'

const WAR = 19_200_001

/** The share of duels that the first role wins, and the HP that winners have left in percent. */
function summary(duels: readonly Duel[]) {
  // The larger value is the winner's, as `duel` leaves the loser 0. An empty list gives NaN, which
  // fails the comparisons below.
  const left = duels.reduce((sum, one) => sum + Math.max(...one.left), 0) / duels.length
  return { wins: duels.filter(({ isWon }) => isWon).length / duels.length, left }
}

function strike(one: Player, other: Player, seed: number): Duel[] {
  const outcome = fightAgain(null, { fightId: WAR, seed, own: lineUpOf(one), rival: lineUpOf(other) })
  return outcome ? [{ isWon: outcome.result === 1, left: [shareOf(outcome, false), shareOf(outcome, true)] }] : []
}

test('duels of the cast have the same results as real fights, and the same losses of HP', () => {
  const { visitor } = collector()
  Object.assign(visitor.world, { random: dice(3) })
  // no role has the player's power before the player's companions have joined
  visitor.ask(Ask.gmCommand, { command: 'stage 300' })
  const cast = updatedCast(visitor.world, newest.id).filter((one) => stageOf(one) > 50)
  const power = Number(lineUpOf(visitor.player).power)
  for (const times of [0.87, 1, 1.15]) {
    const [fights, duels] = [[] as Duel[], [] as Duel[]]
    // against several roles, since line-ups have strengths against each other
    const pairs = [1, 2, 3, 5].flatMap((gap) => cast.map((one, at) => [one, cast.at(at - gap) as Player] as const))
    // A negative index in `cast.at` counts from the end, so the first roles get opponents too.
    for (const [at, [one, other]] of pairs.entries()) {
      one.state.power = String(Math.round(power * times))
      other.state.power = String(power)
      fights.push(...strike(one, other, 11 + at))
      // One duel is a single draw; fifty bring the share near the computed chance, about 0.16, 0.5
      // and 0.84 for the three factors.
      duels.push(...Array.from({ length: 50 }, () => duel(one, other)))
    }
    const [struck, told] = [fights, duels].map(summary)
    expect(Math.abs((struck?.wins ?? 0) - (told?.wins ?? 1))).toBeLessThan(0.1)
    expect(Math.abs((struck?.left ?? 0) - (told?.left ?? 100))).toBeLessThan(15)
  }
})
