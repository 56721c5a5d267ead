import { type Effects, effectName, SkillSort } from '../SkillSort'

/** The files beside this one add their routines to `SkillSort`. */
import.meta.glob(['./*.ts', '!./*.test.ts'], { eager: true })

/** The `sort` of each routine by its name: `Effect.coverWeakest`. */
export const Effect = Object.fromEntries(
  [...SkillSort.keys()].map((sort) => [effectName(sort), sort]),
) as unknown as Effects
