// npm run strength [-- NAME DAY…]: what things add to somebody's power at once. Whoever was kept in `built/lives` on some day
// gets hours of each thing, raises all that he can, and is held against himself without them. `world/worth.ts` weighs by it.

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
/** some steps take much at once: what a thing adds on the average shows with several amounts of it */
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

/** Raises all that he can with these things; tells how he is then. */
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
