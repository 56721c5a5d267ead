/*
 * Draws a prize in a floating bubble and opens its details on a tap. Data can arrive before or
 * after the component is shown, so both ways call the same drawing step, which does nothing until
 * both conditions hold. New data replace the picture, count and mark, while the floating is
 * started just once.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import { floatNode } from '../../../ui/display/float'

/** height and seconds of the floating; neighbours have different ones */
const FLOATS = ['[10,1.6]', '[14,2.1]'] as const

export interface GiftBubble {
  /** item code */
  readonly itemId: number
  readonly count: number
  /** place among the bubbles */
  readonly index: number
  /** a big prize */
  readonly radio?: number | undefined
}

/** Shows a prize in a bubble. */
export class XueZhaoGiftIcon extends BaseViewComp<GiftBubble> {
  /**
   * Stays true after the first drawing, so that further data don't start a second floating on the
   * same node.
   */
  private isAfloat = false

  override initShow(): void {
    this.makeButton('btnNode', this.showTips)
    this.drawBubble()
  }

  setData(data: GiftBubble): this {
    this.setViewData(data)
    this.drawBubble()
    return this
  }

  private drawBubble(): void {
    if (!this.isShow || !this._vdata) {
      return
    }
    const { itemId, count, index, radio } = this._vdata
    // A code without a configuration counts as quality 0, which still names a bubble picture.
    const quality = CfgUtils.getCfgByCode(itemId)?.quality ?? 0
    this.updateImg('imgQipao', `yunying5_1#img_qipao_${quality}`)
    this.updateImg('imgIcon', CfgUtils.getIconByCode(itemId))
    this.updateLabel('labCount', MathUtls.toOneSimple(count))
    this.setShown('imgMark', !!radio)
    const node = this.get('node1')
    if (node && !this.isAfloat) {
      this.isAfloat = true
      // Place 1 takes the first entry and place 2 the second, so the two move out of step.
      floatNode(node, FLOATS[index % 2 === 1 ? 0 : 1])
    }
  }

  private showTips(): void {
    const { itemId, count } = this._vdata
    const thing = GameUtils.createOneProp([itemId, count])
    if (thing) {
      zq.display.openTips(thing)
    }
  }
}

register('XueZhaoGiftIcon', XueZhaoGiftIcon)
