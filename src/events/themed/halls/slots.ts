/** places of the floating prizes, from the middle of their row */
export const SLOTS: readonly (readonly [x: number, y: number])[] = [
  [-260, 18],
  [-92, -18],
  [85, -18],
  [258, 18],
]

/** numbers of the figures that stand in the dark until a wish is chosen */
export const SHADOWS = [0, 1] as const
