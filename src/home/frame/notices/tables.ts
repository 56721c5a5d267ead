import type { Single } from '../../../app/cfg/rows'

/** An activity of the city, on its days of the week. */
export interface CityActivityRow {
  readonly id: number
  readonly type: number
  /** start and end of day, as 193000 */
  readonly time: readonly [from: number, to: number]
  /** UI id of the activity's page */
  readonly module: number | string
  /** 1 is Monday */
  readonly day: readonly number[]
}

export interface CityConfig {
  /** seconds for which a notice stays that disappears by itself */
  readonly tips_stay: number
}

export interface CityTables {
  Config: Single<CityConfig>
  WeeklyCalendar: CityActivityRow
}

declare module '../../../app/registry' {
  interface Tables {
    City: CityTables
  }
}
