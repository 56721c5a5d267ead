// What everything is paid with and raised by, for client and world alike.

/** the premium currency, and the one that idle hours bring */
export const [JADE, LING_QI] = [20001002, 20001003]
/** what partners and gear grow by */
export const [PILL, BREAK_PILL, FRUIT, IRON, SAND] = [20110001, 20110002, 20110003, 20110004, 20110005]

/** What a chip item's code is above the code of what it is a chip of. */
export const CHIP = 10_000_000
