// Keys of events with a ranking that the client and the world share.

/** ids of the players whom the player has liked, his place at the end, and the day whose content is shown */
export const [LIKED, FINAL_PLACE, CONTENT_DAY] = [3, 5, 8] as const
