/*
 * Lists the packs that the player may buy and passes purchases on to `ChargeModel`. The order
 * comes from the shop table, but packs that are sold out move to the end.
 */
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { isSoldOut, needsVip, type Pack, PackCell } from '../../commerce/PackCell'
import { register } from '../../engine'
import { BasePanelComp } from '../../ui'
import { XianLingModel } from './XianLingModel'

/** Sells packs with items for the call, for money or items. */
export class XianLingShopView extends BasePanelComp<undefined> {
  override initShow(): void {
    this.keepDrawn(this.drawPacks)
  }

  private drawPacks(): void {
    // Copies the values before sorting, because `sort` would otherwise reorder the shared table.
    const rows = [...zq.cfg.get('HatchXian').get('Shop').values].sort((a, b) => a.order - b.order)
    // Since `sort` is stable, both halves keep their order: if the first of the packs 1, 2, 3 is
    // sold out, the list shows 2, 3, 1.
    const packs = rows
      .flatMap(({ id, tag }): Pack | [] => {
        const cfg = models.ChargeModel.getChargeCfg(id)
        return cfg && !needsVip(cfg) ? { cfg, bought: XianLingModel.ins.getBought(id), tag } : []
      })
      .sort((a, b) => Number(isSoldOut(a)) - Number(isSoldOut(b)))
    this.updateXList('listView', packs)
  }
}

export class XianLingShopItem extends PackCell<Pack> {
  protected packOf(pack: Pack): Pack {
    return pack
  }

  protected buy({ cfg, bought }: Pack): void {
    models.ChargeModel.getGiftByChargeId(cfg.id, bought)
  }
}

register('XianLingShopView', XianLingShopView)
register('XianLingShopItem', XianLingShopItem)
