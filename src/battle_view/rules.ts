// A rule of effects that the client's battles and the tables share.

/** in place of a number of repetitions: the effect plays until it is removed */
export const FOREVER = -1
