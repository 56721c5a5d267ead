// Who stands by those who fight.
import { Ask } from '../../../proto'
import type { Player } from '../../../world/Player'
import type { Asking } from './gathering'

/** Companions that stand with the line-up: their list, the request, and the slots. */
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
