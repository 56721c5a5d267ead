import type { ItemPair, Single } from '../../app/cfg/rows'
import type { OrderLevelRow } from '../orders'

export interface TierMatchConfig {
  /** weekday (1 Monday to 7 Sunday) -> seconds after midnight, and how long the season lasts */
  readonly open_time?: { readonly [weekday: number]: readonly [start: number, duration: number] }
  readonly challenge_number: number
  /** number of the purchase -> its price */
  readonly buy_challenge_cost: { readonly [purchase: number]: ItemPair }
  /** number of further matches -> VIP level that they need */
  readonly buy_challenge_vip: { readonly [matches: number]: number }
  /** from which grade on how many teams can be hidden */
  readonly hide_tier: readonly (readonly [grade: number, teams: number])[]
  readonly matching_countdown: number
  /** one fight for each place in the order */
  readonly matching_fight: readonly number[]
  readonly challenge_win?: readonly ItemPair[]
  readonly challenge_lose?: readonly ItemPair[]
  readonly welfare_lab?: string
}
/** A grade, which is one star. In a new class the stars begin anew. */
export interface TierRow {
  readonly id: number
  readonly class: string
  readonly star: number
  readonly tier_img: string
}
export interface ClassRewardRow {
  readonly id: number
  readonly class: string
  /** the first number: the grade that is needed */
  readonly tier?: readonly number[]
  readonly reward_first: readonly ItemPair[]
}
export interface RankRewardRow {
  readonly id: number
  /** first and last place */
  readonly rank?: readonly number[]
  readonly reward: readonly ItemPair[]
}
declare module '../../commerce/tables' {
  interface PrivilegeTables {
    TierWelfare: OrderLevelRow
  }
  interface PrivilegeConfig {
    /** the charge that buys the season's pass */
    readonly tier_unlock?: number
  }
}
declare module '../../app/registry' {
  interface Tables {
    TierMatch: {
      Config: Single<TierMatchConfig>
      Tier: TierRow
      ClassReward: ClassRewardRow
      /** merged servers may have sheets of their own: RankReward_Fly1, … */
      RankReward: RankRewardRow
    }
  }
}
