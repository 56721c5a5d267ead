import { models } from '../../app/registry'
import { LimitGiftWin, offerOf } from './LimitGiftWin'
import type { Offer } from './OfferWin'
import type { OpenGift } from './PushedGiftModel'

/** A tier is gone once it was bought at all. */
const helpOf = (gift: OpenGift): Offer => ({
  ...offerOf(gift),
  isBought: (tier) => gift.model.getCount(gift.recharge_id[tier] ?? 0) > 0,
})

/** Gifts for those who need help on their way. */
export class ReviveGiftWin extends LimitGiftWin {
  override initView(): void {
    super.initView()
    this.setShown('listGift', this.offers.length > 1)
  }

  protected override take(): readonly Offer[] {
    return models.ReviveGiftModel.getOpenGift().map(helpOf)
  }
}
