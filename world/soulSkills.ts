import type { EquipSoulRow } from '../src/app/cfg/rows'
import { FLAME_TYPE, skillQuality } from '../src/equipment/souls/rules'
import { cfg } from './config'

type Random = () => number
export type SkillPairs = { key: number; value: number }[]

/** chances that a skill has the quality of its soul, one step less, or two steps less */
const CHANCES = [0.25, 0.4, 0.35] as const

/** The last four digits of a skill are its family. */
const familyOf = (skill: number): number => skill % 10_000

const skillsOfQuality = (quality: number): number[] =>
  cfg
    .get('Equip')
    .get('SoulSkillspool')
    .values.filter(({ id, type }) => type !== FLAME_TYPE && skillQuality(id) === quality)
    .map(({ id }) => id)

/** Whether a player can choose this skill for a soul of this quality. */
export const canChoose = (quality: number, skill: number): boolean => skillsOfQuality(quality).includes(skill)

function qualityBy(random: Random, quality: number): number {
  const roll = random()
  const below = roll < CHANCES[0] ? 0 : roll < CHANCES[0] + CHANCES[1] ? 1 : 2
  return Math.max(1, quality - below)
}

/** Draws a skill for each place of the soul, each of another family; the skill that the player has chosen is among them. */
export function rollSkills(random: Random, { quality = 1, skills = 0 }: EquipSoulRow, wish = 0): SkillPairs {
  const rolled = wish ? [wish] : []
  while (rolled.length < skills) {
    const families = new Set(rolled.map(familyOf))
    const free = skillsOfQuality(qualityBy(random, quality)).filter((skill) => !families.has(familyOf(skill)))
    rolled.push(free[Math.floor(random() * free.length)] as number)
  }
  return rolled.map((key) => ({ key, value: 1 }))
}
