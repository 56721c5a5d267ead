import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

/** `quest`: key of its progress. Rows of one type form a chain, of which one quest is shown. */
export interface ImmortalsQuest {
  readonly id: number
  readonly type: number
  readonly quest: number
  readonly target: number
  readonly dec: string
  readonly award: readonly ItemPair[]
  readonly link: string
}
export interface ImmortalsGoal {
  readonly id: number
  readonly wheel: number
  readonly goal: number
  readonly award: readonly ItemPair[]
}
/** An award for recharging. `id` is the round; its first row has the data of the round. */
export interface ImmortalsTotal {
  readonly id: number
  readonly cid: number
  readonly dec: string
  readonly amount: number
  readonly award: readonly ItemPair[]
  readonly core?: number
  readonly name?: string
}

declare module '../../app/registry' {
  interface Tables {
    Immortals: {
      Config: Single<{
        /** item of the points */
        readonly points_1: number
        /** number of days */
        readonly open_time: number
        /** view for recharging */
        readonly skip_1: string
      }>
      ImmortalsQuest: ImmortalsQuest
      ImmortalsGoal: ImmortalsGoal
      ImmortalsTotal: Grouped<ImmortalsTotal>
      /** `id`: a charge */
      ImmortalsPack: { readonly id: number; readonly tag?: number }
    }
  }
}
