/*
 * Builds the table rows of the hero's occupations from one list, WAYS: the occupation itself, its
 * plain attack, two active strikes and two passive traits. Ids are computed from orienta and a
 * place from 0 to 4, so occupation rows and skill rows refer to each other without a lookup.
 * BEST_SKILLS in realm.ts decides how many levels a place gets, and the texts are made from the
 * same numbers as the effects.
 */
import type { AttributeMap } from '../../../src/app/cfg/rows'
import { Effect } from '../../../src/skills/routines'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import { table, tablesOf } from '../../table'
import { ATTACK, effectRows, type SkillDesign, skillRows } from '../battle/design'
import { fromTo } from '../gear/growth'
import { BEST_SKILLS } from './realm'

const OWN = { life: 2001, attack: 2002 } as const

interface Way {
  /** class, as partners have one */
  readonly orienta: number
  readonly name: string
  /** the break level that opens it */
  readonly unlock?: number
  /** the hero's own attacks: the second one is added to the first */
  readonly strikes: readonly [first: string, second: string]
  /**
   * name of the passive at place 2, which adds 3% of the hero's HP per level in each occupation
   */
  readonly body: string
  /** the special skill of this occupation: shares of the hero's own HP and attack for each level */
  readonly mind: readonly [name: string, attributes: AttributeMap]
}

const WAYS: readonly Way[] = [
  {
    orienta: 1,
    name: '剑修',
    strikes: ['御剑诀', '万剑归宗'],
    body: '剑骨',
    mind: ['剑心通明', { [OWN.attack]: 0.04 }],
  },
  {
    orienta: 3,
    name: '法修',
    unlock: 1,
    strikes: ['引雷诀', '五雷正法'],
    body: '灵体',
    mind: ['天人感应', { [OWN.life]: 0.03, [OWN.attack]: 0.03 }],
  },
  {
    orienta: 5,
    name: '魔修',
    unlock: 3,
    strikes: ['噬魂爪', '血月凌空'],
    body: '魔躯',
    mind: ['以战养战', { [OWN.life]: -0.02, [OWN.attack]: 0.07 }],
  },
]

/** The levels that realms bring to the skill at that place. */
const levelsAt = (place: number): number[] => fromTo(1, BEST_SKILLS[place - 1] ?? 1)
/**
 * Place 0 is the plain attack, 1 to 4 are the slots of the occupation's skill list: orienta 3 at
 * place 4 gives 40,010,304.
 */
const skillId = (orienta: number, place: number): number => 40_010_000 + orienta * 100 + place
const traitId = (orienta: number, place: number): number => 70_090_000 + orienta * 100 + place
/**
 * Drops the sign, because the trait's wording says whether a value rises or falls: -0.06 becomes
 * 6%.
 */
const percent = (share: number): string => `${Math.round(Math.abs(share) * 1000) / 10}%`

/** The power of the hero's attacks in thousandths of his strength: the first one grows, the second one is added later. */
const FIRST = { base: 1000, more: 50 } as const
const SECOND = { base: 200, more: 50 } as const
/**
 * Level 1 has the base alone; the second attack at level 8 has 200 + 50 * 7 = 550, which its text
 * shows as 55%.
 */
const powerAt = ({ base, more }: typeof FIRST | typeof SECOND, level: number): number => base + more * (level - 1)

/**
 * The config describes level 1, while the effects cover each level, told apart by cid. The spread
 * comes first so that this cid and text override what effectRows returns.
 */
const strike = (
  id: number,
  levels: readonly number[],
  name: string,
  power: typeof FIRST | typeof SECOND,
  dec: string,
) => {
  const design = (level: number): SkillDesign => ({
    id,
    name,
    skill_type: SKILL_TYPE.ACTIVE,
    effects: [{ sort: Effect.strike, power: powerAt(power, level), power_supplement: ATTACK }],
  })
  const wordsAt = (level: number) => dec.replace('#', String(powerAt(power, level) / 10))
  return {
    config: skillRows([design(1)]).map((row) => ({ ...row, dec: wordsAt(1) })),
    effects: levels.flatMap((level) =>
      effectRows([design(level)]).map((row) => ({
        ...row,
        cid: 100 * level + 1,
        dec: wordsAt(level),
      })),
    ),
  }
}

const strikes = WAYS.flatMap(({ orienta, strikes: [first, second] }) => [
  strike(skillId(orienta, 1), levelsAt(1), first, FIRST, '亲自出手时，威力为#%。'),
  strike(skillId(orienta, 4), levelsAt(4), second, SECOND, '每次出手，威力再加#%。'),
])

/**
 * Needs an entry for each attribute that a trait uses, or its text would say "undefined".
 */
const NAMES: { readonly [id: string]: string } = { [OWN.life]: '主角气血', [OWN.attack]: '主角攻击' }

const trait = (id: number, levels: readonly number[], name: string, attributes: AttributeMap) =>
  levels.map((level) => {
    // Grows linearly with the level; rounding to thousandths cuts off floating-point tails, so
    // 0.07 at level 3 is 0.21.
    const attribute = Object.fromEntries(
      Object.entries(attributes).map(([key, value]) => [key, Math.round(Number(value) * 1000 * level) / 1000]),
    )
    const words = Object.entries(attribute).map(
      ([key, value]) => `${NAMES[key]}${value < 0 ? '降低' : '提升'}${percent(value)}`,
    )
    return { id, cid: 100 * level + 1, name, dec: `${words.join('，')}。`, attribute }
  })

/**
 * The order in `skill` is that of places 1 to 4, which skill_level in the realm rows follows, too.
 */
export const occupationTables = [
  table(
    'Role',
    'Occupation',
    WAYS.map(({ orienta, name, unlock }) => ({
      id: 12_900_001 + orienta * 10_000,
      name,
      orienta,
      ...(unlock && { unlock }),
      normal_attack: skillId(orienta, 0),
      skill: [skillId(orienta, 1), traitId(orienta, 2), traitId(orienta, 3), skillId(orienta, 4)],
    })),
  ),
  ...tablesOf({
    Skill: {
      SkillConfig: [
        ...strikes.flatMap(({ config }) => config),
        ...WAYS.map(({ orienta }) => ({ id: skillId(orienta, 0), name: '出手', skill_type: SKILL_TYPE.NORMAL })),
      ],
      SkillEffect: [
        ...strikes.flatMap(({ effects }) => effects),
        ...effectRows(
          WAYS.map(({ orienta }) => ({
            id: skillId(orienta, 0),
            name: '出手',
            skill_type: SKILL_TYPE.NORMAL,
            effects: [{ sort: Effect.strike, power: 1000, power_supplement: ATTACK }],
          })),
        ),
      ],
    },
  }),
  table(
    'Skill',
    'PassivityAtt',
    WAYS.flatMap(({ orienta, body, mind: [mind, attributes] }) => [
      ...trait(traitId(orienta, 2), levelsAt(2), body, { [OWN.life]: 0.03 }),
      ...trait(traitId(orienta, 3), levelsAt(3), mind, attributes),
    ]),
  ),
]
