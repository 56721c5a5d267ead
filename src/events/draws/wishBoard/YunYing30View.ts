/*
 * Adds a chosen wish to the common board. Each drawing compares the limit of the biggest prize
 * with its wins and hides what no longer applies. Taps on the draw buttons pass through mayDraw,
 * which drops hasty ones and points at the wish's bubble while none is chosen.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { game } from '../../../engine'
import { PrizeClass } from '../tables'
import { BoardView } from './BoardView'
import { isWishSlot, type WishConfig, type YunYing30Model } from './YunYing30Model'

/** milliseconds between two taps on any of the buttons */
const REST = 400

/** Shows the board with a wish. */
export class YunYing30View extends BoardView<YunYing30Model, WishConfig> {
  protected override readonly buttons = { one: 'btnOne', many: 'btnTen', words: 'yunying.duobao' } as const
  protected override readonly skipKey = StorageKey.Yunying30Jump
  /**
   * Minus infinity lets the first tap pass at any clock value.
   */
  private lastTap = Number.NEGATIVE_INFINITY

  protected override get coolMilliseconds(): number {
    return 300
  }

  protected override get rules(): string | undefined {
    return this.config[this.actModel.getExplain()]
  }

  private get topBubble() {
    return this.actModel.bubbles.find(({ radio }) => radio === PrizeClass.biggest)
  }

  protected override drawState(): void {
    super.drawState()
    const { actModel: model, topBubble } = this
    const left = topBubble ? (model.limitOf(topBubble) ?? 0) - model.prizeOf(topBubble).won : 0
    this.setShown('img_di1', left > 0)
    this.setShown('boxWish', model.hasWishes)
    // The finger is removed with each drawing; a later tap brings it back while the choice is
    // still open.
    this.point(false)
  }

  protected override drawCosts(): void {
    super.drawCosts()
    this.updateLabel('lbCnt', this.actModel.wishCnt)
  }

  protected override mayDraw(count: number): boolean {
    const now = game.clock.now()
    // A dropped tap does not move lastTap: after a tap at 1000, one at 1300 is dropped, but one at
    // 1400 passes.
    if (now - this.lastTap < REST) {
      return false
    }
    this.lastTap = now
    const { topBubble } = this
    this.point(!this.actModel.bigAward && !!topBubble && isWishSlot(topBubble))
    return super.mayDraw(count)
  }

  /** Shows or hides a finger at the place of the wish. */
  private point(isHere: boolean): void {
    const code = GameUtils.getGuideEff()
    // The node is found by cid, though bubbles are filled by position, so both have to agree for
    // this prize.
    const slot = this.get(`item${this.topBubble?.cid}`)
    if (isHere) {
      zq.display.addSkeletonNode(code, slot, { isAutoPlay: true, loop: true, y: 0 })
    } else {
      slot?.getChild(String(code))?.destroy()
    }
  }
}
