/*
 * Turns the matrix designs into the rows of the Matrix, voice and Prop tables, and adds a row for
 * each star and a small config. One list is built from the designs first, and matrix rows, voices
 * and chips are all drawn from it. A star row holds the attribute gain, the chips by quality and
 * the level that each slot's skill has reached.
 */
import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP } from '../gear/growth'
import { voicesOf } from '../voices'
import { chipRows } from './chips'
import { supportSkillOf } from './designs/fairies'
import { matrixDesigns } from './designs/matrices'
import { giftOf } from './gifts'
import { columns, dearStar, LAST_STAR, starChips, UNLOCK } from './growth'

const MAIN_SLOTS = 4
/** the last two have no part in their skills */
const STARS = LAST_STAR + 2

const matrices = matrixDesigns.map(({ id, name, quality, dec }) => ({
  id,
  name,
  quality,
  skills: fromTo(1, MAIN_SLOTS).map((slot) => supportSkillOf(id, slot)),
  skill_help: supportSkillOf(id, MAIN_SLOTS + 1),
  attribute: { [HP]: 650 * quality, [ATTACK]: 44 * quality },
  attribute_rare: { [DEFENCE]: 14 * quality, ...giftOf(name, 0.001 * quality) },
  voice: `matrix_${id}`,
  dec,
}))

/** By slot: the stars at which its skill is learnt, and at which it gains a level. */
const SKILL_STARS = [
  [0, 3, 6, 9],
  [2, 5, 8, 11],
  [4, 7, 10, 12],
  [6, 8, 10, 12],
] as const
/**
 * A skill's level is the number of its thresholds already reached, and 0 means not learnt: star 6
 * gives [3, 2, 1, 1], star 12 gives 4 in each slot.
 */
const skillLevels = (star: number): number[] => SKILL_STARS.map((stars) => stars.filter((one) => star >= one).length)

export const matrixTables = [
  table('Matrix', 'Matrix', matrices),
  voicesOf(matrices),
  table('Prop', 'Prop', chipRows(2004, matrices, UNLOCK)),
  table(
    'Matrix',
    'Star',
    fromTo(0, STARS).map((star) => ({
      id: star,
      star_attribute: star * 0.2,
      ...columns('fragment_cost', (quality) => dearStar(starChips(quality, star), star, LAST_STAR)),
      ...columns('skill_up', () => skillLevels(star)),
      ...columns('skill_help_up', () => skillLevels(star)[0]),
    })),
  ),
  table('Matrix', 'Config', {
    skill_slots: [1, MAIN_SLOTS],
    unlock: UNLOCK,
    embattle_unlock: [0, 3, 6],
    embattle_limit: [1, 3],
  }),
]
