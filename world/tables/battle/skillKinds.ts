import { activeKinds } from './activeKinds'
import type { SkillKinds } from './design'
import { passiveKinds } from './passiveKinds'

export type SkillKind = keyof typeof activeKinds | keyof typeof passiveKinds

/**
 * What each kind of partner skill does. Each "#" in its words is a number that levels change, in percent: those of the first
 * effect come first.
 */
export const skillKinds: { readonly [kind in SkillKind]: SkillKinds[string] } = { ...activeKinds, ...passiveKinds }
