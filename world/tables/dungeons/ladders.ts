const LADDER = 10_000

export const CAMPS = [1, 2, 3, 4] as const

/** Ids of the floors of a ladder, from the first one on. */
export const floorIds = (ladder: number, count: number): number[] =>
  Array.from({ length: count }, (_, at) => ladder * LADDER + at + 1)
