// A rule of the hero's figure that the client and the tables share.

/** in place of a part of the figure: the row has the size of the whole */
export const WHOLE = 0
