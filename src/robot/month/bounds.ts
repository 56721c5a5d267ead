// What half a year is meant to be like: `npm run month -- 180 all quick` names what isn't so.

/** from, to: both are within bounds */
export type Range = readonly [from: number, to: number]
type OnDays<Bound> = { readonly [day: number]: Bound }

/** days that the tables show */
export const SHOWN = [1, 3, 7, 14, 30, 90, 180] as const

export const bounds = {
  /** who is eager and pays nothing: share of the floors won of each mode */
  floors: {
    1: [0.05, 0.12],
    3: [0.1, 0.2],
    7: [0.18, 0.3],
    14: [0.25, 0.4],
    30: [0.35, 0.55],
    90: [0.6, 0.8],
    180: [0.85, 1],
  } satisfies OnDays<Range>,
  /** days without a new floor, of whoever it may be, in a mode that is open to him and has any left */
  still: 7,
  /** the eager one's share of each ladder of growth, at most */
  growth: { 30: 0.55, 90: 0.8, 180: 0.99 } satisfies OnDays<number>,
  /** strength that he gains a day, at least */
  strength: { 3: 0.2, 7: 0.08, 14: 0.04, 30: 0.02, 90: 0.01, 180: 0.005 } satisfies OnDays<number>,
  /** share of his strength that somebody may lose from one evening to the next: to temper a piece forty times can cost 0.7% */
  loss: 0.01,
  /** days on which nobody gets on along the road: in the first month, and later */
  wall: { first: 3, later: 7, month: 30 },
  /** days by which who gives 300 yuan a day is ahead of who gives nothing, on average in the first week and third month */
  lead: { 7: [1, 3], 90: [14, 60] } satisfies OnDays<Range>,
  /** before this day he reaches no ladder's end */
  end: 90,
  /** nobody has more left over of what is given most than so many days bring, from this day on */
  left: { days: 30, from: 7 },
  /** of a fight that is only just won, or lost */
  rounds: [3, 10] as Range,
  pages: {
    /** share that is open after twenty minutes, and after the second day, at most */
    first: 1 / 3,
    second: 2 / 3,
    /** on each of so many days something opens */
    days: 7,
  },
  arena: {
    /** day -> share of the places that are before an eager player, at most */
    place: { 30: 1 / 3, 90: 10 / 41 } satisfies OnDays<number>,
    /** fights of a newcomer of which he wins about half, and what that means */
    newcomer: 20,
    half: [0.25, 0.75] as Range,
    /** line-ups are even whose powers differ by less: a tenth decides nearly every fight */
    even: 0.04,
  },
  /** share of the days on which the path of the fairyland can be finished, and of its last fights that end at a blow */
  fairyland: { finished: [0.5, 0.95] as Range, idle: 0.5 },
  /** layers of the ruins, on average: the last lords win now and then */
  ruins: [1.5, 2.95] as Range,
} as const
