import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

/** awards by column: `rank_award_1` for the local arena, one column for each area of the other arena */
export interface RankAwardRow {
  readonly cid: number
  /** last place of the band */
  readonly rank: number
  readonly [award: `rank_award_${number}`]: readonly ItemPair[] | undefined
}
export interface ArenaTaskRow {
  readonly id: number
  /** kind of the task */
  readonly task: number
  readonly target: number
  readonly dec: string
  readonly award?: readonly ItemPair[]
  readonly [award: `award_${number}`]: readonly ItemPair[] | undefined
}
export interface ArenaConfig {
  readonly arena_local_cost: ItemPair
  readonly arena_cross_cost: ItemPair
  readonly cross_free_num: number
  /** price of one challenge */
  readonly local_buy: ItemPair
  readonly cross_buy: ItemPair
  /** open days of the server until several meet */
  readonly cross_open_day: number
  /** rank from which the first three may be challenged */
  readonly challenge_limit: number
}

declare module '../../app/registry' {
  interface Tables {
    Arena: {
      Config: Single<ArenaConfig>
      /** 1 for each day, 2 for the season; merged servers may have tables of their own */
      Award: Grouped<RankAwardRow>
      task: ArenaTaskRow
    }
    ArenaConfig2: {
      Config: Single<{ readonly refresh_cost: ItemPair }>
      RankReward: Grouped<RankAwardRow>
      task: ArenaTaskRow
    }
  }
}
