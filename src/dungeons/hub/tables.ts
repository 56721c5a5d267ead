import type { WeekTimes } from '../../app/items/openLimit'

/** A mode of the dungeons' page. */
export interface CopyRow {
  readonly id: number
  readonly name: string
  /** the UI id that opens it, and up to two tab indexes, each after "#" */
  readonly jump?: string
  /** what its page offers in turn */
  readonly deputy_jump?: readonly number[]
  /** when it is open, and what is said at other times */
  readonly time_1?: WeekTimes
  readonly time?: string
  /** of the lock and of the light under a finger, in a list */
  readonly imgPos?: readonly [x: number, y: number]
}

declare module '../../app/registry' {
  interface Tables {
    FunctionCopy: { Copysummary: CopyRow }
  }
}
