import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

type Range = readonly [low: number, high: number]

export interface MeleeConfig {
  readonly vigor_limit: number
  /** for each step of remaining vigor, the team has this share of its strength */
  readonly vigor_attenuation: readonly [step: number, rate: number]
  readonly challenge: readonly [free: number, seconds: number]
  /** pays for a match */
  readonly prop_1: number
  /** the item that pays for a challenge or a revenge; without it they are free */
  readonly prop_2?: number
  /** price -> how many were paid for before */
  readonly challenge_expend: { readonly [price: string]: Range }
  /** share of the boost -> its price and name */
  readonly initiate_boost?: { readonly [share: string]: readonly [price: ItemPair, name: string] }
  /** the information for the player before all fights run in one go */
  readonly text: readonly string[]
  readonly text_1: string
  /** after so many victories the team regains this share of its HP */
  readonly win_recover: Range
  /** tip -> the range of victories for which it is sent; from 1000 on for a whole beaten guild */
  readonly broadcast_2: { readonly [tip: string]: readonly number[] }
}
export interface MeleeQuest {
  readonly id: number
  /** kind of the quest */
  readonly task: number
  /** the tab that lists it */
  readonly type: 1 | 2
  readonly target: number
  readonly dec: string
  readonly award: readonly ItemPair[]
  readonly link: string
}
export interface MeleeRankRow {
  readonly id: number
  readonly cid: number
  /** last place of the band */
  readonly rank: number
  readonly rank_award: readonly ItemPair[]
}
export interface MeleePackRow {
  /** id of the pack's charge */
  readonly id: number
  readonly order: number
  readonly tag?: number
}

declare module '../../app/registry' {
  interface Tables {
    Melee: {
      Config: Single<MeleeConfig>
      MeleeField: { readonly id: number; readonly points_boost: number }
      Quest: MeleeQuest
      LimitedMall: MeleePackRow
      /** 1 for players, 2 for guilds; merged servers have sheets of their own */
      Ranking: Grouped<MeleeRankRow>
      [merged: `Ranking_Fly${number}`]: Grouped<MeleeRankRow>
    }
  }
}
