import type { ItemPair } from '../../app/cfg/rows'

export type RankRange = readonly [first: number, last: number]

/** Awards are things, and minutes of what one grows by. */
export interface GuildBossRow {
  readonly id: number
  readonly fightID: number
  /** of every challenge */
  readonly fight_award: readonly ItemPair[]
  /** for who strikes the last blow */
  readonly final_award: readonly ItemPair[]
  /** by range of places */
  readonly [award: `rank_award_${number}`]: readonly ItemPair[] | undefined
}

declare module '../tables' {
  interface GuildConfig {
    /** challenges a day */
    readonly boss_max: number
    /** those among them that cost nothing */
    readonly boss_free: number
    readonly boss_rank: readonly RankRange[]
    /** what further challenges cost, one after the other */
    readonly boss_item: readonly ItemPair[]
  }
  interface GuildTables {
    Boss: GuildBossRow
  }
}
