import type { Draft, Message } from '../../proto'
import type { AttributeList, AttributeMap } from '../../src/app/cfg/rows'
import { ATTRIBUTE_ID } from '../../src/battle/FightConst'
import { cfg } from '../config'

type Hero = Draft<Message<'Role'>>
type Attributes = AttributeList | AttributeMap | undefined

/** distance between an attribute and its percentage for the hero alone */
const OWN = 1000

/** damage without any strength of the hero */
const BARE_HANDS = 9
const PER_LIFE = 1 / 240
const PER_ATTACK = 1 / 24
/** power of a plain blow, in thousandths */
const PLAIN_BLOW = 1000

const valueIn = (attributes: Attributes, id: number): number =>
  Number(
    (Array.isArray(attributes)
      ? attributes.find(({ key }) => key === id)?.value
      : (attributes as AttributeMap)?.[id]) ?? 0,
  )
const sum = (rows: readonly Attributes[], id: number): number =>
  rows.reduce<number>((total, row) => total + valueIn(row, id), 0)

/** The hero's skills with their levels, without those that need a further break. */
function skillsOf(hero: Hero): [skill: number, level: number][] {
  const role = cfg.get('Role')
  const { skill_unlock } = role.get('Config')
  const stage = role.get('Refining').get(hero.refining_level ?? 0)?.breakthrough ?? 0
  const levels = role.get('RefiningBreak').get(stage)?.skill_level ?? []
  const skills = role.get('Occupation').get(hero.code ?? 0)?.skill ?? []
  return skills
    .map((skill, slot): [number, number] => [skill, levels[slot] ?? 0])
    .filter((_, slot) => (hero.break_level ?? 0) >= (skill_unlock[slot] ?? 0))
}

/** The damage of a tap: one blow with the hero's own strength. */
export function tapDamage(hero: Hero): number {
  const role = cfg.get('Role')
  const realm = role.get('Refining').get(hero.refining_level ?? 0)
  const stage = role.get('RefiningBreak').get(realm?.breakthrough ?? 0)
  const skills = skillsOf(hero)
  const rowOf = ([skill, level]: (typeof skills)[number], table: 'PassivityAtt' | 'SkillEffect') =>
    cfg
      .get('Skill')
      .get(table)
      .get(skill)
      ?.get(100 * level + 1)
  const given = [
    role.get('Practice').get(hero.level ?? 1)?.attribute,
    role.get('PracticeBreak').get(hero.break_level ?? 0)?.upgrade_attribute,
    role.get('Job').get(hero.job ?? 0)?.attribute,
  ]
  const shares = [
    realm?.basic_attribute,
    realm?.percentage_attribute,
    stage?.basic_attribute,
    stage?.percentage_attribute,
    ...skills.map((skill) => rowOf(skill, 'PassivityAtt')?.attribute),
  ]
  const strength = (id: number) => sum(given, id) * (1 + sum(shares, id + OWN))
  const blows = skills.map((skill) => (rowOf(skill, 'SkillEffect') as { readonly power?: number } | null)?.power ?? 0)
  const power = blows.reduce((total, one) => total + one, 0) || PLAIN_BLOW
  return Math.round(
    ((BARE_HANDS + strength(ATTRIBUTE_ID.SHENGMING) * PER_LIFE + strength(ATTRIBUTE_ID.GONGJI) * PER_ATTACK) * power) /
      PLAIN_BLOW,
  )
}
