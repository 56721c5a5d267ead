import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { SkillLevelRow } from '../../app/cfg/rows'
import { QualityType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import type { SoulVO } from '../SoulVO'
import { digitOf, skillQuality } from './rules'
import './tables'

export type SoulSkill = readonly [skill: number, level: number]

const config = () => zq.cfg.get('Equip').get('Config')

export const skillRow = ([skill, level]: SoulSkill): SkillLevelRow | null =>
  CfgUtils.getSkillEffByCode(skill, level || 1)

export const skillColour = (skill: number, palette: number = QualityType.Soul_Skill): string =>
  CfgUtils.getQualityColor(skillQuality(skill), palette)

/** Gives the name of a skill's quality. */
export const qualityWord = (skill: number): string => config().soul_skill_view?.[digitOf(skill)] ?? ''

/** Lists the skills that are good for this soul, so that the player is asked before they are lost. */
export function goodSkills(soul: SoulVO, skills: readonly SoulSkill[]): SoulSkill[] {
  const least = Math.max(soul.quality, config().soul_wash_skill_tips ?? 0)
  return skills.filter(([skill]) => skillQuality(skill) >= least)
}

const OTHER_TYPE = 3

/** Gives the skills of a quality in groups, without empty groups. */
export function poolGroups(
  quality: number,
  order: readonly number[],
): readonly (readonly [type: number, SoulSkill[]])[] {
  const own = zq.cfg
    .get('Equip')
    .get('SoulSkillspool')
    .values.filter(({ id }) => skillQuality(id) === quality)
  return order
    .map(
      (type) =>
        [type, own.filter((row) => (row.type ?? OTHER_TYPE) === type).map(({ id }) => [id, 1] as const)] as const,
    )
    .filter(([, skills]) => skills.length > 0)
    .map(([type, skills]) => [type, [...skills]] as const)
}
