import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import type { EffectDesign, SkillDesign } from '../battle/design'
import { wordsOfStates } from '../battle/states'

/** A skill of gear that an event in battle triggers. It has one number, which grows. */
export interface Trigger {
  readonly name: string
  /** "#" is the number, in percent */
  readonly dec: string
  readonly cd?: number
  /** the effect that is shown when the skill acts */
  readonly look: string
  readonly effects: (percent: number) => readonly [EffectDesign]
}

const LEVEL = 100

/** The skill with its number at each level, the first one first. */
export function triggerSkill(id: number, trigger: Trigger, numbers: readonly number[]): SkillDesign {
  const { name, dec, cd, effects } = trigger
  return {
    id,
    name,
    skill_type: SKILL_TYPE.PASSIVE,
    ...(cd && { cd }),
    effects: numbers.flatMap((number, at) =>
      effects(number).map((effect) => {
        const dec_tips = wordsOfStates([effect])
        const cid = (at + 1) * LEVEL + 1
        return { ...effect, cid, dec: dec.replace('#', String(number)), ...(dec_tips && { dec_tips }) }
      }),
    ),
  }
}
