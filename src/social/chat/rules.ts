// Rules that the client and the world share.

/** the highest number of letters in a line of the chat */
export const MOST_LETTERS = 30

/** The key that tells whether the player has liked the player at this place of a ranking today. */
export const likeKey = (likeType: number, place: number): number => 1000 * likeType + place
