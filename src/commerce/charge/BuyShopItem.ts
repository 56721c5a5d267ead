/*
 * Draws one gift cell and picks the way its pack is obtained: by ad, with items, with money or as
 * a free claim. packOf joins the charge row with the purchase count, drawPack swaps the buy button
 * for the ad button where an ad pays, and clicks end in buy or onAd. The isSVIP flag of the gift
 * decides which model and which free request apply.
 */
import { AdType } from '../../app/items/AdVal'
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { XButton } from '../../ui'
import { isSoldOut, needsVip, type Pack, PackCell } from '../PackCell'
import type { LimitRow } from '../tables'
import { isForAd } from './giftRows'

export interface Gift {
  /** charge */
  readonly id: number
  readonly count: number
  readonly cfg: LimitRow
  /** one of the packs for VIP levels */
  readonly isSVIP?: boolean
}

/** A pack of the day, week or month, or for a VIP level. */
export class BuyShopItem extends PackCell<Gift> {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnAd', this.onAd)
  }

  protected override packOf({ id, count, cfg, isSVIP }: Gift): Pack | null {
    const charge = models.ChargeModel.getChargeCfg(id)
    const isNew = (isSVIP ? models.SVIPShopModel : models.BuyShopModel).checkNewRed2(cfg)
    return charge && { cfg: charge, bought: count, tag: cfg.tag, isNew, isLocked: needsVip(charge) }
  }

  protected override drawPack(pack: Pack): void {
    super.drawPack(pack)
    const isAd = !this.data.isSVIP && isForAd(this.data.cfg) && !isSoldOut(pack)
    this.setShown('btnAd', isAd)
    if (isAd) {
      this.setShown('btnBuy', false)
      this.get('btnAd', XButton)
        ?.setGrayScale(!models.AdModel.getAdInfo(AdType.DayGift).canWatch)
        .showRed(models.AdModel.canSkipAdWatch())
    }
  }

  protected buy({ cfg, isLocked, ...pack }: Pack): void {
    const { id, money = 0, vip_limit = 0, currency } = cfg
    // The order of the branches matters: a locked pack explains itself even if it is sold out, and
    // the free requests are reached only when the row has neither a currency nor a price above 0.
    if (isLocked) {
      const key = models.RoleModel.isSVIP(vip_limit) ? 'welfare.svipbuy' : 'welfare.vipbuy'
      zq.module.toast(this.localized(key, [vip_limit]))
    } else if (isSoldOut({ cfg, ...pack })) {
      return
    } else if (currency) {
      models.ChargeModel.buyWithThings(cfg)
    } else if (money > 0) {
      shared.SdkUtils?.pay(id)
    } else if (this.data.isSVIP) {
      zq.proxy.activity.reqSvipFreeGift(id)
    } else {
      zq.proxy.activity.reqGetDayAward(id)
    }
  }

  private onAd(): void {
    if (models.AdModel.getAdInfo(AdType.DayGift).canWatch) {
      this.watch(this.data.id)
    } else {
      models.AdModel.sayWhyNot(AdType.DayGift)
    }
  }

  /**
   * The id is passed in, so the callback claims the pack that was clicked even if the cell holds
   * another gift by then.
   */
  private watch(id: number): void {
    models.AdModel.watch(AdType.DayGift, () => zq.proxy.activity.reqGetDayAward(id))
  }
}

register('BuyShopItem', BuyShopItem)
