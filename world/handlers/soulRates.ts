import type { Player } from '../Player'
import { part } from '../part'
import { gearSkill } from '../tables/gear/skills'

interface Soul {
  readonly skills?: readonly { key?: number }[]
  readonly skills_wash?: readonly { key?: number }[]
}

const QUALITIES = [0, 1, 2, 3, 4, 5] as const
const PLACES = [0, 1, 2, 3, 4, 5, 6, 7] as const
/** rate that treasures teach -> the same as souls teach it */
const OWN: { readonly [skill: number]: number | undefined } = Object.fromEntries(
  QUALITIES.flatMap((quality) =>
    PLACES.map((place) => [gearSkill('treasures', place, quality), gearSkill('souls', place, quality)]),
  ),
)

function renew({ skills = [], skills_wash = [] }: Soul = {}): void {
  for (const skill of [...skills, ...skills_wash]) {
    skill.key = OWN[skill.key ?? 0] ?? skill.key
  }
}

/** Souls used to teach rates under the codes of treasures, beside which they did nothing. */
export const soulRates = part({
  name: 'soulRates',
  begin({ state }: Player) {
    Object.values(state.gear[350]).forEach(renew)
    for (const { souls = [] } of Object.values(state.partners)) {
      souls.forEach(({ soul }) => void renew(soul))
    }
  },
})
