/** number of cells on each side of the board, for client and world alike */
export const SIDE = 5
/** the places along a side */
export const STEPS = Array.from({ length: SIDE }, (_, at) => at)
