import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

/** Times of day are numbers like 233000. */
export interface RealmsConfig {
  readonly hp_limit: number

  readonly wakan_limit: number
  /** seconds for a point of energy */
  readonly recover_time: number
  readonly wakan_war_cost: number
  /** number of the recovery up to which a price holds; the last price holds for all further ones */
  readonly wakan_recover_cost: { readonly [upTo: number]: ItemPair }
  readonly wakan_recover_limit: number

  /** at night players can't enter buildings that their guild doesn't hold */
  readonly rest_time: number
  readonly challenge_time: number
  /** seconds for which the night is announced */
  readonly rest_prepare_time: number

  /** seconds in which a building yields once */
  readonly earnings_time: number
  /** seconds after which fallen players revive by themselves */
  readonly resurgence_limit: number
  /** price of reviving at once: this amount × the seconds left / `resurgence_coeff` */
  readonly resurgence_cost: ItemPair
  readonly resurgence_coeff: number
  /** on how many last days the highest building opens, and when */
  readonly finals_time: readonly [days: number, time: number]
  readonly honor_icon: number
  /** number of a guild's players in a building -> speed of their takeover */
  readonly occupy_efficient: { readonly [from: number]: number }

  readonly crowd_ratio: number
  readonly chaos_ratio: number
  readonly multiple_1_ratio: number
  /** at the weekend */
  readonly multiple_2_ratio: number
}

export interface BuildingRow {
  readonly id: number
  readonly name: string
  readonly level: number
  readonly position: readonly [x: number, y: number]
  readonly connection: readonly number[]
  readonly award: readonly ItemPair[]
  readonly integral_award: number
  /** number of players above which a building is crowded; 0 for no limit */
  readonly crowd_limit: number
  /** seconds after a takeover in which other guilds can't enter */
  readonly exempt_time: number
  readonly occupy_time: number
}

export interface BandRow {
  readonly id: number
  readonly cid: number
  /** last place of the band */
  readonly rank: number
  readonly rank_award: readonly ItemPair[]
}

declare module '../../app/registry' {
  interface Tables {
    Battlefield: {
      Config: Single<RealmsConfig>
      Building: BuildingRow
      /** 1 for people, 2 for guilds */
      RankAward: Grouped<BandRow>
    }
  }
}
