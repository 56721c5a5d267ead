import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register, TouchEventName } from '../../engine'
import { BaseItem, BaseWinComp, UiListItem } from '../../ui'
import type { ItemVO } from '../ItemVO'
import type { PropVO } from '../PropVO'
import { CountStepper } from './CountStepper'
import { contentsOf, dropsOf } from './dropRecords'

const CONTROLS = { add: 'btnJia', sub: 'btnJian', min: 'btnMin', max: 'btnMax', box: 'editBoxNum' } as const
const NOTHING = -1
const COLUMNS = 4
const ROW = 158
const TALLEST = 400

/** One of several rewards, that many times. */
export class ItemExchangeWin extends BaseWinComp<ItemVO> {
  private stepper!: CountStepper
  private chosen = NOTHING

  override initEvents(): void {
    const most = () => this._vdata.count
    this.stepper = new CountStepper(this, { controls: CONTROLS, most, least: () => 0, isQuick: true })
    this.get('btnUse')?.on(TouchEventName.Start, this.onClickUse, this)
  }

  override initView(): void {
    const rewards = dropsOf(this._vdata).flatMap(contentsOf)
    this.updateList(
      'listNode',
      rewards.map((reward) => GameUtils.createOneProp(reward)),
    ).setClickListener(this.onClickList.bind(this))
    const rows = Math.ceil(rewards.length / COLUMNS)
    zq.display.setNodeSize(this.get('listNode'), { height: Math.min(rows * ROW, TALLEST) })
    this.stepper.start()
  }

  private onClickList({ index }: { readonly index: number }): void {
    this.chosen = index
  }

  private onClickUse(): void {
    const { chosen, stepper } = this
    if (stepper.count <= 0) {
      zq.module.toast('bag.notNone', true)
    } else if (chosen === NOTHING) {
      zq.module.toast('bag.chooseChip', true)
    } else {
      zq.proxy.bag.reqUse({ code: this._vdata.code, count: String(stepper.count), index: chosen })
      this.close()
    }
  }
}

/** One of the rewards; the chosen one wears a ring. */
export class ItemExchangeChoice extends UiListItem<PropVO> {
  private _selected = false

  get selected(): boolean {
    return this._selected
  }

  set selected(selected: boolean) {
    this._selected = selected
    this.setShown('imgSelect', selected)
  }

  override dataChanged(): void {
    this.get('BaseItem', BaseItem, { data: this.data })
    this.updateLabel('labName', this.data.name)
    this.setShown('imgSelect', this._selected)
  }
}

register('ItemExchangeChoice', ItemExchangeChoice)
