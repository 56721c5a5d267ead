import type { AttributeMap } from '../../../src/app/cfg/rows'
import { Effect } from '../../../src/skills/routines'
import { table, tablesOf } from '../../table'
import { carries, effectRows, OWN_SIDE, type SkillDesign, skillRows } from '../battle/design'
import { skillKinds } from '../battle/skillKinds'
import { taughtSkills } from '../battle/skills'
import { wordsOfStates } from '../battle/states'
import { STATUS, TAUGHT } from '../battle/statuses'
import { fromTo } from '../gear/growth'
import { AWAKENED } from './growth'
import { roster, type SkillKind, skillOf, talentOf } from './roster'
import { type Grown, grownAt } from './skillLevels'
import { skinSkills } from './skins'

const LEVELS = fromTo(1, AWAKENED)

/** Skills without power and chance give more from their second level on: a status for the own side. */
const FURTHER: { readonly [kind in SkillKind]?: { readonly status: number; readonly words: string } } = {
  guard: { status: STATUS.SHIELD, words: '，并有#%几率再加一层' },
  cleanse: { status: STATUS.REGROWTH, words: '，并有#%几率令其持续回春' },
}
/** These skills give their owner a status that teaches another skill, and its first effect gains levels with them. */
const LESSONS: { readonly [kind in SkillKind]?: SkillDesign } = {
  devour: taughtSkills.find(({ id }) => id === TAUGHT.SATED),
}
/** in thousandths */
const furtherRate = (level: number): number => 100 * (level - 1)

interface Worded extends SkillDesign {
  readonly kind: SkillKind
  readonly dec: string
}

const designs: readonly Worded[] = [
  ...roster.flatMap(({ id, skills }) =>
    skills.map(([kind, name], at) => ({ id: skillOf(id, at + 2), kind, name, ...skillKinds[kind](skillOf(id, 1)) })),
  ),
  ...skinSkills.map(({ id, name, kind }) => ({ id, kind, name, ...skillKinds[kind](id) })),
]

const isOfSkin = ({ id }: SkillDesign): boolean => id % 100 === 9
/** skills of skins have only one level */
const levelsOf = (design: SkillDesign): readonly number[] => (isOfSkin(design) ? [1] : LEVELS)

export const lessonAt = (kind: SkillKind, level: number): readonly Grown[] =>
  LESSONS[kind]?.effects.slice(0, 1).map((effect) => grownAt(effect, level)) ?? []

/** Each "#" of a skill's words is the next of the numbers that levels change. Those of a taught skill come first. */
function atLevel({ kind, dec: words, effects, ...skill }: Worded, level: number): Worded {
  const further = level > 1 ? FURTHER[kind] : undefined
  const grown = effects.map((effect) => grownAt(effect, level))
  const numbers = [...lessonAt(kind, level), ...grown].flatMap((one) => one.numbers)
  const dec = words.replace(/#/g, () => String((numbers.shift() ?? Number.NaN) / 10))
  const all = grown.map(({ effect }) => effect)
  if (!further) {
    return { ...skill, kind, dec, effects: all }
  }
  const rate = furtherRate(level)
  const more = {
    sort: Effect.attach,
    target_select_flag: OWN_SIDE,
    target_max_num: 5,
    ...carries(further.status, rate),
  }
  const also = further.words.replace('#', String(rate / 10))
  return { ...skill, kind, dec: dec.replace(/。$/, `${also}。`), effects: [...all, more] }
}

/** The effects of each level have keys of their own; an effect to which others only refer is the same at every level. */
function levelRows(design: Worded, level: number) {
  const own = atLevel(design, level)
  const { dec } = own
  const dec_tips = wordsOfStates(own.effects)
  return effectRows([own])
    .filter(({ cid }) => cid > 100 || level === 1)
    .map((row) => ({
      ...row,
      cid: row.cid < 100 ? row.cid : row.cid + 100 * (level - 1),
      // effects to which others only refer have no text of their own
      ...(row.cid > 100 && { dec, ...(dec_tips && { dec_tips }) }),
    }))
}

/** The taught skills at their higher levels. */
const lessonRows = (Object.keys(LESSONS) as SkillKind[]).flatMap((kind) =>
  LEVELS.slice(1).flatMap((level) =>
    effectRows([{ ...(LESSONS[kind] as SkillDesign), effects: lessonAt(kind, level).map(({ effect }) => effect) }]).map(
      (row) => ({ ...row, cid: row.cid + 100 * (level - 1) }),
    ),
  ),
)

/** By class: the gain of a partner's talent at each level, and its name. */
const TALENTS: readonly (readonly [name: string, attributes: AttributeMap, dec: string])[] = [
  ['战意', { 2002: 0.01, 2305: 0.01 }, '攻击与暴击各提升#%'],
  ['铁骨', { 2001: 0.01, 2312: 0.01 }, '气血与减伤各提升#%'],
  ['灵慧', { 2002: 0.01, 2311: 0.01 }, '攻击与增伤各提升#%'],
  ['仁心', { 2001: 0.01, 2317: 0.01 }, '气血与治疗各提升#%'],
  ['诡步', { 2002: 0.01, 2307: 0.01 }, '攻击与暴伤各提升#%'],
]

const talentRows = roster.flatMap(({ id, orienta }) => {
  const [name, attributes, dec] = TALENTS[orienta - 1] as (typeof TALENTS)[number]
  // nothing awakens talents
  return LEVELS.filter((level) => level < AWAKENED).map((level) => ({
    id: talentOf(id),
    cid: 100 * level + 1,
    name,
    dec: dec.replace('#', String(level)),
    attribute: Object.fromEntries(
      Object.entries(attributes).map(([key, value]) => [key, (Number(value) * 100 * level) / 100]),
    ),
  }))
})

/** Texts and higher levels of partners' skills. */
export const partnerSkillTables = [
  ...tablesOf({
    Skill: {
      SkillConfig: [
        ...skillRows(designs.filter(isOfSkin)).map(
          ({ dec: _, kind: __, ...row }: { dec?: string; kind?: string; id: number }) => row,
        ),
        ...designs.map((design) => ({ id: design.id, dec: levelRows(design, 1)[0]?.dec })),
        ...roster.map(({ id, strike }) => ({ id: skillOf(id, 1), dec: `${strike}：对1名敌人造成攻击100%的伤害。` })),
      ],
      SkillEffect: [
        ...designs.flatMap((design) => levelsOf(design).flatMap((level) => levelRows(design, level))),
        ...lessonRows,
        ...roster.map(({ id }) => ({ id: skillOf(id, 1), cid: 101, dec: '对1名敌人造成攻击100%的伤害。' })),
      ],
    },
  }),
  table('Skill', 'PassivityAtt', talentRows),
]
