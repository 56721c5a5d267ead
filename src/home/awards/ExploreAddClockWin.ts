import { Tell } from '../../../proto'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { ModuleId, shared } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { BaseWinComp, ComBuyButton } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { ExploreModel, ExploreVal } from '../ExploreModel'
import './ExploreClockSlot'

const SLOTS = Tell.idleClock
const HELD = 1
const HOUR = 3600

/** In the letters of the digit font: 8p5d is "8.5 hours". */
const hourDigits = (seconds: number): string => `${String(seconds / HOUR).replace('.', 'p')}d`

/** A longer idle store: the next step to buy, and places for friends who come by a share. */
export class ExploreAddClockWin extends BaseWinComp {
  /** the step that is shown */
  private level = 0
  /** what takes the next one; none after the last */
  private charge: ChargeConfigRow | null = null

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.showTime)
    this.onModelEvent(ModuleId.ExploreModel, this.onModel)
    this.onProxyMsg(SLOTS, this.redraw)
    this.addEvent('ResVelmoraBuy', (_, { recharge_id }) => this.onBought(recharge_id))
    // the next step has a price of its own
    this.setOnClickButton('btnSure', this.onBuy)?.addCoolTimer()
  }

  override initView(): void {
    this.redraw()
  }

  private redraw(): void {
    const model = ExploreModel.ins
    this.showTime()
    this.level = model.get(ExploreVal.Keys.long_idx) ?? 0
    const isTop = model.hasBuyToTopAddClock()
    this.updateLabel('labAdd1', hourDigits(model.getOnlineMaxTime(this.level, true)))
    this.updateLabel('labAdd2', hourDigits(model.getOnlineMaxTime(this.level + 1, true)))
    this.setShown('labAdd2', !isTop)
    this.setShown('imgArrow', !isTop)
    const step = isTop ? undefined : model.getCfg('Config').add_forever_recharge?.[this.level]
    this.charge = step ? zq.cfg.get('Charge').get('ChargeConfig').get(step) : null
    this.showPrice()
    this.updateXList('listShare', model.getClockSlots())
  }

  private showPrice(): void {
    const { charge } = this
    const { currency, money = 0 } = charge ?? {}
    const raise = this.localized('explore.tishen')
    const words = currency ? raise : `${money}${this.localized('common.yuan')}${raise}`
    this.get('btnSure', ComBuyButton)
      ?.setCost(currency ? [currency] : [])
      .setActionText(charge ? words : this.localized('explore.full'))
      .setGray(!charge)
  }

  private showTime(): void {
    const left = ExploreModel.ins.getLeftOfflineTime()
    const isFull = left <= 0
    const time = `${this.localized('explore.gjsysj')}${DateUtils.getFormatBySecond1(left)}`
    this.updateLabel('labTime', isFull ? this.localized('explore.full') : time)
    this.updateLabel('labTime', { colour: isFull ? COLOUR.bad : COLOUR.good })
  }

  private onBuy(): void {
    const { charge } = this
    if (!charge) {
      return
    }
    if (!charge.currency) {
      shared.SdkUtils?.pay(charge.id)
    } else if (GameUtils.isEnoughItem(...charge.currency, true)) {
      zq.proxy.activity.reqBuy(charge.id, HELD)
    }
  }

  private onBought(chargeId: number): void {
    if (chargeId === this.charge?.id) {
      zq.module.toast('explore.add_clock_suc', true)
      this.redraw()
    }
  }

  private onModel(): void {
    if ((ExploreModel.ins.get(ExploreVal.Keys.long_idx) ?? 0) > this.level) {
      zq.module.toast('explore.tishen_suc', true)
      this.redraw()
    }
  }
}
