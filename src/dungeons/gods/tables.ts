import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'
import type { PlaceAwardRow } from '../../ranks/placeAwards'

/** A boss of either god. Awards are items, and minutes of income. */
export interface GodRow {
  readonly id: number
  readonly name: string
  /** advice for the fight, as rich text */
  readonly strategy: string
  /** the partner with the same figure and skills */
  readonly boss_id: number
  readonly fight_id: number
}
export interface LocalGodRow extends GodRow {
  /** damage -> contents of its chest */
  readonly target_award: readonly (readonly [damage: number, awards: readonly ItemPair[]])[]
  /** of the day's first fights */
  readonly target_award2?: ItemPair
}
export interface SeasonGodRow extends GodRow {
  readonly target_exp?: ItemPair
}
export interface SeasonTargetRow {
  readonly id: number
  readonly cid: number
  readonly target_hurt: number
  readonly target_award: ItemPair
}

declare module '../../app/registry' {
  interface Tables {
    Ancientgod: {
      BossConfig: LocalGodRow
      RankConfig: Grouped<PlaceAwardRow>
      Config: Single<{
        /** fights a day that give an award for any damage */
        readonly fight_free: number
        /** groups of events that may add a boss of their own */
        readonly activity?: readonly number[]
        /** where chests fall in the fight */
        readonly coordinate?: readonly number[]
      }>
      CrossBossConfig: SeasonGodRow
      CrossAwardConfig: Grouped<SeasonTargetRow>
      CrossRankConfig: Grouped<PlaceAwardRow>
      GuildRankConfig: Grouped<PlaceAwardRow>
      CrossConfig: Single<{
        readonly fight_free: number
        /** of each further try */
        readonly fight_pay: ItemPair
      }>
    }
  }
}
