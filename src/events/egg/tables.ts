import type { ItemPair } from '../../app/cfg/rows'

declare module '../../welfare/tables' {
  interface RankingactTables {
    /** of an open day of the server */
    EggQuest: {
      readonly id: number
      readonly day: number
      readonly target: number
      /** "{0}" is the target */
      readonly dec: string
      readonly award: readonly ItemPair[]
      readonly link: string
    }
    /** by grade: experience that it takes to leave it, and how many times the savings come back */
    GoldenEgg: { readonly id: number; readonly experience?: number; readonly rebate: number }
  }
  interface RankingactConfig {
    /** days of the server on which the golden egg grows, and on which it can be opened */
    readonly time?: readonly (readonly [first: number, last: number])[]
    /** pack with the hammer */
    readonly recharge_id?: number
    /** experience, hammer, savings */
    readonly prop?: number
    readonly prop_1?: number
    readonly prop_2?: number
  }
}
