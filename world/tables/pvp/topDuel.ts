/*
 * Builds the config rows of a guessing contest as plain data when the module loads. QUALIFY and
 * SELECTION feed both the Config row and the rules text, so the two can't drift apart, while the
 * worths in BANDS pass through `award` to become the prizes by final rank. The red dots form a
 * tree: the page's dot is the parent of its tabs, and the dots for liking and guessing hang below
 * the tabs for the hall and for guesses. Row ids come from positions, so reordering a list
 * renumbers its rows.
 */
import type { ItemPair } from '../../../src/app/cfg/rows'
import { JADE, PILL } from '../../../src/app/items/things'
import { WEEKDAYS } from '../../../src/app/spans'
import { TabRed, TopDuelVal } from '../../../src/pvp/top_duel/TopDuelVal'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { VALOUR } from '../commerce/shops'
import { hours } from '../items/hours'

/**
 * Splits one worth into three items: 500 gives 500 JADE, `hours(PILL, 5)` and 100 VALOUR. Rounding
 * up keeps small worths above zero, which lets the calendar use `award(1)` to show one of each
 * kind.
 */
const award = (worth: number): readonly ItemPair[] => [
  [JADE, worth],
  hours(PILL, Math.ceil(worth / 100)),
  [VALOUR, Math.ceil(worth / 5)],
]

/** the worth of each band's award, the champion's first; the last one is for all who take part */
const BANDS = [500, 360, 260, 200, 150, 110, 60] as const
/** the title that only the champion bears, for a week */
const FIRST_OF_ALL = 20702009
/**
 * Sets the number of guessing tasks, whose JADE rises from 5 to 15. It is a literal and doesn't
 * follow changes to SELECTION or QUALIFY.
 */
const ROUNDS = 11
const { Red } = TopDuelVal

/** the number of players from each server, and of rounds in the selection */
const [QUALIFY, SELECTION] = [32, 6]

/**
 * The hours in this text are literals: a new start must also go into `peak_start_time` and the
 * calendar's `time`.
 */
const RULES = [
  '<title>赛程</title>',
  `1. 每日20点50分，两服斗法台各前${QUALIFY}名自动入围，21点开赛。`,
  `2. 选拔赛共${SELECTION}轮，胜者得分，前${QUALIFY}名晋级淘汰赛。`,
  '3. 淘汰赛分四组，各组头名争夺冠军。',
  '4. 每轮五分钟：先竞猜，后开战。',
  '<title>竞猜</title>',
  '每轮可猜一场胜负，猜中有奖；还可投入竞猜点，按赔率赢取灵玉。',
  '<title>奖励</title>',
  '赛后按最终名次发放。',
]

/**
 * The keys are tip ids; `Object.entries` yields them as strings, hence the `Number` when the rows
 * are made.
 */
const TIPS = {
  901149: '本轮已经猜过了',
  901150: '{0}闯入淘汰赛！',
  901151: '{0}问鼎夺冠！',
  901152: '选拔赛第{0}轮开战',
  901153: '选拔赛第{0}轮结束',
  901154: '第{0}届问鼎开赛',
  901155: '{0}即将开始',
  901156: '{0}开始竞猜',
  901157: '{0}开战',
  901158: '{0}结束',
  901159: '{0}名单已定',
  901160: '{0}战报已出',
}

/** The contest on which all players can guess: times, awards, guesses. */
export const topDuelTables = [
  table('NewPeaks', 'Config', {
    qualification: QUALIFY,
    session_number: SELECTION,
    add_integral: 10,
    good_limit: 3,
    weekday: Object.fromEntries(WEEKDAYS.map((day) => [day, 1])),
    peak_start_time: 210000,
    show_result_time: 15,
    conversion: [JADE, 2],
    chat_award: [[JADE, 10]],
  }),
  table(
    'NewPeaks',
    'Task',
    Array.from({ length: ROUNDS }, (_, at) => ({
      id: at + 1,
      target: at + 1,
      dec: '本届竞猜{0}场',
      award: [[JADE, 5 + at]] as const,
    })),
  ),
  table(
    'NewPeaks',
    'RankAward',
    BANDS.map((worth, at) => ({
      id: at + 1,
      rank: at + 1,
      rank_award: [...(at === 0 ? [[FIRST_OF_ALL, 1] as const] : []), ...award(worth)],
    })),
  ),
  table('City', 'WeeklyCalendar', [
    {
      id: 7,
      name: '问鼎',
      type: 2,
      time: [210000, 215500],
      module: uiidOf('TopDuelPage'),
      day: WEEKDAYS,
      reward_show: award(1),
    },
  ]),
  table('Systemopen', 'SystemOpen', [opensAfter('TopDuelPage', 28)]),
  table('Systemopen', 'Icon', [
    { id: 1680, name: '问鼎', open: uiidOf('TopDuelPage'), icon_pos: 3, sort: 0, red_dot: Red.topDuel },
  ]),
  table('Systemopen', 'SystemExplain', [{ id: uiidOf('TopDuelPage'), name: '规则', dec: RULES.join('\\n') }]),
  table('RedDot', 'RedDot', [
    { id: Red.topDuel, parent: [700507], system_id: uiidOf('TopDuelPage') },
    ...Object.values(TabRed).map((id) => ({ id, parent: [Red.topDuel] })),
    { id: Red.canLike, parent: [TabRed.hall] },
    ...[Red.canGuess, Red.canGain, Red.canGuessAward].map((id) => ({ id, parent: [TabRed.guess] })),
  ]),
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
]
