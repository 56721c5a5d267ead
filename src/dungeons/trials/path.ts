/** from the left, and from above */
export type Point = readonly [x: number, y: number]

/** The positions of a chapter's strongholds on its map, from the lowest one on. */
export const PATH: readonly Point[] = [
  [72, 392],
  [204, 410],
  [340, 384],
  [478, 404],
  [632, 352],
  [498, 262],
  [356, 246],
  [206, 262],
  [320, 120],
]

/** the portal to the next chapter */
export const PORTAL: Point = [560, 96]
