/*
 * Draws the cells of the auction: one for a listing, one for a tab. A listing is redrawn when its
 * data changes and once a second, because its buttons, tag and countdown depend on the server's
 * clock. Prices and the question of who leads come from `offerOf`, both for drawing and for
 * clicks. A like is sent straight away, while a bid or purchase first opens `AuctionAlertWin`.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, BtnColorType, CommonTabItem2, XButton, XListItem } from '../../ui'
import { AuctionModel, type AuctionTab, type Listing } from './AuctionModel'
import { offerOf } from './offer'

const NAME_LENGTH = 8
/**
 * Codes above this are custom beasts; the limit has to agree with `CUSTOM` in `AuctionModel`.
 */
const CUSTOM = 99_999_999
/**
 * Seconds before the end from which the countdown changes colour.
 */
const SOON = 300
const COLOUR = { calm: '188d1c', soon: 'cf4741' } as const
const TAGS = ['tag_jingpaizhong', 'tag_lingxian'] as const

/** Something that is up for sale. */
export class AuctionItem extends XListItem<Listing> {
  /**
   * Raw code of the thing drawn last, so that the tick each second doesn't build the same item
   * again.
   */
  private shown = 0

  override initEvents(): void {
    this.setOnClickButton('btnLike', () => zq.proxy.auction.reqAuctionLike(this.data.uniq_id))
    // The bid button turns into a purchase when the offer says `isOne`; `btnBuy` is a purchase
    // whatever the offer says.
    this.setOnClickButton('btnBid', () => this.ask(offerOf(this.data).isOne))
    this.setOnClickButton('btnBuy', () => this.ask(true))
    // The tick also reaches a cell that has no data yet.
    this.addEvent('GlobalPerSecond', () => this.data && this.dataChanged())
  }

  private ask(isOne: boolean): void {
    zq.module.open(UIID.AuctionAlertWin, { data: this.data, nextPrice: offerOf(this.data).nextPrice, isOne })
  }

  override dataChanged(): void {
    this.drawThing()
    this.drawPrices()
    this.drawTime()
    this.updateImg('btnLikeImg', `auction1#${this.data.like === 0 ? 'img_huisexin' : 'img_hongsexin'}`)
  }

  private drawThing(): void {
    const [raw = 0, count = 1] = AuctionModel.ins.goodsOf(this.data)?.item ?? []
    // The shortened code is used for name, colour and ordinary items; a custom beast is looked up
    // by its raw code.
    const code = AuctionModel.ins.getItemId(raw)
    if (raw > CUSTOM) {
      this.get('BaseItem', BaseItem, { data: models.CardModel.getCustomBeastVoByCode(raw) })
    } else if (this.shown !== raw) {
      this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([code, count]) })
    }
    this.shown = raw
    this.updateLabel('labName', {
      text: StringUtils.sub(GameUtils.createOneProp([code, 1])?.name, NAME_LENGTH, true),
      colour: CfgUtils.getQualityColorByCode(code),
    })
  }

  private drawPrices(): void {
    const { currency, nextPrice, fixedPrice, isOne, leads } = offerOf(this.data)
    const time = zq.timer.getServerTime()
    // The start belongs to the sale and the end doesn't: from 100 to 200, a bid at 100 is possible
    // and one at 200 isn't.
    const isOpen = time >= Number(this.data.start_time) && time < Number(this.data.end_time)
    const icon = CfgUtils.getIconByCode(currency)
    this.updateImg('imgBid', icon)
    this.updateImg('imgBuy', icon)
    // A leading player sees the next price even if the offer says `isOne`.
    this.updateLabel('labBid', isOne && !leads ? fixedPrice : nextPrice)
    this.updateLabel('labBuy', fixedPrice)
    // Leading is tested first, so it hides the word for buying.
    const word = leads ? 'auction.yijingjia' : isOne ? 'common.buy' : 'auction.jingjia'
    // Whoever leads can't bid again, but may still use `btnBuy` below.
    this.get('btnBid', XButton)
      ?.setBtnLabel(this.localized(word))
      .setDefaultBgByType(BtnColorType.Small_Yellow)
      .setClickEnable(isOpen && !leads)
      .setGrayScale(!isOpen || leads)
    this.get('btnBuy', XButton)
      ?.setBtnLabel(this.localized('common.buy'))
      .setDefaultBgByType(BtnColorType.Small_Yellow)
      .setClickEnable(isOpen)
      .setGrayScale(!isOpen)
    // Likes are possible before the sale starts, until it ends.
    this.get('btnLike', XButton)?.setClickEnable(time < Number(this.data.end_time))
  }

  private drawTime(): void {
    const { start_time, end_time, status } = this.data
    const time = zq.timer.getServerTime()
    // Seconds until the start and until the end; both turn negative once passed.
    const [ahead, left] = [Number(start_time) - time, Number(end_time) - time]
    this.setShown('imgTag', ahead <= 0 && left > 0)
    // Status 0 and 1 pick from `TAGS`; other values get the third image.
    this.updateImg('imgTag', `auction1#${TAGS[status] ?? 'tag_beichao'}`)
    if (left <= 0) {
      this.updateRichText('labTime', this.localized('auction.paimaijieshu'))
    } else if (ahead > 0) {
      this.updateRichText('labTime', this.localized('auction.xxhoukaishi', [DateUtils.getFormatBySecond1(ahead)]))
    } else {
      // With 301 seconds left the colour is still calm, with 300 it no longer is.
      const colour = left > SOON ? COLOUR.calm : COLOUR.soon
      const words = this.localized('auction.xxhoujieshu', [colour, DateUtils.getFormatBySecond1(left)])
      this.updateRichText('labTime', words)
    }
  }
}

/** A kind of goods. */
export class AuctionTabItem extends CommonTabItem2 {
  override dataChanged(): void {
    super.dataChanged()
    // the text has a single colour, since the colours of the qualities can't be read on a dark tab
    const { text, icon } = this.data as unknown as AuctionTab
    // Only the text is replaced after the base class has drawn the tab, cut to the same length as
    // names of listings.
    this.updateLabel('labText', StringUtils.sub(text, NAME_LENGTH))
    this.setShown('imgIcon', icon !== '')
    this.updateImg('imgIcon', icon)
  }
}

// Registration happens when the module is imported.
register('AuctionItem', AuctionItem)
register('AuctionTabItem', AuctionTabItem)
