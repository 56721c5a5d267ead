import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP } from '../gear/growth'
import { chipRows } from './chips'
import { supportSkillOf } from './designs/fairies'
import { matrixDesigns } from './designs/matrices'
import { columns, LAST_STAR, starChips, UNLOCK } from './growth'

const MAIN_SLOTS = 4

const matrices = matrixDesigns.map(({ id, name, quality, dec }) => ({
  id,
  name,
  quality,
  skills: fromTo(1, MAIN_SLOTS).map((slot) => supportSkillOf(id, slot)),
  skill_help: supportSkillOf(id, MAIN_SLOTS + 1),
  attribute: { [HP]: 650 * quality, [ATTACK]: 55 * quality },
  attribute_rare: { [DEFENCE]: 14 * quality },
  dec,
}))

/** Further skills come with the stars, and grow with them. */
const skillLevel = (star: number, slot: number): number =>
  fromTo(0, 3).filter((step) => star >= 2 * (slot - 1) + 3 * step).length

export const matrixTables = [
  table('Matrix', 'Matrix', matrices),
  table('Prop', 'Prop', chipRows(2004, matrices, UNLOCK)),
  table(
    'Matrix',
    'Star',
    fromTo(0, LAST_STAR).map((star) => ({
      id: star,
      star_attribute: star * 0.2,
      ...columns('fragment_cost', (quality) => starChips(quality, star)),
      ...columns('skill_up', () => fromTo(1, MAIN_SLOTS).map((slot) => skillLevel(star, slot))),
      ...columns('skill_help_up', () => skillLevel(star, 1)),
    })),
  ),
  table('Matrix', 'Config', {
    skill_slots: [1, MAIN_SLOTS],
    unlock: UNLOCK,
    embattle_unlock: [0, 3, 6],
    embattle_limit: [1, 3],
  }),
]
