/*
 * Shows a row of days and, below it, the packs of the day that is selected. A new round rebuilds
 * the days and selects one; selecting a day sets the current day, redraws the packs and marks that
 * day as seen in the model. Purchases, badges and the day reached come from the model, and the
 * view itself remembers just the round it has drawn and the current day. The day cells and pack
 * cells ask the model on their own when they are drawn.
 */
import { models, shared } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp, XList, XListItem } from '../../ui'
import { isSoldOut, needsVip, type Pack, PackCell } from '../PackCell'
import type { MustBuyRow } from '../tables'

const Colour = { words: 'ebeae7', time: 'c2ff87', reached: '#8d5735', ahead: '#5F5F5F' } as const

interface Day {
  readonly day: number
  readonly rows: readonly MustBuyRow[]
}

const model = () => models.ActChaoZhiModel

/** Shows the days of a round with their packs, in the tab of gifts. */
export class ActChaoZhiView extends BaseViewComp {
  /**
   * The model reports 0 when it has no round, so -1 differs from what it gives then and lets the
   * first draw go through.
   */
  private round = -1
  private current = 0

  override initEvents(): void {
    this.get('listDay', XList)?.setSelectHandler((_: unknown, at: number) => this.onClickDay(at))
  }

  /** The tab is shown. */
  init(): void {
    this.scheduleOnce(this.followRound)
  }

  /**
   * An arrow function keeps "this" when it is handed to the scheduler as a bare function.
   */
  private readonly followRound = (): void => this.keepDrawn(this.drawRound)

  /**
   * Builds new Day objects at each call, so days from two calls are never equal by identity.
   */
  private get days(): readonly Day[] {
    const rows = model().rows ?? []
    const days = [...new Set(rows.map(({ day }) => day))].sort((a, b) => a - b)
    return days.map((day) => ({ day, rows: rows.filter((row) => row.day === day) }))
  }

  private drawRound(): void {
    const { round } = model()
    // Drawing again within the same round must not rebuild the list, or the player would be thrown
    // back to the day picked below.
    if (round === this.round) {
      return
    }
    this.round = round
    // Read once and kept: indexOf further down compares objects, and a second call of the getter
    // would match none of them.
    const { days } = this
    // Days that have begun and still have something to buy. If day 3 is reached and bought out but
    // day 2 is not, day 2 comes last here and index 1 gets selected. With none left, indexOf gives
    // -1 and the first day is selected.
    const open = days.filter(({ day, rows }) => day <= model().day && !model().isAllBuy(rows))
    this.updateXList('listDay', days)
    this.scheduleOnce(() => {
      this.get('listDay', XList, { selectedId: Math.max(0, days.indexOf(open.at(-1) as Day)) })
      this.keepDrawn(this.drawPacks)
      this.tellTimeLeft('labTime', () => model().endTime - zq.timer.getServerTime(), {
        words: 'welfare.huodongshengyushijian',
        spell: DateUtils.getFormatBySecond3,
        colours: [Colour.words, Colour.time],
      })
    })
  }

  private onClickDay(at: number): void {
    const { day } = (this.get('listDay', XList)?.data[at] as Day | undefined) ?? {}
    if (day !== undefined) {
      this.current = day
      // Marked before updateAll() below, so that the redrawn day no longer shows its plain badge.
      model().seeDay(day)
      this.keepDrawn(this.drawPacks)
      this.get('listDay', XList)?.updateAll()
      // the player has seen the badges of the new packs
      this.scheduleOnce(() => model().seeVipPacks(day))
    }
  }

  private drawPacks(): void {
    const chargeOf = (id: number) => models.ChargeModel.getChargeCfg(id) ?? { id }
    const isOver = ({ cid }: MustBuyRow) => isSoldOut({ cfg: chargeOf(cid), bought: model().getCount(cid) })
    // Leaves out packs above the player's VIP level. Sold-out packs then go to the end, and both
    // groups keep the order that the model gave.
    const rows = (model().rows ?? []).filter(({ day, cid }) => day === this.current && !needsVip(chargeOf(cid)))
    this.updateXList('listPack', [...rows.filter((row) => !isOver(row)), ...rows.filter(isOver)])
  }
}

export class ActChaoZhiDay extends XListItem<Day> {
  private get isReached(): boolean {
    return this.data.day <= model().day
  }

  override dataChanged(): void {
    const { day } = this.data
    const { isReached } = this
    const isNew = model().checkVipRedByDay(day)
    this.updateLabel('labDay', {
      word: undefined,
      text: this.localized('shop.dayOf', [day]),
      colour: isReached ? Colour.reached : Colour.ahead,
    })
    zq.display.setNodeGray(this.get('imgDay'), !isReached)
    this.setShown('imgLock', !isReached)
    this.setShown('imgNew', isNew)
    // The two badges exclude each other: news for the VIP level hides the plain one.
    this.setShown('imgRed', !isNew && model().checkDayOneRed(day))
    this.selectChange()
  }

  override selectChange(): void {
    // The check for data comes first because isReached reads it too. A day where the VIP level
    // allows no pack counts as done once it is reached.
    const isDone = !!this.data && model().isAllBuy(this.data.rows) && this.isReached
    this.setShown('imgOn', this.selected)
    this.setShown('imgAllOn', isDone && this.selected)
    this.setShown('imgAllOff', isDone && !this.selected)
  }

  override clickOpen(): boolean {
    if (!this.isReached) {
      zq.module.toast('commerce.notYetOpen', true)
    }
    return this.isReached
  }
}

export class ActChaoZhiItem extends PackCell<MustBuyRow> {
  protected packOf({ cid, tag }: MustBuyRow): Pack | null {
    const cfg = models.ChargeModel.getChargeCfg(cid)
    // Without a row for the charge there is no pack at all, unlike in drawPacks(), which goes on
    // with a bare id.
    return cfg && { cfg, bought: model().getCount(cid), tag, isNew: model().checkVipOneRed(cid) }
  }

  protected buy(pack: Pack): void {
    if (isSoldOut(pack)) {
      return
    }
    // A charge with a currency is paid with things; the others go to the payment SDK, and nothing
    // happens where that is absent.
    if (pack.cfg.currency) {
      models.ChargeModel.buyWithThings(pack.cfg)
    } else {
      shared.SdkUtils?.pay(pack.cfg.id, undefined, pack.bought)
    }
  }
}

register('ActChaoZhiView', ActChaoZhiView)
register('ActChaoZhiDay', ActChaoZhiDay)
register('ActChaoZhiItem', ActChaoZhiItem)
