// Currencies and materials, for client and world alike.

/** the premium currency, and the one that idle hours bring */
export const [JADE, LING_QI] = [20001002, 20001003]
/** materials for partners and gear */
export const [PILL, BREAK_PILL, FRUIT, IRON, SAND] = [20110001, 20110002, 20110003, 20110004, 20110005]
/** the material that washes souls: their skills are replaced by others */
export const [WASH_DEW] = [20110051]

/** cents in a yuan: the server counts money in cents */
export const CENTS = 100

/** The code of a chip item is the code of its thing plus this. */
export const CHIP = 10_000_000
