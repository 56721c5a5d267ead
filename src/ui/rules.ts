// Rules of screens and sounds that the client and the tables share.

/** the kind of sounds that take the one channel for voices: each ends the one before it */
export const VOICE = 3

/** height of the bar at the lower edge with the tabs of the home page */
export const TAB_BAR = 116
