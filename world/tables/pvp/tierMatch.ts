/*
 * Builds the config rows of the matches with three teams: grades, class and rank awards, the paid
 * order and the weekly season. Grades are numbered through all classes, and the grade ids in the
 * class awards and in hide_tier are worked out from CLASS_STARS in the same way. That holds only
 * as long as no class but the last has a different number of stars.
 */
import type { ItemPair } from '../../../src/app/cfg/rows'
import { JADE, PILL } from '../../../src/app/items/things'
import { DAY, HOUR } from '../../../src/app/spans'
import { CLASS_STARS, TierMatchOrderVar, TierMatchVal } from '../../../src/pvp/tier_match/TierMatchVal'
import type { TierRow } from '../../../src/pvp/tier_match/tables'
import { table, valueIn } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { VALOUR } from '../commerce/shops'
import { hours } from '../items/hours'
import { modes } from '../names'

export const TIER_ORDER = 210802
/** the highest class has no end */
const TOP_STARS = 30
/**
 * The order is the ranking and fixes grade ids and images. The rules let players hide teams from
 * 青铜 on, the third class here, and hide_tier counts two classes before it; a class put in front
 * would part the two.
 */
const CLASSES = ['凡石', '玄铁', '青铜', '白银', '赤金', '紫晶', '星辰', '天尊'] as const

const grades: readonly TierRow[] = CLASSES.flatMap((name, at) => {
  const isTop = at === CLASSES.length - 1
  // Ids run on without gaps: the second class starts at CLASS_STARS + 1, and the last at 7 *
  // CLASS_STARS + 1, with 30 grades from there.
  return Array.from({ length: isTop ? TOP_STARS : CLASS_STARS }, (_, star) => ({
    id: at * CLASS_STARS + star + 1,
    class: name,
    star: star + 1,
    tier_img: `tier_${at + 1}`,
  }))
})
export const LAST_GRADE = grades.length

/**
 * Worth 220 gives 220 JADE, 3 hours of PILL and 22 VALOUR. Rounding up leaves at least 1 of both
 * even for the 10 of a lost match.
 */
const award = (worth: number): readonly ItemPair[] => [
  [JADE, worth],
  hours(PILL, Math.ceil(worth / 100)),
  [VALOUR, Math.ceil(worth / 10)],
]

/** first and last place, and the worth of the award */
const PLACES = [
  [1, 1, 600],
  [2, 2, 480],
  [3, 3, 400],
  [4, 10, 300],
  [11, 30, 220],
  [31, 60, 160],
  [61, 99_999, 100],
] as const

/**
 * The levels are spread evenly over MATCHES_FOR_ALL and rounded up: the first asks for 2, the
 * second for 3, the third for 5 and the last for 30.
 */
const ORDER_LEVELS = 20
/** a week has 35 matches that cost nothing */
const MATCHES_FOR_ALL = 30

/**
 * The hours of the season are written out here and also set by open_time, so change both together.
 */
const RULES = [
  `<title>${modes.tierMatch}</title>`,
  '1. 排出三支队伍，与对手依次交锋，三战两胜。',
  `2. 每日有${valueIn('TierMatch.Config.challenge_number')}次匹配机会，VIP可得更多，亦可花费灵玉购买，购而未用者留待次日。`,
  '3. 胜则升一星，败则降一星；本阶首星不再下降。',
  '4. 升至青铜后可隐藏队伍，让对手猜不透你的阵容。',
  '<title>赛季</title>',
  '每周一零点开始，周日22点结束。首次达到各段位可领奖励，赛季结束时按排名另有奖励，段位部分继承至下赛季。',
]

const { Red } = TierMatchVal
const TIPS = {
  901804: '三支队伍都须有人出战',
  901806: '可隐藏的队伍数已达上限',
  901807: '赛季休整中，请稍候',
}

/** Three teams against three: grades, seasons, awards. */
export const tierMatchTables = [
  table('TierMatch', 'Config', {
    open_time: { 1: [0, 6 * DAY + 22 * HOUR] },
    challenge_number: 5,
    buy_challenge_cost: { 1: [JADE, 30], 2: [JADE, 50], 3: [JADE, 80], 4: [JADE, 120], 5: [JADE, 180] },
    buy_challenge_vip: { 1: 3, 2: 6, 3: 9 },
    hide_tier: [
      [2 * CLASS_STARS + 1, 1],
      [4 * CLASS_STARS + 1, 2],
    ],
    matching_countdown: 15,
    matching_fight: [19_500_001, 19_500_002, 19_500_003],
    challenge_win: award(30),
    challenge_lose: award(10),
    welfare_lab: '每场匹配不论胜负皆计入场次，场次越多，奖励越丰。',
  }),
  table('TierMatch', 'Tier', grades),
  table(
    'TierMatch',
    'ClassReward',
    CLASSES.slice(1).map((name, at) => ({
      id: at + 1,
      class: name,
      tier: [(at + 1) * CLASS_STARS + 1],
      reward_first: award(60 * (at + 1)),
    })),
  ),
  table(
    'TierMatch',
    'RankReward',
    PLACES.map(([first, last, worth], at) => ({ id: at + 1, rank: [first, last], reward: award(worth) })),
  ),
  table(
    'Privilege',
    'TierWelfare',
    Array.from({ length: ORDER_LEVELS }, (_, at) => ({
      id: at + 1,
      exp: Math.ceil(((at + 1) * MATCHES_FOR_ALL) / ORDER_LEVELS),
      ...(at % 2 === 0 && { free_award: [[JADE, 20 + 5 * at]] as const }),
      pay_award: award(15 + at),
    })),
  ),
  table('Privilege', 'Config', { tier_unlock: TIER_ORDER }),
  table('Charge', 'ChargeConfig', [
    // once a season, which ends before the week does
    { id: TIER_ORDER, name: '论剑战令', money: 30, buy_time: 1 },
  ]),
  table('Systemopen', 'SystemOpen', [opensAfter('TierMatchPage', 10)]),
  table('Systemopen', 'SystemExplain', [{ id: uiidOf('TierMatchPage'), name: '规则', dec: RULES.join('\\n') }]),
  table('RedDot', 'RedDot', [
    { id: 7005 },
    { id: 700517, parent: [7005], system_id: uiidOf('TierMatchPage') },
    ...[...Object.values(Red), TierMatchOrderVar.Red.order].map((id) => ({ id, parent: [700517] })),
  ]),
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
]
