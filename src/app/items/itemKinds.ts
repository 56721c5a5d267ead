import type { BaseVO } from '../BaseVO'
import { getCodeType } from '../cfg/kinds'
import type { CodeRow } from '../cfg/rows'
import { SystemType } from './GameEnum'

/** The data of which an item value object is made. */
export interface ItemEntry {
  code: number
  /** decimal text for bag items */
  count: number | string
  star?: number
  level?: number
  /** the further fields of the record that the caller gave */
  [field: string]: unknown
}

/** An item of any kind, as cells and tips see it. The bag's base class of value objects extends this interface. */
export interface ItemObject extends BaseVO {
  readonly code: number
  readonly count: number
  readonly cfg: CodeRow | null
  readonly name: string
  /** itself while its config record exists, else null */
  getValid(force?: boolean): this | null
}

/** Where the last two digits of a code go. */
type Digits = 'none' | 'star' | 'level'

export interface ItemKind {
  make: (entry: ItemEntry) => ItemObject
  /** the code's last two digits are a star or a level, and the object has the code without them */
  digits?: Digits
  /** a thing of that kind has at least star or level 1 */
  least?: 0 | 1
  /** the object gets code and digits only */
  bare?: boolean
}

export const kinds: { [kind: number]: ItemKind | undefined } = Object.create(null)

/**
 * How things of each kind (`SystemType`, sub-kinds folded) become value objects.
 * The feature that owns a kind says so in its `feature.ts`:
 *   itemKinds({ [SystemType.Soul]: { make: (entry) => new SoulVO(entry), digits: 'star' } })
 */
export function itemKinds(rows: { readonly [kind: number]: ItemKind }): void {
  Object.assign(kinds, rows)
}

export const itemKind = (kind: number): ItemKind | undefined => kinds[kind]

export const isPartner = ({ code }: ItemObject): boolean => getCodeType(code) === SystemType.DevelopmentPartner
export const isChip = ({ code }: ItemObject): boolean => getCodeType(code, false) === SystemType.PartnerChip
/** How rare a partner is. */
export const worthOf = ({ cfg }: ItemObject): number => cfg?.qualification ?? 0
