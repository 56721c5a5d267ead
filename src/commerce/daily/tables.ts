import type { ItemPair, Single } from '../../app/cfg/rows'

/** One of the things in the pack of the day. */
export interface DayPushRow {
  readonly id: number
  readonly task?: readonly [id: number, count: number]
  readonly award: readonly ItemPair[]
  readonly dec: string
  /** place in the list; its id without one */
  readonly cid?: number
  /** progress from which on it stands first */
  readonly target?: number
}

declare module '../../app/registry' {
  interface Tables {
    DayPush: { Config: Single<{ readonly recharge_id: number }>; DayPush: DayPushRow }
  }
}
