import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

type Range = readonly [low: number, high: number]

export interface MeleeConfig {
  readonly vigor_limit: number
  /** for each step of vigor that is left, the team has this share of its strength */
  readonly vigor_attenuation: readonly [step: number, rate: number]
  readonly challenge: readonly [free: number, seconds: number]
  /** pays for a match */
  readonly prop_1: number
  /** pays for a challenge, or to strike back; free without it */
  readonly prop_2?: number
  /** price -> how many were paid for before */
  readonly challenge_expend: { readonly [price: string]: Range }
  /** share -> its price and name */
  readonly initiate_boost?: { readonly [share: string]: readonly [price: ItemPair, name: string] }
  /** what the player should know before he lets all fights run */
  readonly text: readonly string[]
  readonly text_1: string
  /** after so many victories, this share of the HP comes back */
  readonly win_recover: Range
  /** tip -> from how many to how many beaten it tells of; from 1000 on of a whole guild */
  readonly broadcast_2: { readonly [tip: string]: readonly number[] }
}
export interface MeleeQuest {
  readonly id: number
  /** its kind */
  readonly task: number
  /** the tab on which it stands */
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
  /** of its charge */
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
      /** 1 for players, 2 for guilds; servers that were merged have sheets of their own */
      Ranking: Grouped<MeleeRankRow>
      [merged: `Ranking_Fly${number}`]: Grouped<MeleeRankRow>
    }
  }
}
