import { WHOLE } from '../../../src/role/rules'
import { byView } from '../../../src/ui/names'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { jobTables } from './jobs'
import { levelTables } from './levels'
import { lookTables } from './looks'
import { occupationTables } from './occupations'
import { realmTables } from './realm'
import { screenTables } from './screens'
import { tipTables } from './tips'
import { vipTables } from './vip'

/** [kind, order of drawing, place, size in percent]: the mount stands beside the hero, the title floats above */
const FIGURE = [
  [607, 1, [0, 62], 100],
  [604, 2, [-78, 6], 84],
  [129, 3, [0, 0], 100],
  [603, 4, [0, 176], 100],
] as const

/** the size of figures in views that present them; in other views it is that of a fight */
const STAGED = {
  RoleInfoPage: 190,
  RoleImagePage: 160,
  MyInfoWin: 115,
  PlayerInfoWin: 115,
  HeavenAwardWin: 170,
  HeavenFigure: 78,
  GuildFreePkMain: 135,
  GuildFreePkSearchWin: 115,
} as const
/** the row for views without sizes of their own */
const ANYWHERE = 1
/** between others there is room for the hero alone */
const ALONE: readonly number[] = [607, 129]
/** on a statue the title is on the pedestal, because the next statue begins above its head */
const HONOURED: readonly string[] = ['HeavenStatue', 'HeavenSceneWin']
const CARVED = [603, 4, [0, -26], 62] as const
const SINGLE = {
  CopyPage: 70,
  DivinityPage: 62,
  PartnerFormatPage: 100,
  RankPage: 125,
  MagicartsWin: 115,
  TopDuelPage: 130,
  RakingActPage: 105,
  HeavenStatue: 105,
  HeavenSceneWin: 105,
  GuildFreePkSelectWin: 100,
  GuildFreePkEndWin: 125,
} as const
/** in battle partners stand on that side of the hero */
const MOUNT_AHEAD = [604, 2, [80, 16], 84] as const
/** statues on the right look to the left */
const MIRRORED: readonly string[] = ['HeavenSceneWin']

type Part = readonly [kind: number, order: number, place: readonly [number, number], size: number]

const figure = (id: number, scale?: number, parts: readonly Part[] = FIGURE, ismirror = 0) => [
  ...parts.map(([cid, priority, offset, size]) => ({ id, cid, priority, offset, scale: size })),
  ...(scale ? [{ id, cid: WHOLE, priority: 0, scale, ismirror }] : []),
]

/** The growth of the hero and of his looks. */
export const roleTables = [
  ...lookTables,
  ...levelTables,
  ...realmTables,
  ...occupationTables,
  ...jobTables,
  ...vipTables,
  ...tipTables,
  ...screenTables,
  table('Resources', 'ResourcesAction2', [
    ...figure(ANYWHERE),
    ...byView(SINGLE).flatMap(([view, size]) =>
      figure(
        uiidOf(view),
        size,
        [...FIGURE.filter(([kind]) => ALONE.includes(kind)), ...(HONOURED.includes(view) ? [CARVED] : [])],
        Number(MIRRORED.includes(view)),
      ),
    ),
    ...figure(
      uiidOf('ExplorePage'),
      undefined,
      FIGURE.map((part) => (part[0] === MOUNT_AHEAD[0] ? MOUNT_AHEAD : part)),
    ),
    ...byView(STAGED).flatMap(([view, size]) => figure(uiidOf(view), size)),
  ]),
]
