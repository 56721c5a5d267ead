/*
 * Puts a player in the middle of a contest without playing it: boats first, then a made-up basket
 * of catches, the points that follow from it, and last a message for each catch.
 */
import { Tell } from '../../../proto'
import { FishingVar, SLOTS } from '../../../src/life/fishing/FishingVar'
import { Yunying54Val } from '../../../src/life/fishing/Yunying54Model'
import type { Player } from '../../Player'
import { FISHING, PASS } from '../../tables/fishing'
import { AMBER, SHRIMP, WORM } from '../../tables/fishing/waters'
import { basketOf, keep, progress } from './contest'
import { challenge, driveAway, holderOf } from './places'
import { allFish, caught, countPoints } from './records'

const { Keys } = FishingVar
const CAUGHT = 14

/** Gives the player boats at these places that have fished for a day; for tests and pictures. */
export function showFishing(player: Player, places: readonly number[]): void {
  // Places that a slot of the player already holds are left out, so a repeated call doesn't
  // challenge them again.
  for (const place of places.filter((one) => SLOTS.every((slot) => player.get(FISHING, Keys.Ground + slot) !== one))) {
    const holder = holderOf(player, place)
    if (holder) {
      driveAway(holder, place)
    }
    challenge(player, place)
    player.give([WORM, SHRIMP, AMBER].map((bait) => [bait, 60]))
  }
  const basket = basketOf(player)
  // Perfections lie between 5200 and 9899: id 4 gives 5200 + 4948 % 4700 = 5448.
  basket.best = Object.fromEntries(
    allFish()
      .slice(0, CAUGHT)
      .map(({ id }) => [id, 5200 + ((id * 1237) % 4700)]),
  )
  // Reads basket.best, so it must come after the basket is filled.
  countPoints(player)
  keep(player, { [Keys.Level]: 5, [Keys.Exp]: 1240, ...progress(player, 'catch', 86), ...progress(player, 'rare', 2) })
  player.set(PASS, { [Yunying54Val.Keys.lv]: 1240 })
  for (const id of Object.keys(basket.best)) {
    player.push(Tell.fishingCreel, { id: FISHING, role_id: player.state.role_id, fish: caught(player, Number(id)) })
  }
}
