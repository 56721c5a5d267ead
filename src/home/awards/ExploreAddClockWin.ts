/*
 * Sells a longer idle time one step at a time and shows how much of the present time is left. The
 * level owned is read from ExploreModel on each use, and the same number picks the charge for the
 * next step, so price, button and hour labels agree with each other. A purchase leaves through the
 * host's payment or as a request paid from the bag. The new level comes back as a change in the
 * model, which celebrateStep notices.
 */
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { ModuleId, shared } from '../../app/registry'
import { HOUR } from '../../app/spans'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { BaseWinComp, ComBuyButton } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { ExploreModel, ExploreVal } from '../ExploreModel'
import './ExploreClockSlot'

const HELD = 1

/** In the letters of the digit font: 8p5d is "8.5 hours". */
const hourDigits = (seconds: number): string => `${String(seconds / HOUR).replace('.', 'p')}d`

/** Makes the idle store last longer: by buying the next step, and by friends who join through a share. */
export class ExploreAddClockWin extends BaseWinComp {
  /** the step that was last celebrated with an animation */
  private level = 0

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.showTime)
    this.onModelEvent(ModuleId.ExploreModel, this.celebrateStep)
    this.addEvent('ResVelmoraBuy', (_, { recharge_id }) => this.onBought(recharge_id))
    this.setOnClickButton('btnSure', this.onBuy)
  }

  override initView(): void {
    // Taken when the window opens, so that steps bought earlier are not celebrated by the first
    // model event.
    this.level = this.ownLevel
    this.showTime()
    this.keepDrawn(this.drawStep)
    this.keepDrawn(this.drawFriends)
  }

  private get ownLevel(): number {
    return ExploreModel.ins.get(ExploreVal.Keys.long_idx) ?? 0
  }

  /** The charge that buys the next step; null after the last step. */
  private get charge(): ChargeConfigRow | null {
    // The level doubles as an index: level 0 picks the first charge of the list, level 1 the
    // second. Past the end, or without a list, there is no step and the getter gives null.
    const step = ExploreModel.ins.getCfg('Config').add_forever_recharge?.[this.ownLevel]
    return step ? zq.cfg.get('Charge').get('ChargeConfig').get(step) : null
  }

  private drawFriends(): void {
    const slots = ExploreModel.ins.getClockSlots()
    this.updateXList('listShare', slots)
    // friends who have joined stay visible, but without shares no more can join
    this.setShown('boxFriends', !!shared.SdkUtils?.shareEnable() || slots.some(({ role_info }) => role_info))
  }

  private drawStep(): void {
    const model = ExploreModel.ins
    const { ownLevel: level } = this
    const isTop = model.hasBuyToTopAddClock()
    this.updateLabel('labAdd1', hourDigits(model.getOnlineMaxTime(level, true)))
    this.updateLabel('labAdd2', hourDigits(model.getOnlineMaxTime(level + 1, true)))
    this.setShown('labAdd2', !isTop)
    this.setShown('imgArrow', !isTop)
    this.showPrice()
  }

  private showPrice(): void {
    const { charge } = this
    const { currency, money = 0 } = charge ?? {}
    const raise = this.localized('explore.tishen')
    // A cost in items is drawn by setCost, so the text holds just the verb; a cost in money has to
    // stand in the text itself.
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
    }
  }

  private celebrateStep(): void {
    // A model event that leaves the level as it was is ignored. Storing the new level keeps the
    // next event from repeating the toast.
    if (this.ownLevel > this.level) {
      this.level = this.ownLevel
      zq.module.toast('explore.tishen_suc', true)
    }
  }
}
