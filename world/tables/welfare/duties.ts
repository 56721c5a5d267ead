// Tasks of the day and the week, and achievements.

import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { WelfareEnum } from '../../../src/welfare/WelfareVal'
import type { Measure } from '../../measures'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { DONE_IN, viewOf } from '../deedViews'
import { FLOORS } from '../dungeons/kunlun'
import { TRIAL_SEAL } from '../dungeons/trials'
import { KEY } from '../guild/escort'
import { stageFor } from '../home/firstWeek'
import { SLIP } from '../hunt/things'
import { hours, TIMED } from '../items/hours'
import { SPIRIT_EGG } from '../life/hatching'
import { CRYSTAL } from '../mapwar/divinity'
import { modes } from '../names'
import { roster } from '../partners/roster'
import { LEVELS } from '../plan'
import { CRIMSON, FLAME, GLASS, GOLDEN, SILK, SOUL_TICKET } from './things'

interface Duty {
  readonly id: number
  readonly measure: Measure
  readonly target: number
  /** points */
  readonly award: number
  readonly dec: string
}

/** the task that shares */
const SHARE = 801109
/** the task that watches an ad */
const AD = 801110
/** the task that ends when the hero has all levels */
const HERO = 801112
/** the task that ends at the top of the tower */
export const TOWER_TASK = 801113

export const DAILY: readonly Duty[] = [
  { id: 801101, measure: 'logins', target: 1, award: 10, dec: '登录游戏' },
  { id: 801102, measure: 'income', target: 3, award: 10, dec: '领取{0}次挂机收益' },
  { id: 801103, measure: 'partnerLevels', target: 10, award: 10, dec: '任意异兽提升{0}级' },
  // two stages: later in the half year nobody passes many more in a day
  { id: 801104, measure: 'waves', target: 6, award: 10, dec: '击退{0}波来敌' },
  { id: 801105, measure: 'torches', target: 1, award: 10, dec: '点燃{0}次火把' },
  { id: 801106, measure: 'amass', target: 1, award: 10, dec: '聚灵{0}次' },
  { id: 801107, measure: 'things', target: 3, award: 10, dec: '使用{0}件物品' },
  { id: 801108, measure: 'jade', target: 50, award: 10, dec: '花费{0}灵玉' },
  { id: SHARE, measure: 'shares', target: 1, award: 10, dec: '与道友分享{0}次' },
  { id: AD, measure: 'ads', target: 1, award: 10, dec: '观看{0}次广告' },
  { id: 801111, measure: 'breaks', target: 1, award: 10, dec: '任意异兽突破{0}次' },
  { id: HERO, measure: 'heroLevels', target: 1, award: 10, dec: '主角提升{0}级' },
  { id: TOWER_TASK, measure: 'towerFights', target: 2, award: 10, dec: '挑战试炼塔{0}次' },
]

export const WEEKLY: readonly Duty[] = [
  { id: 801201, measure: 'logins', target: 5, award: 15, dec: '登录{0}天' },
  { id: 801202, measure: 'income', target: 20, award: 15, dec: '领取{0}次挂机收益' },
  { id: 801203, measure: 'waves', target: 60, award: 15, dec: '击退{0}波来敌' },
  { id: 801204, measure: 'partnerLevels', target: 50, award: 15, dec: '任意异兽提升{0}级' },
  { id: 801205, measure: 'jade', target: 500, award: 15, dec: '花费{0}灵玉' },
  { id: 801206, measure: 'amass', target: 5, award: 15, dec: '聚灵{0}次' },
  { id: 801207, measure: 'torches', target: 5, award: 15, dec: '点燃{0}次火把' },
  { id: 801208, measure: 'things', target: 30, award: 15, dec: '使用{0}件物品' },
  { id: 801209, measure: 'dungeons', target: 30, award: 15, dec: '通关或扫荡副本{0}次' },
]

interface Feat {
  readonly id: number
  readonly measure: keyof typeof DONE_IN
  readonly dec: string
  readonly award: number
  /** the award of the first stage; each further stage adds as much again. Materials of growth come by the hour. */
  readonly count?: number
  readonly targets: readonly number[]
  /** the tab of the view in which it is done */
  readonly tab?: number
  /** the stage of the idle battle behind which the task is listed */
  readonly open_explore?: number
}

/** chips of a matrix and two treasures; each of these achievements gives a hundred */
const [FIVE_ELEMENTS, CHESS, BELL] = [22300600, 22400200, 22400800]
const HOLY_EGG = 20115004

/** up to the last floors of tower and tree */
const CLIMB = [5, 10, 20, 30, 40, 50, 60, 80, 100, 150, 200, 250, 300]

export const FEATS: readonly Feat[] = [
  {
    id: 802201,
    measure: 'stage',
    dec: '通关第{0}关',
    award: JADE,
    count: 30,
    targets: [5, 10, 20, 40, 60, 100, 150, 200, 300, 450, 600, 800, 1000, 1200, 1400, 1600],
  },
  {
    id: 802202,
    measure: 'heroLevel',
    dec: '主角达到{0}级',
    award: LING_QI,
    targets: [10, 20, 30, 50, 80, 120, 160, 200, LEVELS.last],
  },
  {
    id: 802203,
    measure: 'partners',
    dec: '结识{0}只异兽',
    award: PILL,
    targets: [5, 10, 20, roster.length],
  },
  {
    id: 802204,
    measure: 'partnerLevel',
    dec: '任一异兽达到{0}级',
    award: BREAK_PILL,
    targets: [10, 20, 40, 60, 100, 150, 200, LEVELS.last],
  },
  {
    id: 802205,
    measure: 'gearLevel',
    dec: '任一装备达到{0}级',
    award: IRON,
    targets: [10, 20, 40, 60, 100, 150, 200, LEVELS.last],
  },
  {
    id: 802206,
    measure: 'logins',
    dec: '累计登录{0}天',
    award: JADE,
    count: 50,
    targets: [2, 7, 15, 30, 60, 100, 180],
  },
  {
    id: 802207,
    measure: 'income',
    dec: '累计领取{0}次挂机收益',
    award: LING_QI,
    targets: [10, 50, 200, 500],
  },
  {
    id: 802208,
    measure: 'jade',
    dec: '累计花费{0}灵玉',
    award: GOLDEN,
    count: 2,
    targets: [200, 1000, 5000, 20_000, 80_000, 250_000],
  },
  {
    id: 802209,
    measure: 'waves',
    dec: '累计击退{0}波来敌',
    award: FRUIT,
    // a wave can be won only once, and a stage has three
    targets: [100, 500, 2000, 4000],
  },
  {
    id: 802210,
    measure: 'stars',
    dec: '任一异兽达到{0}星',
    award: SAND,
    targets: [2, 4, 6, 8, 10, 15, 20, 25],
  },
  {
    id: 802211,
    measure: 'lineUp',
    dec: '{0}只异兽同时上阵',
    award: PILL,
    targets: [3, 4, 5],
  },
  {
    id: 802212,
    measure: 'vip',
    dec: 'VIP达到{0}级',
    tab: WelfareEnum.ID.BuyVipView,
    award: CRIMSON,
    count: 1,
    targets: [1, 3, 5, 8, 10, 12, 15],
  },
  {
    id: 802213,
    measure: 'artifactStar',
    dec: '任一神器达到{0}星',
    open_explore: 4,
    award: SAND,
    targets: [2, 4, 6, 9, 12, 15],
  },
  {
    id: 802221,
    measure: 'duels',
    dec: '累计斗法{0}次',
    open_explore: 5,
    award: JADE,
    count: 20,
    targets: [5, 30, 100, 300, 1000],
  },
  {
    id: 802223,
    measure: 'matches',
    dec: `累计${modes.tierMatch}{0}场`,
    open_explore: 10,
    award: JADE,
    count: 20,
    targets: [3, 15, 50, 150, 500],
  },
  {
    id: 802224,
    measure: 'guesses',
    dec: `累计${modes.topDuel}竞猜{0}场`,
    open_explore: 28,
    award: JADE,
    count: 10,
    targets: [1, 10, 50, 200],
  },
  {
    id: 802231,
    measure: 'tower',
    dec: '试炼塔通关第{0}层',
    open_explore: 4,
    award: JADE,
    count: 30,
    targets: CLIMB,
  },
  {
    id: 802232,
    measure: 'tree',
    dec: '扶桑神树通关第{0}层',
    open_explore: 7,
    award: FRUIT,
    targets: CLIMB,
  },
  {
    id: 802233,
    measure: 'kunlun',
    dec: '昆仑禁地通关第{0}层',
    open_explore: 14,
    award: SAND,
    targets: [1, 5, 10, 15, 20, 25, 30, 40, 60, 80, 100, 150, 200, 250, FLOORS],
  },
  {
    id: 802222,
    measure: 'dungeons',
    dec: '累计通关或扫荡副本{0}次',
    open_explore: 4,
    award: BREAK_PILL,
    targets: [10, 50, 200, 500, 2000],
  },
  {
    id: 802241,
    measure: 'mineDepth',
    dec: '寻山挖宝深入{0}米',
    open_explore: 17,
    award: JADE,
    count: 20,
    targets: [20, 50, 100, 200, 400, 800],
  },
  {
    id: 802251,
    measure: 'guildSigns',
    dec: '累计宗门签到{0}次',
    open_explore: 10,
    award: JADE,
    count: 20,
    targets: [1, 7, 30, 100],
  },
  {
    id: 802261,
    measure: 'worships',
    dec: '累计瞻仰仙首{0}次',
    open_explore: 12,
    award: JADE,
    count: 10,
    targets: [1, 20, 100, 500],
  },
  {
    id: 802214,
    measure: 'realm',
    dec: '境界精进至第{0}重',
    award: SILK,
    targets: [5, 10, 20, 35, 50, 70, 90, 118],
  },
  {
    id: 802215,
    measure: 'hatches',
    dec: '累计孵化灵蛋{0}枚',
    award: CHESS,
    count: 10,
    targets: [100, 1000, 5000, 20_000],
  },
  {
    id: 802216,
    measure: 'eggs',
    dec: '累计孵化血蛋{0}枚',
    award: HOLY_EGG,
    targets: [20, 200, 1000, 4000],
  },
  {
    id: 802217,
    measure: 'powers',
    dec: '领悟{0}门神通',
    open_explore: 15,
    award: FLAME,
    count: 3,
    targets: [1, 4, 8, 12],
  },
  {
    id: 802218,
    measure: 'fairies',
    dec: '请来{0}位仙侣',
    open_explore: 20,
    award: SLIP,
    targets: [1, 5, 10, 14],
  },
  {
    id: 802219,
    measure: 'matrices',
    dec: '布下{0}座法阵',
    open_explore: 25,
    award: FIVE_ELEMENTS,
    count: 10,
    targets: [1, 3, 6, 9],
  },
  {
    id: 802220,
    measure: 'preciouses',
    dec: '解锁{0}件珍宝',
    open_explore: 27,
    award: BELL,
    count: 10,
    targets: [1, 5, 9, 13],
  },
  {
    id: 802225,
    measure: 'soulFights',
    dec: '累计闯入魂域{0}次',
    open_explore: 26,
    award: SOUL_TICKET,
    targets: [10, 50, 200, 800],
  },
  {
    id: 802226,
    measure: 'trials',
    dec: '累计挑战九重试炼{0}次',
    open_explore: 28,
    award: TRIAL_SEAL,
    count: 20,
    targets: [10, 50, 200, 800],
  },
  {
    id: 802227,
    measure: 'divinityFights',
    dec: '累计在神域出战{0}次',
    open_explore: 28,
    award: CRYSTAL,
    count: 50,
    targets: [5, 50, 200, 800],
  },
  {
    id: 802252,
    measure: 'guildBosses',
    dec: '累计与同门讨伐{0}次',
    open_explore: 10,
    award: KEY,
    targets: [1, 20, 100, 300],
  },
  {
    id: 802253,
    measure: 'escorts',
    dec: '累计护宝{0}次',
    open_explore: 10,
    award: KEY,
    targets: [1, 10, 50, 200],
  },
]

/** Nothing leads from the window of tasks to itself. */
const linked = (measure: Measure, tab?: number) => {
  const view = viewOf(measure)
  const isElsewhere = view !== undefined && view !== 'TaskWin'
  return isElsewhere && { link: [uiidOf(view), tab].filter((part) => part !== undefined).join('#') }
}
const rows = (duties: readonly Duty[]) =>
  duties.map(({ measure, ...duty }, at) => ({ ...duty, order: at + 1, ...linked(measure) }))

const chests = (...list: (readonly [points: number, item: number, count: number])[]) =>
  Object.fromEntries(list.map(([points, item, count]) => [points, [item, count] as ItemPair]))

export const dutyTables = [
  table('DailyTask', 'Config', {
    task_close: [HERO, LEVELS.last],
    ad_task: AD,
    day_active: chests(
      [20, GLASS, 1],
      [40, SILK, 4],
      // privilege cards give more eggs in the idle battle: these are for all players
      [60, SPIRIT_EGG, 120],
      [80, hours(BREAK_PILL, 1)[0], 1],
      [100, JADE, 70],
    ),
    week_active: chests([20, GLASS, 4], [40, SILK, 12], [60, JADE, 100], [80, GOLDEN, 2], [100, JADE, 200]),
  }),
  table('DailyTask', 'Daily', rows(DAILY)),
  table('DailyTask', 'Week', rows(WEEKLY)),
  table(
    'DailyTask',
    'Achievement',
    FEATS.flatMap(({ id, targets, award, count = 1, dec, measure, tab, open_explore }) =>
      targets.map((target, at) => ({
        id,
        cid: at + 1,
        target,
        dec,
        award: TIMED.includes(award) || award === LING_QI ? hours(award, at + 1) : [award, count * (at + 1)],
        ...linked(measure, tab),
        ...(open_explore && { open_explore: stageFor(DONE_IN[measure]) ?? open_explore }),
      })),
    ),
  ),
]
