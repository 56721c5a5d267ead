export const KunlunVar = {
  /** `Progress`: the highest won floor; `DayAward`: not 0 once today's award was claimed */
  Keys: { Progress: 1, Rank: 2, DayAward: 3, Pass: 4 },
  _default: { 1: 0, 2: 0, 3: 0, 4: 0 },
  /** badges: the player has not begun yet; an award for progress is due; today's award is due */
  Red: { first: 70050402, pass: 70050403, day: 70050404 },
  /** plus the id of an award for progress: not 0 once it was claimed */
  claimed: 10_000,
} as const
