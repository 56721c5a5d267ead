/**
 * Names the badge ids that the arena's model sets and its pages bind.
 */
export const ARenaVal = {
  Keys: {},
  _default: {},
  Red: {
    main: 700507,
    arena: 7005071,
    free_challege: 70050711,
    free_award: 70050712,
    lastDayRankAward: 70050713,
    task: 70050801,
    free_cross: 70050802,
    lastDayRankAwardCross: 70050803,
  },
} as const
