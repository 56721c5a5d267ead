/**
 * The body of messages that say nothing beyond their id. It has a file of its own, because the first page of a release loads it
 * without the messages.
 */
export const NOTHING = { msg: 1 }
