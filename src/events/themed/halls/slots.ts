/** where prizes float, counted from the middle of their row */
export const SLOTS: readonly (readonly [x: number, y: number])[] = [
  [-260, 18],
  [-92, -18],
  [85, -18],
  [258, 18],
]

/** so many of those who could be wished for wait in the dark */
export const SHADOWS = [0, 1] as const
