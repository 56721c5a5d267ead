import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'
import { RuinsBuffItem } from './RuinsBuffItem'
import { RuinsModel } from './RuinsModel'
import { showFitting } from './roster'
import type { BuffRow } from './tables'

/** All buffs that count. */
export class RuinsBuffsBagWin extends BaseWinComp<undefined> {
  override initView(): void {
    const list = this.updateXList('listBuffs', RuinsModel.ins.getBuffs())
    list?.setClickListener(({ itemData }: { itemData: BuffRow }) => zq.module.open(UIID.RuinsBuffWin, itemData))
  }
}

/** One of them, and whom it fits. */
export class RuinsBuffWin extends BaseWinComp<BuffRow> {
  override initEvents(): void {
    this.setOnClickButton('nodeBlank', this.close)
  }

  override initView(): void {
    this.get('compBuff', RuinsBuffItem, { data: this._vdata })
    showFitting(this, this._vdata)
  }
}
