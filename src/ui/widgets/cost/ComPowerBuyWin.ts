import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { EditBox, TouchEventName } from '../../../engine'
import { BaseWinComp } from '../../views/BaseWinComp'
import { BaseItem } from '../item/BaseItem'
import { ComBuyButton } from './ComBuyButton'

const REPEAT_SECONDS = 0.3
const COST_COLOUR = '5E3A28'

/** Base of windows that buy a number of one thing: buttons for more and less, and a number to write. */
export class ComPowerBuyWin extends BaseWinComp {
  /** [cost code, cost of one], set by the subclass */
  protected cfgBuy: readonly [code: number, cost: number] = [0, 0]
  protected curStep = 1
  protected curNum = 0
  protected buyMaxLimit = 9999
  private repeat: string | null = null

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onClickBtn)
    this.listenTo('btnAdd', 1)
    this.listenTo('btnSub', -1)
    const input = this.get('ebPower')
    input?.on('text-changed', this.onTyped, this)
    input?.on('editing-ended', this.onTypingEnded, this)
  }

  override initView(): void {
    this.get('btnBuy', ComBuyButton)?.setActionText(this.localized('common.dh'))
    this.setCost()
  }

  /** Hook: fills `cfgBuy`, the cost button, the input and the item cell. */
  setCost(_count?: number): void {}

  /** Hook: sends the purchase. */
  onClickBtn(): void {}

  onClickItem(entry: { code: number; count: number }): void {
    zq.display.openTips(GameUtils.createOneProp(entry, 2))
  }

  // ---------------------------------------------------------------- more and less

  private listenTo(button: string, step: number): void {
    const node = this.get(button)
    node?.on(TouchEventName.Start, () => this.startStepping(step), this)
    node?.on(TouchEventName.End, this.stopStepping, this)
    node?.on(TouchEventName.Cancel, this.stopStepping, this)
  }

  private startStepping(step: number): void {
    this.stopStepping()
    this.curStep = step
    this.step()
    this.repeat = this.setSchedule(this.step, REPEAT_SECONDS)
  }

  private stopStepping(): void {
    if (this.repeat !== null) {
      this.removeSchedule(this.repeat)
      this.repeat = null
    }
    this.curStep = 1
  }

  private step(): void {
    this.setNum(this.inside(this.written + this.curStep))
  }

  private get written(): number {
    return MathUtls.toInt(this.get('ebPower', EditBox)?.text)
  }

  private inside(count: number): number {
    return Math.max(1, Math.min(count, this.buyMaxLimit))
  }

  /** an empty field counts as 1, and stays empty while the player writes */
  private onTyped(): void {
    const isEmpty = this.get('ebPower', EditBox)?.text === ''
    this.setNum(this.inside(this.written))
    if (isEmpty) {
      this.get('ebPower', EditBox, { text: '' })
    }
  }

  private onTypingEnded(): void {
    this.setNum(this.inside(this.written))
  }

  /** as many as the player can pay, and at least one */
  setNum(count: number): void {
    const [code, cost] = this.cfgBuy
    const held = models.BagModel.getItemCount(code)
    const most = cost > 0 && count * cost > held ? Math.max(1, Math.floor(held / cost)) : count
    this.get('ebPower', EditBox, { text: String(most) })
    this.get('btnBuy', ComBuyButton)?.setCost([[code, { text: String(most * cost), textColor: COST_COLOUR }]])
    this.get('item', BaseItem)?.setCount(most)
  }
}
