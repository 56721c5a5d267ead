import type { FightRow } from '../../../src/app/cfg/rows'
import { foes } from '../explore/stages'
import { evenWith, POWERS } from '../fights/even'
import type { PartnerDesign, SkillKind } from '../partners/roster'
import { along, powerAt } from '../plan'

const WILD = 1
const SPEED = 130
/** scale, HP, attack, how it enters */
const LORD = [1.4, 1, 1, 1] as const

/** so strong are those on the way to a lord beside him; later floors are closer to each other */
const PLAIN = [0.92, 0.92, 0.92, 0.92, 0.95, 0.97, 0.98, 0.965, 0.95] as const
/**
 * Who keep a floor, by how many they are: ways to strike that make up for each other, or every line-up would have its own
 * floors that hold it up for a week. Whoever strikes one alone with all his might keeps none by himself: who stands where
 * decides too much then.
 */
const TOGETHER: { readonly [count: number]: readonly (readonly SkillKind[])[] } = {
  1: [['charm'], ['provoke'], ['rain']],
  2: [['charm', 'rain']],
  3: [
    ['crush', 'rain', 'ambush'],
    ['sweep', 'charm', 'ambush'],
    ['sweep', 'crush', 'rend'],
  ],
}
/** Modes count their floors in twos, threes, fives and tens: in elevens nobody's turn is left out in any of them. */
const TURNS = { step: 9, all: 11 } as const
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

/** Those of a kind strike alike, and take turns. */
function keepersOf(floor: number, count: number): PartnerDesign[] {
  const groups = TOGETHER[count] ?? []
  const kinds = groups[Math.floor(floor / 2) % groups.length] ?? []
  const turn = (TURNS.step * floor) % TURNS.all
  return kinds.map((kind) => {
    const alike = foes.filter(({ skills: [first] }) => first?.[0] === kind)
    return alike[turn % alike.length] as PartnerDesign
  })
}

/** Of one race there are few, and all take turns. */
function ofOneRace(camp: number, floor: number, count: number): PartnerDesign[] {
  const own = foes.filter((foe) => foe.camp === camp)
  return Array.from({ length: count }, (_, at) => own[(floor * 3 + at * 5) % own.length] as PartnerDesign)
}

/** A lord, or two or three who keep the floor. */
export function guardsOf({ fightId, floor, stage, camp, lord, hasLord = !!lord || floor % 5 === 0 }: Floor): FightRow {
  const count = hasLord ? 1 : floor % 2 ? 3 : 2
  const any = () => (camp === undefined ? keepersOf(floor, count) : ofOneRace(camp, floor, count))
  const who = lord ? [lord] : any()
  // each of them is the one whom a page shows now and then
  const face = who[Math.floor(floor / 2) % who.length]
  const formation: [number, number][] = who.map(({ id }, at) => [id, hasLord ? 2 : at + 1])
  const planned = powerAt(stage)
  const power = planned * (hasLord ? 1 : along(POWERS, PLAIN, planned)) * (camp === undefined ? 1 : OF_ONE_RACE)
  const fight = {
    id: fightId,
    name: face?.name ?? '',
    head_id: face?.id ?? 0,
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
