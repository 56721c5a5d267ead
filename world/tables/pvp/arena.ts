/*
 * Builds the config rows of the two arenas, the local one and the one across servers. One list of
 * bands gives the rank awards and one list of tasks the task awards of both, so a change there
 * reaches both arenas. The prices of challenges are shared in the same way by the config and the
 * shop. The texts of the rules take some numbers from constants and from valueIn; the rest are
 * written out and must be changed by hand.
 */
import { JADE, PILL } from '../../../src/app/items/things'
import { ARenaVal } from '../../../src/pvp/arena/ARenaVal'
import type { RankAwardRow } from '../../../src/pvp/arena/tables'
import { Period } from '../../handlers/counts'
import { table, valueIn } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { goodsFor, SINGLES, VALOUR } from '../commerce/shops'
import { hours } from '../items/hours'
import { modes } from '../names'

export const CHALLENGE = 20110061
export const CROSS_CHALLENGE = 20110062

/** the middle of the arena's scores */
export const FIRST_SCORE = 1000

/**
 * Each number becomes a column suffix, as in rank_award_2 and award_2, and both columns get equal
 * awards.
 */
export const AREAS = [1, 2] as const

/** kinds of tasks, by the fights that they count */
export const ArenaTask = { fights: 1, wins: 2, streak: 3 } as const

/** the last place of each band, and the worth of its award */
const BANDS = [
  [1, 100],
  [2, 85],
  [3, 72],
  [5, 62],
  [10, 52],
  [20, 42],
  [30, 34],
  [50, 26],
  [99_999, 16],
] as const

/**
 * VALOUR is rounded up for one day and then multiplied, the hours of PILL are rounded only after
 * multiplying. Worth 72 gives 72 JADE, 1 hour and 15 VALOUR for a day, and 360, 4 and 75 for a
 * season counted as 5.
 */
const award = (worth: number, days: number) =>
  [[JADE, worth * days], hours(PILL, Math.ceil((worth * days) / 100)), [VALOUR, Math.ceil(worth / 5) * days]] as const

/** 1 for every day, 2 for the season */
const sheets = (season: number, columns: readonly number[]) =>
  [1, 2].flatMap((id) =>
    BANDS.map(([rank, worth], at): RankAwardRow & { id: number } => ({
      id,
      cid: at + 1,
      rank,
      ...Object.fromEntries(columns.map((one) => [`rank_award_${one}`, award(worth, id === 1 ? 1 : season)])),
    })),
  )

const TASKS = [
  [ArenaTask.fights, '斗法{0}次', [1, 5, 15, 30]],
  [ArenaTask.wins, '斗法胜{0}场', [1, 5, 12, 25]],
  [ArenaTask.streak, '连胜{0}场', [3, 5]],
] as const

/**
 * Ids and worths come from the place in a kind's own list, so the four tasks for fights are 101 to
 * 104, worth 20 to 80. Sorting comes afterwards and only orders the rows by target. A target put
 * into the middle of a list shifts the ids after it.
 */
const tasks = TASKS.flatMap(([task, dec, targets]) =>
  targets.map((target, at) => ({ id: 100 * task + at + 1, task, target, dec, worth: 20 * (at + 1) })),
).sort((a, b) => a.target - b.target)

const { Red } = ARenaVal
/** badge of the arena among the servers */
const CROSS = 700508

const DAILY = `每日零点按名次结算，次日可领，未领者随信奉上，离开后至多计${valueIn('Mail.Config.mail_expire_time')}日`
/**
 * The keys become ids of SystemExplain rows. The lines are joined there by a backslash and an n,
 * two characters, not by a line break.
 */
const RULES = {
  8131: [
    `<title>${modes.arena}</title>`,
    '1. 每日有5次免费挑战，之后每次消耗1枚斗法帖。',
    '2. 胜则积分上升，败则下降；本服修士按积分排名。',
    '3. 你不在时，他人也会前来挑战。',
    '<title>奖励</title>',
    `${DAILY}；赛季七日，结束时另有赛季奖励。`,
    `新赛季伊始，各人积分与${FIRST_SCORE}之差减半。`,
  ],
  8132: [
    `<title>${modes.ladder}</title>`,
    '1. 两服修士同登一梯，胜过名次在前者，即取其位。',
    `2. 第${valueIn('Arena.Config.challenge_limit')}名以内方可挑战前三名。`,
    '3. 名次在后者可速战，不看过程，直接得奖。',
    '<title>奖励</title>',
    `${DAILY}；跨服赛季结束时另有赛季奖励。`,
  ],
}

const TIPS = {
  900138: '已为你换了一批对手',
  900139: '稍候再刷新',
  901113: '昨日奖励已领取',
  901114: '昨日未上榜，今日再战',
  901115: '对手已离开此位，请刷新',
}

/** further challenges, each day: after merit among the single things that windows sell */
const GOODS = 3
const PRICES = { local: [JADE, 20], cross: [JADE, 30] } as const
const perDay = { limit: 10, reset_type: Period.day }
/**
 * CHALLENGE is 0 and CROSS_CHALLENGE 1, the order in which goodsFor gets them with the same start
 * GOODS; swap both or neither.
 */
const sold = (at: number) => ({ shop_id: SINGLES * 1000 + GOODS + at })

/** Both arenas: prices, awards, tasks. */
export const arenaTables = [
  table('Arena', 'Config', {
    arena_local_cost: [CHALLENGE, 1],
    arena_cross_cost: [CROSS_CHALLENGE, 1],
    cross_free_num: 5,
    local_buy: PRICES.local,
    cross_buy: PRICES.cross,
    cross_open_day: 2,
    challenge_limit: 20,
  }),
  table('ArenaConfig2', 'Config', { refresh_cost: [JADE, 10] }),
  table('ArenaConfig2', 'RankReward', sheets(5, [1])),
  table('Arena', 'Award', sheets(10, AREAS)),
  table(
    'ArenaConfig2',
    'task',
    tasks.map(({ worth, ...row }) => ({ ...row, award: [[JADE, worth]] })),
  ),
  table(
    'Arena',
    'task',
    tasks.map(({ worth, ...row }) => ({
      ...row,
      ...Object.fromEntries(AREAS.map((area) => [`award_${area}`, [[JADE, 2 * worth]] as const])),
    })),
  ),
  table('Prop', 'Prop', [
    { id: CHALLENGE, name: '斗法帖', quality: 3, dec: '递上此帖，便可与同道切磋一场。', mark: 1002, ...sold(0) },
    { id: CROSS_CHALLENGE, name: '问仙帖', quality: 4, dec: '持帖登梯，可向异地修士讨教。', mark: 1002, ...sold(1) },
  ]),
  goodsFor(
    SINGLES,
    [
      [CHALLENGE, 1, PRICES.local, perDay],
      [CROSS_CHALLENGE, 1, PRICES.cross, perDay],
    ],
    GOODS,
  ),
  table('Systemopen', 'SystemOpen', [
    opensAfter('ArenaMainWin', 5),
    opensAfter('ArenaWin', 5),
    opensAfter('MagicartsWin', 12),
  ]),
  table(
    'Systemopen',
    'SystemExplain',
    Object.entries(RULES).map(([id, lines]) => ({ id, name: '规则', dec: lines.join('\\n') })),
  ),
  table('RedDot', 'RedDot', [
    { id: 7005 },
    { id: Red.main, parent: [7005] },
    { id: Red.arena, parent: [Red.main] },
    ...[Red.free_challege, Red.free_award, Red.lastDayRankAward].map((id) => ({ id, parent: [Red.arena] })),
    { id: CROSS, parent: [Red.main], system_id: uiidOf('MagicartsWin') },
    ...[Red.free_cross, Red.task, Red.lastDayRankAwardCross].map((id) => ({ id, parent: [CROSS] })),
  ]),
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
]
