import { CfgUtils } from '../../app/cfg/CfgUtils'
import { getFightCfg, skillsOfFoe } from '../../app/cfg/fights'
import { createOneProp } from '../../app/items/props'
import { UIID } from '../../app/registry'
import type { SkeletonOptions } from '../../app/services'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { wildLook } from '../../battle/fightUnits'
import type { SkillData } from '../../items/widgets/SkillIcon'
import type { BaseViewComp } from '../../ui'
import type { GodRow } from './tables'

/** The skills of a god in the fight. They differ from those of the partner with the same figure. */
const skillsOf = ({ boss_id, fight_id }: GodRow): SkillData[] => {
  const owner = createOneProp([boss_id, 1]) as unknown as SkillData['owner']
  const skills = skillsOfFoe(getFightCfg(fight_id), boss_id)
  return skills.map((skill) => ({ cfg: CfgUtils.getSkillByCode(skill) as SkillData['cfg'], owner, isPreview: true }))
}

/** Writes a boss's name, the advice for the fight, and the boss's skills. */
export function tellGod(view: BaseViewComp, god: GodRow): void {
  view.updateLabel('labName', god.name)
  view.updateRichText('labTips', god.strategy)
  view.updateXList('skillList', skillsOf(god))
}

export function showGod(view: BaseViewComp, code: number, more: SkeletonOptions = {}): void {
  const options = {
    actName: ACT_TYPE.STAND,
    suffix: 'sp',
    isAutoPlay: true,
    loop: true,
    tag: UIID.AncientGodPage,
    ...more,
  }
  zq.display.addSkeleton(wildLook(code), view.get('modelNode'), options)
}
