// Tables that all limited-time events share.
import type { Grouped } from '../app/cfg/rows'

/** A possible event; the outer key is the number of its hub. */
export interface ActivityRow {
  readonly id: number
  readonly cid: number
  /** number of its look; 1 when absent */
  readonly skin?: number
  readonly name1?: string
}

/** An event on a map of events. */
export interface MapSkinRow {
  /** number of the map */
  readonly id: number
  /** id of the activity */
  readonly cid: number
  /** above 100000 an icon of the home page, otherwise a kind of signpost */
  readonly type: number
  readonly coordinate: readonly [x: number, y: number]
  /** 1: the remaining time is shown */
  readonly end_time?: number
}

type Days = readonly (readonly [from: number, to: number])[]

/** Settings that every event can have. Each kind adds further ones. */
export interface EventConfig {
  /** event whose pictures are used */
  readonly all_convert?: number
  readonly explain?: string
  /** ranges of the server's days for the first, second and further contents */
  readonly phase?: Days
  /** the same for merged servers, by ten times the number of merges */
  readonly all_phase?: { readonly [merges: number]: Days }
  /** view that its button opens */
  readonly skip?: string
}

declare module '../app/registry' {
  interface Tables {
    ActivityTotal: { Activity: Grouped<ActivityRow>; MapSkin: Grouped<MapSkinRow> }
  }
}
