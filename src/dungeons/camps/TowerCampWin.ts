/*
 * Lists a camp's barriers in table order, each with the awards of a sweep. The window only hands
 * over the rows; the registered cell class draws them.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import { TowerCampModel } from './TowerCampModel'
import type { BarrierRow } from './tables'

/** Shows the awards of sweeps for each barrier of a camp. */
export class TowerCampWin extends BaseWinComp<{ readonly race: number }> {
  override initView(): void {
    this.updateXList('listView', TowerCampModel.ins.floorsOf(this._vdata.race))
  }
}

export class TowerCampAwardItem extends XListItem<BarrierRow> {
  override dataChanged(): void {
    // The index starts at 0, so the first barrier reads as 1.
    this.updateLabel('labIndex', this.localized('copy.ceng', [(this.listId ?? 0) + 1]))
    this.updateXList('rlist', GameUtils.createProps(this.data.award_saodang ?? []))
  }
}

register('TowerCampAwardItem', TowerCampAwardItem)
