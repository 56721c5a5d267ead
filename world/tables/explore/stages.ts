// The endless road: every stage follows from its number, so it never ends.
import type { Draft, Message } from '../../../proto'
import type { ItemPair } from '../../../src/app/cfg/rows'
import type { FightRow } from '../../../src/battle/BattleCfg'
import { ExploreGkType } from '../../../src/home/ExploreVal'
import { roster } from '../partners/roster'

const LING_QI = 20001003
const PILL = 20110001
const BREAK_PILL = 20110002
const IDLE_FIGHT = 10_100_000

/** what a boss is beside its followers: scale, HP, attack, how it enters */
const BOSS = [1.35, 2, 1, 1] as const
const CHAPTER_BOSS = [1.55, 5, 1.1, 2] as const
const CHAPTER = 10

/** Partners that join on the way: stage -> code. */
const COMPANIONS: { readonly [stage: number]: number | undefined } = {
  1: 12000300,
  3: 12000700,
  6: 12013100,
  12: 12000500,
  20: 12000800,
}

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

const ALONE = 5

/** The first stages are won by a single partner as he comes; after that the road asks for a team that grows. */
function strengthAt(stage: number): { readonly [attribute: string]: number } {
  const alone = Math.min(stage, ALONE)
  const late = stage - alone
  const growth = 1 + 0.06 * (alone - 1) + 0.16 * late + 0.004 * late * late
  return {
    1001: Math.round((late > 0 ? 320 : 500) * growth),
    1002: Math.round((215 + 27 * alone + 10 * late) * growth),
    1003: Math.round(18 * growth),
    1004: 60 + stage,
    2305: 0.05,
    2307: 0.05,
  }
}

const HEALER = 4
/** healers would draw the waves out */
const foes = roster.filter(({ orienta }) => orienta !== HEALER)

/** Foes of all kinds take turns. */
function foesOf(stage: number, wave: number, hasBoss: boolean): [code: number, slot: number][] {
  const count = stage === 1 ? wave : Math.min(5, (hasBoss ? 1 : 2) + Math.floor(stage / 9))
  const first = stage * 5 + wave * 3
  // a boss needs room
  const slots = hasBoss ? [2, 3, 5, 4, 1] : count === 1 ? [2] : [1, 2, 3, 4, 5]
  return slots.slice(0, count).map((slot, at) => [foes[(first + at * 7) % foes.length]?.id ?? 0, slot])
}

function rewardOf(stage: number, wave: number, isLast: boolean): ItemPair[] {
  const companion = isLast ? COMPANIONS[stage] : undefined
  return [
    [LING_QI, 60 + 12 * stage + 10 * wave],
    [PILL, 1 + Math.floor(stage / 6)],
    ...(isLast ? [[BREAK_PILL, 2 + Math.floor(stage / 5)] as const] : []),
    ...(companion ? [[companion, 1] as const] : []),
  ]
}

function fightOf(stage: number, wave: number, isLast: boolean): FightRow {
  const hasBoss = isLast && (stage > CHAPTER || isChapterEnd(stage) || stage % 5 === 0)
  const formation = foesOf(stage, wave, hasBoss)
  const [[leader, place]] = formation as [[number, number]]
  const boss = isChapterEnd(stage) ? CHAPTER_BOSS : BOSS
  return {
    id: fightIdOf(stage, wave),
    name: roster.find(({ id }) => id === leader)?.name ?? '',
    head_id: leader,
    power: 400 * stage + 100 * wave,
    level: stage,
    star: 0,
    break_level: Math.min(2, Math.floor(stage / 8)),
    round: 30,
    formation,
    attribute: strengthAt(stage),
    ...(hasBoss && { special: { [place]: boss } }),
  }
}

const known = new Map<number, Stage>()

export function stageOf(stage: number): Stage {
  const found = known.get(stage)
  if (found) {
    return found
  }
  const count = wavesOf(stage)
  const numbers = Array.from({ length: count }, (_, at) => at + 1)
  const fights = numbers.map((wave) => fightOf(stage, wave, wave === count))
  const waves = numbers.map((wave, at) => ({
    id: stage,
    cid: wave,
    fight: fightIdOf(stage, wave),
    type: fights[at]?.special ? ExploreGkType.Boss : ExploreGkType.Monster,
    reward: rewardOf(stage, wave, wave === count),
  }))
  const made = { waves, fights }
  known.set(stage, made)
  return made
}

// ---------------------------------------------------------------- as clients are told

const pairs = (list: readonly ItemPair[]) => list.map(([key, value]) => ({ key, value }))
const bySlot = (record: object = {}, write = JSON.stringify as (value: unknown) => string) =>
  Object.entries(record).map(([key, value]) => ({ key: Number(key), value: write(value) }))

export const sentWaves = ({ waves }: Stage): Message<'Explore_Wave'>[] =>
  waves.map((wave) => ({ ...wave, reward: pairs(wave.reward) }))

export function sentFight({ special, enemy_skill, enemy_skin, formation, attribute, power, ...plain }: FightRow) {
  const { id, name, level, star, break_level, head_id, round, condition } = plain
  return {
    ...{ id, name, level, star, break_level, head_id, round, condition },
    power: String(power ?? ''),
    formation: pairs(formation),
    attribute: bySlot(attribute, String),
    special: bySlot(special),
    enemy_skill: bySlot(enemy_skill),
    enemy_skin: Object.entries(enemy_skin ?? {}).map(([slot, skin]) => ({ key: Number(slot), value: skin })),
    prewar_guide: [],
  } satisfies Draft<Message<'Explore_Fight'>>
}
