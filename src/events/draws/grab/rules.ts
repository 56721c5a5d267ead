// Requests of the race for draws, besides a draw, that the client and the world share.

/** ask for the newest winners, and for the servers that take part */
export const [POLL, SERVERS] = [2, 3] as const
