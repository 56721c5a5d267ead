import { Attr, ExtraAttr } from '../../attributes/AttrEnum'
import type { ReportUnit } from '../../cfg/fights'
import { shared } from '../../registry'
import { big } from '../../utils/big'

// biome-ignore lint/suspicious/noExplicitAny: fields are those that the message schema declares
export type GameObject = { [field: string]: any }
type ObjectName = 'Role' | 'Partner' | 'Fairy' | 'Matrix' | 'Couple'
type Special = (unit: ReportUnit, standard: unknown) => unknown

declare module '../../registry' {
  interface Shared {
    /** an empty message with all its declared fields, in declared order */
    newMessage: (name: string) => { [field: string]: unknown }
    decodeMessage: (name: string, bytes: Uint8Array) => { [field: string]: unknown }
    FairyEnum: { getMainSlots(): readonly number[] }
  }
}

const attributeOf = (unit: ReportUnit, id: number): string | undefined => {
  const found = unit.attribute?.find(({ key }) => Number(key) === id)?.value
  return found === undefined ? undefined : String(found)
}

const maxHp: Special = (unit) => attributeOf(unit, Attr.A1001) ?? '0'

/** Current HP in ten-thousandths of the maximum; empty if it isn't known. */
const remainingHp: Special = (unit) => {
  const current = big(attributeOf(unit, ExtraAttr.A1000) ?? -1)
  const most = big(attributeOf(unit, Attr.A1001) ?? 0)
  return current.lt(0) || most.isZero() ? '' : current.div(most).times(10000).toFixed(0)
}

const keepDefault =
  (field: string): Special =>
  (unit, standard) =>
    unit[field] ?? standard

/** The report has a fairy's skills in order; the record has them by skill slot. */
const fairySkills: Special = (unit) => {
  const slots = shared.FairyEnum?.getMainSlots() ?? []
  return (unit.skills ?? []).map((skill: { key?: number } | null, at: number) => ({
    key: slots[at] ?? at + 1,
    value: skill?.key ?? 0,
  }))
}

/** a mount as a hero's record lists it */
const riderOf = (key: number) => ({ key, value: 0 })

const SPECIALS: { readonly [Name in ObjectName]?: { readonly [field: string]: Special | undefined } } = {
  Role: {
    max_hp: maxHp,
    remaining_hp: remainingHp,
    name: keepDefault('name'),
    role_id: keepDefault('role_id'),
    title: ({ title, titles }) => title ?? titles?.[0] ?? 0,
    horses: ({ horses, riders }) => (horses?.length ? horses : (riders ?? []).map(riderOf)),
  },
  Partner: { max_hp: maxHp, remaining_hp: remainingHp },
  Fairy: { skills: fairySkills },
}

/** A game object as the server sends it, from a unit of a battle report. */
function recordOf(name: ObjectName, unit: ReportUnit): GameObject {
  const record: GameObject = shared.newMessage?.(name) ?? {}
  for (const field of Object.keys(record)) {
    const special = SPECIALS[name]?.[field]
    record[field] = special ? special(unit, record[field]) : (unit[field] ?? record[field] ?? {})
  }
  return record
}

export function transferBattleLead(unit: ReportUnit | null = {}): { pos: number; lead: GameObject } {
  return { pos: unit?.pos ?? 0, lead: recordOf('Role', unit ?? {}) }
}

export function transferBattlePartner(unit: ReportUnit | null = {}): { index: number; partner: GameObject } {
  return { index: unit?.pos ?? 0, partner: recordOf('Partner', unit ?? {}) }
}

export function transferBattleFairy(unit: ReportUnit | null = {}): { pos: number; fairy: GameObject } {
  return { pos: unit?.pos ?? 0, fairy: recordOf('Fairy', unit ?? {}) }
}

export function transferBattleMaxtrix(unit: ReportUnit | null = {}): { pos: number; matrix: GameObject } {
  return { pos: unit?.pos ?? 0, matrix: recordOf('Matrix', unit ?? {}) }
}

/** Divine powers fight beside the team. */
export function transferBattleCouple(unit: ReportUnit | null = {}): { pos: number; couple: GameObject } {
  return { pos: unit?.pos ?? 0, couple: recordOf('Couple', unit ?? {}) }
}

/** The team of a chat message: the bytes of its record, as numbers between commas. Any client may have written them. */
export function decodeTeamFromBinary(text: string): GameObject | null {
  const bytes = text.split(',').map(Number)
  const isBytes = bytes.every((byte) => Number.isInteger(byte) && byte >= 0 && byte < 256)
  try {
    return (isBytes && shared.decodeMessage?.('Battle_Report_Team', Uint8Array.from(bytes))) || null
  } catch {
    return null
  }
}
