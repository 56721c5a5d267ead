/*
 * Shows the player's own goods, the day's sales, the question before a bid and the notice of lost
 * bids. The first two windows read `AuctionModel` and are redrawn from it, while the question and
 * the notice work on the data they were opened with. Prices come from `offerOf`, and bids and log
 * requests leave through the auction proxy. `thingOf` gives the log and the notice the same form
 * of name, count and colour.
 */
import type { Message } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { DadoZarAr } from '../../app/items/GlobalConst'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { CommonGainItem } from '../../items/gain/CommonGainItem'
import { playHeadline } from '../../partners/growth/headline'
import { BaseWinComp, BtnColorType, coloured, type Rich, rich, XButton, XListItem } from '../../ui'
import './AuctionItem'
import { type AuctionLog, AuctionModel, type Listing } from './AuctionModel'
import { offerOf } from './offer'

const LOG_COLOUR = '#82705b'
const OUTBID = 50000142
const SOLD_OUT = 1

/** Gives name and count of the goods, in the colour of their quality. */
function thingOf(id: number, wrap = (name: string): string => name, ground?: number): Rich {
  // Unknown goods fall back to item 0 and a count of 1, so a missing config row doesn't stop the
  // drawing.
  const [raw = 0, count = 1] = AuctionModel.ins.goodsOf({ id })?.item ?? []
  const code = AuctionModel.ins.getItemId(raw)
  // The prop is made only for its name. The real count is appended below.
  const name = GameUtils.createOneProp([code, 1])?.name ?? ''
  return coloured(`${wrap(name)}x${count}`, CfgUtils.getQualityColorByCode(code, ground))
}

/** Lists the goods that the player follows or leads with his bid. */
export class AuctionMyWin extends BaseWinComp<undefined> {
  override initView(): void {
    // Sends no request of its own: it shows what the model holds, which `AuctionPage` has asked
    // for.
    this.keepDrawn(this.drawGoods)
  }

  private drawGoods(): void {
    this.updateXList('listGoods', AuctionModel.ins.getListByMy())
  }
}

/** Lists the goods that were sold today, with their buyers. */
export class AuctionLogWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.keepAsked(this.ask)
    this.keepDrawn(this.drawLog)
  }

  private drawLog(): void {
    // The proxy fills this list line by line as the server's answers arrive.
    this.updateXList('listLog', AuctionModel.ins.log.list)
  }

  private ask(): void {
    zq.proxy.auction.reqAuctionLog()
    // Server time is in seconds and the formatter takes milliseconds.
    this.updateLabel('labDay', DateUtils.formatTime(zq.timer.getServerTime() * 1000, this.localized('auction.md')))
  }
}

export class AuctionLogItem extends XListItem<AuctionLog> {
  override dataChanged(): void {
    const { type, role_id, role_name, id, price } = this.data
    // Both ids are turned into strings, so that a number and a string with the same digits count
    // as equal.
    const isOwn = String(role_id) === String(models.RoleModel.role_id)
    // Picks the sentence: 1 for another buyer, 2 for the player, and 3 and 4 for the same two when
    // the type is `SOLD_OUT`. A sale of that type to the player gives 3 + 1 = 4.
    const row = (type === SOLD_OUT ? 3 : 1) + (isOwn ? 1 : 0)
    // The callback draws the line again, for a server name that comes later. It reads `this.data`
    // anew, so a cell that has since been given another line draws that one.
    const server = isOwn ? '' : this.getServerNameById(role_id, () => this.dataChanged())
    // The player's own sentences get two values and the others three, so the placeholders in the
    // `Log` table must follow this order.
    const values = isOwn ? [thingOf(id), price] : [thingOf(id), `[${server}]${role_name}`, price]
    const words = GameUtils.replaceText(zq.cfg.get('Auction').get('Log').get(row)?.dec, values)
    this.updateRichText('labLog', `<color=${LOG_COLOUR}>${words}</color>`)
  }
}

export interface AuctionQuestion {
  readonly data: Listing
  readonly nextPrice: number
  readonly isOne: boolean
}

/** Asks before the player bids or buys. */
export class AuctionAlertWin extends BaseWinComp<AuctionQuestion> {
  override initEvents(): void {
    this.setOnClickButton('btnCancel', this.close)
    this.setOnClickButton('btnSure', this.agree)
  }

  /**
   * What the player pays. If the next bid would be 405 and the fixed price is 400, a purchase
   * costs 400. `initView` and `agree` both use this, so the amount shown is the amount sent.
   */
  private get amount(): number {
    const { data, nextPrice, isOne } = this._vdata
    return isOne ? offerOf(data).fixedPrice : nextPrice
  }

  override initView(): void {
    const { data, isOne } = this._vdata
    const [raw = 0, count = 1] = AuctionModel.ins.goodsOf(data)?.item ?? []
    const code = AuctionModel.ins.getItemId(raw)
    const name = GameUtils.createOneProp([code, 1])?.name ?? ''
    // The localized sentences already have a `#` before the colour, so a second one would spoil
    // the tag.
    const colour = CfgUtils.getQualityColorByCode(code).replace('#', '')
    this.get('btnSure', XButton)?.setBtnLabel(this.localized('common.sure')).setDefaultBgByType(BtnColorType.Big_Yellow)
    this.get('btnCancel', XButton)?.setBtnLabel(this.localized('common.cancel'))
    // The caption promises a refund to a player who is outbid, which doesn't concern a purchase at
    // the fixed price.
    this.setShown('labCY', !isOne)
    this.updateRichText(
      'labContent',
      this.localized(isOne ? 'auction.yikoujiamai' : 'auction.dejingpai', [colour, name, count]),
    )
    this.updateImg('imgMoney', CfgUtils.getIconByCode(offerOf(data).currency))
    this.updateLabel('labCost', this.amount)
  }

  /** Sends the bid. Vouchers are offered in place of a missing currency, since some servers accept them. */
  private agree(): void {
    const { data, isOne } = this._vdata
    const { currency } = offerOf(data)
    const { amount } = this
    // the leading player gets his last bid back first
    const needed = data.role_id === String(models.RoleModel.role_id) ? amount - data.price : amount
    // For example, a leading player whose last bid was 130 and who buys for 400 needs 270 more of
    // the currency.
    if (GameUtils.isEnoughItem(currency, needed, false) || GameUtils.isEnoughItem(DadoZarAr, amount, false)) {
      zq.proxy.auction.reqAuctionBidding(data.uniq_id, amount, isOne ? 1 : 0)
      this.close()
    } else {
      // The window stays open, so the player can try again or cancel.
      zq.module.toast('common.shuliangbuzu', true, [GameUtils.createOneProp([currency, 1])?.name ?? ''])
    }
  }
}

/** Tells the player that he was outbid, and that his money was returned. */
export class AuctionFailWin extends BaseWinComp<Message<'Res_Auction_Fail'>> {
  override initView(): void {
    const { ids, return_items } = this._vdata
    const [back] = return_items
    playHeadline(this.get('effNode'), OUTBID)
    // Merged notices may hold the same goods more than once. The set names each of them a single
    // time, in the order in which they were first lost.
    const goods = [...new Set(ids)].map((id) => thingOf(id, (name) => `【${name}】`, QualityType.Drak)).join('，')
    this.updateRichText('labContent', this.localized('auction.jingpaishibai', [rich(goods)]))
    // Without a refund the cell is hidden and gets no data.
    const cell = this.setShown('thing', back !== undefined)?.getComponent(CommonGainItem)
    if (back && cell) {
      cell.data = GameUtils.createOneProp([back.key, Number(back.value)])
    }
  }
}

// The log's prefab names this class by string, so the two names must stay equal.
register('AuctionLogItem', AuctionLogItem)
