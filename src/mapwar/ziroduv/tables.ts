import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

/** A kind of building; the file of the land has the positions. */
export interface WarBuildingRow {
  readonly id: number
  readonly name: string
  readonly hp: number
  /** points for the guild that holds the building */
  readonly score: number
}

export interface WarMapRow {
  readonly id: number
  /** folder of the map's files */
  readonly map: string
}

/** Durations are seconds; `tips_…` are rows of `Tips/Tips`. */
export interface ZiroDuvConfig {
  /** of the war; 1 is Monday */
  readonly weekday?: { readonly [day: number]: number }
  /** "12:05:00": when the battle begins */
  readonly challenge_start_time: string
  readonly apply_continue_time: number
  readonly ready_time: number
  /** seconds of the safe stage, which include the time to get ready */
  readonly safe_time: number
  readonly fight_time: number
  /** seconds before the end from which a countdown is shown */
  readonly end_time: number

  // conditions for signing up
  readonly min_member_count: number
  readonly min_sign_count: number
  readonly min_power: number
  readonly show_item: readonly number[]

  // a team
  readonly vit: number
  readonly monster_vit: number
  readonly role_vit: number
  /** seconds between two automatic attacks on guards */
  readonly monster_time: number
  /** seconds of a march for ten cells */
  readonly way_time: number
  /** share of a march's time that a payment saves, its price, and the shortest time for which it is possible */
  readonly speed_up_time: number
  readonly speed_up_cost: ItemPair
  readonly speed_up_min_time: number
  readonly revive_item: ItemPair
  readonly revive_time: number
  readonly lives: number

  readonly tips_dec_1: string
  readonly tips_dec_2: string
  readonly tips_dec_3: string
  readonly tips_dec_4: string
  /** the team's vitality is too low */
  readonly tips_1: number
  readonly tips_2: number
  readonly tips_3: number
  readonly tips_4: number
  readonly tips_5: number
  readonly tips_6: number
  readonly tips_7: number
  readonly tips_8: number
  readonly tips_10: number
  readonly tips_13: number
  readonly tips_15: number
  readonly tips_16: number
  readonly tips_17: number
  readonly tips_18: number
  readonly tips_19: number
}

/** `id`: from which day of the server on; `rank`: the last place of the band */
export interface WarAwardRow {
  readonly id: number
  readonly cid: number
  readonly rank: number
  readonly rank_award: readonly ItemPair[]
}

export interface VazozizTables {
  Config: Single<ZiroDuvConfig>
  Build: WarBuildingRow
  map: WarMapRow
  RewardGuild: Grouped<WarAwardRow>
  RewardRole: Grouped<WarAwardRow>
}

declare module '../../app/registry' {
  interface Tables {
    Vazoziz: VazozizTables
  }
}
