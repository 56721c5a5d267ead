// Rules of the skills of souls that the client and the world share.

/** The fourth digit of a skill's id is its quality. */
export const digitOf = (skill: number): number => Math.floor(skill / 10_000) % 10
export const skillQuality = (skill: number): number => digitOf(skill) + 1

/** the kind of skills that only flames have */
export const FLAME_TYPE = 4
