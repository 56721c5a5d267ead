/*
 * Asks for the records of one floor when the window opens, and fills the list, or shows the empty
 * picture, once the reply arrives. The floor's id is taken from the first of the battles handed to
 * the window.
 */
import { Ask, Tell } from '../../../proto'
import { UIID } from '../../app/registry'
import { register } from '../../engine'
import { BaseWinComp } from '../../ui'
import { FloorRecordItem } from '../climb/ClimbRecordWin'
import { battlesOf } from './floors'
import { KunlunModel } from './KunlunModel'
import type { PointRow } from './tables'

const ASK = Ask.kunlunRecords
const TOLD = Tell.kunlunRecords

/** Lists players who have won a floor. */
export class KunlunLogsWin extends BaseWinComp<readonly PointRow[]> {
  override initEvents(): void {
    this.onProxyMsg(TOLD, (_, { report }) => {
      this.updateXList('listView', report)
      this.setShown('listView', report.length > 0)
      this.setShown('imgNull', report.length === 0)
    })
  }

  override initView(): void {
    this.reqModuleAction(ASK, { id: this._vdata[0]?.id ?? 0 })
  }
}

export class KunlunLogsItem extends FloorRecordItem {
  protected override get wayBack() {
    // Uses progress + 1, the same floor for which KunlunWin opens this window, so the way back
    // leads to the same records.
    const battles = battlesOf(KunlunModel.ins.progress + 1)
    return [[UIID.KunlunPage], [UIID.KunlunWin], [UIID.KunlunLogsWin, battles]] as const
  }
}

register('KunlunLogsItem', KunlunLogsItem)
