import type { FightRow } from '../../../src/app/cfg/rows'
import { WILD } from '../../../src/battle/rules'
import { foes } from '../explore/stages'
import { breakOf, evenWith, POWERS } from '../fights/even'
import { LORDS_FROM, lordSkill, skillsTogether } from '../fights/lords'
import { ASSASSIN, MASTER, type PartnerDesign, SHIELD, WARRIOR } from '../partners/roster'
import { along, levelAt, powerAt, strengthAt } from '../plan'

const SPEED = 130
/** scale, HP, attack, kind of entry */
const LORD = [1.4, 1, 1.05, 1] as const

/** the strength of the guards before a lord, as shares of the lord's strength; later floors are closer to each other */
const PLAIN = [0.92, 0.92, 0.9, 0.88, 0.9, 0.92, 0.94, 0.95, 0.95] as const
/** A foe with only his first skill would take the second ones from his whole group, so he stands alone. */
const TOGETHER = foes.filter((foe) => breakOf([foe]) > 0)
/** The units in front, behind them, and in the last row, by class. */
const FRONT = TOGETHER.filter(({ orienta }) => orienta === WARRIOR || orienta === SHIELD)
const MIDDLE = TOGETHER.filter(({ orienta }) => orienta === ASSASSIN)
const LAST = TOGETHER.filter(({ orienta }) => orienta === MASTER)
const ORDER: { readonly [count: number]: readonly (readonly PartnerDesign[])[] } = {
  1: [foes],
  2: [FRONT, LAST],
  3: [FRONT, MIDDLE, LAST],
  4: [FRONT, FRONT, MIDDLE, LAST],
  5: [FRONT, FRONT, MIDDLE, MIDDLE, LAST],
}
/** The first floors have groups of two, later floors larger groups. */
const CROWDS = [2, 4, 2, 5] as const
/**
 * Modes count their floors in steps of two, three, five or ten. With these irregular shares of a list all guards take turns
 * with each of these steps.
 */
const STEPS = [0.618034, 0.414214, 0.732051, 0.236068, 0.645751] as const
const FACES = 0.302776
const turnOf = (floor: number, step: number, length: number): number => Math.floor(((floor * step) % 1) * length)

/**
 * Factors of the named power, by power: with just enough power for an occasional victory most fights are lost. Later line-ups
 * differ more in strength, so the power with which `most` of them win is further from the `least` one.
 */
const NAMED = {
  power: [1, 230e3, 330e3, 600e3, 1e9],
  most: [1.07, 1.07, 1.25, 1.25, 1.25],
  least: [1.07, 1.07, 1.1345, 1.25, 1.25],
} as const
const timesPower = (factors: readonly number[]): number[] =>
  factors.map((factor, at) => factor * (NAMED.power[at] ?? 0))
const [MOST, LEAST] = [timesPower(NAMED.most), timesPower(NAMED.least)]
/** Returns the power with which a line-up that fits the floor well wins it, by the named one. */
export const leastPower = (named: number): number => (named > 0 ? along(MOST, LEAST, named) : 0)
/** the named power for lesser teams, which is measured on its own */
const NAMED_TO_LESSER = 1.07
/** few have the best of one race, so its guards are weaker */
const OF_ONE_RACE = 0.775

export interface Floor {
  /** the first three digits are the battle type */
  readonly fightId: number
  readonly floor: number
  /** the stage of the road that is as hard as this floor */
  readonly stage: number
  /** every fifth floor has a lord, unless this says otherwise */
  readonly hasLord?: boolean
  /** the race of the guards; any race when absent */
  readonly camp?: number
  /** the lord, if the player knows him already */
  readonly lord?: PartnerDesign
  /** for players' lesser teams, which have no more strength than their combat power shows */
  readonly isForLesser?: boolean
}

/** Chooses the guards of a floor: all take turns, and none appears twice. */
function keepersOf(floor: number, count: number): PartnerDesign[] {
  const who: PartnerDesign[] = []
  for (const [at, list] of (ORDER[count] ?? []).entries()) {
    const free = list.filter((foe) => !who.includes(foe))
    who.push(free[turnOf(floor, STEPS[at] ?? 0, free.length)] as PartnerDesign)
  }
  return who
}

/** Chooses guards of one race, all in turn, because a race has few foes. */
function ofOneRace(camp: number, floor: number, count: number): PartnerDesign[] {
  const own = (count > 1 ? TOGETHER : foes).filter((foe) => foe.camp === camp)
  const first = turnOf(floor, STEPS[0], own.length)
  return Array.from({ length: Math.min(count, own.length) }, (_, at) => own[(first + at) % own.length] as PartnerDesign)
}

function countOn(floor: number, stage: number): number {
  return floor % 2 ? 3 : stage < LORDS_FROM ? 2 : (CROWDS[(floor / 2) % CROWDS.length] ?? 2)
}

/** Makes the fight of a floor: against a lord, or against a group. */
export function guardsOf(wanted: Floor): FightRow {
  const { fightId, floor, stage, camp, lord, isForLesser } = wanted
  const { hasLord = !!lord || floor % 5 === 0 } = wanted
  const count = hasLord ? 1 : countOn(floor, stage)
  const any = () => (camp === undefined ? keepersOf(floor, count) : ofOneRace(camp, floor, count))
  const who = lord ? [lord] : any()
  // a page that shows one of them shows each in turn
  const face = who[turnOf(floor, FACES, who.length)]
  const formation: [number, number][] = who.map(({ id }, at) => [id, hasLord ? 2 : at + 1])
  const strength = strengthAt(stage)
  const hasOwnSkills = stage >= LORDS_FROM
  const share = (hasLord ? 1 : along(POWERS, PLAIN, strength)) * (camp === undefined ? 1 : OF_ONE_RACE)
  const power = share * powerAt(stage)
  const fight = {
    id: fightId,
    name: face?.name ?? '',
    head_id: face?.id ?? 0,
    power: Math.round(isForLesser ? NAMED_TO_LESSER * share * strength : power * along(NAMED.power, NAMED.most, power)),
    level: levelAt(power),
    star: 0,
    break_level: breakOf(who),
    round: 25,
    condition: 0,
    formation,
    enemy_skin: Object.fromEntries(formation.map(([, slot]) => [slot, WILD])),
    attribute: { ...evenWith(share * strength, who), 1004: SPEED },
    ...(hasLord && { special: { 2: LORD } }),
    ...(hasLord
      ? { enemy_skill: lordSkill(face?.name ?? '', 2, hasOwnSkills) }
      : hasOwnSkills && { enemy_skill: skillsTogether(who.length) }),
  }
  return fight
}
