import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

export interface DivinityConfig {
  /** of the land, in pixels */
  readonly map: readonly [width: number, height: number]
  /** how it is seen at first, and how small and large it can be shown */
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
  /** number of the day's recovery -> its price; the last one holds for all that follow */
  readonly wakan_recover_cost: { readonly [time: number]: ItemPair }
  readonly hp_recover_cost: { readonly [time: number]: ItemPair }
  /** share of the HP that stays even to who has lost */
  readonly lower_limit: number

  /** for each linked place of the player or his guild, and in all */
  readonly resonance_ratio: number
  readonly resonance_limit: number

  /** times of day: when the fights begin on the first day, and when they end on the last one */
  readonly challenge_time: string
  readonly over_time: string
  /** share of a guard's harvest that is his master's */
  readonly eldest_ratio: number
  /** seconds of harvest that a robber can carry */
  readonly loot_max_time: number
}

/** `war_lv_<n>`: level of the building there in a zone of level n. */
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
  /** look of its name plate */
  readonly type: number
  readonly harvest: readonly ItemPair[]
  /** a row of `Prop/Drop` */
  readonly extra_drop: number
  /** seconds for which nobody can attack whoever has just come */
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
      /** 10 × what was done + who reads it */
      Log: { readonly id: number; readonly dec: string }
    }
  }
}
