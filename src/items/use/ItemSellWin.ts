import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { BaseItem, BaseWinComp } from '../../ui'
import { BagModel } from '../BagModel'
import type { ItemVO } from '../ItemVO'
import { CountStepper } from './CountStepper'

const CONTROLS = { add: 'btnJia', sub: 'btnJian', min: 'btnMin', max: 'btnMax', box: 'editBoxNum' } as const

/** Asks how many of an item are sold, and shows the price. */
export class ItemSellWin extends BaseWinComp<ItemVO> {
  private stepper!: CountStepper

  override initEvents(): void {
    const most = () => BagModel.ins.getItemCount(this._vdata.code)
    this.stepper = new CountStepper(this, { controls: CONTROLS, most, changed: () => this.setCost() })
    this.setOnClickButton('btnSell', this.onClickSell)
  }

  override initView(): void {
    this.stepper.start()
    this.keepDrawn(this.drawHeld)
  }

  private drawHeld(): void {
    this.updateLabel('labName', `${this.localized('act.has', this._vdata.name)}${this.stepper.most}`)
  }

  private setCost(): void {
    const { code, cfg } = this._vdata
    const { count } = this.stepper
    const [coin, worth] = cfg?.return_prop ?? [0, 0]
    this.get('item', BaseItem, { data: GameUtils.createOneProp([code, count]) })
    this.get('sellItem', BaseItem, { data: coin ? GameUtils.createOneProp([coin, worth * count]) : null })
  }

  private onClickSell(): void {
    const { count } = this.stepper
    if (count <= 0) {
      zq.module.toast('bag.budeweiling', true)
      return
    }
    zq.proxy.bag.reqSell({ code: this._vdata.code, count: String(count) })
    this.close()
  }
}
