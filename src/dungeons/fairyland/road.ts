// The positions of the path's nodes, for the page and for the picture of the road between them.

export const ROAD = { width: 720, height: 2010 } as const
export const NODES = 15
const [FIRST, STEP] = [118, 123] as const
/** distance of the road's curves from the middle: a node's name stands beside the head of the figure below it */
const SWING = 176
const TURNS = [0, 1, 0, -1] as const

/** Middle of a node: from the left, and up from the foot. */
export const placeOf = (node: number): readonly [x: number, y: number] => [
  ROAD.width / 2 + (TURNS[(node - 1) % TURNS.length] ?? 0) * SWING,
  FIRST + (node - 1) * STEP,
]
