import { SystemType } from '../../app/items/GameEnum'
import type { PropVO } from '../../items/PropVO'
import { BeautyVO } from '../BeautyVO'
import { FairyVO } from '../FairyVO'
import { MatrixVO } from '../MatrixVO'

/** A companion in the record of a line-up. */
interface UnitRecord {
  readonly code: number
  readonly star: number
  readonly pos: number
  readonly level_id?: number
  readonly level?: number
  readonly break_level?: number
  readonly rule_level?: number
}
export type Unit = PropVO | UnitRecord

interface Slots {
  getBeautyIndex(code: number): number
  getFairyIndex(code: number): number
  getMatrixIndex(code: number): number
}

interface Kind {
  /** beginning of the names of the cells; their number follows */
  readonly cell: string
  readonly count: number
  readonly make: (unit: UnitRecord) => PropVO
  readonly isOwn: (unit: Unit) => boolean
  readonly place: (slots: Slots, code: number) => number
}

/** The records of fairies have an empty `level_id` besides their level. */
const levelOf = ({ level_id, level }: Pick<UnitRecord, 'level' | 'level_id'>): number => level_id || level || 0

/** The kinds of companions in a line-up: divine powers, fairies, matrices. */
export const KINDS = {
  [SystemType.Beauty]: {
    cell: 'stItem',
    count: 5,
    make: ({ code, star, rule_level, ...unit }) => new BeautyVO({ code, star, level_id: levelOf(unit), rule_level }),
    isOwn: (unit) => unit instanceof BeautyVO,
    place: (slots, code) => slots.getBeautyIndex(code),
  },
  [SystemType.Fairy]: {
    cell: 'xlItem',
    count: 3,
    make: ({ code, star, break_level, ...unit }) => new FairyVO({ code, star, level: levelOf(unit), break_level }),
    isOwn: (unit) => unit instanceof FairyVO,
    place: (slots, code) => slots.getFairyIndex(code),
  },
  [SystemType.Matrix]: {
    cell: 'fzItem',
    count: 3,
    make: ({ code, star }) => new MatrixVO({ code, star }),
    isOwn: (unit) => unit instanceof MatrixVO,
    place: (slots, code) => slots.getMatrixIndex(code),
  },
} satisfies { readonly [kind: number]: Kind }
export type UnitKind = keyof typeof KINDS

/**
 * Gives the companion at each position: the player's own objects, and objects made of the records for those of other players.
 */
export function placed(kind: UnitKind, units: readonly Unit[]): Map<number, PropVO> {
  const { isOwn, make, place }: Kind = KINDS[kind]
  return new Map(
    units.map((unit) => {
      if (isOwn(unit)) {
        const own = unit as PropVO
        return [place(own.getOwner() as unknown as Slots, own.code), own]
      }
      const record = unit as UnitRecord
      return [record.pos, make(record)]
    }),
  )
}
