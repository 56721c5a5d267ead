import { activeKinds } from './activeKinds'
import type { SkillKinds } from './design'
import { passiveKinds } from './passiveKinds'

export type SkillKind = keyof typeof activeKinds | keyof typeof passiveKinds

/**
 * The design of each kind of partner skill. Each "#" in its text is a number that levels change, in percent: the numbers of
 * the first effect come first.
 */
export const skillKinds: { readonly [kind in SkillKind]: SkillKinds[string] } = { ...activeKinds, ...passiveKinds }
