import type { ItemPair } from '../../../src/app/cfg/rows'
import { LING_QI, SAND } from '../../../src/app/items/things'
import { LAST_FLAT_STAR, OWN_CHIPS } from '../../../src/companions/rules'
import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP, rising, sumOf } from '../gear/growth'
import { priceOf } from '../plan'
import { voicesOf } from '../voices'
import { chipRows } from './chips'
import { type PowerDesign, powerDesigns } from './designs/powers'
import { giftOf } from './gifts'
import { columns, LAST_STAR, levelColumns, QUALITIES, STAR_CAPS, starChips, starColumns, UNLOCK } from './growth'

const REALMS = ['初识', '相知', '同心', '通玄', '归真'] as const
const LAYERS = 10
const NUMBERS = '一二三四五'
const lastLevel = (quality: number): number => 20 + (quality - 3) * 10
const levelColumnsAt = levelColumns(lastLevel)
/** law levels to a stage */
const STEPS = 5
const LAWS = NUMBERS.length * STEPS
/** the number of laws that the plan counts as the whole ladder */
const PLANNED_LAWS = 20
const LEVELS = fromTo(1, 4)
/** the stars at which the own skill gains a level */
const SKILL_STARS = [4, 8, STAR_CAPS[0]] as const
const reached = (steps: readonly number[], level: number): number => steps.filter((step) => step <= level).length

const skillOf = (power: number, place: number): number => power + 30_000_000 + place
/** Traits only raise attributes. */
const traitOf = (power: number, place: number): number => 70_080_000 + (power - 12_100_000) + place

/** The first law of a power that fights teaches a skill; all other laws give traits. */
const lawOf = ({ id, energy }: PowerDesign) => ({
  1: energy === undefined ? traitOf(id, 1) : skillOf(id, 2),
  2: traitOf(id, 2),
})

export const beauties = powerDesigns.map((design) => ({
  id: design.id,
  name: design.name,
  quality: design.quality,
  skill_type: design.energy === undefined ? 2 : 1,
  action_point: design.energy ?? 0,
  skill: skillOf(design.id, 1),
  skill_lv: fromTo(0, LAST_STAR).map((star) => 1 + reached(SKILL_STARS, star)),
  skill_law: lawOf(design),
  skill_tips: design.energy === undefined ? '辅助' : '主动',
  attribute: { [HP]: 600 * design.quality, [ATTACK]: 54 * design.quality },
  attribute_rare: { [DEFENCE]: 10 * design.quality, ...giftOf(design.name, 0.0018 * design.quality) },
  voice: `beauty_${design.id}`,
  pos: design.pos,
  dec: design.dec,
}))

const SHARES = [
  [2001, '气血'],
  [2002, '攻击'],
] as const

const traits = powerDesigns.flatMap(({ id, energy, law }) =>
  fromTo(energy === undefined ? 1 : 2, 2).flatMap((place) => {
    const [attribute, gained] = SHARES[place - 1] as (typeof SHARES)[number]
    return LEVELS.map((level) => ({
      id: traitOf(id, place),
      cid: level * 100 + 1,
      name: law[place - 1],
      dec: `${gained}提升${level}%。`,
      dec_full: `${gained}提升<color=#8aff92>${level}%</color>。`,
      attribute: { [attribute]: level / 100 },
    }))
  }),
)

const PAIRS = [
  [0, 1],
  [0, 2],
  [1, 4],
  [2, 5],
  [3, 6],
  [4, 7],
  [5, 8],
  [6, 9],
  [7, 9],
  [8, 10],
  [9, 11],
  [10, 11],
] as const

/** Chips of divine powers have many sources: from this star on each star takes more of them than other companions' stars do. */
const DEAR_FROM = 4
const chipsFor = (quality: number, star: number): number =>
  Math.round(starChips(quality, star) * Math.max(1, star / DEAR_FROM))

/** The price of a star, which a reset gives back. */
function starPrice(quality: number, star: number): ItemPair[] {
  const extra = starColumns(star)[`extra_cost${quality}`]
  return [[OWN_CHIPS, chipsFor(quality, star)], ...((extra ?? []) as ItemPair[])]
}

/** levels of a law at which its skills rise */
const [FIRST_SKILL, SECOND_SKILL] = [
  [5, 10, 14, 18],
  [8, 12, 16, 20],
] as const

/** the share of the planned sand for each of them; a better quality takes more. Other materials come from other sources. */
const SAND_EACH = 1 / powerDesigns.length
/** sand is still earned when little else needs it: above this level each companion takes so much more */
const [AMPLE_FROM, AMPLER] = [13, 0.32]
const ample = [(AMPLE_FROM - 1) / PLANNED_LAWS, AMPLER * PLANNED_LAWS] as const
function lawCost(quality: number, level: number): ItemPair[] {
  const part = (SAND_EACH * quality) / 5
  const step = { from: (level - 1) / PLANNED_LAWS, to: level / PLANNED_LAWS, part, ample }
  return level === 0
    ? []
    : [
        [SAND, priceOf(SAND, { ...step, early: Math.ceil(level / STEPS) })],
        [LING_QI, 120 * quality * level],
      ]
}

/** the last ones wait for the stars of months */
const starForLaw = (level: number): number => Math.max(Math.floor(level / 3.5), level - 15)

const lawName = (level: number): string =>
  level === 0 ? '未悟' : `${NUMBERS[Math.ceil(level / STEPS) - 1]}重${((level - 1) % STEPS) + 1}阶`

const INSTRUCTIONS = [
  '1. 前三个位置供主动神通上阵，后两个位置供辅助神通上阵。',
  '2. 主动神通在行动点足够时施展，施展后歇息数回合。',
  '3. 辅助神通无需行动点，开战后便一直生效。',
  '4. 点击神通可上阵或下阵，拖动可互换位置。',
]

/** Divine powers. */
export const beautyTables = [
  table('Beauty', 'Beauty', beauties),
  voicesOf(beauties),
  table('Prop', 'Prop', chipRows(2002, beauties, UNLOCK)),
  table(
    'Beauty',
    'BeautyLv',
    fromTo(0, REALMS.length * LAYERS).map((level) => ({
      id: level,
      lv_id: Math.ceil(level / LAYERS),
      lv_dec: REALMS[Math.ceil(level / LAYERS) - 1] ?? '凡人',
      num: level === 0 ? 0 : ((level - 1) % LAYERS) + 1,
      attribute_plus: 0.08 * rising(level, 20),
      ...levelColumnsAt(level),
    })),
  ),
  table(
    'Beauty',
    'BeautyStar',
    fromTo(0, LAST_STAR).map((star) => ({
      id: star,
      star_attribute: star * 0.15,
      ...starColumns(star),
      ...columns('fragment_cost', (quality) => chipsFor(quality, star)),
      ...columns('backspace', (quality) =>
        sumOf(fromTo(1, Math.min(star, LAST_FLAT_STAR)).map((one) => starPrice(quality, one))),
      ),
    })),
  ),
  table(
    'Beauty',
    'LawLv',
    fromTo(0, LAWS).map((level) => ({
      id: level,
      lv_id: Math.floor(level / STEPS),
      lv_dec: lawName(level),
      restrict: starForLaw(level),
      preview: level === 0 ? 0 : 1,
      ...columns('upgrade_cost', (quality) => lawCost(quality, level)),
      ...columns('reborn_upgrade_cost', (quality) => sumOf(fromTo(1, level).map((one) => lawCost(quality, one)))),
      ...columns('attribute', (quality) => ({ [ATTACK]: 8 * quality * level, [HP]: 80 * quality * level })),
      skill_activate: { 1: reached(FIRST_SKILL, level), 2: reached(SECOND_SKILL, level) },
    })),
  ),
  table(
    'Beauty',
    'fetter',
    PAIRS.map(([first, second], at) => ({
      id: at + 1,
      fetter_id: [beauties[first]?.id ?? 0, beauties[second]?.id ?? 0] as const,
      fetter_att: fromTo(0, STAR_CAPS[0]).map((level) => ({ [SHARES[at % 2]?.[0] ?? HP]: 0.005 * (level + 1) })),
    })),
  ),
  table('Skill', 'PassivityAtt', traits),
  table('Beauty', 'Config', {
    unlock: UNLOCK,
    max_lv: Object.fromEntries(QUALITIES.map((quality) => [quality, lastLevel(quality)])),
    upgrade_number: [1, 5, 10],
    restrict: STAR_CAPS,
    ...columns('star_limit_', () => ({ 5: 1 })),
    embattle_unlock: [[0], [1], [3], [5], [8]],
    embattle_limit: [1, 5],
    Instructions: INSTRUCTIONS.join('\n'),
  }),
]
