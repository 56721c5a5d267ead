import type { Player } from '../Player'
import { part } from '../part'

/** Rates that gear could once have, though no fight asks for them -> what stands in their place. */
const LIVING: { readonly [rate: number]: number | undefined } = { 2301: 2315, 2302: 2314 }

function revive(lines: readonly { key?: number }[] = []): void {
  for (const line of lines) {
    line.key = LIVING[line.key ?? 0] ?? line.key
  }
}

/** Whoever has such lines on his gear keeps them, with something that works. */
export const deadRates = part({
  name: 'deadRates',
  begin({ state }: Player) {
    for (const { sub_equipments = [], monster_souls = [] } of Object.values(state.partners)) {
      sub_equipments.forEach(({ attribute_list }) => void revive(attribute_list))
      monster_souls.forEach(({ monster_soul }) => void revive(monster_soul?.attributes))
    }
    for (const { attributes } of Object.values(state.gear[380])) {
      revive(attributes)
    }
  },
})
