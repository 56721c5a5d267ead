import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType, SystemType } from '../../app/items/GameEnum'
import { StringUtils } from '../../app/utils/StringUtils'
import { BaseItem, type BaseViewComp } from '../../ui'
import type { PropVO } from '../PropVO'

/** A thing with its name in the colour of its quality, and the class of a partner; on dark ground. */
export function drawReward(cell: BaseViewComp, icon: string, thing: PropVO): void {
  const { code, cfg, name } = thing
  cell.get(icon, BaseItem, { data: thing })
  const label = cell.updateLabel('labelName', StringUtils.sub(name, 10, true))
  if (label) {
    label.colour = CfgUtils.getQualityColor(cfg?.quality ?? 0, QualityType.TipsName)
  }
  const job = CfgUtils.getCodeType(code) === SystemType.DevelopmentPartner ? cfg?.orienta : undefined
  cell.setShown('imgCamp', !!job)
  if (job) {
    cell.updateImg('imgCamp', `common1#zhiye_${job}i`)
  }
}
