import type { ItemPair } from '../../app/cfg/rows'

export type RankRange = readonly [first: number, last: number]

/** The awards are items, and minutes of income. */
export interface GuildBossRow {
  readonly id: number
  readonly fightID: number
  /** of every challenge */
  readonly fight_award: readonly ItemPair[]
  /** for the player who strikes the last blow */
  readonly final_award: readonly ItemPair[]
  /** by range of places */
  readonly [award: `rank_award_${number}`]: readonly ItemPair[] | undefined
}

declare module '../tables' {
  interface GuildConfig {
    /** challenges a day */
    readonly boss_max: number
    /** number of free challenges among them */
    readonly boss_free: number
    readonly boss_rank: readonly RankRange[]
    /** costs of further challenges, one after the other */
    readonly boss_item: readonly ItemPair[]
  }
  interface GuildTables {
    Boss: GuildBossRow
  }
}
