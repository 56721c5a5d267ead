import { AttrEnum } from '../../app/attributes/AttrEnum'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { drawLevelButton } from '../../partners/detail/levelButton'
import { type BaseViewComp, BgTypes, type ComBuyButton } from '../../ui'
import { RoleModel } from '../RoleModel'

/** Draws the attributes that the hero's own growth gives the whole team, without those that he lacks. */
export function drawBasics(view: BaseViewComp, shown: readonly number[]): void {
  const lines = RoleModel.ins.vo
    .getAttributes()
    .toDescriptions(AttrEnum.DescType.Common)
    .filter(({ key }) => AttrEnum.checkIsBasic(key))
  for (const key of shown) {
    const line = lines.find((one) => one.key === key)
    view.setShown(`boxAttr${key}`, line !== undefined)
    view.updateLabel(`labAttrName${key}`, `${view.localized('role.quanti')}${CfgUtils.getAttrTypeName(key)}`)
    view.updateLabel(`labAttr${key}`, line?.showValue ?? '')
  }
}

/** The level button "btnUp", or the mark "imgMax" at the end of the road. */
export function drawLevelUp(view: BaseViewComp, isSmall = false): ComBuyButton | null {
  const plan = RoleModel.ins.onGetRoleCanUpLv()
  const hasCost = plan.cost.length > 0
  view.setShown('btnUp', hasCost)
  view.setShown('imgMax', !hasCost)
  if (!hasCost) {
    return null
  }
  const button = drawLevelButton(view, 'btnUp', { ...plan, cost: plan.cost.slice(0, 1) })
  if (isSmall) {
    button?.setBgImg(plan.isBreak ? BgTypes.Small_Green : BgTypes.Small_Yellow)
  }
  button?.setGray(!plan.canUp).showGrowth(plan.upgradeRed)
  return button
}
