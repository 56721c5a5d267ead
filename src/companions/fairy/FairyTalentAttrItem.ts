/*
 * Writes one attribute of a talent as two texts, the present worth with its name and the next
 * worth alone.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { register } from '../../engine'
import { XListItem } from '../../ui'

export interface TalentGain {
  /** of the attribute */
  readonly id: number
  readonly now: number | string
  readonly next: number | string
}

/** Shows an attribute of a talent, now and at the next level. */
export class FairyTalentAttrItem extends XListItem<TalentGain> {
  override dataChanged(): void {
    const { id, now, next } = this.data
    // A next worth of 0 means that there is nothing to rise to, so arrow and text are hidden.
    // `Number` makes the text "0" count as well.
    const rises = Number(next) !== 0
    this.updateLabel('lbNow', this.told(id, now))
    this.updateLabel('lbNext', CfgUtils.getAttr(id, next).showValue)
    this.setShown('imgArrow', rises)
    this.setShown('lbNext', rises)
  }

  private told(id: number, worth: number | string): string {
    const { name, showValue } = CfgUtils.getAttr(id, worth)
    return `${this.localized('common.forAll')}${name}：${showValue}`
  }
}

register('FairyTalentAttrItem', FairyTalentAttrItem)
