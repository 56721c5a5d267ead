import { log } from '../../framework/log'
import { AttributesVO } from '../attributes/AttributesVO'
import { SystemType } from '../items/GameEnum'
import { zq } from '../zq'
import type { CfgTable, Key } from './CfgTable'
import { getCodeType, isActiveSkill } from './kinds'
import type { SkillConfigRow, SkillLevelRow, SkillPair } from './rows'

/** Record keys of a skill's levels: this times the level, plus the number of the record within the level. */
const LEVEL = 100
const green = (text: unknown): string => `\u001b[32m${text}\u001b[0m`

/** An active skill's record; of a passive one the record under the key, or its first. */
export function getSkillByCode(code: Key, key?: Key, offset = 0): SkillConfigRow | SkillLevelRow | null {
  if (isActiveSkill(code)) {
    return zq.cfg.get('Skill').get('SkillConfig').get(code, offset)
  }
  if (getCodeType(code) !== SystemType.SkillPassive) {
    return null
  }
  const levels = zq.cfg.get('Skill').get('PassivityAtt').get(code)
  return (key === undefined ? levels?.getFirst() : levels?.get(key, offset)) ?? null
}

function effectsOf(code: Key): CfgTable<SkillLevelRow> | null {
  if (isActiveSkill(code)) {
    return zq.cfg.get('Skill').get('SkillEffect').get(code)
  }
  return getCodeType(code) === SystemType.SkillPassive ? zq.cfg.get('Skill').get('PassivityAtt').get(code) : null
}

/** The effect of a level, or without a level all effects of the skill. */
export function getSkillEffByCode(code: Key, level?: 0 | null): CfgTable<SkillLevelRow> | null
/** A missing level gives the highest one, unless `strict` is set. */
export function getSkillEffByCode(code: Key, level: number, strict?: boolean): SkillLevelRow | null
export function getSkillEffByCode(
  code: Key,
  level?: number | null,
  strict = false,
): CfgTable<SkillLevelRow> | SkillLevelRow | null {
  const effects = effectsOf(code)
  if (!effects || !level || level < 0) {
    return effects
  }
  return effects.get(tranasformSkillCid(level)) ?? (strict ? null : effects.getLast())
}

export const tranasformSkillCid = (level: number): number => LEVEL * level + 1

/** Removes pairs that name no skill, or no skill of the given kind. Changes the list. */
export function filtValidSkills<T extends SkillPair>(skills: T[], kind?: number | boolean): T[] {
  const isOfKind = (code: Key): boolean =>
    kind === SystemType.Skill ? isActiveSkill(code) : getCodeType(code) === kind || getCodeType(code, false) === kind
  return keep(skills, ([code]) => {
    const fits = typeof kind !== 'number' || isOfKind(code)
    return fits && (effectsOf(code) !== null || getSkillByCode(code) !== null)
  })
}

/** Leaves each skill once, at its highest level; changes the list. */
export function filtSimilarSkills<T extends SkillPair>(skills: T[], kind?: number | boolean): T[] {
  const best = new Map<number, T>()
  const repeats = new Map<number, number>()
  for (const skill of filtValidSkills(skills, kind).reverse()) {
    const [code, level] = skill
    const known = best.get(code)
    if (known) {
      repeats.set(code, (repeats.get(code) ?? 0) + 1)
    }
    if (!known || level > known[1]) {
      best.set(code, skill)
    }
  }
  skills.reverse()
  for (const [code, count] of repeats) {
    log.custom.warn(`Filt-Similar-Skills-Warning => skill ${green(code)} has repeated ${count} times`)
  }
  return keep(skills, (skill) => best.get(skill[0]) === skill)
}

/** Of skills that replace each other leaves the one with the highest code; changes the list. */
export function filtHigherSkills<T extends SkillPair>(skills: T[], kind?: number | boolean): T[] {
  const best = new Map<number, T>()
  for (const skill of [...filtSimilarSkills(skills, kind)].reverse()) {
    const [code, level] = skill
    const common = zq.cfg.get('Skill').get('SkillConfig').get(code)?.common_id || code
    const known = best.get(common)
    if (known && known[0] < code) {
      const names = [green(`${code}#${level}`), green(known.join('#'))]
      log.custom.warn(`filt-Higher-Skills-Warning => skill ${names[0]} has replaced ${names[1]}`)
    }
    if (!known || known[0] < code) {
      best.set(common, skill)
    }
  }
  const left = new Set(best.values())
  return keep(skills, (skill) => left.has(skill))
}

function keep<T>(list: T[], test: (element: T) => boolean): T[] {
  list.splice(0, list.length, ...list.filter(test))
  return list
}

/** The attributes of the passive skills: of each record number the highest level that the skill has reached. */
export function getPassiveSkillsAttributes(skills: readonly SkillPair[], debug = false): AttributesVO {
  const attributes = AttributesVO.create().openDebug(debug, 'Skill.Passive')
  for (const [code, level] of skills) {
    const levels = zq.cfg.get('Skill').get('PassivityAtt').get(code)
    const taken = new Set<number>()
    for (const key of (levels?.keys ?? []).map(Number).reverse()) {
      const number = key % LEVEL
      if (taken.has(number) || key - number > LEVEL * level) {
        continue
      }
      taken.add(number)
      if (debug) {
        log.custom.info(`--- 被动技能 ${code}#${key}`)
      }
      attributes.merge(levels?.get(key)?.attribute)
    }
  }
  return attributes
}
