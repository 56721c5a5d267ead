import type { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { Currency } from '../../../app/items/GlobalConst'
import { models, shared } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { register, TouchEventName } from '../../../engine'
import { uiidOf } from '../../names'
import { BaseViewComp } from '../../views/BaseViewComp'
import { type CostEntry, iconOf, isNumeric } from './entry'

/** the ad that gathers spirit, see `AdType` */
const GATHER_AD = 6

/** Whether gathering spirit is free now, or for an ad that needn't be watched. */
function canGather(): boolean {
  const { JulingModel, AdModel } = models
  if (!GameUtils.checkOpenLimit(uiidOf('JulingWin'), false)) {
    return false
  }
  return (
    JulingModel.times < JulingModel.freeTimes ||
    (shared.SdkUtils?.adEnable() === true && AdModel.canSkipAdWatch() && AdModel.getAdInfo(GATHER_AD).leftTimes > 0)
  )
}

/** One currency in a bar: its icon and the player's amount. */
export class CurrencyPanel extends BaseViewComp {
  private code: number | undefined
  private entry: CostEntry = [undefined]
  private icon = ''
  private handler: Handler | null = null

  setView(entry: CostEntry): this {
    this.entry = entry
    this.keepDrawn(this.drawView)
    return this
  }

  private drawView(): void {
    const [first, second] = this.entry
    const isCode = typeof first === 'number'
    const isHolding = isCode && (second === undefined || second === null)
    const amount = isHolding ? models.BagModel.getItemCount(first) : second
    this.code = isCode ? first : this.code
    this.setShown('imgRed', isCode && first === Currency.LingQi && canGather())
    this.showIcon(iconOf(first))
    this.updateLabel('labTxt', isNumeric(amount) ? MathUtls.toOneSimple(amount as number) : '')
  }

  /** The amount is there at once: until its own icon has come it must not stand beside another currency's. */
  private showIcon(icon: string): void {
    if (icon !== this.icon) {
      this.icon = icon
      this.updateImg('imgIcon', { frame: null })
    }
    this.updateImg('imgIcon', icon)
  }

  /** @public */
  getCode(): number | undefined {
    return this.code
  }

  setClickHandler(handler: Handler | null): this {
    if (this.handler !== handler) {
      this.handler?.recover()
      this.handler = handler
    }
    this.node.off(TouchEventName.End, this.onTap, this)
    if (handler !== null) {
      this.node.on(TouchEventName.End, this.onTap, this)
    }
    return this
  }

  private onTap(): void {
    this.handler?.run()
    zq.guide.onClickGuideComp(this.node)
  }

  override onDispose(): void {
    this.setClickHandler(null)
  }
}

register('CurrencyPanel', CurrencyPanel)
