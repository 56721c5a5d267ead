import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

export interface DivinityConfig {
  /** of the land, in pixels */
  readonly map: readonly [width: number, height: number]
  /** scale of the map at first, and the smallest and largest one */
  readonly map_scale: readonly [usual: number, least: number, most: number]
  /** seconds in which a place yields its harvest once */
  readonly earnings_time: number
  /** seconds after which a place holds no more */
  readonly on_hook_limit: number

  readonly wakan_limit: number
  readonly wakan_war_cost: number
  /** seconds for a point of energy */
  readonly recover_time: number
  /** a day */
  readonly wakan_recover_limit: number
  readonly hp_recover_limit: number
  /** number of the recovery today -> its price; the last price holds for all further ones */
  readonly wakan_recover_cost: { readonly [time: number]: ItemPair }
  readonly hp_recover_cost: { readonly [time: number]: ItemPair }
  /** share of the HP that the loser of a fight keeps at least */
  readonly lower_limit: number

  /** bonus for each linked place of the player or the guild, and the highest sum */
  readonly resonance_ratio: number
  readonly resonance_limit: number

  /** times of day: the beginning on the first day, and the end on the last day */
  readonly challenge_time: string
  readonly over_time: string
  /** the master's share of a guard's harvest */
  readonly eldest_ratio: number
  /** seconds of harvest that a robber can take at most */
  readonly loot_max_time: number
}

/** `war_lv_<n>`: level of the building in a zone of level n. */
export type PositionRow = {
  readonly id: number
  readonly pos: readonly [x: number, y: number]
  readonly link: readonly number[]
} & { readonly [level: `war_lv_${number}`]: number }

export interface BuildRow {
  readonly id: number
  /** may hold colour tags */
  readonly name: string
  readonly size: readonly [width: number, height: number]
  /** kind of the name plate */
  readonly type: number
  readonly harvest: readonly ItemPair[]
  /** a row of `Prop/Drop` */
  readonly extra_drop: number
  /** seconds for which a new holder can't be attacked */
  readonly safety_time: number
  readonly fight_id: number
  readonly dec: string
}

export interface WarZoneRow {
  readonly id: number
  readonly cid: number
  readonly war_zone_lv: number
  readonly name: string
}
export interface RankAwardRow {
  readonly id: number
  /** last place of the band */
  readonly rank: number
  readonly rank_award: readonly ItemPair[]
}

declare module '../../app/registry' {
  interface Tables {
    DivinityBattle: {
      Config: Single<DivinityConfig>
      Position: PositionRow
      Build: BuildRow
      WarZone: Grouped<WarZoneRow>
      RankAward: RankAwardRow
      /** the id is 10 × the event's kind + a number for the reader */
      Log: { readonly id: number; readonly dec: string }
    }
  }
}
