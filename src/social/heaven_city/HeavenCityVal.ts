export const HeavenCityVal = {
  Keys: {
    /** the day to which the other values belong */
    date: 1,
    /** awards of the bonfire today */
    cnt: 2,
    lastAwardTime: 3,
    /** plus the number of the ranking: how often the player has worshipped its leader */
    worshipCnt: 10000,
  },
  /** With a default of its own the model doesn't take its first record, which may have today's counts, for its defaults. */
  _default: { 1: 0 },
  Red: { worship: 7030 },
} as const
