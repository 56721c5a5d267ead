export const PeakDuelStage = { apply: 1, identity: 2, guess: 3, champion: 4, over: 5 } as const

export const PeakDuelVal = {
  Keys: {},
  _default: {},
  Red: { canApply: 70051201, freeChallenge: 70051202 },
} as const

/** State of a round: its fights are running, or still to come. */
export const RoundStatus = { watch: 1, prepare: 2 } as const

/** The player's entry: not yet, done, or too late. */
export const Entry = { none: 0, entered: 1, missed: 2 } as const

export const ENTRANTS = 64
/** 1 is the round of 64, 7 the champion alone */
export const sizeOf = (type: number): number => 2 ** (7 - type)
