/** seconds at the end of a day in which no snowball can be handed in, for client and world alike */
export const COUNTING = 1800
