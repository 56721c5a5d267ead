import type { FightRow } from '../../../src/app/cfg/rows'
import { foes } from '../explore/stages'
import type { PartnerDesign, SkillKind } from '../partners/roster'
import { along, powerAt } from '../plan'

const WILD = 1
/** scale, HP, attack, how it enters */
const LORD = [1.4, 1, 1, 1] as const

/** combat powers at which fights were tried, with partners who had grown by play */
const POWERS = [3500, 10e3, 21e3, 82e3, 320e3, 670e3, 1.8e6] as const
/**
 * Who is just beaten there: HP of one guard as a share of that power, and his attack, also as a share. The better
 * partners stand together, the harder a few have to strike. The fight is over after three to ten rounds.
 */
const GUARDS = {
  1: { hp: 8.4, attack: [0.86, 1.08, 1.6, 3.2, 5, 5.7, 6.7] },
  2: { hp: 5.6, attack: [0.38, 0.54, 0.9, 1.6, 2.6, 3.3, 3.9] },
  3: { hp: 4.2, attack: [0.27, 0.38, 0.6, 1.2, 1.8, 2.2, 2.6] },
} as const
const DEFENCE = 0.05

/** Who strikes several at once needs less of it to be as hard as others, and who only draws blows needs more. */
const SHARE: { readonly [skill in SkillKind]?: number } = {
  sweep: 0.8,
  rain: 0.93,
  provoke: 1.2,
  charm: 1.12,
  rend: 0.95,
}
/** the same where three stand together */
const SHARE_OF_THREE: typeof SHARE = {
  sweep: 0.92,
  rain: 0.95,
  provoke: 1.15,
  charm: 1.2,
  rend: 0.78,
  crush: 0.88,
  ambush: 1.15,
}
function shareOf({ skills: [first] }: PartnerDesign, count: number): number {
  const shares = count === 3 ? SHARE_OF_THREE : SHARE
  return (first && shares[first[0]]) ?? 1
}

/** so strong are those on the way to a lord beside him; later floors are closer to each other */
const PLAIN = [0.94, 0.94, 0.94, 0.94, 0.97, 0.98, 0.98] as const
/** few have the best of one race, so its guards are weaker */
const OF_ONE_RACE = 0.85

function strengthOf(who: readonly PartnerDesign[], power: number): { readonly [attribute: string]: number } {
  const { hp, attack } = GUARDS[who.length as keyof typeof GUARDS]
  const share = who.reduce((sum, one) => sum + shareOf(one, who.length), 0) / who.length
  return {
    1001: Math.round(hp * power),
    1002: Math.round(share * power * along(POWERS, attack, power)),
    1003: Math.round(DEFENCE * power),
    1004: 130,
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
    attribute: strengthOf(who, power),
    ...(hasLord && { special: { 2: LORD } }),
  }
  return fight
}
