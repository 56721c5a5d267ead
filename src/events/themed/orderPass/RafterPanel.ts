/*
 * Draws the level row for its subclasses and handles the row's plus button. On show, the row and
 * the subclass's own list are handed to `keepDrawn`. A tap on the button reads the same model and
 * picks one of two ways to buy the item named by `property`.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { ProgressBar } from '../../../engine'
import { YunBasePanel } from '../../YunBasePanel'
import type { RafterModel } from './RafterModel'

/** Base of both views, which show the level of the pass and sell the item that raises it. */
export abstract class RafterPanel extends YunBasePanel<RafterModel> {
  protected abstract drawList(): void

  override initEvents(): void {
    this.setOnClickButton('btnAdd', this.onAdd)
  }

  override initShow(): void {
    this.updateImg('imgOrder', CfgUtils.getIconByCode(this.actModel.config.property ?? 0))
    this.keepDrawn(this.drawLevel)
    this.keepDrawn(this.drawList)
    this.showTimeLeft('labelTime')
  }

  private drawLevel(): void {
    const { level, have, span, isTop } = this.actModel.progress
    this.updateLabel('labelLv', this.localized('common.Lv', level))
    this.updateLabel('labelVal', isTop ? have : `${have}/${span}`)
    // A span of 0 would divide by zero, so the bar is then full; 19 of 20 gives 0.95.
    this.get('pbLevel', ProgressBar, { progress: span > 0 ? have / span : 1 })
  }

  private onAdd(): void {
    const { config, day, orderLv: level, rows: cfg, isOrderBuy } = this.actModel
    const { property = 0, restrict = 0 } = config
    if (day < restrict) {
      zq.module.toast(this.localized('yunying.huodongkaiqi', restrict))
      return
    }
    // the shop of events sells the item, too
    const { shop_id } = zq.cfg.get('Prop').get('Prop').get(property) ?? {}
    // The shop's own entry wins over the `shop_id` of the item table.
    const shopItem = models.ShopModel.getShopDataByItem(property)?.cid ?? shop_id
    if (shopItem) {
      // A function, so the event is checked when it is called and not at the tap.
      const isOver = () => !models.YunModel.checkOpen(this.actId)
      GameUtils.openOrderPropsBuyWin({ shopItem, level, cfg, isOrderBuy, isOver })
    } else {
      zq.display.openWayOrShop(property)
    }
  }
}
