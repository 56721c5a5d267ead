import type { WeekTimes } from '../../app/items/openLimit'

/** A mode of the dungeons' page. */
export interface CopyRow {
  readonly id: number
  readonly name: string
  /** the UI id that the row opens, and up to two tab indexes, each after "#" */
  readonly jump?: string
  /** further pages that are reached from this one */
  readonly deputy_jump?: readonly number[]
  /** opening hours, and the text for other times */
  readonly time_1?: WeekTimes
  readonly time?: string
  /** position of the lock, and of the light on a pressed cell, in a list */
  readonly imgPos?: readonly [x: number, y: number]
}

declare module '../../app/registry' {
  interface Tables {
    FunctionCopy: { Copysummary: CopyRow }
  }
}
