/** payments of a day, in cents, that count as a day of fortune, for client and world alike */
export const ENOUGH = 600
