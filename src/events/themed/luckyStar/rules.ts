// A mark of packs that the client and the tables share.

/** the pack is a must; others are worth their price */
export const A_MUST = 1
