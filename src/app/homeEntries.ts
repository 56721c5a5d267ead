// Icons of the home page that come and go: each feature says in its `entries` how its own one stands.

/** Until then the home page has only the icons that a new player needs. */
export const QUIET_STAGES = 9
/** From there on all events have come but for those with a day of their own. */
export const ALL_EVENTS = 25

/** A round icon on the home page. */
export interface HomeIconRow {
  readonly id: number
  readonly name: string
  /** UI id, maybe with tabs behind "#" */
  readonly open: number | string
  /** 2 menu, 3 column of offers, 4 strip of events, 5 and 6 lower part, 7 below the menu, 8 and 9 calendar */
  readonly icon_pos: number
  readonly sort: number
  readonly red_dot?: number
  /** the icon comes when this stage is passed, though its page is open before */
  readonly after_stage?: number
  /** effect in place of its picture */
  readonly show_effect?: number
  /** its name in the tutorial */
  readonly module_name?: string
}

/** The present state of an icon; missing fields stay as the icon's row says. */
export interface EntryInfo {
  /** id of the icon, or of the event behind it */
  readonly id?: number
  /** false keeps it away */
  readonly show?: boolean
  /** seconds that are left; they are counted down under the icon */
  readonly timeHandler?: ((info: EntryInfo) => number) | null
  /** a text in place of the countdown */
  readonly timeText?: () => string
  /** picture that pops up beside the icon now and then */
  readonly tipImg?: string | null
  /** effect in place of the picture, and one more above it */
  readonly eff?: number | null
  readonly eff1?: number | null
  /** a red-dot id, or a count that marks the icon as new */
  readonly red?: number | (() => number)
  readonly reds?: readonly number[]
  /** picture of another icon */
  readonly extraIcon?: number | string | null
  /** which of several, for the view that opens */
  readonly code?: string
  /** in place of opening the view */
  readonly onTap?: () => void
}

export interface HomeEntry {
  readonly item: HomeIconRow
  readonly data: EntryInfo
}

/** Null keeps the icon away; several stand side by side. */
export type EntryRule = (icon: HomeIconRow) => EntryInfo | readonly EntryInfo[] | null

/** An offer that is there while it has time left. */
export const whileLeft = (left: () => number): EntryInfo => ({ show: left() > 0, timeHandler: left })
