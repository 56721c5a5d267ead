import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL } from '../../../src/app/items/things'
import { table } from '../../table'
import { fromTo } from '../gear/growth'
import { torchRules } from '../home/torches'
import { TIMED } from '../items/hours'
import { EGGS } from '../life/eggs'
import { SPIRIT_EGG } from '../life/hatching'
import { FIRST_EGGS } from '../life/road'
import { mostComesIn, plannedDay } from '../plan'
import { awayRules, awayTables } from './away'
import { clockTables } from './clock'
import { placesUntil } from './places'
import { slowerFrom } from './stages'

/** more stages than a player can pass in a year, even if he pays */
export const LEVELS = 2500
/** from this award on, one for every ten stages, all awards are equal */
const RICHEST_AWARD = 15

/** things that the income holds from a level on, and how much a second for each level */
const LATER = [
  [IRON, 3, 2],
  [BREAK_PILL, 10, 0.5],
  [FRUIT, 20, 0.4],
  [JADE, 30, 0.3],
] as const

/** spirit eggs come by the hour, also while a player is held up on the road */
const EGGS_AN_HOUR = 6

/** the last levels and stars cost more than the road has brought until then */
const LATE = { from: 850, until: 1500, more: 5 } as const

/** the materials of gear and breakthroughs grow more slowly from then on, because levels wait for spirit energy */
const SLOWER: readonly number[] = [IRON, BREAK_PILL]
const richness = (code: number, level: number): number => (SLOWER.includes(code) ? slowerFrom(LATE.from, level) : level)

/** the spirit energy that a second of the idle battle gives */
const energyAt = (level: number): number =>
  Math.round(20 + 6 * level + LATE.more * Math.max(0, Math.min(level, LATE.until) - LATE.from)) / 100
export const energyAnHour = (level: number): number => Math.round(3600 * energyAt(level))

const income = (level: number): ItemPair[] => [
  [LING_QI, energyAt(level)],
  [PILL, Math.round(40 + 2 * level) / 100_000],
  ...LATER.filter(([, from]) => level >= from).map(
    ([code, , rate]): ItemPair => [code, Math.round(10 + rate * richness(code, level)) / 100_000],
  ),
  ...(level >= FIRST_EGGS ? [[SPIRIT_EGG, EGGS_AN_HOUR / 3600] as const] : []),
]

/** the income of an hour of play of the things that idling hardly gives */
const played = (stage: number): ItemPair[] =>
  TIMED.map((thing) => [thing, mostComesIn(thing, plannedDay('stage', stage), 1 / 24)])

export const exploreTables = [
  table('Explore', 'Config', {
    tap: 0.7,
    tap_default: 1,
    tap_going_time: [500, 600],
    map_aligning: 740,
    map_replace: placesUntil(LEVELS),
    protect_open: 1,
    protect_time: 60,
    tiny_icon: LING_QI,
    tiny_icon_num: [2, 4],
    boss_icon_num: [6, 9],
    egg_icon_num: Object.fromEntries(EGGS.map((code) => [code, [3, 60] as const])),
    power_tips: '久未触屏时，屏幕变暗，只留时辰与战况，历练照常进行。',
    gap_time: 60,
    extra_rewrad: [
      [LING_QI, 1],
      [PILL, 1],
      [BREAK_PILL, 1],
    ],
    add_friend: 1800,
    outboard_rewards: { 1: 0, 2: 3600 },
    ...torchRules,
    ...awayRules,
  }),
  // every new stage raises the income a little
  table(
    'Explore',
    'Idle',
    Array.from({ length: LEVELS }, (_, at) => ({
      id: at + 1,
      explore: at + 1,
      income: income(at + 1),
      played: played(at + 1),
    })),
  ),
  table(
    'Explore',
    'LevelAward',
    fromTo(1, LEVELS / 10).map((step) => ({
      id: 10 * step,
      reward: [[JADE, 40 + 10 * Math.min(step, RICHEST_AWARD)]] as const,
      // the things that the income contains from this level on
      unlock: LATER.filter(([, from]) => from === 10 * step).map(([code]): ItemPair => [code, 1]),
    })),
  ),
  ...awayTables,
  ...clockTables,
]
