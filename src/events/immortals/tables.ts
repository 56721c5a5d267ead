import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

/** `quest`: the key of its progress; rows of one type are a chain of which one shows. */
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
/** What recharging brings; `id` is the round, and its first row speaks for it. */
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
        /** item that counts as points */
        readonly points_1: number
        /** days */
        readonly open_time: number
        /** where players recharge */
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
