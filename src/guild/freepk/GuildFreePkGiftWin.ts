/*
 * Lists the packs on sale and starts the purchase of the chosen one. The window draws the list or
 * an empty hint; each cell picks the way of buying from the pack's configuration.
 */
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { isFree, type Pack, PackCell } from '../../commerce/PackCell'
import { register } from '../../engine'
import { BaseWinComp } from '../../ui'
import { packsOnSale } from './packs'

/** Sells packs for the free fights. */
export class GuildFreePkGiftWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.keepDrawn(this.drawPacks)
  }

  private drawPacks(): void {
    const packs = packsOnSale()
    this.updateXList('aBox', packs)
    this.setShown('imgNothing', packs.length === 0)
  }
}

export class GuildFreePkGiftItem extends PackCell<Pack> {
  protected packOf(pack: Pack): Pack {
    return pack
  }

  protected buy({ cfg, bought }: Pack): void {
    // The order matters: a pack with a currency opens the purchase window, whatever isFree says.
    // Of the rest, paid packs go to the charge model and free ones are requested directly, one at
    // a time.
    if (cfg.currency) {
      zq.module.open(UIID.LimitedCoinBuyWin, { id: cfg.id, actData: { comBuy: bought } })
    } else if (!isFree(cfg)) {
      models.ChargeModel.getGiftByChargeId(cfg.id, bought)
    } else {
      zq.proxy.guild.reqGuildMeleeAdvAward(cfg.id, 1)
    }
  }
}

register('GuildFreePkGiftItem', GuildFreePkGiftItem)
