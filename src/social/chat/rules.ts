/** the highest number of letters in a line of the chat, for client and world alike */
export const LONGEST = 30
