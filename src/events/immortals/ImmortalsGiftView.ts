/*
 * Draws the pack list of the feast and starts payments from it. ImmortalsModel supplies the packs
 * with their bought counts; each cell turns one into a Pack with a VIP lock, and the lock decides
 * both the text and the effect of its button.
 */
import { shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { isSoldOut, needsVip, type Pack, PackCell, vipName } from '../../commerce/PackCell'
import { register } from '../../engine'
import { ComBuyButton } from '../../ui'
import { ImmortalsModel, type ImmortalsPack, NEW_PACK } from './ImmortalsModel'
import { ImmortalsPanel } from './ImmortalsPanel'

/** Sells the packs of the feast. Sold-out ones come last. */
export class ImmortalsGiftView extends ImmortalsPanel {
  override initShow(): void {
    super.initShow()
    this.keepDrawn(this.markSeen)
  }

  protected drawPart(): void {
    const { packs } = ImmortalsModel.ins
    // Both filters keep the table's order, so a sold-out A and open B and C become B, C, A.
    this.updateXList('listView', [...packs.filter((pack) => !isSoldOut(pack)), ...packs.filter(isSoldOut)])
  }

  /** Removes the badge of a new pack, since the player sees it. */
  private markSeen(): void {
    if (zq.rd.checkRedTimes(NEW_PACK) > 0) {
      zq.rd.setRdTimes(NEW_PACK, 0)
    }
  }
}

export class ImmortalsGiftItem extends PackCell<ImmortalsPack> {
  protected packOf(pack: ImmortalsPack): Pack {
    return { ...pack, isLocked: needsVip(pack.cfg) }
  }

  /**
   * The VIP text is set after the base drawing, so that it is the one that stays on the button.
   */
  protected override drawPack(pack: Pack): void {
    super.drawPack(pack)
    if (pack.isLocked) {
      this.get('btnBuy', ComBuyButton)?.setActionText(vipName(pack.cfg.vip_limit ?? 0))
    }
  }

  /**
   * The lock is checked first: a locked pack gives a message, a sold-out one does nothing.
   */
  protected buy({ cfg, bought, isLocked }: Pack): void {
    if (isLocked) {
      zq.module.toast(this.localized('welfare.vipbuy', [cfg.vip_limit]))
    } else if (!isSoldOut({ cfg, bought })) {
      shared.SdkUtils?.pay(cfg.id, undefined, bought)
    }
  }
}

register('ImmortalsGiftView', ImmortalsGiftView)
register('ImmortalsGiftItem', ImmortalsGiftItem)
