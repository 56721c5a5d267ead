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
/** the last type of round: the champion alone */
export const CHAMPION = 7
/** The number of players in a type of round: 1 is the round of all entrants. */
export const sizeOf = (type: number): number => 2 ** (CHAMPION - type)

/** number of players on whom the others can bet, and the bet that none of them wins */
export const CANDIDATES = 3
export const ANYBODY = CANDIDATES + 1
