import { Ask } from '../../../../proto'
import { BaseWinComp, ComScrollAdapter } from '../../../ui'
import type { CardVO } from '../../CardVO'
import { type FetterEntry, FetterStatus } from './fetters'
import './PartnerFetterItem'

const FETTER_UP = Ask.raisePartnerFetter

/** The fetters of one partner. */
export class PartnerFetterWin extends BaseWinComp<{ readonly vo: CardVO }> {
  override initEvents(): void {
    this.onResActionSuc(FETTER_UP, () => this.list?.updateAll())
  }

  override initView(): void {
    const fetters = this._vdata.vo.getFetterCfgs()?.values ?? []
    this.list?.replaceAll(fetters.map((cfg) => ({ cfg, one: true, status: FetterStatus.nothing })))
  }

  private get list(): ComScrollAdapter<FetterEntry> | null {
    return this.get('listView', ComScrollAdapter) as ComScrollAdapter<FetterEntry> | null
  }
}
