import { AttributesVO } from '../../app/attributes/AttributesVO'
import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import type { RoleVO } from '../RoleVO'

/** What the realm gives the hero, by step and by stage; his partners have nothing of it. */
export function realmAttributes(hero: RoleVO): AttributesVO {
  const rows = [hero.getRefiningCfg(), hero.getRefiningBreakCfg()]
  const sum = AttributesVO.create()
  for (const row of rows) {
    sum.merge(row?.basic_attribute).merge(row?.percentage_attribute)
  }
  return sum
}

const isTrait = ([skill]: readonly [number, ...unknown[]]): boolean =>
  CfgUtils.getCodeType(skill) === SystemType.SkillPassive

/** The hero's own strength: what he gives his partners, and what works for him alone. */
export function ownStrength(hero: RoleVO): AttributesVO {
  const traits = hero
    .getCommonSkills()
    .filter(isTrait)
    .map(([skill, level]): [number, number] => [skill, level])
  const ofSkills = CfgUtils.getPassiveSkillsAttributes(traits)
  const ofRealm = realmAttributes(hero)
  const sum = AttributesVO.create(hero.getAttributes()).merge(ofSkills).merge(ofRealm)
  ofSkills.recover()
  ofRealm.recover()
  return sum
}

export const lineOf = (lines: readonly AttrLine[], id: number): AttrLine | undefined =>
  lines.find(({ key }) => key === id)
