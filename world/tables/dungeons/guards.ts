import type { FightRow } from '../../../src/app/cfg/rows'
import { foes, levelFor } from '../explore/stages'

const WILD = 1
/** scale, HP, attack, how it enters */
const LORD = [1.4, 1, 1, 1] as const
/** who gets through a stage of the road has half the level of those who do so in passing */
const READY = 0.5

/** Levels tell against armour: the higher they are, the less hard a guard needs to strike. */
const restraintAt = (level: number): number => 0.69 + 0.31 * Math.exp(-level / 42)

/** HP and attack of each guard, at first and a level: alone he has to stand up to five. */
const GUARDS = {
  1: { hp: [3000, 3300], attack: [200, 720] },
  2: { hp: [300, 560], attack: [300, 860] },
  3: { hp: [300, 350], attack: [200, 580] },
} as const
/** so much more power a lord asks for than others of his floor */
const LORDLY = 1.18

/** Level of five partners who win there, and have nothing but their levels. */
const levelAt = (stage: number): number => Math.max(1, READY * levelFor(stage))

/** On the first stages not all five have joined yet: how many of them have. */
const companyAt = (stage: number): number => Math.min(1, 0.4 + 0.05 * stage)

/** What such partners are worth together: breaks count for more than levels. */
function powerAt(stage: number, times: number): number {
  const level = times * levelAt(stage)
  return Math.round(companyAt(stage) * (2400 + 266 * level + 1500 * Math.floor((level - 1) / 20)))
}

function strengthOf(count: keyof typeof GUARDS, stage: number): { readonly [attribute: string]: number } {
  const level = levelAt(stage)
  const company = companyAt(stage)
  const { hp, attack } = GUARDS[count]
  return {
    1001: Math.round(company * (hp[0] + hp[1] * level)),
    1002: Math.round(company * restraintAt(level) * (attack[0] + attack[1] * level)),
    1003: Math.round(10 + level),
    1004: Math.round(100 + level / 4),
    2305: 0.05,
    2307: 0.05,
  }
}

export interface Floor {
  /** the first three digits are the battle type */
  readonly fightId: number
  readonly floor: number
  /** as hard as this stage of the road */
  readonly stage: number
  /** every fifth floor has a lord, unless this says otherwise */
  readonly hasLord?: boolean
  /** who may stand there; anybody when absent */
  readonly camp?: number
}

/** for dungeons whose floors cost nothing but the fight: a few are won at a time */
export const SLOWLY = [4, 0.15] as const

/** The higher the climb, the longer it takes to be ready for the next floor; `from` is the stage of the first one. */
export function stageAt(from: number, floor: number, step = 1.5, steepness = 0.12): number {
  const above = floor - 1
  return from + step * above + steepness * above ** 2
}

/** A lord, or two or three who keep the floor. */
export function guardsOf({ fightId, floor, stage, camp, hasLord = floor % 5 === 0 }: Floor): FightRow {
  const own = foes.filter((foe) => camp === undefined || foe.camp === camp)
  const count = hasLord ? 1 : floor % 2 ? 3 : 2
  const who = Array.from({ length: count }, (_, at) => own[(floor * 3 + at * 5) % own.length] ?? own[0])
  const formation: [number, number][] = who.map((foe, at) => [foe?.id ?? 0, hasLord ? 2 : at + 1])
  const fight = {
    id: fightId,
    name: who[0]?.name ?? '',
    head_id: who[0]?.id ?? 0,
    power: powerAt(stage, hasLord ? LORDLY : 1),
    level: Math.ceil(stage),
    star: 0,
    break_level: 0,
    round: 15,
    condition: 0,
    formation,
    enemy_skin: Object.fromEntries(formation.map(([, slot]) => [slot, WILD])),
    attribute: strengthOf(count, stage),
    ...(hasLord && { special: { 2: LORD } }),
  }
  return fight
}
