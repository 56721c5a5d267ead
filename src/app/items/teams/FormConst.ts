/** Line-ups that fights are started with. */
export const FormConst = {
  PASS: 1,
  PeakDuel: 2,
  NineTeam: 3,
  Ruins: 21,
  WonderLand: 23,
  FairyLand: 24,
  GuildFreePk: 91,
} as const

export const FormType = { Native: 1, Copy: 2, Vibes: 3, Mutex: 4, Wonder: 5 } as const
