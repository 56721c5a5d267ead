// Rules of fights that the client and the world share.

/** the results of a fight, for the challenger */
export const [WON, LOST] = [1, 2] as const

/** Seeds are whole numbers from 1 to this one. */
export const LAST_SEED = 199_999

/** the round after which a fight against monsters ends, unless its row has another one */
export const ROUNDS = 15
const MANY_ROUNDS = 30

interface Limited {
  readonly round?: number
}

/** Returns the number of rounds against monsters. In the idle battle 0 stands for the usual number. */
export const roundsAgainst = (row: Limited | null, isIdle = false): number =>
  isIdle ? row?.round || MANY_ROUNDS : (row?.round ?? ROUNDS)

/** Returns the number of rounds against another player. */
export const roundsOfDuel = (row: Limited | null): number => row?.round ?? MANY_ROUNDS

/** Tells whether a challenge of several fights is won that asks for half of them. */
export const hasWonHalf = (won: number, fights: number): boolean => won >= fights / 2

/** place of the fierce look of foes among a partner's skins */
export const WILD = 1
