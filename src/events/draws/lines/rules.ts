/** number of cells on each side of the board, for client and world alike */
export const SIDE = 5
