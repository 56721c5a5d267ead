import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { stampGone, type TimeLook } from '../../ui'
import { type Offer, type OfferData, OfferWin } from './OfferWin'
import type { OpenGift } from './PushedGiftModel'

export interface PackData extends OfferData {
  /** place among those that are on sale */
  readonly tabIdx?: number
}

function offerOf({ id, model, recharge_id }: OpenGift): Offer {
  const picture = (name: string) => `picture@welfare/${name}_${id}`
  return {
    id,
    kind: 0,
    tiers: recharge_id.slice(0, 1),
    icon: picture('tab_jueban_h'),
    chosen: picture('tab_jueban_l'),
    box: picture('bg_bubanli'),
    figure: picture('img_xiaogou'),
    left: () => model.getLeftTime(id),
    isBought: () => model.isBuy(recharge_id.slice(0, 1)),
    buy: (charge) => models.ChargeModel.getGiftByChargeId(charge, model.getCount(charge)),
  }
}

/** Shows packs for functions that have just opened. */
export class JuebanGiftWin extends OfferWin<PackData> {
  override initView(): void {
    this.build(this._vdata?.tabIdx ?? 0)
  }

  private build(at: number): void {
    this.offers = this.take()
    this.setShown('listGift', this.offers.length > 1)
    this.updateXList('listGift', this.offers)
    if (this.offers.length > 0) {
      this.begin(at)
    } else {
      this.scheduleOnce(() => this.close())
    }
  }

  protected take(): readonly Offer[] {
    return models.JuebanGiftModel.getOpenGift().map(offerOf)
  }

  /** Draws the offer. A stamp replaces the button once the pack is bought. */
  protected override drawOffer(): void {
    super.drawOffer()
    const isBought = this.offer?.isBought(0) ?? false
    this.setShown('btnBuy', !isBought)
    stampGone(this, 'imgGot', isBought, this.charge ?? {})
  }

  protected readonly timeLook: TimeLook = {
    words: 'act.daojsi',
    spell: DateUtils.getFormatBySecond1,
    // an offer that has ended is removed from the window
    ended: () => this.offer && this.build(this.at),
  }
}
