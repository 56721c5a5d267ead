// The teams of fights as messages and logs contain them.

import { type Draft, type Message, velmora } from '../proto'
import type { TeamRecord, UnitRecord } from '../src/battle/BattleInput'
import { ATTRIBUTE_ID } from '../src/battle/FightConst'
import { FIRST_MOUNT } from '../src/battle/service/netTeam'
import { isRivalSlot, RIVAL } from '../src/battle/slots'
import { FULL_HP } from '../src/items/rules'

export type NetTeam = Message<'Battle_Report_Team'>
export type Lead = Draft<Message<'Battle_Report_Lead'>>

const { CURRENT_HP, SHENGMING, GONGJI, FANGYU } = ATTRIBUTE_ID
/** attributes that change with a unit's strength: HP, attack and defence */
const STRENGTH: readonly number[] = [CURRENT_HP, SHENGMING, GONGJI, FANGYU]
/** the value in place of a hero's skin in teams of monsters */
const MONSTERS = 1

const pairs = (record: { readonly [key: string]: number | string }) =>
  Object.entries(record).map(([key, value]) => ({ key: Number(key), value: String(value) }))

const skillPairs = ({ slot_skills, skills }: UnitRecord) =>
  (slot_skills ?? Object.entries(skills)).map(([key, value]) => ({ key: Number(key), value: Number(value) }))

const unitOf = (unit: UnitRecord) => ({
  code: unit.code,
  pos: unit.pos,
  star: unit.star ?? 0,
  attribute: pairs(unit.base_attribute),
  skills: skillPairs(unit),
})

function leadOf({ playinfos = {} }: TeamRecord): Lead {
  const infos = playinfos as { [info: string]: number | undefined }
  const { role_id, name, level, refining_level, break_level, head, head_frame, sex, skin, rideId, backDecId } = infos
  // monsters have looks of their own
  const worn = skin && skin > MONSTERS ? skin : undefined
  return {
    level,
    refining_level,
    break_level,
    sex,
    role_skin: worn,
    name: String(name ?? ''),
    role_id: Number(role_id ?? 0),
    head: Number(head ?? 0),
    head_frame: Number(head_frame ?? 0),
    dresses: worn ? [{ key: Number(worn), value: 0 }] : [],
    // no mount is 0, an unknown mount an empty list: a stand-in uses the first mount
    riders: rideId === FIRST_MOUNT ? [] : [rideId ?? 0],
    wings: backDecId ? [{ key: backDecId, value: 0 }] : [],
  }
}

/** Makes the message of a team from its record; it is the same for all receivers. */
export function netTeam(team: TeamRecord, lead: Lead = leadOf(team)): NetTeam {
  const { stance, couple_stance, beauty_stance, matrix_stance, playinfos } = team
  const told = {
    lead,
    stance: Object.values(stance).map((unit) => ({
      ...unitOf(unit),
      level: unit.level ?? 1,
      dresses: unit.skin && Number(unit.skin) !== unit.code ? [{ key: Number(unit.skin), value: 1 }] : [],
    })),
    couple_stance: (couple_stance ?? []).map((unit) => ({
      ...unitOf(unit),
      level_id: unit.level ?? 1,
      rule_level: unit.rule_level ?? 0,
    })),
    beauty_stance: (beauty_stance ?? []).map((unit) => ({
      ...unitOf(unit),
      level: unit.level ?? 1,
      break_level: unit.break_level ?? 0,
    })),
    matrix_stance: (matrix_stance ?? []).map(unitOf),
    power: String(playinfos?.power ?? 0),
  }
  return velmora.pass('Battle_Report_Team', told)
}

/** HP by slot, in ten-thousandths of the maximum */
export type Shares = { readonly [slot: string]: number }

/** Returns the team with the HP that is left; units without a share are unhurt, and fallen units are left out. */
export function wounded(team: NetTeam, shares: Shares): NetTeam {
  const hpOf = (attribute: NetTeam['stance'][number]['attribute'], share: number) =>
    Math.ceil((Number(attribute.find(({ key }) => key === SHENGMING)?.value ?? 0) * share) / FULL_HP)
  const stance = team.stance.map((unit) => {
    const share = shares[unit.pos]
    const others = unit.attribute.filter(({ key }) => key !== CURRENT_HP)
    const hp = { key: CURRENT_HP, value: String(hpOf(unit.attribute, share ?? FULL_HP)) }
    return share === undefined ? unit : { ...unit, attribute: [...others, hp] }
  })
  return { ...team, stance }
}

/** HP at the end of a fight by slot, of the own side (0) or of the rivals (1). Units that fell earlier are missing. */
export function hpsOf(units: { readonly [slot: string]: { hp: number } | undefined }, side: 0 | 1) {
  const own = Object.entries(units).filter(([slot]) => isRivalSlot(Number(slot)) === (side === 1))
  return Object.fromEntries(own.map(([slot, unit]) => [Number(slot) % RIVAL, unit?.hp ?? 0]))
}

/** Returns the team with its strength multiplied. */
export function withStrength(team: NetTeam, times: number): NetTeam {
  const changed = (value: string): string => String(Math.ceil(Number(value) * times))
  const stance = team.stance.map((unit) => ({
    ...unit,
    attribute: unit.attribute.map(({ key, value }) => ({
      key,
      value: STRENGTH.includes(key) ? changed(value) : value,
    })),
  }))
  return { ...team, stance, power: changed(team.power) }
}
