export const NineTrialsVal = {
  Keys: {
    allStarNum: 1,
    /** strongholds with three stars */
    threeStarNum: 2,
    /** sweeps of the day */
    comSaoDangNum: 3,
    rTime: 4,
    /** number of strongholds won today */
    comBattle: 6,
    maxChaper: 7,
  },
  _default: { 1: 0, 2: 0, 3: 0, 7: 1 },
  Red: { MainId: 700510, StarGet: 70051001, SouDang: 70051002 },
  /** not 0 once an award for stars was claimed */
  claimed: (chapter: number, award: number): number => 10 * chapter + award,
} as const
