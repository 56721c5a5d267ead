import { AttrEnum } from '../../../app/attributes/AttrEnum'
import type { AttributesVO } from '../../../app/attributes/AttributesVO'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { SkillLevelRow } from '../../../app/cfg/rows'
import { SystemType } from '../../../app/items/GameEnum'
import type { SkillOwner } from '../../../items/widgets/SkillIcon'
import type { FormatUnit } from '../../cells/PartnerFormatItem'
import { type Change, changesOf } from '../changes'

/** A unit that can break through: a partner, the hero, or a divine power. */
export interface BreakingUnit extends FormatUnit {
  readonly skeletonId: number
  readonly break_level: number
  getSkinSuffix?(): string
  getAttributes(): AttributesVO
  /** the class's one trial object: the next call overwrites it */
  getTempByBreakLevel?(steps: number): BreakingUnit
  getCommonSkills(): readonly (readonly [skill: number, level: number, ...more: unknown[]])[]
}

const { Attr, DescType } = AttrEnum
const OF_HERO: readonly number[] = [Attr.A1001, Attr.A2001, Attr.A1002, Attr.A2002, Attr.A1003]

export const isHero = ({ code }: BreakingUnit): boolean => CfgUtils.getCodeType(code) === SystemType.Role

/** The changes of a unit's attributes by a break; read them at once, before the trial object is used again. */
export function breakChanges(before: BreakingUnit, after: BreakingUnit): Change[] {
  if (!isHero(after)) {
    const valuesOf = (unit: BreakingUnit) => unit.getAttributes().toDescriptions(DescType.BasicValue)
    return changesOf(valuesOf(before), valuesOf(after))
  }
  const basicOf = (unit: BreakingUnit) =>
    unit
      .getAttributes()
      .toDescriptions(DescType.Common)
      .filter(({ key }) => OF_HERO.includes(key))
  return changesOf(basicOf(before), basicOf(after))
    .filter((change) => change.before !== change.after)
    .sort((a, b) => OF_HERO.indexOf(a.key) - OF_HERO.indexOf(b.key))
}

/** The skills that work after the break and didn't before; the hero learns his elsewhere. */
export function unlockedSkills(before: BreakingUnit, after: BreakingUnit): SkillLevelRow[] {
  if (isHero(after)) {
    return []
  }
  const known = new Map(before.getCommonSkills().map(([skill, level]) => [skill, level]))
  return after
    .getCommonSkills()
    .filter(([skill, level]) => level > 0 && (known.get(skill) ?? 0) <= 0)
    .flatMap(([skill, level]) => CfgUtils.getSkillEffByCode(skill, level) ?? [])
}

export const asOwner = (unit: BreakingUnit): SkillOwner => unit as unknown as SkillOwner
