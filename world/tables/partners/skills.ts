import type { AttributeMap } from '../../../src/app/cfg/rows'
import { table, tablesOf } from '../../table'
import { effectRows, type SkillDesign, skillRows } from '../battle/design'
import { skillKinds } from '../battle/skillKinds'
import { fromTo } from '../gear/growth'
import { AWAKENED } from './growth'
import { roster, skillOf, skillsOf, talentOf } from './roster'
import { skinSkills } from './skins'

const LEVELS = fromTo(1, AWAKENED)
/** what a level adds to the power of a skill's effects */
const PER_LEVEL = 0.08

type Worded = SkillDesign & { readonly dec: string }

const designs: readonly Worded[] = [
  ...roster.flatMap(({ id, skills }) =>
    skills.map(([kind, name], at) => ({ id: skillOf(id, at + 2), name, ...skillKinds[kind](skillOf(id, 1)) })),
  ),
  ...skinSkills.map(({ id, name, kind }) => ({ id, name, ...skillKinds[kind](id) })),
]

const grown = (power: number, level: number): number => Math.round(power * (1 + PER_LEVEL * (level - 1)))

/** Numbers that count things, such as the debuffs of a cleansing, stay as they are. */
const atLevel = ({ effects, ...skill }: Worded, level: number): SkillDesign => ({
  ...skill,
  effects: effects.map((effect) =>
    effect.power && effect.power >= 100 ? { ...effect, power: grown(effect.power, level) } : effect,
  ),
})

/** A level's effects have keys of their own; what an effect only refers to is the same at every level. */
const levelRows = (design: Worded, level: number) =>
  effectRows([atLevel(design, level)])
    .filter(({ cid }) => cid > 100 || level === 1)
    .map((row) => ({
      ...row,
      cid: row.cid < 100 ? row.cid : row.cid + 100 * (level - 1),
      dec: design.dec.replace('#', String((row.power ?? 0) / 10)),
    }))

/** By class: what a partner's talent gives a level, and what it is called. */
const TALENTS: readonly (readonly [name: string, attributes: AttributeMap, dec: string])[] = [
  ['战意', { 2002: 0.01, 2305: 0.01 }, '攻击与暴击各提升#%'],
  ['铁骨', { 2001: 0.01, 2312: 0.01 }, '气血与减伤各提升#%'],
  ['灵慧', { 2002: 0.01, 2311: 0.01 }, '攻击与增伤各提升#%'],
  ['仁心', { 2001: 0.01, 2317: 0.01 }, '气血与治疗各提升#%'],
  ['诡步', { 2002: 0.01, 2307: 0.01 }, '攻击与暴伤各提升#%'],
]

const talentRows = roster.flatMap(({ id, orienta }) => {
  const [name, attributes, dec] = TALENTS[orienta - 1] as (typeof TALENTS)[number]
  return LEVELS.map((level) => ({
    id: talentOf(id),
    cid: 100 * level + 1,
    name,
    dec: dec.replace('#', String(level)),
    attribute: Object.fromEntries(
      Object.entries(attributes).map(([key, value]) => [key, (Number(value) * 100 * level) / 100]),
    ),
  }))
})

/** Words and higher levels of what the partners can do. */
export const partnerSkillTables = [
  ...tablesOf({
    Skill: {
      SkillConfig: [
        ...skillRows(designs.filter(({ id }) => id % 100 === 9)).map(
          ({ dec: _, ...row }: { dec?: string; id: number }) => row,
        ),
        ...designs.map(({ id, dec }) => ({ id, dec: dec.replace('#', '') })),
        ...roster.map(({ id, strike }) => ({ id: skillOf(id, 1), dec: `${strike}：对1名敌人造成攻击100%的伤害。` })),
      ],
      SkillEffect: [
        ...designs.flatMap((design) => LEVELS.flatMap((level) => levelRows(design, level))),
        ...roster.map(({ id }) => ({ id: skillOf(id, 1), cid: 101, dec: '对1名敌人造成攻击100%的伤害。' })),
      ],
    },
  }),
  table('Skill', 'PassivityAtt', talentRows),
]

export const skillPlaces = (id: number): number =>
  skillsOf(roster.find((one) => one.id === id) as (typeof roster)[number]).length
