import { table } from '../../table'
import { jobTables } from './jobs'
import { levelTables } from './levels'
import { lookTables } from './looks'
import { occupationTables } from './occupations'
import { realmTables } from './realm'
import { tipTables } from './tips'
import { vipTables } from './vip'

/** [kind, order of drawing, place, size in percent]: the mount stands beside the hero, the title floats above */
const FIGURE = [
  [607, 1, [0, 62], 100],
  [604, 2, [-110, 14], 84],
  [129, 3, [0, 0], 100],
  [603, 4, [0, 176], 100],
] as const

/** How the hero and the hero's looks grow. */
export const roleTables = [
  ...lookTables,
  ...levelTables,
  ...realmTables,
  ...occupationTables,
  ...jobTables,
  ...vipTables,
  ...tipTables,
  table(
    'Resources',
    'ResourcesAction2',
    FIGURE.map(([cid, priority, offset, scale]) => ({ id: 'figure', cid, priority, offset, scale })),
  ),
]
