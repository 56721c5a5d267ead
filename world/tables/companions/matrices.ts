import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP } from '../gear/growth'
import { chipRows } from './chips'
import { columns, LAST_STAR, starColumns, UNLOCK } from './growth'

const NAMES = [
  ['两仪阵', 4],
  ['四象阵', 4],
  ['七星阵', 5],
  ['九宫阵', 6],
] as const
const SKILL = 42300101

const matrices = NAMES.map(([name, quality], place) => ({
  id: 12300100 + place * 100,
  name,
  quality,
  skills: [SKILL],
  skill_help: SKILL,
  attribute: { [HP]: 650 * quality, [ATTACK]: 55 * quality },
  attribute_rare: { [DEFENCE]: 14 * quality },
  dec: `${name}一开，风云变色。`,
}))

export const matrixTables = [
  table('Matrix', 'Matrix', matrices),
  table('Prop', 'Prop', chipRows(2004, matrices)),
  table(
    'Matrix',
    'Star',
    fromTo(0, LAST_STAR).map((star) => ({
      id: star,
      star_attribute: star * 0.2,
      ...columns('fragment_cost', (quality) => starColumns(star)[`fragment_cost${quality}`] as number),
      ...columns('skill_up', () => [1 + Math.floor(star / 4)]),
      ...columns('skill_help_up', () => 1 + Math.floor(star / 5)),
    })),
  ),
  table('Matrix', 'Config', {
    skill_slots: [1, 1],
    unlock: UNLOCK,
    embattle_unlock: [0, 3, 6],
    embattle_limit: [1, 3],
  }),
]
