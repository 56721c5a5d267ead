import { FormType } from '../../../src/app/items/teams/FormConst'
import { table, tablesOf } from '../../table'
import { uiidOf } from '../../views'
import { starTasks } from './starTasks'

const { Native, Copy, Vibes, Wonder, Mutex } = FormType

/** formation id -> kind of line-up */
const KINDS: { readonly [id: number]: number } = {
  1: Native,
  2: Native,
  3: Native,
  21: Copy,
  23: Wonder,
  24: Native,
  31: Vibes,
  32: Vibes,
  33: Vibes,
  34: Vibes,
  41: Mutex,
  42: Mutex,
  43: Mutex,
  91: Copy,
}

/** Line-ups that a mode sends out one after the other. */
const GROUPS = [
  [101, 102, 103],
  [104, 105, 106],
  [107, 108, 109],
] as const

const AUREOLES = [
  [5, '萤火'],
  [15, '繁星'],
  [30, '银汉'],
  [50, '北斗'],
  [75, '周天'],
] as const

export const formationTables = [
  table('Fight', 'Formation', [
    ...Object.entries(KINDS).map(([id, type]) => ({ id: Number(id), type })),
    ...GROUPS.flatMap((ids, group) => ids.map((id) => ({ id, type: Wonder, group: group + 1 }))),
  ]),
  table('Nine', 'Task', starTasks),
  // the hero watches from behind
  ...tablesOf({ Fight: { FightPosConfig: { role_pos: 6 } } }),
  table(
    'Partner',
    'PartnerStarsAureole',
    AUREOLES.map(([id, name], step) => {
      const bonus = (step + 1) / 50
      const attribute = { 2001: bonus, 2002: bonus }
      return {
        id,
        name,
        describe: `阵上异兽星级合计达到${id}`,
        attribute,
      }
    }),
  ),
  // videos of fights, beside the idle battle
  table('Systemopen', 'Icon', [{ id: 305, name: '战斗录像', open: uiidOf('VideoWin'), icon_pos: 2, sort: 4 }]),
  table('Fight', 'Config', { pve_pressing: [[[1002, 0.1, 0.12]], [[1002, 0.2, 0.4]], [[1002, 0.3, 1]]] }),
]
