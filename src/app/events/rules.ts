// How ids of events are made up, for the client and the world.

/** the first digits of an event's id are its hub's number, the next two its kind, the last two tell events of a kind apart */
export const HUB = 100_000

/** The number of an event's hub. */
export const hubOf = (event: number): number => Math.floor(event / HUB)
/** The id of an event's hub. */
export const hubIdOf = (event: number): number => event - (event % HUB)
/** The kind of an event: events of a kind have the same view and rules. */
export const eventKind = (event: number): number => Math.floor((event % HUB) / 100)

/** the hub whose events have an icon of their own each; every other hub has one icon */
export const SINGLE_HUB = 1
