/*
 * Shows the collected buffs and the details of a single one. A click in the list opens the second
 * window with the clicked row as its data, so that window needs no lookup in the model; the
 * partners beneath the card are worked out from the same row.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'
import { RuinsBuffItem } from './RuinsBuffItem'
import { RuinsModel } from './RuinsModel'
import { showFitting } from './roster'
import type { BuffRow } from './tables'

/** Lists all buffs that have an effect. */
export class RuinsBuffsBagWin extends BaseWinComp<undefined> {
  override initView(): void {
    const list = this.updateXList('listBuffs', RuinsModel.ins.getBuffs())
    list?.setClickListener(({ itemData }: { itemData: BuffRow }) => zq.module.open(UIID.RuinsBuffWin, itemData))
  }
}

/** Shows a buff, with the partners that it fits. */
export class RuinsBuffWin extends BaseWinComp<BuffRow> {
  override initEvents(): void {
    this.setOnClickButton('nodeBlank', this.close)
  }

  override initView(): void {
    this.get('compBuff', RuinsBuffItem, { data: this._vdata })
    showFitting(this, this._vdata)
  }
}
