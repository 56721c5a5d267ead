import { SystemType } from '../items/GameEnum'
import type { Key } from './CfgTable'

/** Without the last two digits, which hold a star or a level. */
export const baseOf = (code: number): number => code - (code % 100)
export const digitsOf = (code: number): number => code % 100
/** The exact kind of a code of eight digits, one of `SystemType`. */
export const kindOf = (code: number): number => Math.floor(code / 100_000)

/**
 * The kind of a code: its first three digits. By default the sub-kinds of items
 * count as `Item`, partner skills as `Skill` and all shop goods as `Goods`.
 */
export function getCodeType(code: Key | null | undefined, fold = true): number {
  const text = String(code ?? 0)
  const kind = Number(text.slice(0, 3)) || 0
  if (!fold || text.length <= 3) {
    return kind
  }
  if (kind > SystemType.Item && kind <= SystemType.PreciousChip) {
    return SystemType.Item
  }
  if (kind === SystemType.CardSkill || kind === SystemType.PartnerSkill) {
    return SystemType.Skill
  }
  return Math.min(kind, SystemType.Goods)
}

/** Skills that are used in a fight: partners, their companions and artifacts have a kind of codes each. */
export function isActiveSkill(code: Key): boolean {
  const kind = getCodeType(code, false)
  return kind >= SystemType.Skill && kind < SystemType.Status
}
