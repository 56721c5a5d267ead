/*
 * Draws the packs of an event as a list in which a pack belongs to a day, and orders those whose
 * day has come. The panel joins the model's rows with the charge config, the purchases so far and
 * the number of days the event has been open. The list item then draws itself from that joined
 * object alone, and a tap passes on the purchase count it was drawn with.
 */
import type { ChargeConfigRow } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { ComBuyButton, stampGone, XListItem } from '../../../ui'
import { PAID_WITH_THINGS } from '../../buy/LimitedBuyModel'
import { priceWord } from '../../buy/LimitedBuyView'
import { YunBasePanel } from '../../YunBasePanel'
import type { SevenGiftModel, SevenRow } from './SevenGiftModel'

interface Pack {
  readonly cfg: ChargeConfigRow
  readonly bought: number
  readonly day: number
  readonly today: number
}

/**
 * A config without buy_time counts as a limit of 0. As 0 > 0 is false, such a pack sorts to the
 * end and gets no button.
 */
const isLeft = ({ cfg: { buy_time = 0 }, bought }: Pack): boolean => buy_time > bought

/** Sells a pack for each day of the event. */
export class SevenGiftView extends YunBasePanel<SevenGiftModel> {
  override initShow(): void {
    this.keepDrawn(this.drawPacks)
    this.showTimeLeft('labelTime', { spell: DateUtils.getFormatBySecond3 })
  }

  /** Lists the packs. Sold-out ones come last. */
  private drawPacks(): void {
    const model = this.actModel
    const today = models.YunModel.getActOpenData(this.actId)?.act_open_days ?? 0
    // A charge without config gives an empty array, which flatMap drops, so the list gets no empty
    // row.
    const packOf = ({ id: day, recharge }: SevenRow): Pack | [] => {
      const cfg = models.ChargeModel.getChargeCfg(recharge)
      return cfg ? { cfg, bought: model.get(recharge) ?? 0, day, today } : []
    }
    const packs = model.rows.flatMap(packOf)
    // Two filters keep the order of the rows within both groups: with only day 1 bought up, the
    // days read 2, 3, 4, 5, 6, 7, 1.
    this.updateXList('listView', [...packs.filter(isLeft), ...packs.filter((pack) => !isLeft(pack))])
  }
}

export class SevenGiftItem extends XListItem<Pack> {
  override initEvents(): void {
    this.setOnClickButton('btnGain', this.onTap)
  }

  /**
   * The day itself is already open: with today at 3, day 3 can be bought and day 4 is locked.
   */
  private get isLocked(): boolean {
    return this.data.day > this.data.today
  }

  override dataChanged(): void {
    const { isLocked } = this
    const { cfg, day, today } = this.data
    const { name = '', props = [], type, currency } = cfg
    this.updateLabel('labelDesc', `${name}（${today}/${day}）`)
    this.updateXList('listAward', GameUtils.createProps(props))
    stampGone(this, 'icon_received6', !isLeft(this.data), cfg)
    this.setShown('btnGain', isLeft(this.data))
    this.get('btnGain', ComBuyButton, { autoHideCosts: true })
      ?.setActionText(priceWord(cfg))
      .setCost(type === PAID_WITH_THINGS && currency ? [currency] : null)
      .setGray(isLocked)
    this.setShown('icon_unlock', isLocked)
  }

  private onTap(): void {
    const { cfg, bought, day } = this.data
    // Graying the button is only its look; this check is what keeps a locked pack from being
    // ordered, and it tells the player the day instead.
    if (this.isLocked) {
      zq.module.toast(this.localized('yunying.huodongkaiqi', day))
    } else {
      // no further purchases, since the list changes and a second tap could hit another pack
      models.ChargeModel.getGiftByChargeId(cfg.id, bought)
    }
  }
}

register('SevenGiftItem', SevenGiftItem)
