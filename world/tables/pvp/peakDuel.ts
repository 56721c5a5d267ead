/*
 * Builds the config rows of the daily contest of 64: prices, rank awards, opening, rules and
 * badges. One award function serves the rank sheets and the guesses on the champion, so both give
 * the same three kinds of things, which DUEL_AWARDS lists for the config to show.
 */
import type { ItemPair } from '../../../src/app/cfg/rows'
import { JADE, PILL } from '../../../src/app/items/things'
import { PeakDuelVal } from '../../../src/pvp/peak_duel/PeakDuelVal'
import { table, valueIn } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { VALOUR } from '../commerce/shops'
import { hours } from '../items/hours'

/** the things in its awards */
export const DUEL_AWARDS = [JADE, hours(PILL, 1)[0], VALOUR] as const

/**
 * The hours of PILL don't follow from the worth but are passed in; the guesses leave them at 1.
 * Worth 60 gives 60 JADE and 12 VALOUR.
 */
const award = (worth: number, pills = 1): readonly ItemPair[] => [
  [JADE, worth],
  hours(PILL, pills),
  [VALOUR, Math.ceil(worth / 5)],
]

/**
 * the last place of each band and the worth of its award: daily, for qualified players, and at the end. No two bands have
 * equal awards.
 */
const SHEETS: readonly (readonly (readonly [last: number, worth: number])[])[] = [
  [
    [1, 60],
    [2, 50],
    [3, 45],
    [10, 35],
    [30, 25],
    [64, 20],
    [999, 10],
  ],
  [
    [1, 150],
    [2, 120],
    [3, 100],
    [10, 80],
    [30, 60],
    [64, 40],
  ],
  [
    [1, 500],
    [2, 360],
    [4, 260],
    [8, 200],
    [16, 150],
    [32, 110],
    [64, 80],
  ],
]

const RULES = [
  '<title>赛程</title>',
  '1. 每日一届，两服修士同场竞技。零点起报名，12点开始资格赛，19点前皆可报名参赛。',
  `2. 资格赛每日${valueIn('Peak.Config.challenge_num')}次匹配，购而未用者留待次日；胜者得分，19点时，前64名入围。`,
  '3. 19点至20点可竞猜冠军。',
  '4. 20点起每十分钟一轮，前六分钟可调整阵容，随后开战；21点前决出冠军。',
  '<title>奖励</title>',
  '资格赛与巅峰赛分别按名次结算，猜中冠军者另有奖励。',
]
const { Red } = PeakDuelVal

/** The contest of 64: prices and awards. */
export const peakDuelTables = [
  table('Peak', 'Config', {
    challenge_num: 5,
    buy_num: 3,
    buy_cost: [JADE, 40],
    show_award: DUEL_AWARDS,
    local_battle_reward: [VALOUR, 10],
    local_lost_reward: [VALOUR, 4],
    add_integral: '+20',
    subtract_integral: '-10',
    guess_right_award: award(100),
    guess_error_award: award(20),
  }),
  table(
    'Peak',
    'RankAward',
    SHEETS.flatMap((bands, sheet) =>
      bands.map(([rank, worth], at) => {
        // The hours fall by one with each band and end at 1. They also keep bands of equal worth
        // apart: 60 is the first band of sheet 1, with 7 hours, and the fifth of sheet 2, with 2.
        return { id: sheet + 1, cid: at + 1, rank, rank_award: award(worth, bands.length - at) }
      }),
    ),
  ),
  table('Systemopen', 'SystemOpen', [opensAfter('PeakDuelPage', 15)]),
  table('Systemopen', 'SystemExplain', [{ id: uiidOf('PeakDuelPage'), name: '规则', dec: RULES.join('\\n') }]),
  table('RedDot', 'RedDot', [
    { id: 7005 },
    { id: 700512, parent: [7005], system_id: uiidOf('PeakDuelPage') },
    ...Object.values(Red).map((id) => ({ id, parent: [700512] })),
  ]),
]
