/*
 * Draws one prize of the pool as a floating item with icon, count and tips. Both initShow and
 * setData register drawPrize, which returns until display and data are there, so either may come
 * first. Later drawings refresh the images and the size, while the floating and the lights start
 * once.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import { floatNode } from '../../../ui/display/float'
import type { PrizeRow } from '../tables'
import type { Yunying56Model } from './Yunying56Model'

const LIGHTS = [51060002, 51060001] as const
const [X, Y] = [-50, 25] as const
const FULL = 100

interface Bubble {
  readonly actId: number
  readonly cfg: PrizeRow
}

/** Shows a prize in the pool. A big one has light around it instead of a bubble. */
export class Yunying56BubbleItem extends BaseViewComp<Bubble> {
  /**
   * Keeps repeated drawings from stacking another motion and more lights on the same node.
   */
  private isAfloat = false

  override initShow(): void {
    this.makeButton(this.node, this.showTips)
    this.keepDrawn(this.drawPrize)
  }

  setData(data: Bubble): this {
    this.setViewData(data)
    this.keepDrawn(this.drawPrize)
    return this
  }

  /**
   * Builds the item with a count of 1, since the label shows the real number. Gives null for a row
   * without an award, which brings up imgAdd and makes a tap do nothing.
   */
  private get thing() {
    const { award } = this._vdata?.cfg ?? {}
    return award ? GameUtils.createOneProp([award, 1]) : null
  }

  private drawPrize(): void {
    if (!this.isShow || !this._vdata) {
      return
    }
    const { thing } = this
    const { id, award = 0, award_num = 1, radio } = this._vdata.cfg
    const model = models.YunModel.getModel<Yunying56Model>(this._vdata.actId)
    const { bubble, speed } = model.config
    const quality = thing?.cfg?.quality ?? 0
    this.setShown('imgAdd', !thing)
    this.updateImg('imgIcon', thing ? CfgUtils.getIconByCode(award) : '')
    this.updateImg('imgBubble', quality && !radio ? `yunying56_0#img_qipao_${quality}` : '')
    this.updateLabel('lbCnt', MathUtls.toOneSimple(award_num))
    this.setShown('Node', !!radio)
    if (thing) {
      // The table gives percent: 80 becomes a scale of 0.8, and a quality without an entry keeps
      // 100 / 100 = 1.
      this.node.setScale((bubble?.[quality] ?? FULL) / FULL)
    }
    if (!this.isAfloat) {
      this.isAfloat = true
      floatNode(this.node, speed?.[id])
      for (const light of radio ? LIGHTS : []) {
        zq.display.addSkeletonNode(light, this.get('Node'), { isAutoPlay: true, loop: true, x: X, y: Y })
      }
    }
  }

  private showTips(): void {
    const { thing } = this
    if (thing) {
      zq.display.openTips(thing)
    }
  }
}

register('Yunying56BubbleItem', Yunying56BubbleItem)
