import { AttributesVO } from '../../app/attributes/AttributesVO'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import type { RoleVO } from '../RoleVO'

/** The attributes that the realm gives the hero alone, by step and by stage. */
function ownAttributes(hero: RoleVO): AttributesVO {
  const [step, stage] = [hero.getRefiningCfg(), hero.getRefiningBreakCfg()]
  return AttributesVO.create()
    .merge(step?.basic_attribute)
    .merge(step?.percentage_attribute)
    .merge(stage?.percentage_attribute)
}

/** All attributes of the realm: those of its stages also strengthen his partners. */
export const realmAttributes = (hero: RoleVO): AttributesVO =>
  ownAttributes(hero).merge(hero.getRefiningBreakCfg()?.basic_attribute)

const isTrait = ([skill]: readonly [number, ...unknown[]]): boolean =>
  CfgUtils.getCodeType(skill) === SystemType.SkillPassive

/** The hero's own strength: the attributes that he gives his partners, and those that work for him alone. */
export function ownStrength(hero: RoleVO): AttributesVO {
  const traits = hero
    .getCommonSkills()
    .filter(isTrait)
    .map(([skill, level]): [number, number] => [skill, level])
  const ofSkills = CfgUtils.getPassiveSkillsAttributes(traits)
  const ofRealm = ownAttributes(hero)
  const sum = AttributesVO.create(hero.getAttributes()).merge(ofSkills).merge(ofRealm)
  ofSkills.recover()
  ofRealm.recover()
  return sum
}
