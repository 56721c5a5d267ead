/*
 * Lists the goods of the node whose row the caller passes as `cfg`. Opening requests them only if
 * the model doesn't yet count this shop as opened. Drawing reads the model alone, so it also copes
 * with goods that haven't arrived: the list is then empty.
 */
import { zq } from '../../app/zq'
import { goodsById } from '../../commerce/shops/goods'
import { BaseWinComp } from '../../ui'
import { FairylandModel } from './FairylandModel'
import './FairylandShopItem'
import { HARD } from './keys'
import type { NodeRow } from './tables'

/** The mystery shop of a node. */
export class FairylandShopWin extends BaseWinComp<{ readonly cfg: NodeRow }> {
  private readonly model = FairylandModel.ins

  override initEvents(): void {
    // a new day starts a new path, on which the player hasn't reached a shop yet
    this.addEvent('GlobalCrossDay', () => this.close())
  }

  override initView(): void {
    if (!this.model.getShopRewardState(this.level)) {
      zq.proxy.fairyland.Req_Fairyland_Award(HARD, this.level)
    }
    this.updateLabel('labTitle', this._vdata.cfg.actual)
    this.keepDrawn(this.drawGoods)
  }

  private get level(): number {
    return this._vdata.cfg.cid
  }

  private drawGoods(): void {
    const { level } = this
    // Sorted by goods code in a copy, so the order of the cells doesn't depend on the order in the
    // model.
    const goods = [...this.model.getShopLstById(level)].sort(([a], [b]) => a - b)
    this.updateXList(
      'listGoods',
      goods.flatMap(([id, cont]) => {
        // Goods without a row in the tables are skipped, as a cell can't be drawn without its
        // `conf`.
        const conf = goodsById(id)
        return conf ? [{ conf, level, cont }] : []
      }),
    )
  }
}
