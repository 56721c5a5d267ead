import type { FightRow } from '../../../src/app/cfg/rows'
import { foes } from '../explore/stages'
import { evenWith, POWERS } from '../fights/even'
import type { PartnerDesign } from '../partners/roster'
import { along, powerAt } from '../plan'

const WILD = 1
const SPEED = 130
/** scale, HP, attack, how it enters */
const LORD = [1.4, 1, 1, 1] as const

/** so strong are those on the way to a lord beside him; later floors are closer to each other */
const PLAIN = [0.94, 0.94, 0.94, 0.94, 0.96, 0.97, 0.98, 0.965, 0.95] as const
/** few have the best of one race, so its guards are weaker */
const OF_ONE_RACE = 0.85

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
  /** who it is, where the player knows it already */
  readonly lord?: PartnerDesign
}

/** A lord, or two or three who keep the floor. */
export function guardsOf({ fightId, floor, stage, camp, lord, hasLord = !!lord || floor % 5 === 0 }: Floor): FightRow {
  const own = foes.filter((foe) => camp === undefined || foe.camp === camp)
  const count = hasLord ? 1 : floor % 2 ? 3 : 2
  const any = Array.from({ length: count }, (_, at) => own[(floor * 3 + at * 5) % own.length] as PartnerDesign)
  const who = lord ? [lord] : any
  const formation: [number, number][] = who.map(({ id }, at) => [id, hasLord ? 2 : at + 1])
  const planned = powerAt(stage)
  const power = planned * (hasLord ? 1 : along(POWERS, PLAIN, planned)) * (camp === undefined ? 1 : OF_ONE_RACE)
  const fight = {
    id: fightId,
    name: who[0]?.name ?? '',
    head_id: who[0]?.id ?? 0,
    power: Math.round(power),
    level: Math.ceil(stage),
    star: 0,
    break_level: 0,
    round: 15,
    condition: 0,
    formation,
    enemy_skin: Object.fromEntries(formation.map(([, slot]) => [slot, WILD])),
    attribute: { ...evenWith(power, who), 1004: SPEED },
    ...(hasLord && { special: { 2: LORD } }),
  }
  return fight
}
