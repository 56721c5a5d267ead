// Rules that the client and the world share.

/** floors of a layer */
export const LAYER = 10

/** The items that stand for a point of stamina. */
export const STAMINA = { tower: 20001006, tree: 20001200 } as const

/** There is a box on top of each layer. */
export const hasBox = (floor: number): boolean => floor > 0 && floor % LAYER === 0
