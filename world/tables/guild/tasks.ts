// The daily tasks of guild members, and the awards for all members together.

import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { ViewName } from '../../../src/app/registry'
import { GuildTaskVal } from '../../../src/guild/tasks/GuildTaskVal'
import type { Measure } from '../../measures'
import { tablesOf } from '../../table'
import { uiidOf } from '../../views'
import { hours } from '../items/hours'
import { modes } from '../names'

interface GuildTask {
  /**
   * What is counted for the task. It stays in `guildTasks` and is taken out of the table's rows.
   */
  readonly measure: Measure
  readonly target: number
  /**
   * {0} stands for the target and is still in the text when it goes to the table.
   */
  readonly dec: string
  readonly award: readonly ItemPair[]
  /**
   * All tasks done once give 170 points, enough for the third common award at 150. The fourth, at
   * 240, takes at least two members.
   */
  readonly point: number
  /**
   * The page where the task can be done; its id becomes the `link`. Without one, as for the ads,
   * the row has no `link` at all.
   */
  readonly view?: ViewName
}

/** keys of progress lie beyond all ids of tasks */
const PROGRESS = 2000

/**
 * The place in this list gives a task its id and its key of progress. A task put in between would
 * shift both for all behind it, and anything stored under them would then count for another task;
 * so add new ones at the end.
 */
const TASKS: readonly GuildTask[] = [
  { measure: 'guildAds', target: 1, dec: '观看{0}次广告', award: [[JADE, 20]], point: 20 },
  {
    measure: 'guildSigns',
    target: 1,
    dec: '宗门签到{0}次',
    award: [hours(LING_QI, 1)],
    point: 10,
    view: 'GuildHallWin',
  },
  {
    measure: 'income',
    target: 2,
    dec: '领取{0}次挂机收益',
    award: [hours(LING_QI, 1)],
    point: 10,
    view: 'ExploreAwardWin',
  },
  { measure: 'waves', target: 5, dec: '击退{0}波来敌', award: [hours(PILL, 1)], point: 10, view: 'ExplorePage' },
  {
    measure: 'partnerLevels',
    target: 10,
    dec: '任意异兽提升{0}级',
    award: [hours(LING_QI, 1)],
    point: 10,
    view: 'PartnerMainWin',
  },
  { measure: 'amass', target: 1, dec: '聚灵{0}次', award: [hours(BREAK_PILL, 1)], point: 10, view: 'JulingWin' },
  {
    measure: 'towers',
    target: 2,
    dec: '挑战试炼塔或阵营之塔{0}次',
    point: 15,
    view: 'CopyPage',
    award: [hours(LING_QI, 1), hours(FRUIT, 1)],
  },
  {
    measure: 'dungeons',
    target: 5,
    dec: '通关或扫荡副本{0}次',
    point: 15,
    view: 'CopyPage',
    award: [hours(LING_QI, 1), [JADE, 10]],
  },
  { measure: 'escorts', target: 1, dec: '完成{0}次护宝', award: [hours(PILL, 1)], point: 20, view: 'GuildTransPage' },
  {
    measure: 'guildBosses',
    target: 1,
    dec: '挑战宗门首领{0}次',
    award: [hours(SAND, 1)],
    point: 20,
    view: 'GuildBossPage',
  },
  {
    measure: 'guildMelees',
    target: 3,
    dec: '自由切磋{0}场',
    award: [hours(PILL, 1)],
    point: 15,
    view: 'GuildFreePkMain',
  },
  {
    measure: 'guildWars',
    target: 1,
    dec: `${modes.guildWar}出战{0}次`,
    award: [[JADE, 15]],
    point: 15,
    view: 'GuildWarPage',
  },
]

/**
 * The first task has id 1 and `task_id` 2001, the twelfth 12 and 2012. Exported with the measures,
 * which the table lacks, so that other code can tell what to count for which task.
 */
export const guildTasks = TASKS.map((task, at) => ({ ...task, id: at + 1, task_id: PROGRESS + at + 1 }))

const { Red } = GuildTaskVal

/**
 * Takes its rows from `guildTasks`, so ids in the table and in the program can't differ.
 * `point_sum` must ascend along with the ids for the awards to come one after another.
 */
export const guildTaskTables = tablesOf({
  GuildTask: {
    GuildTask: guildTasks.map(({ measure: _, view, ...task }) => ({
      ...task,
      ...(view && { link: String(uiidOf(view)) }),
    })),
    AchiveReward: [
      { id: 1, point_sum: 30, award: [hours(LING_QI, 2)] },
      { id: 2, point_sum: 80, award: [hours(BREAK_PILL, 1)] },
      { id: 3, point_sum: 150, award: [[JADE, 30]] },
      { id: 4, point_sum: 240, award: [hours(FRUIT, 1)] },
      { id: 5, point_sum: 360, award: [hours(SAND, 1)] },
    ],
  },
  RedDot: {
    RedDot: [
      { id: Red.taskGift, parent: [7006] },
      { id: Red.dayActiveGift, parent: [Red.taskGift] },
    ],
  },
})
