// Rows of the tables of a fishing contest.
import type { ItemPair } from '../../app/cfg/rows'

export interface FishingConfig {
  /** the event that sells its pass */
  readonly token_id: number
  readonly hint_dec_1?: string
  readonly hint_dec_2?: string
  readonly hint_dec_3?: string
  readonly fish_area_name: { readonly [area: number]: string }
  /** when fish bite, as HHMMSS */
  readonly start_time?: number
  readonly end_time?: number
  /** of figures on their boats, in ten thousandths */
  readonly model_size_1?: number
  /** likes that a player has */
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
  /** points for a perfect one */
  readonly integral: number
  readonly dec?: string
}

/** The first one needs no stock. */
export interface BaitRow {
  readonly id: number
  readonly item: number
  readonly lv: number
  readonly exp: number
}

/** A set of the handbook. */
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
  /** all that it takes from the first level on */
  readonly exp: number
  readonly name: string
}

/** How likely a fish is; outer key: 1 ordinary grounds, 2 supreme ones. */
export interface ProbRow {
  readonly id: number
  readonly cid: number
  readonly [level: `lv_${number}`]: number | undefined
}

export interface FishRankingRow {
  readonly id: number
  readonly ranking: readonly [first: number, last: number]
  /** before a ranked value */
  readonly saw: string
  readonly dec_title?: string
  readonly dec?: string
  /** condition for the place */
  readonly limit: number
  readonly [award: `reward${number}`]: readonly ItemPair[] | undefined
}
