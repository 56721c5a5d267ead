import { fromTo } from './growth'

/** What gear teaches its wearer: a rate that grows with the skill's level, and what it is called. */
const designs = [
  ['破妄', 2303, '破甲'],
  ['金身', 2315, '格挡'],
  ['会心', 2305, '暴击'],
  ['裂魂', 2307, '暴伤'],
  ['燎原', 2311, '增伤'],
  ['不动', 2312, '减伤'],
  ['定身', 2313, '控制'],
  ['回春', 2317, '治疗'],
] as const

const LEVELS = 5
/** A partner has each code once: whatever teaches the same beside other gear has codes of its own, so that both count. */
const FIRST = {
  treasures: 70000100,
  souls: 70003100,
  artifactEssences: 70004100,
  relicEssences: 70005100,
  beastSuits: 70006100,
  atlas: 70007100,
} as const
export type Teacher = keyof typeof FIRST
const TEACHERS = Object.keys(FIRST) as Teacher[]

/** The fourth digit of a skill's code tells its quality. */
export const gearSkill = (teacher: Teacher, place: number, quality = 0): number =>
  FIRST[teacher] + quality * 10000 + (place % designs.length) * 100

const rowsOf = (teacher: Teacher, quality: number) =>
  designs.flatMap(([name, attribute, gained], place) =>
    fromTo(1, LEVELS).map((level) => {
      const share = (0.01 + quality * 0.005) * level
      return {
        id: gearSkill(teacher, place, quality),
        cid: level * 100 + 1,
        name,
        dec: `${gained}提升${(share * 100).toFixed(1)}%。`,
        attribute: { [attribute]: Math.round(share * 1000) / 1000 },
      }
    }),
  )

export const gearSkillRows = fromTo(0, 5).flatMap((quality) => TEACHERS.flatMap((teacher) => rowsOf(teacher, quality)))
