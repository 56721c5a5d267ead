import { table } from '../../table'
import { columns } from '../companions/growth'
import { ATTACK, fromTo, HP } from '../gear/growth'
import { jobTables } from './jobs'
import { levelTables } from './levels'
import { occupationTables } from './occupations'
import { realmTables } from './realm'
import { vipTables } from './vip'

const LAST_STAR = 10

/** looks that come as items: [table, look, its item] */
const LOOK_ITEMS = [
  ['RoleSkin', 60110030, 20701003],
  ['MountSkin', 60410003, 20706003],
  ['BackDecoration', 60710003, 20707003],
] as const

/** [kind, order of drawing, place, size in percent]: the mount stands beside the hero, the title floats above */
const FIGURE = [
  [607, 1, [0, 62], 100],
  [604, 2, [-110, 14], 84],
  [129, 3, [0, 0], 100],
  [603, 4, [0, 176], 100],
] as const

/** How the hero and the hero's looks grow. */
export const roleTables = [
  ...LOOK_ITEMS.map(([name, id, condition]) =>
    table('Image', name, [{ id, condition, attribute: { [HP]: 800, [ATTACK]: 80 } }]),
  ),
  ...levelTables,
  ...realmTables,
  ...occupationTables,
  ...jobTables,
  ...vipTables,
  table(
    'Resources',
    'ResourcesAction2',
    FIGURE.map(([cid, priority, offset, scale]) => ({ id: 'figure', cid, priority, offset, scale })),
  ),
  table(
    'Image',
    'ImageUpStar',
    fromTo(0, LAST_STAR).map((star) => ({
      id: star,
      ...columns('fragment_cost', () => star),
      ...columns('up_value', () => star * 0.1),
    })),
  ),
]
