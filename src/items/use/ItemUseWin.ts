import { zq } from '../../app/zq'
import { TouchEventName } from '../../engine'
import { BaseItem, BaseWinComp } from '../../ui'
import type { ItemVO } from '../ItemVO'
import { CountStepper } from './CountStepper'
import { usesOf } from './dropRecords'

const CONTROLS = { add: 'btnJia', sub: 'btnJian', min: 'btnMin', max: 'btnMax', box: 'editBoxNum' } as const

/** Why so many uses of an item can't be had, as a language key. */
export function refusalOf(item: ItemVO, count: number): string | null {
  if (count <= 0) {
    return 'bag.budeweiling'
  }
  return count * (item.cfg?.use_number || 1) > item.count ? 'bag.shuliangbuzu' : null
}

/** How many of an item are used. */
export class ItemUseWin extends BaseWinComp<ItemVO> {
  private stepper!: CountStepper

  override initEvents(): void {
    const most = () => usesOf(this._vdata)
    this.stepper = new CountStepper(this, { controls: CONTROLS, most, least: () => 0, isQuick: true })
    this.get('btnSure')?.on(TouchEventName.Start, this.onClickUse, this)
    this.setOnClickButton('btnCancel', this.close)
  }

  override initView(): void {
    this.get('itemNode', BaseItem, { data: this._vdata })
    this.updateLabel('labName', this._vdata.name)
    this.stepper.start()
  }

  private onClickUse(): void {
    const { _vdata: item } = this
    const { count } = this.stepper
    const refusal = refusalOf(item, count)
    if (refusal) {
      zq.module.toast(refusal, true)
      return
    }
    zq.proxy.bag.reqUse({ code: item.code, count: String(count) })
    this.close()
  }
}
