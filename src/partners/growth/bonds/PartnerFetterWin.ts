/*
 * Lists each fetter of the given partner as an entry of its own, marked `one` so that fetterView
 * gives it a single tab; a partner without fetters leaves the list empty.
 */
import { BaseWinComp, ComScrollAdapter } from '../../../ui'
import type { CardVO } from '../../CardVO'
import { type FetterEntry, FetterStatus } from './fetters'
import './PartnerFetterItem'

/** The fetters of one partner. */
export class PartnerFetterWin extends BaseWinComp<{ readonly vo: CardVO }> {
  override initView(): void {
    const fetters = this._vdata.vo.getFetterCfgs()?.values ?? []
    this.list?.replaceAll(fetters.map((cfg) => ({ cfg, one: true, status: FetterStatus.nothing })))
  }

  private get list(): ComScrollAdapter<FetterEntry> | null {
    return this.get('listView', ComScrollAdapter) as ComScrollAdapter<FetterEntry> | null
  }
}
