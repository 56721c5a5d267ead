// The endless road: every stage is calculated from its number.

import type { Draft, Message } from '../../../proto'
import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, LING_QI, PILL } from '../../../src/app/items/things'
import { copyOfAttributes } from '../../../src/battle/attributes'
import type { FightRow } from '../../../src/battle/BattleCfg'
import { WILD } from '../../../src/battle/rules'
import { ExploreGkType } from '../../../src/home/ExploreVal'
import { chipsOf } from '../companions/road'
import { findsOf, giftsOf } from '../equipment/openings'
import { breakOf, evenWith } from '../fights/even'
import { LORDS_FROM, lordSkill } from '../fights/lords'
import { torchesOf } from '../home/firstTorch'
import { bossGuides, toldBossAt } from '../home/tales/bosses'
import { eggsOf, isEggWave } from '../life/road'
import { COMPANIONS } from '../partners/joining'
import { stonesOf } from '../partners/road'
import { HEALER, type PartnerDesign, roster } from '../partners/roster'
import { levelAt, powerAt, strengthAt } from '../plan'

const IDLE_FIGHT = 10_100_000

const CHAPTER = 10
/** the size of a boss, its strength in relation to the stage's other foes at first and later on, and its entry */
const BOSS = { scale: 1.5, hp: [3, 12], attack: [1, 2], entry: 1 } as const
const CHAPTER_BOSS = { scale: 1.65, hp: [3.6, 12.2], attack: [1.1, 2], entry: 2 } as const
/** the number of stages after the first chapter until bosses have their full strength */
const TO_FULL_BOSSES = 10

const all = Object.entries(COMPANIONS).map(([stage, id = 0]) => ({ stage: Number(stage), id }))
/** Partners who join in the first days, and partners whom no egg brings earlier: they join in later weeks of the half year. */
export const joiners = all.filter(({ stage }) => stage <= CHAPTER ** 2)
export const lateJoiners = all.filter(({ stage }) => stage > CHAPTER ** 2)

/** The number of partners of a player at this stage. */
export const partnersBy = (stage: number): number =>
  1 + Object.keys(COMPANIONS).filter((joins) => Number(joins) <= stage).length

export interface Wave {
  readonly id: number
  readonly cid: number
  readonly fight: number
  readonly type: number
  readonly reward: readonly ItemPair[]
}
export interface Stage {
  readonly waves: readonly Wave[]
  readonly fights: readonly FightRow[]
}

const wavesOf = (stage: number): number => (stage <= CHAPTER ? 2 : 3)
const isChapterEnd = (stage: number): boolean => stage % CHAPTER === 0
export const fightIdOf = (stage: number, wave: number): number => IDLE_FIGHT + stage * 10 + wave
const stageOfFight = (id: number): number => Math.floor((id - IDLE_FIGHT) / 10)

const ALONE = 5
/** from here on line-ups can beat a crowd */
const CROWDS = 13

/** The level of partners for whom a stage is made; the first stages are won without any growth. */
export function levelFor(stage: number): number {
  if (stage <= ALONE) {
    return 1
  }
  return stage <= CHAPTER ? 1 + 3.8 * (stage - ALONE) : 20 + 0.65 * (stage - CHAPTER)
}

/** Foes of a wave. */
const COUNT = { few: 2, many: 3, boss: 1 } as const
type Band = keyof typeof COUNT

/** Levels weaken armour, so most damage gets through: foes need less attack, until armour grows faster than levels. */
const THROUGH = { most: 0.53, soon: 50, until: 1500 } as const
const restraintAt = (stage: number): number =>
  1 - THROUGH.most * (1 - Math.exp(-stage / THROUGH.soon)) * Math.exp(-stage / THROUGH.until)

/** A wave is short: a foe falls after one or two attacks, and hits partners hard that are behind the road. */
export function strengthOf(stage: number, band: Band): { readonly [attribute: string]: number } {
  const more = levelFor(stage) - 1
  return {
    1001: Math.round(260 + 40 * more),
    1002: Math.round(restraintAt(stage) * (180 + 10 * Math.min(stage, ALONE) + 240 * more)),
    1003: Math.round(11 + more),
    // a crowd acts after all partners
    1004: band === 'many' || stage <= ALONE ? 60 : 103 + Math.floor(stage / 5),
    2305: 0.05,
    2307: 0.05,
  }
}

/** Partners that can be foes; none of them heals or shields, because that would make waves too long. */
export const foes = roster.filter(({ orienta, skills: [first] }) => orienta !== HEALER && first?.[0] !== 'guard')

/** Foes of all kinds take turns, except for the bosses of the story. */
function foesOf(stage: number, wave: number, band: Band): [code: number, slot: number][] {
  const told = band === 'boss' ? toldBossAt(stage) : undefined
  if (told) {
    return [[told, 2]]
  }
  const first = stage * 5 + wave * 3
  const slots = band === 'boss' ? [2] : [1, 2, 3].slice(0, COUNT[band])
  return slots.map((slot, at) => [foes[(first + at * 7) % foes.length]?.id ?? 0, slot])
}

/** The road's awards grow with its stages, and from this stage on a third as fast. */
export const slowerFrom = (late: number, stage: number): number => Math.min(stage, late + (stage - late) / 3)
/**
 * The growth of pills slows down at the later stages: players pass many waves a day, and have too little spirit energy for all
 * pills.
 */
const pillsAt = (stage: number): number => slowerFrom(300, stage)

function rewardOf(stage: number, wave: number, isLast: boolean): ItemPair[] {
  const companion = isLast ? COMPANIONS[stage] : undefined
  return [
    [LING_QI, 60 + 12 * stage + 10 * wave],
    [PILL, 1 + Math.floor(pillsAt(stage) / 6)],
    ...eggsOf(stage, wave, isLast),
    ...(isLast
      ? ([
          [BREAK_PILL, 2 + Math.floor(pillsAt(stage) / 5)],
          [FRUIT, 1 + Math.floor(pillsAt(stage) / 10)],
          ...giftsOf(stage),
          ...findsOf(stage),
          ...chipsOf(stage),
          ...stonesOf(stage),
          ...torchesOf(stage),
        ] as const)
      : []),
    ...(companion ? [[companion, 1] as const] : []),
  ]
}

const wavesUntil = (stage: number): readonly number[] => Array.from({ length: wavesOf(stage) }, (_, at) => at + 1)

/** All that a stage gives. */
export const givenAt = (stage: number): readonly ItemPair[] =>
  wavesUntil(stage).flatMap((wave) => rewardOf(stage, wave, wave === wavesOf(stage)))

function bandOf(stage: number, wave: number, isLast: boolean): Band {
  if (isLast && (stage > CHAPTER || stage % 5 === 0)) {
    return 'boss'
  }
  return stage >= CROWDS && wave === 2 ? 'many' : 'few'
}

/** A boss stands alone against five: he stops players who haven't grown with the road. */
function bossAt(stage: number): readonly [scale: number, hp: number, attack: number, entry: number] {
  const { scale, hp, attack, entry } = isChapterEnd(stage) ? CHAPTER_BOSS : BOSS
  const share = Math.min(1, Math.max(0, (stage - CHAPTER) / TO_FULL_BOSSES))
  const grown = ([first, last]: readonly [number, number]) => Math.round(10 * (first + share * (last - first))) / 10
  return [scale, grown(hp), grown(attack), entry]
}

/** At that time four partners fight together: foes are half as strong again, until bosses are the harder fights. */
const TOGETHER = { from: 8, until: 16, fades: 4, more: 0.5 } as const

/**
 * From here on partners grow by more than their levels: gear, treasures and companions multiply their attributes. Foes grow
 * with them, and most of all a boss who stands alone.
 */
const EQUIPPED = { from: 15, soon: 55, alone: 13, together: 5 } as const

/** From here on players have stars and gear as well, so bosses follow the planned combat power. */
const GROWN_UP = 60

/** The factor by which foes are stronger than their level. */
function growthAt(stage: number, band: Band): number {
  const { from, until, fades, more } = TOGETHER
  const early = stage < from ? 0 : Math.min(1, Math.max(0, (until - stage) / fades))
  const late = 1 - Math.exp(-Math.max(0, stage - EQUIPPED.from) / EQUIPPED.soon)
  return 1 + more * early + (band === 'boss' ? EQUIPPED.alone : EQUIPPED.together) * late
}

function roadStrength(stage: number, band: Band): ReturnType<typeof strengthOf> {
  const { 1001: hp = 0, 1002: attack = 0, ...others } = strengthOf(stage, band)
  const growth = growthAt(stage, band)
  return { ...others, 1001: Math.round(hp * growth), 1002: Math.round(attack * growth) }
}

function fightOf(stage: number, wave: number, isLast: boolean): FightRow {
  const band = bandOf(stage, wave, isLast)
  const formation = foesOf(stage, wave, band)
  const [[leader, place]] = formation as [[number, number]]
  const who = roster.filter(({ id }) => formation.some(([code]) => code === id))
  const design = who.find(({ id }) => id === leader) as PartnerDesign
  const progress = stage + wave / 10
  const power = Math.round(powerAt(progress))
  const isEven = band === 'boss' && stage >= GROWN_UP
  const hasOwnSkill = band === 'boss' && isChapterEnd(stage) && stage >= LORDS_FROM
  const strength = {
    ...roadStrength(stage, band),
    ...(isEven && evenWith(strengthAt(progress), [design], !hasOwnSkill)),
  }
  const [scale, hp, attack, entry] = bossAt(stage)
  return {
    id: fightIdOf(stage, wave),
    name: design.name,
    head_id: leader,
    power,
    level: levelAt(power),
    star: 0,
    break_level: stage >= (band === 'boss' ? CHAPTER + TO_FULL_BOSSES : GROWN_UP) ? breakOf(who) : 0,
    round: hasOwnSkill ? 25 : 30,
    formation,
    enemy_skin: Object.fromEntries(formation.map(([, slot]) => [slot, WILD])),
    attribute: copyOfAttributes(strength),
    ...(band === 'boss' && { special: { [place]: isEven ? [scale, 1, 1, entry] : [scale, hp, attack, entry] } }),
    ...(isEven && { enemy_skill: lordSkill(design.name, place, hasOwnSkill) }),
  }
}

function typeOf(stage: number, wave: number, isLast: boolean): ExploreGkType {
  if (bandOf(stage, wave, isLast) === 'boss') {
    return ExploreGkType.Boss
  }
  return isEggWave(stage, wave, isLast) ? ExploreGkType.Egg : ExploreGkType.Monster
}

const known = new Map<number, Stage>()

export function stageOf(stage: number): Stage {
  const found = known.get(stage)
  if (found) {
    return found
  }
  const count = wavesOf(stage)
  const numbers = wavesUntil(stage)
  const fights = numbers.map((wave) => fightOf(stage, wave, wave === count))
  const waves = numbers.map((wave) => ({
    id: stage,
    cid: wave,
    fight: fightIdOf(stage, wave),
    type: typeOf(stage, wave, wave === count),
    reward: rewardOf(stage, wave, wave === count),
  }))
  const made = { waves, fights }
  known.set(stage, made)
  return made
}

export const fightIn = ({ id, cid }: Wave): FightRow => stageOf(id).fights[cid - 1] as FightRow

/** the waves of a stage, then those of the next one */
export const waveAfter = ({ id, cid }: Wave): Wave => stageOf(id).waves[cid] ?? (stageOf(id + 1).waves[0] as Wave)

// ---------------------------------------------------------------- as clients are told

const pairs = (list: readonly ItemPair[]) => list.map(([key, value]) => ({ key, value }))
const bySlot = (record: object = {}, write = JSON.stringify as (value: unknown) => string) =>
  Object.entries(record).map(([key, value]) => ({ key: Number(key), value: write(value) }))

export const sentWaves = ({ waves }: Stage): Message<'Explore_Wave'>[] =>
  waves.map((wave) => ({ ...wave, reward: pairs(wave.reward) }))

export function sentFight({ special, enemy_skill, enemy_skin, formation, attribute, power, ...plain }: FightRow) {
  const { id, name, level, star, break_level, head_id, round, condition } = plain
  return {
    id,
    name,
    level,
    star,
    break_level,
    head_id,
    round,
    condition,
    power: String(power ?? ''),
    formation: pairs(formation),
    attribute: bySlot(attribute, String),
    special: bySlot(special),
    enemy_skill: bySlot(enemy_skill),
    enemy_skin: Object.entries(enemy_skin ?? {}).map(([slot, skin]) => ({ key: Number(slot), value: skin })),
    ...bossGuides(special && stageOfFight(id)),
  } satisfies Draft<Message<'Explore_Fight'>>
}
