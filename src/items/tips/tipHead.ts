import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { MathUtls } from '../../app/utils/MathUtls'
import { BaseItem, type BaseViewComp } from '../../ui'
import { BAG_TYPE_NAME } from '../BagEnum'
import { BagModel } from '../BagModel'
import type { ItemVO } from '../ItemVO'

const HideCount = { countVisible: false }
/** colour of the description */
export const DESCRIPTION = 'D4B289'

/** The upper part of every item's tips. */
export function drawTipHead(view: BaseViewComp, item: ItemVO, kind = BAG_TYPE_NAME[item.cfg?.mark ?? 0]): void {
  view.get('BaseItem', BaseItem, { data: item.clone().carry(HideCount) })
  view.updateImg('imgBg', `gui/common/img/common1_bg/tips${item.cfg?.quality ?? 0}_g3`, false)
  const label = view.updateLabel('labName', item.name)
  if (label) {
    label.colour = CfgUtils.getQualityColorByCode(item.code, QualityType.TipsName)
  }
  view.setShown('labType', !!kind)
  view.updateLabel('labType', view.localized('tips.leixing') + kind)
}

/** The held count in words; nothing for a thing that the player lacks. */
export function heldWords(view: BaseViewComp, code: number, of = ''): string {
  const held = BagModel.ins.getItemCount(code)
  return held > 0 ? `${view.localized('tips.chiyou')}${MathUtls.toOneSimple(held)}${of}` : ''
}

/** A text that is taken out of the layout when there are no words. */
export function drawWords(view: BaseViewComp, name: string, text: string | null | undefined, textColor: string): void {
  view.setShown(name, !!text)
  if (text) {
    view.updateRichText(name, [{ text: CfgUtils.transferCfgDesc(text), textColor }])
  }
}
