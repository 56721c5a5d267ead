import type { ItemPair } from '../../../src/app/cfg/rows'
import { FRUIT, JADE } from '../../../src/app/items/things'
import { TdhwBuildType } from '../../../src/mapwar/ziroduv/land'
import type { WarAwardRow, WarBuildingRow } from '../../../src/mapwar/ziroduv/tables'
import { tablesOf } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { hours } from '../items/hours'
import { config, warHours } from './config'
import { itemTables, SIGIL } from './items'
import { TIPS } from './tips'

const { Guild, Spring, Mine, Tower, City, Palace } = TdhwBuildType
const building = (id: number, name: string, hp: number, score: number): WarBuildingRow => ({ id, name, hp, score })
const award = (worth: number): readonly ItemPair[] => [
  [SIGIL, worth],
  [JADE, 2 * worth],
  hours(FRUIT, Math.ceil(worth / 100)),
]
/** the last place of each band, and the worth of its award on a young server; older servers have higher ones */
const GUILDS = [
  [1, 120],
  [2, 100],
  [3, 85],
  [10, 60],
  [99_999, 40],
] as const
const PEOPLE = [
  [1, 150],
  [2, 120],
  [3, 100],
  [10, 75],
  [50, 50],
  [99_999, 30],
] as const
const ages = [
  [1, 1],
  [8, 1.2],
  [30, 1.5],
] as const
const bands = (rows: readonly (readonly [rank: number, worth: number])[]): WarAwardRow[] =>
  ages.flatMap(([id, share]) =>
    rows.map(([rank, worth], at) => ({ id, cid: at + 1, rank, rank_award: award(Math.round(worth * share)) })),
  )

/** The rules that the pictures of the help page show, as a text. */
const RULES = [
  `每日${warHours.signUpBegins}开启报名，${warHours.signUpEnds}截止；宗主或副宗主为宗门报名，亦可设为自动报名。`,
  '报名截止后随即开战，战队自大营出发，沿路行军，途经他宗或无主的建筑便会停下，击败守卫即可占领建筑。',
  '占领建筑可持续获得宗门积分，击败敌队与守卫可得个人积分。',
  `${warHours.ends}战事结束，依排行以邮件发放奖励。`,
]

export const ziroduvTables = [
  ...itemTables,
  ...tablesOf({
    Vazoziz: {
      Config: config,
      Build: [
        building(Guild, '宗门大营', 120, 1),
        building(Spring, '灵泉', 40, 2),
        building(Mine, '灵矿', 60, 4),
        building(Tower, '镇岳塔', 80, 6),
        building(City, '云城', 100, 8),
        building(Palace, '太虚宫', 200, 20),
      ],
      map: [{ id: 1, map: 'vazoziz_map' }],
      RewardGuild: bands(GUILDS),
      RewardRole: bands(PEOPLE),
    },
    Tips: { Tips: Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })) },
    RedDot: {
      RedDot: [
        { id: 700609, parent: [7000] },
        { id: 70060901, parent: [700609] },
        { id: 70060902, parent: [700609] },
      ],
    },
    Systemopen: {
      SystemOpen: [opensAfter('ZiroDuvSearonWin', 25)],
      SystemExplain: [{ id: uiidOf('ZiroDuvSearonWin'), name: '规则', dec: RULES.join('\\n') }],
      Icon: [{ id: 1880, name: '天道大会', open: uiidOf('ZiroDuvSearonWin'), icon_pos: 4, sort: 3, red_dot: 700609 }],
    },
  }),
]
