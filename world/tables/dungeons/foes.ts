// Who waits in the dungeons: the same foes as on the endless road, as strong as those of a stage.
import type { FightRow } from '../../../src/battle/BattleCfg'
import { foeAt, strengthOf, WILD } from '../explore/stages'
import { roster } from '../partners/roster'

export interface Guard {
  readonly id: number
  /** the stage that a line-up has reached which wins */
  readonly stage: number
  readonly count: number
  /** it is the leader's name when absent */
  readonly name?: string
  /** times the HP and attack of a common foe: the leader is larger, too */
  readonly boss?: readonly [hp: number, attack: number]
}

const LARGER = 1.4
const POWER = 400
const ROUNDS = 20

export function guardFight({ id, stage, count, name, boss }: Guard): FightRow {
  const codes = Array.from({ length: count }, (_, at) => foeAt(id + at * 7))
  const [leader = 0] = codes
  const formation = codes.map((code, at) => [code, at + 1] as const)
  return {
    ...{ id, head_id: leader, formation, round: ROUNDS, condition: 0 },
    name: name ?? roster.find((one) => one.id === leader)?.name ?? '',
    ...{ level: Math.ceil(stage), star: 0, break_level: 0, power: Math.round(POWER * stage) },
    enemy_skin: Object.fromEntries(formation.map(([, place]) => [place, WILD])),
    attribute: strengthOf(stage, 'few'),
    ...(boss && { special: { 1: [LARGER, ...boss] } }),
  }
}
