// The permanent draws: rules, tasks, entrances, and messages.

import { BREAK_PILL, JADE, SAND } from '../../../src/app/items/things'
import { HOUR } from '../../../src/app/spans'
import type { HuntTaskRow } from '../../../src/events/hunt/tables'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { hang } from '../items/badges'
import { hours } from '../items/hours'
import { colourOf, modes } from '../names'
import { GOLDEN } from '../welfare/things'
import { huntShopTables, packTables } from './packs'
import { foundShares, poolTables, treasuredShares } from './pools'
import { ARMS, BONDS, COMPASS, MAP, POWERS, SEAL, SLIP, thingTables } from './things'

/**
 * Draws until a sure prize: 10 for the low draw, 70 for the high one, 50 for both powers and
 * fairies. A wish opens at 30, so 20 draws before the sure prize. Config and the explanations read
 * the same constants, which keeps the promise to the player equal to the rule.
 */
const [LOW_SURE, HIGH_SURE, TWIN_SURE, TWIN_WISH] = [10, 70, 50, 30]
/**
 * The first sure artifact comes within 10 draws, later ones after 30 each; `rules` and the text of
 * the pool both use these.
 */
const [FIRST_FOUND, FOUND] = [10, 30]
/**
 * The same pair for the draws paid with SEAL. It stands in Config_h, in its pool text and in the
 * explanation of 珍宝阁.
 */
const [FIRST_TREASURED, TREASURED] = [20, 40]
const [WISH_OPEN, WISH_LIMIT] = [20, 3]
/** the badge of the treasure page */
const PAGE_RED = 700704

/**
 * Labels by quality, with 0 for all the rest. Keys that are whole numbers are walked in ascending
 * order, so the order of the arguments has no effect on the result.
 */
const groups = (thing: string, ...qualities: number[]) => ({
  ...Object.fromEntries(qualities.map((quality) => [quality, `${colourOf(quality)}色${thing}`])),
  0: '其他宝物',
})

/**
 * Config and Config_n both spread this, so a change of cost or guarantee reaches the two tables
 * together.
 */
const rules = { com_cost: [COMPASS, 1], first_guaranteed: [FIRST_FOUND], guaranteed: FOUND } as const
/**
 * The braces around the number stay in the text as a placeholder: quality 5 gets {0}, 4 gets {1},
 * 3 gets {2}, and the other treasures {3}. A quality added to the list must move the fixed {3}
 * along.
 */
const pooled = (last: string) => [
  ...[5, 4, 3].map((quality, at) => `${colourOf(quality)}色神器　共{${at}}`),
  '其他宝物　共{3}',
  last,
]

/**
 * The award goes by position, not by the size of the target: the second target, be it 30 or 50
 * draws, gives 5 of `money`. A seventh target would get the `BREAK_PILL` award after `??`. The {0}
 * in the text is left as a placeholder.
 */
const tasks = (verb: string, money: number, targets: readonly number[]): readonly HuntTaskRow[] =>
  targets.map((target, at) => ({
    id: at + 1,
    target,
    dec: `${verb}{0}次`,
    award: [
      ([[JADE, 60], [money, 5], [GOLDEN, 3], hours(SAND, 2), [money, 20], [JADE, 500]] as const)[at] ??
        hours(BREAK_PILL, 1),
    ],
  }))

const STOPS = '此前连抽到此即止，只扣已抽之数。'
/**
 * Shared by the explanations of powers and fairies, so both promise the same about wishes.
 */
const SURE_WORDS = '每满次数必得之物，皆为心愿名单中所列；立下心愿后，先出所愿之物。'
/**
 * The lines are joined by a backslash and an n, two characters, and not by a real line break.
 */
const explain = (id: string, name: string, ...lines: readonly string[]) => ({ id, name, dec: lines.join('\\n') })

/**
 * Two pairs, for powers and for fairies: no wish chosen yet, and too few draws to wish. The keys
 * come back from `Object.entries` as strings, hence the `Number` where the rows are made.
 */
const Tip = {
  900605: '请先选定心愿',
  900606: '抽取次数未足，还不能许愿',
  900631: '请先选定心仪的仙侣',
  900632: '寻仙次数未足，还不能许愿',
}

/**
 * Kept as text because the ids of tabs are built on it, such as `${hunt}#2`.
 */
const hunt = String(uiidOf('Xunbao2Win'))
const page = String(uiidOf('XunBaoPage'))
/**
 * The id stands after the spread so that it replaces that of the window; otherwise the rows of the
 * tabs would not carry their own ids. The tabs are given stages 5, 16 and 21.
 */
const opens = (id: string, stage: number) => ({ ...opensAfter('Xunbao2Win', stage), id })

/**
 * The three Config tables are single objects, the others lists of rows. The two draws with tasks
 * differ in their words: those for powers count within the week, those for fairies count in total,
 * and only the explanation of powers speaks of a weekly reset.
 */
export const huntTables = [
  ...thingTables,
  ...poolTables,
  ...packTables,
  ...huntShopTables,
  table('Treasure', 'Config', {
    ...rules,
    free_time: 8 * HOUR,
    god_free: 24 * HOUR,
    peri_free: 24 * HOUR,
    low_cost: [[COMPASS, 1]],
    high_cost: [[SEAL, 1]],
    god_cost: [[MAP, 1]],
    peri_cost: [[SLIP, 1]],
    transition_cost: 20,
    cost_id: ARMS,
    guaran_limit_low: LOW_SURE,
    guaran_limit_high: HIGH_SURE,
    god_baodi: TWIN_SURE,
    peri_baodi: TWIN_SURE,
    god_baodiopen: TWIN_WISH,
    peri_baodiopen: TWIN_WISH,
    task_type: 1,
    peri_task_type: 0,
    guaran_limit: 100,
    integral: 50,
    dec: groups('神器', 5, 4, 3),
    god_dec: groups('神通', 6, 5, 4, 3),
    peri_dec: groups('仙侣', 6, 5, 4, 3),
  }),
  table('Treasure', 'Config_n', {
    ...rules,
    dec: pooled(`首${FIRST_FOUND}次内必得${colourOf(4)}色及以上神器，此后每${FOUND}次必得一件`),
    chance_dec: foundShares,
  }),
  table('Treasure', 'Config_h', {
    com_cost: [SEAL, 1],
    first_guaranteed: [FIRST_TREASURED],
    guaranteed: TREASURED,
    wish_open: WISH_OPEN,
    wish_limit: WISH_LIMIT,
    dec: pooled(`首${FIRST_TREASURED}次内必得${colourOf(5)}色神器，此后每${TREASURED}次必得一件`),
    chance_dec: treasuredShares,
  }),
  table('Treasure', 'task', tasks(`本周${modes.powerDraws}`, POWERS, [10, 30, 60, 100, 150, 200])),
  table('Treasure', 'Peritask', tasks('累计寻访仙侣', BONDS, [10, 50, 100, 200, 400, 800])),
  table('Systemopen', 'SystemOpen', [
    opensAfter('Xunbao2Win', 5),
    opens(`${hunt}#1`, 5),
    opens(`${hunt}#2`, 16),
    opens(`${hunt}#3`, 21),
    opensAfter('XunBaoPage', 15),
  ]),
  table('Systemopen', 'Icon', [
    { id: 24200, name: '寻宝', open: uiidOf('Xunbao2Win'), icon_pos: 2, sort: 6, red_dot: 7007 },
    { id: 24201, name: '探宝阁', open: uiidOf('XunBaoPage'), icon_pos: 2, sort: 7, red_dot: PAGE_RED },
  ]),
  table('Systemopen', 'SystemCurrency', [
    // the last currency is the first in the bar, to which prizes fly
    ...[hunt, `${hunt}#1`].map((id) => ({ id, title: '寻宝', currency: [JADE, ARMS] })),
    { id: `${hunt}#2`, title: '藏宝', currency: [JADE, POWERS] },
    { id: `${hunt}#3`, title: '寻仙', currency: [JADE, BONDS] },
    ...[page, `${page}#1`].map((id) => ({ id, title: '探宝阁', currency: [JADE, COMPASS] })),
    { id: `${page}#1#1`, title: '珍宝阁', currency: [ARMS, SEAL] },
  ]),
  table('Systemopen', 'SystemExplain', [
    explain(
      `${hunt}#1`,
      '寻宝',
      `普通寻宝每${LOW_SURE}次必得${colourOf(3)}色神器，高级寻宝每${HIGH_SURE}次必得${colourOf(5)}色神器。`,
      '普通寻宝得积分1点，高级寻宝得10点并额外获得神兵令；积分满后可换取神兵令。',
      '各件宝物的概率，见奖池。',
    ),
    explain(
      `${hunt}#2`,
      '藏宝',
      `每${TWIN_SURE}次必得稀有神通碎片，满${TWIN_WISH}次后可许愿，${STOPS}`,
      SURE_WORDS,
      '任务每周一零点重置。',
    ),
    explain(`${hunt}#3`, '寻仙', `每${TWIN_SURE}次必得稀有仙侣碎片，满${TWIN_WISH}次后可许愿，${STOPS}`, SURE_WORDS),
    explain(
      `${page}#99`,
      '珍宝阁',
      `首${FIRST_TREASURED}次内必得${colourOf(5)}色神器，此后每${TREASURED}次必得一件。`,
      `满${WISH_OPEN}次后可许愿，必得之时先出所愿神器，每季可如愿${WISH_LIMIT}次。`,
      '各件神器的概率，见奖池。',
    ),
  ]),
  table('RedDot', 'RedDot', [
    // the drawer with both icons lights up, too
    ...[7007, PAGE_RED].map((id) => ({ id, parent: [7000] })),
    ...hang(
      7007,
      [
        700701, 70070101, 70070104, 70070105, 700702, 70070201, 70070202, 70070204, 70070205, 700703, 70070301,
        70070302, 70070304, 70070305,
      ],
    ),
    // further tabs open later than the page
    ...[2, 3].map((tab) => ({ id: 700700 + tab, system_id: `${uiidOf('Xunbao2Win')}#${tab}` })),
    // the token of advanced draws is also the money of 珍宝阁
    { id: 70070103, parent: [700701, 70070102] },
    ...[70070102, 70070401, 70070402].map((id) => ({ id, parent: [PAGE_RED] })),
  ]),
  table(
    'Tips',
    'Tips',
    Object.entries(Tip).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
]
