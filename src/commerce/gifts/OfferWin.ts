/*
 * Runs a window that sells limited offers, whatever their source. A subclass supplies the offers
 * through take(); the window keeps them with the place of the current offer and of its tier, and
 * drawing, price and purchase are derived from these three. Selecting an offer goes through
 * choose(), which also picks a tier, while selecting a tier only changes the tier and redraws. The
 * offers carry their own functions for time, purchases and payment, so the window needs no
 * knowledge of the models behind them.
 */
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { priceText } from '../../net/host/prices'
import { BaseWinComp, goldenPrice, rich, stampGone, type TimeLook, XButton, XList, XListItem } from '../../ui'

const WORDS = 'ffe9c3'

/** A gift that is offered for a limited time, in one or several tiers. */
export interface Offer {
  readonly id: number
  /** kind of the offer */
  readonly kind: number
  /** charges */
  readonly tiers: readonly number[]
  /** pictures: icon, icon of the chosen offer, and background */
  readonly icon: string
  readonly chosen: string
  /** picture on an icon that several offers share */
  readonly sign?: string
  readonly box: string
  readonly figure?: string
  readonly title?: string
  readonly words?: string
  readonly hasDiscount?: boolean
  /** seconds */
  left(): number
  /**
   * Takes the place of a tier, whereas buy() takes the id of a charge.
   */
  isBought(tier: number): boolean
  buy(chargeId: number): void
}

/** Which offer a window begins with. */
export interface OfferData {
  readonly id?: number
  readonly mark?: number
  readonly type?: number
}

/** Colours and pictures of a tier. */
export interface TierLook {
  readonly colours: readonly [chosen: string, other: string]
  readonly pictures: readonly [chosen: string, other: string]
}

/** Shows offers one at a time, each with its tiers, items, price and remaining time. */
export abstract class OfferWin<Data extends OfferData = OfferData> extends BaseWinComp<Data | undefined> {
  protected offers: readonly Offer[] = []
  protected at = 0
  protected tier = 0

  protected abstract take(): readonly Offer[]
  protected abstract readonly timeLook: TimeLook

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
    this.get('listGift', XList, { repeatEventSingle: true })?.setSelectHandler((_: unknown, at: number) =>
      this.choose(at),
    )
    this.get('listTier', XList)?.setSelectHandler((_: unknown, at: number) => {
      this.tier = at
      this.keepDrawn(this.drawOffer)
    })
  }

  /**
   * Without a match for the data it was opened with, findIndex gives -1 and the window begins with
   * the first offer.
   */
  override initView(): void {
    this.offers = this.take()
    this.updateXList('listGift', this.offers)
    this.begin(
      Math.max(
        0,
        this.offers.findIndex((offer) => this.isAsked(offer)),
      ),
    )
  }

  protected isAsked({ id, kind }: Offer): boolean {
    const { mark, type, id: asked } = this._vdata ?? {}
    // The kind must match too, because ids may repeat between kinds. The type is compared if
    // given, otherwise the mark; without data nothing matches.
    return id === asked && kind === (type ?? mark)
  }

  protected begin(at: number): void {
    this.choose(at)
    this.get('listGift', XList, { selectedId: at })?.scrollTo(at)
  }

  protected get offer(): Offer | undefined {
    return this.offers[this.at]
  }

  protected choose(at: number): void {
    // A cleared selection reports -1; ignoring it keeps the current offer.
    if (at < 0) {
      return
    }
    // The list may have become shorter: place 3 among three offers falls back to 0.
    this.at = at < this.offers.length ? at : 0
    // isBought is taken off its offer and called without "this", so offers must supply it as a
    // function that doesn't need one.
    const { tiers = [], isBought } = this.offer ?? {}
    // Begins with the first tier not yet bought. Of three tiers with the first bought this is 1;
    // with all bought it is the last, 2.
    const open = tiers.findIndex((_, tier) => !isBought?.(tier))
    this.tier = open < 0 ? Math.max(0, tiers.length - 1) : open
    this.setShown('listTier', tiers.length > 1)
    if (tiers.length > 1) {
      this.updateXList('listTier', tiers)
      this.get('listTier', XList, { selectedId: this.tier })
    }
    this.keepDrawn(this.drawOffer)
    // Looks up the current offer whenever the time is asked for, so the label follows a change of
    // offer. With no offer the time is 0.
    this.tellTimeLeft('labTime', () => this.offer?.left() ?? 0, { ...this.timeLook, box: 'boxTime' })
  }

  protected get charge(): ChargeConfigRow | null {
    return models.ChargeModel.getChargeCfg(this.offer?.tiers[this.tier] ?? 0)
  }

  protected drawOffer(): void {
    const { offer, charge } = this
    // Without an offer or a row for its charge, the earlier picture stays as it is.
    if (!offer || !charge) {
      return
    }
    const { buy_time, props, money = 0, discount = 0 } = charge
    this.updateImg('imgBox', offer.box)
    this.updateImg('imgFigure', offer.figure)
    this.updateImg('imgTitle', offer.title)
    this.updateXList('listAward', GameUtils.createProps(props))
    this.updateLabel('labLimit', this.localized('act.xiangou', [buy_time ?? 1]))
    this.setShown('boxDiscount', offer.hasDiscount === true && discount > 0)
    this.updateLabel('labDiscount', `${discount}b`)
    this.setShown('boxWords', !!offer.words)
    this.updateRichText('labWords', [{ text: rich(offer.words ?? ''), textColor: WORDS }])
    // Only an offer with several tiers swaps its button for the stamp here. A single tier keeps
    // the button, and onBuy() answers with a message if it is bought.
    const isBought = offer.tiers.length > 1 && offer.isBought(this.tier)
    this.setShown('btnBuy', !isBought)
    stampGone(this, 'imgGot', isBought, charge)
    this.get('btnBuy', XButton)?.setBtnLabel(goldenPrice(money))
  }

  private onBuy(): void {
    const { offer, charge } = this
    // The time is checked at the tap as well, since an offer can run out while the window stays
    // open.
    if (offer && offer.left() <= 0) {
      zq.module.toast('act.giftOver', true)
    } else if (offer?.isBought(this.tier)) {
      zq.module.toast('welfare.yigoumai', true)
    } else if (offer && charge) {
      offer.buy(charge.id)
    }
  }
}

/** Draws a tier with its price. */
export class OfferTier extends XListItem<number> {
  /**
   * The first colour and picture are for the chosen tier, the second for the others. Subclasses
   * replace the pair to change the style.
   */
  protected readonly look: TierLook = {
    colours: ['#580a05', '#fff1cf'],
    pictures: ['welfare1#btn_xzyq2', 'welfare1#btn_xzyq'],
  }

  override dataChanged(): void {
    this.updateLabel('labTier', priceText(models.ChargeModel.getChargeCfg(this.data) ?? {}))
    this.selectChange()
  }

  override selectChange(): void {
    // Turns the selection into an index into both pairs of the look.
    const place = this.selected ? 0 : 1
    this.updateLabel('labTier', { colour: this.look.colours[place] })
    this.updateImg('imgTier', this.look.pictures[place])
  }
}

/** One of several offers; a frame lies around the chosen one. */
export class OfferIcon extends XListItem<Offer> {
  override dataChanged(): void {
    this.updateImg('imgIcon', this.data.icon)
    this.updateImg('imgSign', this.data.sign)
    this.selectChange()
  }

  override selectChange(): void {
    // The selection may change while the cell has no data, hence the check; an empty name takes
    // the frame away.
    this.updateImg('imgChosen', this.selected && this.data ? this.data.chosen : '')
  }
}

register('OfferTier', OfferTier)
register('OfferIcon', OfferIcon)
