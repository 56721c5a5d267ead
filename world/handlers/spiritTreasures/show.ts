/*
 * Puts a mirror and a pagoda into the player's hands, one per team, and has a cast role strike at
 * each so that records exist before the treasures are told.
 */
import { HOUR } from '../../../src/app/spans'
import { TreasureVal } from '../../../src/social/spirit_treasures/TreasureVal'
import { castOf } from '../../cast/cast'
import type { Player } from '../../Player'
import { copyMain } from '../formations'
import { strike } from './fights'
import { groveOf, hold, kinds, tellOwn } from './grove'

const [FIRST, SECOND] = TreasureVal.teams

/** For developers: gives the player a grown and a growing treasure, and records of attacks on both. */
export function showTreasures(player: Player): void {
  const { world, state } = player
  const { list } = groveOf(world, state.nid)
  const [, mirror, pagoda] = kinds()
  const [thief, other] = castOf(world, state.nid)
  for (const [kind, team, hours] of [
    [mirror, FIRST, 3],
    [pagoda, SECOND, 1],
  ] as const) {
    const one = list.filter(({ id }) => id === kind?.id).at(-1)
    if (one && thief && other) {
      copyMain(player, team)
      hold(one, player, team, world.now())
      strike(team === FIRST ? thief : other, one, player, FIRST)
      copyMain(player, team)
      // Held a second time because the strike may have moved the treasure; the mirror's start lies
      // 3 hours back, the pagoda's 1 hour.
      hold(one, player, team, world.now() - hours * HOUR)
    }
  }
  // Otherwise these strikes could use up the day's attacks that letCastAttack allows.
  state.treasures.struck = 0
  tellOwn(player)
}
