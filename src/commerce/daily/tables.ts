import type { ItemPair, Single } from '../../app/cfg/rows'

/** An item in the pack of the day. */
export interface DayPushRow {
  readonly id: number
  readonly task?: readonly [id: number, count: number]
  readonly award: readonly ItemPair[]
  readonly dec: string
  /** place in the list; without one the id counts */
  readonly cid?: number
  /** progress from which on the item is first in the list */
  readonly target?: number
}

declare module '../../app/registry' {
  interface Tables {
    DayPush: { Config: Single<{ readonly recharge_id: number }>; DayPush: DayPushRow }
  }
}
