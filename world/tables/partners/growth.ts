import type { AttributeMap, ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, LING_QI, PILL } from '../../../src/app/items/things'
import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP, rising, SPEED, sumOf, sumsFrom } from '../gear/growth'
import { BREAKS, breakFor, breakStep, LEVELS, levelStep, MEMBERS_CHIPS, priceOf } from '../plan'
import { GOD_SHARD, SAGE_STONE } from './items'
import { roster } from './roster'

/** the last star of the planned ladder; some more stars follow */
export const PLANNED_STARS = 25
const STARS = 30
export const SAGE_STAGES = 12
const GOD_STAGES = 6
/** star that the first sage stage asks for */
export const SAGE_FROM = 10
/** the stage at which the first skill awakens, and the skill's level after that */
export const AWAKENING = 5
export const AWAKENED = 6

/** the names of the break levels */
export const REALMS = [
  '凡躯',
  '通脉',
  '灵变',
  '化形',
  '御空',
  '碎虚',
  '合道',
  '渡劫',
  '大乘',
  '真灵',
  '混元',
  '鸿蒙',
] as const
const ORDINALS = '一二三四五六七八九十'
const ordinal = (number: number): string =>
  number <= 10 ? ORDINALS.charAt(number - 1) : `十${ORDINALS.charAt(number - 11)}`

/** the share of the income for each of the five partners who fight */
const EACH = 1 / 5
/** the share that one partner needs for levels and for breakthroughs */
const [IN_LEVELS, IN_BREAKS] = [0.48 * EACH, 0.04 * EACH]

/** later levels wait for spirit energy while pills still come in, so they take less energy and more pills, as do breakthroughs */
const AMPLE = { energy: [0.7, -0.6], pills: [0.6, 1.9], breaks: [0.62, 2.9] } as const

/** Steps of the first day have prices of their own, which are small; later ones follow the plan. */
const levelCost = (level: number): ItemPair[] => {
  const step = levelStep(level)
  return [
    [LING_QI, priceOf(LING_QI, { ...step, part: IN_LEVELS, ample: AMPLE.energy, early: 20 + level * 8 })],
    ...(level > LEVELS.perBreak
      ? [[PILL, priceOf(PILL, { ...step, part: 1.1 * EACH, ample: AMPLE.pills, early: level / 20 })] as const]
      : []),
  ]
}
const levelsUpTo = sumsFrom(2, levelCost)
const breakCost = (step: number): ItemPair[] => {
  const way = breakStep(step)
  return [
    [LING_QI, priceOf(LING_QI, { ...way, part: IN_BREAKS, early: 1000 * step * step })],
    [BREAK_PILL, priceOf(BREAK_PILL, { ...way, part: 1.5 * EACH, ample: AMPLE.breaks, early: 4 * step })],
  ]
}
/** chips of one star; the first ones come with the first eggs */
function chips(star: number): number {
  const fives = Math.ceil(star / 5) + (star % 5 === 0 ? 2 : 1)
  return priceOf(MEMBERS_CHIPS, {
    from: (star - 1) / PLANNED_STARS,
    to: star / PLANNED_STARS,
    part: 1.13 * EACH,
    early: 5 * fives,
  })
}
const sageCost = (stage: number): ItemPair[] => [[SAGE_STONE, 10 * stage]]
const godCost = (stage: number): ItemPair[] => [[GOD_SHARD, 8 * stage]]
const creationCost = (stage: number): ItemPair[] => [[GOD_SHARD, 12 * stage]]

/** The attributes of each class, in percent. */
const LEANINGS: readonly (readonly [hp: number, attack: number, defence: number])[] = [
  [100, 110, 90],
  [140, 70, 130],
  [80, 130, 70],
  [110, 90, 90],
  [75, 140, 70],
]

export function strengthOf(orienta: number, times: number): AttributeMap {
  const [hp, attack, defence] = LEANINGS[orienta - 1] ?? [100, 100, 100]
  return {
    [HP]: Math.round(hp * 12 * times),
    [ATTACK]: Math.round(attack * 1.2 * times),
    [DEFENCE]: Math.round(defence * 0.5 * times),
  }
}

const byJob = (times: number) =>
  Object.fromEntries(fromTo(1, 5).map((job) => [`attribute_${job}`, strengthOf(job, times)]))

const strengthOfBreak = (steps: number): AttributeMap => ({
  [HP]: Math.round(900 * steps),
  [ATTACK]: Math.round(90 * steps),
  [DEFENCE]: Math.round(35 * steps),
})
/** The gain of all stars together; a better qualification raises it. */
function starAttribute(star: number, qualification: number): AttributeMap {
  const share = Math.round(rising(star, 14) * (0.03 + 0.005 * qualification) * 1000) / 1000
  return star === 0 ? {} : { 2001: share, 2002: share, 2003: share, [SPEED]: star * 2 }
}

const stage = (id: number, word: string, icon: number, times: number) => ({
  id,
  state_name: id === 0 ? '' : `${word}${ordinal(id)}阶`,
  ...(id > 0 && { icon_id: icon + id }),
  scale: 100,
  color_quality: Math.min(3 + Math.floor(id / 4), 6),
  ...byJob(times),
  attribute: strengthOf(1, times),
})

export const growthTables = [
  table(
    'Partner',
    'PartnerLv',
    fromTo(1, LEVELS.last).map((level) => ({
      id: level,
      break_limit: breakFor(level),
      tier_num: breakFor(level) + 1,
      upgrade_cost: level === 1 ? [] : levelCost(level),
      reborn_upgrade_cost: levelsUpTo(level),
    })),
  ),
  table(
    'Partner',
    'PartnerBreak',
    fromTo(0, BREAKS).map((step) => ({
      id: step,
      name: REALMS[step] ?? '',
      lv: step * LEVELS.perBreak,
      break_cost: step === 0 ? [] : breakCost(step),
      reborn_break_cost: sumOf(fromTo(1, step).map(breakCost)),
      upgrade_attribute: strengthOfBreak(rising(step, 3)),
      skill_level: fromTo(0, 2).map((place) => (step >= place ? 1 : 0)),
    })),
  ),
  table(
    'Partner',
    'PartnerStar',
    fromTo(0, STARS).map((star) => ({
      id: star,
      ...(star > 0 && { fragment_cost: chips(star) }),
      reborn_fragment_return: fromTo(1, star).reduce((sum, one) => sum + chips(one), 0),
      // the skills gain levels in turn, with the stars
      skill_level: fromTo(0, 2).map((place) => Math.min(1 + Math.floor((star + 2 - place) / 4), 5)),
      star_attribute: starAttribute(star, 1),
      ...Object.fromEntries(
        fromTo(1, 5).map((qualification) => [`star_attribute${qualification}`, starAttribute(star, qualification)]),
      ),
    })),
  ),
  table(
    'Partner',
    'PartnerSage',
    fromTo(0, SAGE_STAGES).map((id) => ({
      ...stage(id, '化圣', 100, 30 * id),
      star_limit: id === 0 ? 0 : SAGE_FROM - 1 + id,
      cost: sageCost(Math.max(id, 1)),
      reset_cost: sumOf(fromTo(1, id).map(sageCost)),
      ...(id > 0 && { skills_lv: [id >= AWAKENING ? AWAKENED : 0, id >= SAGE_STAGES ? AWAKENED : 0, 0] }),
      ...(id === AWAKENING && { extra: '觉醒技能' }),
    })),
  ),
  table(
    'Partner',
    'PartnerGod',
    fromTo(0, GOD_STAGES).map((id) => ({
      ...stage(id, '成神', 200, 36 * id),
      cost: godCost(Math.max(id, 1)),
      reset_cost: sumOf(fromTo(1, id).map(godCost)),
      cost_creation: creationCost(Math.max(id, 1)),
      reset_cost_creation: sumOf(fromTo(1, id).map(creationCost)),
    })),
  ),
]

const ofCreation = roster.filter(({ camp }) => camp === 5).map(({ id }) => id)
const forCreation = <Column extends string>(column: Column) => Object.fromEntries(ofCreation.map((id) => [id, column]))

/** The numbers that steer growth. */
export const growthConfig = {
  skill_unlock: [0, 1, 2],
  upgrade_number: [1, 5, 10],
  // a level alone is no news
  red_dot_limit: 10,
  star_limit: 1,
  combine_debris: [20, 40, 60],
  embattle_limit: [1, 5],
  sage_quality: [5, 10],
  open_god_limit: SAGE_STAGES,
  god_cost_group: forCreation('cost_creation'),
  god_reset_group: forCreation('reset_cost_creation'),
} as const
