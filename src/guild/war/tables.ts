import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'
import type { PlaceAwardRow } from '../../ranks/placeAwards'

type Pair = readonly [number, number]

export interface WarConfig {
  /** stage of the link between servers, and the day in it on which the war begins */
  readonly open: Pair
  /** times of day as HHMMSS */
  readonly everyday_time: Pair
  /** challenges a day */
  readonly challenge: number
  /** by difficulty, from 1: how strong defenders are, stars and score for the victory */
  readonly obtained: { readonly [difficulty: string]: readonly [ratio: number, stars: number, score: number] }
  /** the third entry: the awards of a challenge */
  readonly challenge_reward: readonly [number, number, readonly ItemPair[]]
  readonly sweep_reward: readonly ItemPair[]
}

declare module '../../app/registry' {
  interface Tables {
    Faction: {
      Config: Single<WarConfig>
      CarryLog: { readonly id: number; readonly dec: string }
      Playoff: Grouped<PlaceAwardRow>
    }
  }
}
