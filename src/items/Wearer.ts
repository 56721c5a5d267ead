import type { PropVO } from './PropVO'

/** A partner or the hero, as the wearer of gear. */
export interface Wearer {
  readonly code: number
  readonly name: string
  /** the line-up in which it is seen */
  readonly owner: { getMemberIndex(code: number): number } | null
  /** holders of all slots, empty ones included */
  getSouls?(): readonly PropVO[]
  getBeastSouls?(): readonly PropVO[]
}

/** Position of a piece of gear among its owner's holders, from 1; -1 without an owner. */
export function positionOf(piece: object, holders: readonly object[] | null | undefined): number {
  return holders ? holders.indexOf(piece) + 1 : -1
}
