/*
 * Turns gifts for progress into offers that the base window can list, draw and sell. Offers hold
 * closures over their gift, so an update from the server is shown by building the offer anew from
 * the gift in the event. When a gift goes, the whole list is taken again and the window starts
 * over at the top. When no gift is left, the window closes.
 */
import {
  chargesOf,
  getPushCfg,
  getPushGiftTime,
  isTierBought,
  type PushGift,
  PushGiftType,
} from '../../app/items/pushGifts'
import { models, shared } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { type TimeLook, XList } from '../../ui'
import { type Offer, OfferTier, OfferWin, type TierLook } from './OfferWin'

/** Kind of gift -> icon, and picture of the title. */
const LOOKS: { readonly [type: number]: readonly [icon: string, title?: string] | undefined } = {
  [PushGiftType.level]: ['maoxianlibao', 'tgcz'],
  [PushGiftType.tower]: ['fengyao'],
  [PushGiftType.jinjie]: ['jingjielibao', 'djzl'],
  [PushGiftType.egg]: ['xuedanlibao', 'xdkk'],
}

function offerOf(gift: PushGift): Offer {
  const { id, type } = gift
  // A kind without an entry gets an empty icon name and no title.
  const [icon = '', title] = LOOKS[type] ?? []
  const words = zq.cfg.get('ActiPush').get('Config')[`push_${type}`]
  return {
    id,
    kind: type,
    tiers: chargesOf(getPushCfg(gift)),
    hasDiscount: true,
    icon: `welfare_zh#icon_${icon}_2`,
    chosen: `welfare_zh#icon_${icon}_1`,
    box: 'picture@welfare/img_lihui_05',
    ...(title && { title: `welfare10#img_${title}` }),
    ...(words && { words: words.replace('{0}', String(id)) }),
    // Time and purchases are asked of this very gift object each time, not copied into the offer.
    left: () => getPushGiftTime(gift),
    isBought: (tier) => isTierBought(gift, tier),
    buy: (charge) => shared.SdkUtils?.pay(charge),
  }
}

/** Shows gifts for progress. The gift that ends first is at the top. */
export class ActPushGiftWin extends OfferWin {
  override initEvents(): void {
    super.initEvents()
    this.addEvent('PushGiftUpdate', (_, { end, info }) => this.onUpdate(info, end === true))
  }

  protected take(): readonly Offer[] {
    const gifts = models.WelfareModel.getPushGifts()
    // Least time left comes first: gifts with 500, 60 and 300 seconds are listed as 60, 300, 500.
    return gifts.sort((a, b) => getPushGiftTime(a) - getPushGiftTime(b)).map(offerOf)
  }

  protected readonly timeLook: TimeLook = { spell: DateUtils.getFormatBySecond3_1 }

  private onUpdate(gift: PushGift, isGone: boolean): void {
    if (!models.WelfareModel.isHasPushGift()) {
      this.close()
    } else if (isGone) {
      this.offers = this.take()
      // Drops the old selection first, as its place belongs to the list that is about to be
      // replaced.
      this.get('listGift', XList, { selectedId: -1 })
      this.updateXList('listGift', this.offers)
      this.begin(0)
    } else {
      // Compares the kind as well, since gifts of different kinds may share an id.
      const isIt = ({ id, kind }: Offer) => id === gift.id && kind === gift.type
      this.offers = this.offers.map((offer) => (isIt(offer) ? offerOf(gift) : offer))
      this.updateXList('listGift', this.offers)
      // Redraws without begin(), so the player stays on the same offer and tier.
      this.drawOffer()
    }
  }

  override onDestroy(): void {
    super.onDestroy()
    zq.gms.dispatchEvent('PushGiftClose')
  }
}

export class ProgressTier extends OfferTier {
  protected override readonly look: TierLook = {
    colours: ['#7a450e', '#fcf7d9'],
    pictures: ['welfare17#btn_jiageyq02', 'welfare17#btn_jiageyq01'],
  }
}

register('ProgressTier', ProgressTier)
