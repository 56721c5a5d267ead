import type { ItemPair } from '../../app/cfg/rows'

declare module '../../welfare/tables' {
  interface RankingactTables {
    /** `day`: days since the opening of the server */
    EggQuest: {
      readonly id: number
      readonly day: number
      readonly target: number
      /** text; "{0}" is the target */
      readonly dec: string
      readonly award: readonly ItemPair[]
      readonly link: string
    }
    /** by grade: experience for the next grade, and factor for the savings */
    GoldenEgg: { readonly id: number; readonly experience?: number; readonly rebate: number }
  }
  interface RankingactConfig {
    /** days of the server on which the egg grows, and days on which it can be opened */
    readonly time?: readonly (readonly [first: number, last: number])[]
    /** charge of the pack with the hammer */
    readonly recharge_id?: number
    /** items: experience, hammer, savings */
    readonly prop?: number
    readonly prop_1?: number
    readonly prop_2?: number
  }
}
