// Where the nodes of the path lie, for the screen and for the picture of the road between them.

export const ROAD = { width: 720, height: 2010 } as const
export const NODES = 15
const [FIRST, STEP] = [118, 123] as const
/** how far the road swings to both sides: a node's name lies beside the head of the one below it */
const SWING = 176
const TURNS = [0, 1, 0, -1] as const

/** Middle of a node: from the left, and up from the foot. */
export const placeOf = (node: number): readonly [x: number, y: number] => [
  ROAD.width / 2 + (TURNS[(node - 1) % TURNS.length] ?? 0) * SWING,
  FIRST + (node - 1) * STEP,
]
