import type { FightRow } from '../../../src/app/cfg/rows'
import { foes, strengthOf } from '../explore/stages'

const MOST = 3
const WILD = 1
/** scale, HP, attack, how it enters */
const LORD = [1.4, 2.4, 1, 1] as const

export interface Floor {
  /** the first three digits are the battle type */
  readonly fightId: number
  readonly floor: number
  /** as hard as this stage of the road */
  readonly stage: number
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

/** Every fifth floor has a lord, all others two or three who keep it. */
export function guardsOf({ fightId, floor, stage, camp }: Floor): FightRow {
  const own = foes.filter((foe) => camp === undefined || foe.camp === camp)
  const hasLord = floor % 5 === 0
  const count = hasLord ? 1 : Math.min(MOST, 2 + (floor % 2))
  const who = Array.from({ length: count }, (_, at) => own[(floor * 3 + at * 5) % own.length] ?? own[0])
  const formation: [number, number][] = who.map((foe, at) => [foe?.id ?? 0, hasLord ? 2 : at + 1])
  const fight = {
    id: fightId,
    name: who[0]?.name ?? '',
    head_id: who[0]?.id ?? 0,
    power: 400 * Math.ceil(stage) + 100 * floor,
    level: Math.ceil(stage),
    star: 0,
    break_level: 0,
    round: 15,
    condition: 0,
    formation,
    enemy_skin: Object.fromEntries(formation.map(([, slot]) => [slot, WILD])),
    attribute: strengthOf(stage, hasLord ? 'boss' : 'few'),
    ...(hasLord && { special: { 2: LORD } }),
  }
  return fight
}
