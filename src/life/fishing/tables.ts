// Rows of the tables of a fishing contest.
import type { ItemPair } from '../../app/cfg/rows'

export interface FishingConfig {
  /** event that sells the pass */
  readonly token_id: number
  readonly hint_dec_1?: string
  readonly hint_dec_2?: string
  readonly hint_dec_3?: string
  readonly fish_area_name: { readonly [area: number]: string }
  /** fishing hours, as HHMMSS */
  readonly start_time?: number
  readonly end_time?: number
  /** size of figures in their boats, in ten-thousandths */
  readonly model_size_1?: number
  /** number of likes that a player can give */
  readonly good_limit: number
  readonly explain?: string
  readonly explain_2?: string
  /** levels that a partner adds, by quality */
  readonly partner_lv: { readonly [quality: number]: number }
}

export interface FishRow {
  readonly id: number
  readonly name: string
  readonly quality: number
  /** points for a perfect fish */
  readonly integral: number
  readonly dec?: string
}

/** A bait. The first one is free. */
export interface BaitRow {
  readonly id: number
  readonly item: number
  readonly lv: number
  readonly exp: number
}

/** A set of fish in the handbook. */
export interface FetterRow {
  readonly id: number
  readonly name: string
  readonly integral: number
  readonly group_id: readonly number[]
}

export interface FishTaskRow {
  readonly id: number
  readonly target: number
  readonly dec: string
  readonly link?: string
  readonly [award: `award_${number}`]: readonly ItemPair[] | undefined
}

export interface FishLevelRow {
  readonly id: number
  /** experience from the first level on */
  readonly exp: number
  readonly name: string
}

/** Chances of a fish; outer key: 1 ordinary grounds, 2 supreme ones. */
export interface ProbRow {
  readonly id: number
  readonly cid: number
  readonly [level: `lv_${number}`]: number | undefined
}

export interface FishRankingRow {
  readonly id: number
  readonly ranking: readonly [first: number, last: number]
  /** text before a value in the ranking */
  readonly saw: string
  readonly dec_title?: string
  readonly dec?: string
  /** condition for the place */
  readonly limit: number
  readonly [award: `reward${number}`]: readonly ItemPair[] | undefined
}
