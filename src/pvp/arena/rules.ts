// Rules that the client and the world share.

/** The first places of the ladder can only be challenged from places near them. */
const FIRST_PLACES = 3
export const isOnPodium = (place: number): boolean => place >= 1 && place <= FIRST_PLACES

/** the highest number of quick fights at once */
export const MOST_AT_ONCE = 5

/** Tells the server that the player looks at the ladder, or has left it. */
export const Look = { come: 1, go: 2 } as const
