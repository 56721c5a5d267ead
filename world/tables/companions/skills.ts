import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import { tablesOf } from '../../table'
import { ATTACK, type EffectDesign, effectRows, type SkillDesign, skillRows } from '../battle/design'
import { wordsOfStates } from '../battle/states'
import { supportLook } from '../battle_view/companionLooks'
import { fromTo } from '../gear/growth'
import { grownAt } from '../partners/skillLevels'
import { fairyDesigns, type SupportDesign, supportSkillOf } from './designs/fairies'
import { matrixDesigns } from './designs/matrices'
import { type PowerDesign, powerDesigns } from './designs/powers'
import { type SupportKind, type SupportKindDesign, supportKinds } from './supportKinds'

/** levels that such a skill has */
const LEVELS = fromTo(1, 4)
/** the share that a level adds to a number of the first level */
const PER_LEVEL = 0.2
/** an effect to which others only refer is the same at every level */
const isTemplate = ({ cid = 0 }: EffectDesign): boolean => cid > 0 && cid < 100

function effectsAt(kind: SupportKind, level: number): readonly EffectDesign[] {
  const { effects, words }: SupportKindDesign = supportKinds[kind]
  const all = effects(level).map((effect) => (isTemplate(effect) ? effect : grownAt(effect, level, PER_LEVEL).effect))
  const dec_tips = wordsOfStates(all)
  const told = { dec: words(all), ...(dec_tips && { dec_tips }) }
  return all
    .filter((effect) => level === 1 || !isTemplate(effect))
    .map((effect, at) =>
      isTemplate(effect) ? effect : { ...effect, cid: level * 100 + 1 + at, ...(at === 0 && told) },
    )
}

function designOf(id: number, kind: SupportKind, name: string): SkillDesign {
  const { isPassive, cd }: SupportKindDesign = supportKinds[kind]
  return {
    id,
    name,
    skill_type: isPassive ? SKILL_TYPE.PASSIVE : SKILL_TYPE.ACTIVE,
    ...(cd && { cd }),
    effects: LEVELS.flatMap((level) => effectsAt(kind, level)),
  }
}

const skillsOf = ({ id, skills }: SupportDesign) =>
  skills.map(([kind, name], at) => ({ kind, ...designOf(supportSkillOf(id, at + 1), kind, name) }))

/** Fairies attack with the best attack of their side, and rest for a round. */
const OF_FAIRIES = {
  cd: 2,
  attr_get: 1,
  attr_get_id: ATTACK,
  help_rate: LEVELS.map((level) => 250 + 50 * level),
} as const

const fairySkills = fairyDesigns.flatMap(skillsOf).map((skill) => ({ ...skill, ...OF_FAIRIES }))
const matrixSkills = matrixDesigns.flatMap(skillsOf)

/** A divine power's own skill, and the skill that its law teaches a power that fights. */
function powerSkills({ id, energy, skill: [kind, name], lesson: taught, law: [lesson] }: PowerDesign) {
  const own = { kind, ...designOf(supportSkillOf(id, 1), kind, name), attr_get: 1, attr_get_id: ATTACK }
  if (energy === undefined || !taught) {
    return [own]
  }
  return [
    { ...own, skill_energy: energy, init_cd: 1, cd: 3 },
    { kind: taught, ...designOf(supportSkillOf(id, 2), taught, lesson) },
  ]
}

/** The skills of companions. */
export const supportSkills = [...fairySkills, ...matrixSkills, ...powerDesigns.flatMap(powerSkills)]

const plain = supportSkills.map(({ kind: _, ...skill }) => skill)

/** Numbers stand out where there is room for all the words. */
const marked = (words?: string): string | undefined => words?.replace(/[\d.]+%?/g, '<color=#8aff92>$&</color>')

export const supportSkillTables = tablesOf({
  Skill: {
    SkillConfig: [...skillRows(plain), ...plain.map(({ id, effects: [first] }) => ({ id, dec: first?.dec ?? '' }))],
    SkillEffect: effectRows(plain).map((row) => ({ ...row, dec_full: marked((row as { dec?: string }).dec) })),
  },
  SkillEffect: {
    SkillEffectClient: supportSkills.map(({ id, kind }) => supportLook(id, kind)),
  },
})
