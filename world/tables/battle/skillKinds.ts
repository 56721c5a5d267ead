import { activeKinds } from './activeKinds'
import { passiveKinds } from './passiveKinds'

/**
 * What each kind of partner skill does. Each "#" in its words is a number that levels change, in percent: those of the first
 * effect come first.
 */
export const skillKinds = { ...activeKinds, ...passiveKinds }
export type SkillKind = keyof typeof skillKinds
