/*
 * Picks a number of draws with a stepper and hands it on as a TreasureDrawData event, without
 * asking the server itself. TreasureView or TreasureWin takes the event and makes the request.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { BagModel } from '../../../items/BagModel'
import { CountStepper } from '../../../items/use/CountStepper'
import { BaseItem, BaseWinComp } from '../../../ui'
import { huntConfig, tokenOf } from '../kinds'

const CONTROLS = { add: 'btnAdd', sub: 'btnCut', min: 'btnCut10', max: 'btnAdd10', box: 'edbCount' } as const
const COMMON = 1

/** Lets the player choose the number of draws in the window of the grab. */
export class TreasureGetWin extends BaseWinComp<{ readonly idx: 1 | 2 }> {
  private stepper!: CountStepper

  private get item(): number {
    const { com_cost, high_cost } = huntConfig()
    // TreasureView and TreasureWin derive the item from the type in the same way, so a change here
    // has to be made there too.
    return this._vdata.idx === COMMON ? com_cost[0] : tokenOf(high_cost)
  }

  private get thing(): string {
    return CfgUtils.getCfgByCode(this.item)?.name ?? ''
  }

  override initEvents(): void {
    // The upper limit never falls below 1, so the stepper keeps a valid range even with an empty
    // bag.
    const most = () => Math.max(1, BagModel.ins.getItemCount(this.item))
    this.stepper = new CountStepper(this, { controls: CONTROLS, most, changed: () => this.drawCount() })
    this.setOnClickButton('btnRecruit', this.onSure)
  }

  override initView(): void {
    this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([this.item, 1]) })
    this.stepper.start()
  }

  private drawCount(): void {
    const { count } = this.stepper
    this.updateLabel('labTitle', this.localized(this._vdata.idx === COMMON ? 'act.ptxb' : 'act.gjxb', [count]))
    this.updateLabel('labName', `${this.localized('act.use_xbdj', [this.thing])}x${count}`)
  }

  private onSure(): void {
    const { count: cont } = this.stepper
    // Needed because of that lower bound: with 0 items held the count can be 1, and 1 <= 0 fails.
    // The window then stays open and names the item and the number.
    if (cont <= BagModel.ins.getItemCount(this.item)) {
      this.dispatchEvent('TreasureDrawData', { type: this._vdata.idx, cont })
      this.close()
    } else {
      zq.module.toast('hunt.tooFew', true, [this.thing, cont])
    }
  }
}
