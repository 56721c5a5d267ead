/**
 * The stages in their order: before the contest, rounds of all players, groups, the last four players, and after the contest.
 */
export const TopDuelStage = { apply: 1, begin: 2, choose: 3, out: 4, champion: 5, over: 6 } as const

/** State of a round: before guesses, during guesses, during its fights. */
export const TopDuelStatus = { ready: 1, guess: 2, battle: 3 } as const

/** number of players in the bracket */
export const IN_BRACKET = 32
/** number of a round in the bracket -> its size */
export const TopDuelUpgrade: { readonly [type: number]: number } = { 1: IN_BRACKET, 2: 16, 3: 8, 4: 4, 5: 2, 6: 1 }

export const TopDuelVal = {
  /** 1 to 3: the player has liked the player at this place */
  Keys: { likedNum: 10 },
  _default: {},
  Red: {
    topDuel: 7005072,
    canLike: 70050724,
    canGuess: 70050725,
    canGain: 70050726,
    canGuessAward: 70050727,
  },
} as const

/** badges of the page's tabs */
export const TabRed = { race: 70050721, guess: 70050722, hall: 70050723 } as const

/** reasons for which points are given */
export const Gain = { beginning: 1, visit: 3, win: 4, replay: 5 } as const

/** state of a guess; none: the player has not guessed */
export const GuessState = { none: 0, running: 1, wrong: 2, right: 3 } as const

/** the order in which players are liked, and stand in the hall */
export const PLACES = [1, 2, 3] as const
