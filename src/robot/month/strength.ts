// npm run strength [-- NAME DAY…]: measures how much power items add at once. A player saved in `built/lives` gets hours of
// each item, raises everything that he can, and is compared with himself without them. `world/worth.ts` uses the results.

import { cfg } from '../../../world/config'
import { lineUpOf } from '../../../world/lineUps'
import type { State } from '../../../world/Player'
import { hours, TIMED } from '../../../world/tables/items/hours'
import { BEST_EGG, CRIMSON, FLAME, GOAT_EGG, GOLDEN, HORN_EGG } from '../../../world/tables/welfare/things'
import { returning } from '../../../world/testing'
import type { ItemPair } from '../../app/cfg/rows'
import { JADE, LING_QI } from '../../app/items/things'
import { dice } from '../../engine/testing'
import { openBags } from './gathering'
import { growAll } from './growing'
import { keptLives } from './kept'
import { askingFor } from './lookIn'

const DAYS = [3, 7, 14, 30, 90] as const
const LUCK = 77
/** some steps cost much at once: several amounts of an item show its average effect */
const AMOUNTS = [1, 2, 4] as const
const GIVEN: readonly ItemPair[] = [
  ...[LING_QI, ...TIMED].map((thing) => hours(thing, 24)),
  [GOLDEN, 200],
  [CRIMSON, 100],
  [HORN_EGG, 100],
  [GOAT_EGG, 100],
  [BEST_EGG, 20],
  [FLAME, 200],
  [JADE, 2000],
]

/** Raises everything that the player can with these items, and returns his power and state. */
function grown(
  state: State,
  things: readonly ItemPair[],
  rounds = 1,
): { readonly power: number; readonly state: State } {
  const visitor = returning(structuredClone(state), { gm: true, random: dice(LUCK) })
  const { player } = visitor
  player.give(things)
  const ask = askingFor(visitor)
  for (let round = 0; round < rounds; round++) {
    openBags(player, ask)
    growAll(player, ask)
  }
  const power = Number(lineUpOf(player).power)
  visitor.close()
  return { power, state: player.copyState() }
}

const [name = 'eager', ...days] = process.argv.slice(2)
const files = (days.length > 0 ? days : DAYS).map((day) => `built/lives/${name}-${day}.json`)
for (const [file, state] of keptLives(files)) {
  const settled = grown(state, [], 2).state
  const { power } = grown(settled, [])
  console.log(`${file}: ${power}`)
  for (const [code, count] of GIVEN) {
    const gains = AMOUNTS.map((amount) => grown(settled, [[code, amount * count]]).power / power - 1)
    const cells = gains.map((gain) => `${(100 * gain).toFixed(2)}%`.padStart(8))
    console.log(`  ${String(count).padStart(5)} ${cfg.get('Prop').get('Prop').get(code)?.name}`.padEnd(20), ...cells)
  }
}
process.exit()
