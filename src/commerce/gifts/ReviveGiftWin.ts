import { models } from '../../app/registry'
import { LimitGiftWin, offerOf } from './LimitGiftWin'
import type { Offer } from './OfferWin'
import type { OpenGift } from './PushedGiftModel'

/** Describes a gift for its window. A tier of these gifts can be bought only once. */
const helpOf = (gift: OpenGift): Offer => ({
  ...offerOf(gift),
  isBought: (tier) => gift.model.getCount(gift.recharge_id[tier] ?? 0) > 0,
})

/** Shows gifts for players who are stuck in the game. */
export class ReviveGiftWin extends LimitGiftWin {
  override initView(): void {
    super.initView()
    this.setShown('listGift', this.offers.length > 1)
  }

  protected override take(): readonly Offer[] {
    return models.ReviveGiftModel.getOpenGift().map(helpOf)
  }
}
