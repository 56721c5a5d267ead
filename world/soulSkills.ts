import type { EquipSoulRow } from '../src/app/cfg/rows'
import { cfg } from './config'

type Random = () => number
export type SkillPairs = { key: number; value: number }[]

const FLAME = 4
/** how often a skill is as good as its soul, one step below it, or two */
const CHANCES = [0.25, 0.4, 0.35] as const

/** The fourth digit of a skill tells its quality, the last four its family. */
const digitOf = (skill: number): number => Math.floor(skill / 10_000) % 10
const familyOf = (skill: number): number => skill % 10_000

const skillsOfQuality = (quality: number): number[] =>
  cfg
    .get('Equip')
    .get('SoulSkillspool')
    .values.filter(({ id, type }) => type !== FLAME && digitOf(id) === quality - 1)
    .map(({ id }) => id)

/** What a player may choose for a soul of this quality. */
export const canChoose = (quality: number, skill: number): boolean => skillsOfQuality(quality).includes(skill)

function qualityBy(random: Random, quality: number): number {
  const roll = random()
  const below = roll < CHANCES[0] ? 0 : roll < CHANCES[0] + CHANCES[1] ? 1 : 2
  return Math.max(1, quality - below)
}

/** A skill for each place of the soul, no family twice; the wished one is among them. */
export function rollSkills(random: Random, { quality = 1, skills = 0 }: EquipSoulRow, wish = 0): SkillPairs {
  const rolled = wish ? [wish] : []
  while (rolled.length < skills) {
    const families = new Set(rolled.map(familyOf))
    const free = skillsOfQuality(qualityBy(random, quality)).filter((skill) => !families.has(familyOf(skill)))
    rolled.push(free[Math.floor(random() * free.length)] as number)
  }
  return rolled.map((key) => ({ key, value: 1 }))
}
