// Adds the companions to a line-up.
import { Ask } from '../../../proto'
import type { Player } from '../../../world/Player'
import type { Asking } from './gathering'

/** Kinds of companions: their code, their list in the line-up, the request, and the number of slots. */
const COMPANIONS = [
  [121, 'beauties_data', Ask.addPower, 5],
  [122, 'fairies_data', Ask.addFairy, 3],
  [123, 'matrixs_data', Ask.addMatrix, 3],
] as const

export function lineUpCompanions(player: Player, ask: Asking, formation_id: number): void {
  for (const [kind, field, join, slots] of COMPANIONS) {
    const team = () => player.facts.formations[formation_id]?.[field] ?? []
    for (const code of Object.keys(player.facts.companions[kind]).map(Number)) {
      for (let index = 1; index <= slots && !team().some(({ value }) => value === code); index++) {
        if (!team().some(({ key }) => key === index)) {
          ask(join, { formation_id, index, code })
        }
      }
    }
  }
}
