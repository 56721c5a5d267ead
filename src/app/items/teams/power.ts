import { Attr, ExtraAttr } from '../../attributes/AttrEnum'
import type { ReportTeam } from '../../cfg/fights'
import { big } from '../../utils/big'
import { zq } from '../../zq'
import { type AnyTeam, type LineUp, type LineUpUnit, withLineUp } from './lineUp'

/** How much HP the units start with: by position or by partner code, or one value for all. */
export interface LeftHpCommand {
  /** the value that means full HP; 10000 when absent */
  maximum?: number
  current?: number
  left_hps?: { readonly [key: string]: number | string } | readonly { key: number | string; value: number | string }[]
}

/** Combat power of a whole line-up, as decimal text. */
export function getTeamPower(team: AnyTeam, decimals?: number, debug = false): string {
  return withLineUp(team, (lineUp) => (lineUp ? powerOf(lineUp, decimals, debug) : '0'))
}

function powerOf(lineUp: LineUp, decimals: number | undefined, debug: boolean): string {
  const label = `Formation.Power.${lineUp.code}`
  const own = (unit: LineUpUnit) =>
    unit.getHpRate() > 0 ? unit.givenPower || unit.getAttributes(undefined, debug).getPower(decimals) : '0'
  console.time(label)
  // the line-up's share in all attributes is worked out once
  lineUp.cacheAttributes(true)
  const role = lineUp.getRole()
  const perClick = zq.cfg.get('Attribute').get('Config')?.click_coeff ?? 0
  // a hero made from a battle report has none
  const perHit = big(role?.click_hurt || 0)
  let power = big(perHit.isNaN() ? 0 : perHit).times(perClick)
  if (role && lineUp.getRoleIndex() > 0) {
    power = power.plus(own(role))
  }
  for (const member of lineUp.getMembers(true)) {
    power = power.plus(own(member))
  }
  lineUp.cacheAttributes(false)
  console.timeEnd(label)
  return power.toFixed(decimals)
}

type Pairs = { key: number; value: number }[]

function pairsOf(units: ReturnType<LineUp['getBeauties']>): Pairs {
  const entries = units instanceof Map ? [...units] : Object.entries(units)
  return entries.map(([position, unit]) => ({ key: Number(position), value: unit.code })).sort((a, b) => a.key - b.key)
}

/** The line-up as the server's record of native line-ups; matrices are no part of it. */
export function getFormationInNativeType(lineUp: LineUp) {
  return {
    formation_id: lineUp.code,
    role: lineUp.getRoleIndex(),
    formation_data: pairsOf(lineUp.getMembers()),
    beauties_data: pairsOf(lineUp.getBeauties()),
    fairies_data: pairsOf(lineUp.getFairies()),
  }
}

/** The share of its HP that each position starts with. */
export function parseBattleCmdLeftHp(team: AnyTeam | number, command: LeftHpCommand): { [position: string]: number } {
  const [first, last] = zq.cfg.get('Partner').get('Config').embattle_limit
  const maximum = command.maximum || 10000
  const forAll = (command.current ?? Number.NaN) / maximum
  const ratios: { [position: string]: number } = {}
  if (forAll >= 0) {
    for (let position = first; position <= last; position++) {
      ratios[position] = forAll
    }
    return ratios
  }
  return withLineUp(team, (lineUp) => {
    for (const [key, value] of entriesOf(command.left_hps)) {
      const position = key >= first && key <= last ? key : (lineUp?.getMemberIndex(key) ?? 0)
      if (position > 0 && value >= 0) {
        ratios[position] = value / maximum
      }
    }
    return ratios
  })
}

function entriesOf(hps: LeftHpCommand['left_hps']): (readonly [key: number, value: number])[] {
  return Array.isArray(hps)
    ? hps.map(({ key, value }) => [Number(key), Number(value)])
    : Object.entries(hps ?? {}).map(([key, value]) => [Number(key), Number(value)])
}

/** Writes the HP that is left into a report's team; changes and returns it. */
export function carryLeftHpsToTeam(team: ReportTeam, command: LeftHpCommand): ReportTeam {
  const ratios = parseBattleCmdLeftHp(team, command)
  for (const unit of team.stance ?? []) {
    unit.attribute ??= []
    const entryOf = (id: number) => unit.attribute?.find((one) => Number(one.key) === id)
    const value = String(big(entryOf(Attr.A1001)?.value ?? 0).times(ratios[unit.pos ?? 0] ?? 1))
    const current = entryOf(ExtraAttr.A1000)
    if (current) {
      current.value = value
    } else {
      unit.attribute.push({ key: ExtraAttr.A1000, value })
    }
  }
  return team
}
