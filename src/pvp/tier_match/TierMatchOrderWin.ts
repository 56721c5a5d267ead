import { shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { AwardMark, markedAward } from '../../items/marked'
import { BaseWinComp, XButton, XListItem } from '../../ui'
import { SeasonTime } from './seasonTime'
import { OrderAward, TierMatchOrderModel } from './TierMatchOrderModel'
import type { OrderLevelRow } from './tables'

const MODULE = 245

interface OrderLevel {
  readonly row: OrderLevelRow
  readonly next: OrderLevelRow | undefined
}

/** What matches bring, and what they bring to who has bought the order. */
export class TierMatchOrderWin extends BaseWinComp<undefined> {
  private readonly time = new SeasonTime()

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', () => this.showTime())
    this.onModelEvent(MODULE, this.redraw)
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override initView(): void {
    this.time.workOut()
    this.showTime()
    const { money = 0 } = TierMatchOrderModel.ins.getRechargeCfg() ?? {}
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('welfare.yuan2', [money]))
    this.updateLabel('labAbout', zq.cfg.get('TierMatch').get('Config').welfare_lab ?? '')
    this.redraw()
  }

  private showTime(): void {
    const left = this.time.tell()
    const key = this.time.isOpen ? 'explore.left_time' : 'tierMatch.nextSeasonTime'
    this.updateLabel('labTime', `${this.localized(key)}${left}`)
  }

  private redraw(): void {
    const model = TierMatchOrderModel.ins
    const isBought = model.getBuyOrderState()
    this.updateLabel('labCount', `${this.localized('tierMatch.matchNum')}${model.getMatchCount()}`)
    this.get('btnBuy', !isBought)
    this.get('imgBought', isBought)
    const { levels } = model
    this.updateXList(
      'listView',
      levels.map((row, at): OrderLevel => ({ row, next: levels[at + 1] })),
    )
  }

  private onBuy(): void {
    const model = TierMatchOrderModel.ins
    const charge = model.getRechargeCfg()
    if (charge) {
      shared.SdkUtils?.pay(charge.id, 1, Number(model.getBuyOrderState()))
    }
  }
}

const MARKS: { readonly [state: number]: AwardMark } = {
  [OrderAward.locked]: AwardMark.locked,
  [OrderAward.ready]: AwardMark.ready,
  [OrderAward.done]: AwardMark.claimed,
}

export class TierMatchOrderItem extends XListItem<OrderLevel> {
  override dataChanged(): void {
    const { row, next } = this.data
    const model = TierMatchOrderModel.ins
    const reached = model.getOrderLevelCfg()
    const claim = () => this.reqModuleAction(20008, { msg: 0 })
    const things = (award: OrderLevelRow['free_award'], state: number) =>
      markedAward(award ?? [], MARKS[state] ?? AwardMark.locked, claim)
    this.updateLabel('labLevel', row.exp)
    this.updateXList('listFree', things(row.free_award, model.getFreeState(row)))
    this.updateXList('listPay', things(row.pay_award, model.getPayState(row)))
    this.get('imgLock', reached !== null && row.id > reached.id)
    this.get('expBar', next !== undefined)
    if (next) {
      const progress = (model.getMatchCount() - row.exp) / (next.exp - row.exp)
      this.get('expBar', ProgressBar, { progress: Math.min(1, Math.max(0, progress)) })
    }
  }
}

register('TierMatchOrderItem', TierMatchOrderItem)
