export const AncientGodVal = {
  Keys: {},
  _default: {},
  /** `first`: nobody has fought it in this period */
  Red: { gushen: 700502, first: 70050201 },
} as const

export const AncientGodYJVal = {
  Keys: {
    /** the most damage done in one fight */
    hurt: 1,
    /** all values begin anew with it */
    reset_time: 2,
    challengeTime: 3,
    buyTime: 4,
    rank: 7,
    guildRank: 8,
  },
  _default: { 1: 0, 3: 0, 4: 0 },
  /** free tries are left */
  Red: { free: 70050205 },
  /** with the target's number: not 0 once its award was given */
  award: 1000,
} as const
