// Rules that the client and the world share.

const FIRST_LINE_UP = 30

/** Each camp has a line-up of its own, instead of the main one. */
export const lineUpOfCamp = (camp: number): number => FIRST_LINE_UP + camp
