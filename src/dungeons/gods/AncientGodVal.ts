export const AncientGodVal = {
  Keys: {},
  _default: {},
  /** `first`: the player has not fought the god in this period */
  Red: { gushen: 700502, first: 70050201 },
} as const

export const AncientGodYJVal = {
  Keys: {
    /** the most damage that the player has done in one fight */
    hurt: 1,
    /** time of the last reset, which clears all values */
    reset_time: 2,
    challengeTime: 3,
    buyTime: 4,
    rank: 7,
    guildRank: 8,
  },
  _default: { 1: 0, 3: 0, 4: 0 },
  /** free tries are left */
  Red: { free: 70050205 },
  /** plus the target's number: not 0 once its award was given */
  award: 1000,
} as const
