// Bounds for half a year of play: `npm run month -- 180 all quick` names the values outside them.

/** both ends are within bounds */
export type Range = readonly [from: number, to: number]
type OnDays<Bound> = { readonly [day: number]: Bound }

/** days that the tables show */
export const SHOWN = [1, 3, 7, 14, 30, 90, 180] as const

export const bounds = {
  /** share of the floors won of each mode, for the player "eager", who pays nothing */
  floors: {
    1: [0.05, 0.12],
    3: [0.1, 0.2],
    7: [0.18, 0.3],
    14: [0.25, 0.4],
    30: [0.35, 0.55],
    90: [0.6, 0.8],
    180: [0.85, 1],
  } satisfies OnDays<Range>,
  /** days without a new floor, for any player, in an open mode that isn't finished */
  still: 7,
  /** share of each ladder of growth, for the player "eager", at most */
  growth: { 30: 0.55, 90: 0.8, 180: 0.99 } satisfies OnDays<number>,
  /** growth of strength a day, at least */
  strength: { 3: 0.2, 7: 0.08, 14: 0.04, 30: 0.02, 90: 0.01, 180: 0.005 } satisfies OnDays<number>,
  /** share of strength that a player may lose from one evening to the next: to temper a piece forty times can cost 0.7% */
  loss: 0.01,
  /** days without a new stage of the road: in the first month, and later */
  wall: { first: 3, later: 7, month: 30 },
  /**
   * days by which a player who pays 300 yuan a day is ahead of one who pays nothing, on average in the first week and third
   * month
   */
  lead: { 7: [1, 3], 90: [14, 60] } satisfies OnDays<Range>,
  /** first day on which a ladder of growth may be finished */
  end: 90,
  /** stock of the most common items, at most, in days of their income, and the first day of this rule */
  left: { days: 30, from: 7 },
  /** rounds of a fight that is just won or just lost */
  rounds: [3, 10] as Range,
  pages: {
    /** share of pages open after twenty minutes, and after the second day, at most */
    first: 1 / 3,
    second: 2 / 3,
    /** a page opens on each of the first days */
    days: 7,
  },
  arena: {
    /** day -> the player's place as a share of all places, at most */
    place: { 30: 1 / 3, 90: 10 / 41 } satisfies OnDays<number>,
    /** first fights of a newcomer, of which he wins about half, and the range for that half */
    newcomer: 20,
    half: [0.25, 0.75] as Range,
    /** difference in power of even line-ups, at most: a tenth decides nearly every fight */
    even: 0.04,
  },
  /**
   * share of the days on which the player can finish the path of the fairyland, and share of its last fights that end in one
   * round, at most
   */
  fairyland: { finished: [0.5, 0.95] as Range, idle: 0.5 },
  /** layers of the ruins, on average: the last lords win now and then */
  ruins: [1.5, 2.95] as Range,
} as const
