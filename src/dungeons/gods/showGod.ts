import { CfgUtils } from '../../app/cfg/CfgUtils'
import { createOneProp } from '../../app/items/props'
import { UIID } from '../../app/registry'
import type { SkeletonOptions } from '../../app/services'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { wildLook } from '../../battle/fightUnits'
import type { SkillData } from '../../items/widgets/SkillIcon'
import type { BaseViewComp } from '../../ui'
import type { GodRow } from './tables'

const skillsOf = (code: number): SkillData[] => {
  const owner = createOneProp([code, 1]) as unknown as SkillData['owner']
  const skills = zq.cfg.get('Partner').get('Partner').get(code)?.skill ?? []
  return skills.map((skill) => ({ cfg: CfgUtils.getSkillByCode(skill) as SkillData['cfg'], owner, isPreview: true }))
}

/** What a boss is called, how it is fought, and what it can do. */
export function tellGod(view: BaseViewComp, { name, strategy, boss_id }: GodRow): void {
  view.updateLabel('labName', name)
  view.updateRichText('labTips', strategy)
  view.updateXList('skillList', skillsOf(boss_id))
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
