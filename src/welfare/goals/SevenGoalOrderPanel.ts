/*
 * Draws the pass level, the points gained since that level and a bar towards the next one. `type`
 * selects the pass, and `kind` looks up its model anew on each use, so the same panel can serve
 * other passes. The plus button hands the level data to the shop window after checking that points
 * can be bought now.
 */
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { hasView, openOther } from '../../items/otherViews'
import { BaseViewComp, uiidOf } from '../../ui'
import { isPassOver, type PassKind, passOf } from './passKinds'
import { OrderEvent } from './passTypes'

const SHOP = 'PriivilegeShopBuyWin'

/** Shows the level that the player has reached, and a button to buy more points. */
export class SevenGoalOrderPanel extends BaseViewComp {
  static override readonly saved: readonly string[] = ['type']
  type: number = OrderEvent.seven

  private get kind(): PassKind {
    return passOf(this.type)
  }

  /** the shop's number for points; 0 if they aren't sold */
  private get goods(): number {
    return zq.cfg.get('Prop').get('Prop').get(this.kind.model().getCost())?.shop_id ?? 0
  }

  override initEvents(): void {
    this.setOnClickButton('btnJia', this.onBuy)
  }

  override initShow(): void {
    this.updateImg('imgIconFirst', this.kind.image)
    this.setShown('btnJia', this.goods > 0 && hasView(uiidOf(SHOP)))
    this.keepDrawn(this.drawLevel)
  }

  private drawLevel(): void {
    const model = this.kind.model()
    const level = model.getOrderLevelCfg()
    // Happens only if the level table is empty, because a score below the first level still yields
    // that level.
    if (!level) {
      return
    }
    const done = model.getScore() - level.exp
    // With levels at 200 and 300 points and a score of 250, the label is 50/100 and the bar half
    // full. The last level has no successor, so the span is 0: the bar is full and the label shows
    // just the extra points.
    const span = (model.getLevelCfg(level.id + 1) ?? level).exp - level.exp
    this.updateLabel('labContent', `Lv.${level.id}`)
    this.updateLabel('labPb', span > 0 ? `${done}/${span}` : String(done))
    this.get('pbOrder', ProgressBar, { progress: span > 0 ? Math.max(0, done / span) : 1 })
  }

  private onBuy(): void {
    const model = this.kind.model()
    const { goods: shopItem } = this
    if (model.day < model.getPointsRestrict()) {
      zq.module.toast(Tip.passOpensLater)
    } else if (model.getToMaxScore() <= 0) {
      zq.module.toast(Tip.trackIsTop)
    } else if (shopItem) {
      const level = model.getOrderLevelCfg()?.id ?? 0
      const isOrderBuy = Boolean(model.getBuyOrderState())
      // A function, so the shop window can ask again while it is open.
      const isOver = () => isPassOver(this.type)
      openOther(SHOP, { shopItem, level, cfg: model.getOrderCfg(), isOrderBuy, isOver })
    }
  }
}

register('SevenGoalOrderPanel', SevenGoalOrderPanel)
