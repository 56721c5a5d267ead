/*
 * Builds the tables for the skills that members learn by class. The configuration holds, for each
 * class, chains of numbers counted from 1, which point to the columns `attribute_N` and `cost_N`
 * in the rows of levels. Those rows are computed from a gain and a cost for one level, so both
 * grow evenly. The order of the lists is therefore part of the data.
 */
import { NAMES } from '../../../src/app/cfg/basics'
import { JADE, LING_QI } from '../../../src/app/items/things'
import { GuildSkillVal } from '../../../src/guild/skills/GuildSkillVal'
import { tablesOf } from '../../table'

/**
 * Without the entry at 0, so that a place plus one is again the index in `job_text`, and matches
 * the suffix in `byClass`.
 */
const CLASSES = NAMES.job_text.slice(1)

/** attribute index -> attribute, and its gain for every level */
const LOW = [
  [2001, 0.003],
  [2002, 0.003],
  [2003, 0.003],
  [1004, 1],
  [2315, 0.003],
  [2314, 0.003],
  [2305, 0.003],
  [2303, 0.003],
  [2304, 0.003],
] as const
/**
 * Counted from 1: a 5 among a class's high skills means 2307. Reordering would change what classes
 * learn.
 */
const HIGH = [
  [2001, 0.005],
  [2002, 0.005],
  [2311, 0.002],
  [2312, 0.002],
  [2307, 0.005],
  [2308, 0.005],
] as const

/** skills by class: warriors have high attack, guards much HP, … */
const TAUGHT: readonly (readonly [low: readonly number[], high: readonly number[]])[] = [
  [
    [1, 2, 3, 4, 5, 7, 8, 9],
    [1, 2, 3, 5],
  ],
  [
    [1, 2, 3, 4, 5, 6, 7, 9],
    [1, 2, 4, 6],
  ],
  [
    [1, 2, 3, 4, 5, 6, 7, 8],
    [1, 2, 3, 5],
  ],
  [
    [1, 2, 3, 4, 6, 7, 8, 9],
    [1, 2, 4, 6],
  ],
  [
    [1, 2, 4, 5, 6, 7, 8, 9],
    [1, 2, 3, 5],
  ],
]
/** along the chain: columns of costs, highest levels, and the level that the previous skill must have */
const LOW_COSTS = [1, 1, 1, 2, 2, 2, 3, 3]
const LOW_LIMITS = [10, 10, 10, 15, 15, 15, 20, 20]
/**
 * The first skill has none before it, hence 0. No entry may exceed the previous skill's limit in
 * `LOW_LIMITS`, or the chain could not be continued.
 */
const LOW_BEFORE = [0, 5, 5, 5, 8, 8, 8, 10]
const HIGH_COSTS = [1, 1, 2, 2]
/**
 * Also the number of rows in both tables of levels, so no limit may lie above it.
 */
const HIGHEST = 20

const byClass = (list: string, of: (taught: (typeof TAUGHT)[number]) => readonly number[]) =>
  Object.fromEntries(TAUGHT.map((taught, at) => [`${list}_${at + 1}`, of(taught)]))

/**
 * Removes the tiny errors of binary fractions, so that 0.003 × 7 is stored as 0.021.
 */
const round = (value: number): number => Math.round(value * 1e6) / 1e6
/**
 * At level 3 of the low skills `cost_1` is 600 LING_QI, `cost_2` 1200, and `attribute_1` is 0.009
 * of 2001: the whole gain at that level, not the step from the level before.
 */
const levels = (gains: typeof LOW | typeof HIGH, costs: readonly (readonly (readonly [number, number])[])[]) =>
  Array.from({ length: HIGHEST }, (_, at) => ({
    id: at + 1,
    ...Object.fromEntries(
      costs.map((cost, index) => [`cost_${index + 1}`, cost.map(([code, count]) => [code, count * (at + 1)])]),
    ),
    ...Object.fromEntries(
      gains.map(([id, more], index) => [`attribute_${index + 1}`, { [id]: round(more * (at + 1)) }]),
    ),
  }))

export const guildSkillTables = tablesOf({
  Basics: { Basics: { occupation_text: Object.fromEntries(CLASSES.map((name, at) => [at + 1, name])) } },
  GuildSkill: {
    Config: {
      ...byClass('low_attribute', ([low]) => low),
      ...byClass('high_attribute', ([, high]) => high),
      ...byClass('low_cost', () => LOW_COSTS),
      ...byClass('high_cost', () => HIGH_COSTS),
      low_upper_limit: LOW_LIMITS,
      low_level_limit: LOW_BEFORE,
      high_upper_limit: HIGH_COSTS.map(() => HIGHEST),
      reset_cost: [0, 50, 100, 200].map((count) => [JADE, count]),
    },
    GuildLow: levels(LOW, [[[LING_QI, 200]], [[LING_QI, 400]], [[LING_QI, 800]]]),
    GuildHigh: levels(HIGH, [
      [
        [LING_QI, 1500],
        [JADE, 5],
      ],
      [
        [LING_QI, 2500],
        [JADE, 8],
      ],
    ]),
  },
  RedDot: {
    RedDot: [
      { id: GuildSkillVal.Red.skills, parent: [7006] },
      { id: GuildSkillVal.Red.learn, parent: [GuildSkillVal.Red.skills] },
    ],
  },
})
