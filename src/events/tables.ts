// What the framework of limited-time events reads.
import type { Grouped } from '../app/cfg/rows'

/** An event that may run; outer key: its hub's number. */
export interface ActivityRow {
  readonly id: number
  readonly cid: number
  /** the look of its layout; 1 when absent */
  readonly skin?: number
  readonly name1?: string
}

/** An event on a map of events. */
export interface MapSkinRow {
  /** map */
  readonly id: number
  /** activity */
  readonly cid: number
  /** above 100000 a picture of the home page's icons, else a kind of signpost */
  readonly type: number
  readonly coordinate: readonly [x: number, y: number]
  /** 1 shows the time left */
  readonly end_time?: number
}

type Days = readonly (readonly [from: number, to: number])[]

/** What every event may say of itself; kinds add more. */
export interface EventConfig {
  /** other events with the same pictures */
  readonly all_convert?: number
  readonly explain?: string
  /** days of the server on which the first, second, … contents hold */
  readonly phase?: Days
  /** the same for merged servers, by ten times the number of merges */
  readonly all_phase?: { readonly [merges: number]: Days }
  /** where its button leads */
  readonly skip?: string
}

declare module '../app/registry' {
  interface Tables {
    ActivityTotal: { Activity: Grouped<ActivityRow>; MapSkin: Grouped<MapSkinRow> }
  }
}
