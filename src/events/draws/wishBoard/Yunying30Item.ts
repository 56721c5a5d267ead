/*
 * Draws one bubble from its row and the event's model. Data and display can come in either order:
 * both register drawPrize, which waits until it has both. The model decides on prize, wins and
 * limit, so the same bubble serves boards with and without a wish. A tap opens the choice of
 * wishes or the tips of the prize.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { YunUtils } from '../../../app/events/YunUtils'
import { YunType } from '../../../app/events/YunyingConst'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { ProgressBar, register } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import { floatNode } from '../../../ui/display/float'
import type { BoardModel, BubbleRow } from './BoardModel'
import { isWishSlot, type YunYing30Model } from './YunYing30Model'

const FULL = 100

interface Bubble {
  readonly actId: number
  readonly cfg: BubbleRow
}

/** Shows a prize in a bubble. The bubble of the wish is empty until the player has chosen one. */
export class Yunying30Item extends BaseViewComp<Bubble> {
  private isAfloat = false

  override initShow(): void {
    this.makeButton(this.node, this.onClickItem)
    this.keepDrawn(this.drawPrize)
  }

  setData(data: Bubble): this {
    this.setViewData(data)
    this.keepDrawn(this.drawPrize)
    return this
  }

  private get model(): BoardModel {
    return models.YunModel.getModel<BoardModel>(this._vdata.actId)
  }

  /**
   * The type of the event is checked too, because onClickItem relies on this before it treats the
   * model as a YunYing30Model.
   */
  private get hasWish(): boolean {
    const { actId, cfg } = this._vdata
    return YunUtils.getChildType(actId) === YunType.ShenJi && isWishSlot(cfg)
  }

  private drawPrize(): void {
    if (!this.isShow || !this._vdata) {
      return
    }
    const { model } = this
    const { cfg } = this._vdata
    const { thing, won } = model.prizeOf(cfg)
    const limit = model.limitOf(cfg)
    // No limit stays undefined and so never counts as used up. Wins above the limit give 0, not a
    // negative number, which the tests for 0 below depend on.
    const left = limit === undefined ? undefined : Math.max(0, limit - won)
    this.onTweenUp()
    this.showProgress(left === 0)
    this.setShown('imgAdd', !thing)
    this.setShown('img_dj', !!thing && !!cfg.radio)
    this.showThing(thing, left === 0)
    // The row's own left_num decides whether a count is shown, even where the limit comes from the
    // chosen wish.
    const words = thing && cfg.left_num ? this.localized('yunying.xl', [left, limit]) : ''
    this.setShown('boxLimit', words !== '')
    this.updateLabel('lbCntLimit', words)
  }

  private showThing(thing: ItemPair | undefined, isGone: boolean): void {
    const { actId } = this._vdata
    const item = thing && GameUtils.createOneProp(thing)
    const quality = item?.cfg?.quality ?? 0
    const icon = this.updateImg('imgIcon', thing ? CfgUtils.getIconByCode(thing[0]) : '')
    // Set in both directions, so that an icon regains its colour when a redraw finds wins left.
    if (icon) {
      icon.grey = isGone
    }
    this.updateImg(
      'imgBubble',
      item ? `yunying30_0#img_qipao_${quality}` : `yunying30_${YunUtils.getActCfg(actId)?.skin ?? 1}#img_qipao_6`,
    )
    this.updateLabel('lbCnt', thing ? MathUtls.toOneSimple(thing[1]) : '')
    if (item) {
      // Sizes are percentages: 80 gives a scale of 0.8, and a quality without an entry gives 1. An
      // empty bubble keeps its scale.
      this.node.setScale((this.model.config.bubble?.[quality] ?? FULL) / FULL)
    }
  }

  /** Shows the progress to the next guaranteed big prize. */
  private showProgress(isGone: boolean): void {
    const { cid, radio } = this._vdata.cfg
    const sure = this.model.sureAfter(cid)
    // A number of 0 or undefined hides the bar, which also protects the division below.
    const isShown = !!sure && !!radio && !isGone
    this.setShown('img_jindutiao', isShown)
    if (isShown) {
      this.updateLabel('labelPro', `${this.model.count}/${sure}`)
      // The bar stops at full, while the label shows the plain numbers: 70 of 60 gives 1 here.
      this.get('imgPro', ProgressBar, { progress: Math.min(1, this.model.count / sure) })
    }
  }

  private onTweenUp(): void {
    // drawPrize runs again with each change; without this flag each run would start a further
    // floating.
    if (!this.isAfloat) {
      this.isAfloat = true
      floatNode(this.node, this.model.config.speed?.[this._vdata.cfg.cid])
    }
  }

  private onClickItem(): void {
    const { actId, cfg } = this._vdata
    if (this.hasWish) {
      const { wish } = this.model as unknown as YunYing30Model
      zq.module.open(UIID.WishSelectedWin, { actId, wish })
      return
    }
    // The tips are for a single piece, whatever amount the bubble shows.
    const thing = GameUtils.createOneProp([cfg.award, 1])
    if (thing) {
      zq.display.openTips(thing)
    }
  }
}

register('Yunying30Item', Yunying30Item)
