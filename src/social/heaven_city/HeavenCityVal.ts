export const HeavenCityVal = {
  Keys: {
    /** the day that the other values belong to */
    date: 1,
    /** awards of the bonfire that were taken */
    cnt: 2,
    lastAwardTime: 3,
    /** and the ranking: how often its leader was worshipped */
    worshipCnt: 10000,
  },
  _default: {},
  Red: { worship: 7030 },
} as const
