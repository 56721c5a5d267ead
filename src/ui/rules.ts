// A rule of sounds that the client and the tables share.

/** the kind of sounds that take the one channel for voices: each ends the one before it */
export const VOICE = 3
