/*
 * Draws one place of the podium from a ranking row, or the empty picture if there is no row. The
 * row can arrive before the component is shown: setViewData then just stores it and initShow draws
 * it later. How the value reads is left to the ranking that belongs to the row's type.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { register } from '../../engine'
import { figureOf } from '../../ranks/figureOf'
import type { RankRow } from '../../ranks/rankValue'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseViewComp, uiidOf } from '../../ui'
import { raceOf } from './Race'

/** Shows one of the best three players. */
export class RaceFigure extends BaseViewComp<RankRow | undefined> {
  /** id of the shown player; his figure isn't rebuilt when only his likes change */
  private shownRole: RankRow['role_id']

  override initEvents(): void {
    this.setOnClickButton('btnArea', () => GameUtils.checkPlayerInfo(this._vdata?.role_id, this._vdata?.server_nid))
  }

  override initShow(): void {
    this.updateView()
  }

  override setViewData(row: RankRow | undefined): this {
    super.setViewData(row)
    if (this.isShow) {
      this.updateView()
    }
    return this
  }

  private updateView(): void {
    const row = this._vdata
    this.setShown('imgEmpty', !row)
    this.setShown('bg3', !!row)
    // A row without a sex, or with 0, shows no figure, though its name and value still appear.
    this.setShown('spine', Number(row?.sex ?? 0) > 0)
    if (row) {
      this.updateLabel('labName', row.name)
      this.updateLabel('labValue1', raceOf(row.type).worthOf(row))
      // The id is kept while the place is empty, so the same player coming back gets his hidden
      // figure without a rebuild.
      if (row.role_id !== this.shownRole) {
        this.shownRole = row.role_id
        this.get('spine', RoleImage)?.setViewData(figureOf(row, uiidOf('RakingActPage')))
      }
    }
  }
}

export class ChongBanModelItem extends RaceFigure {}
export class SawingModelItem extends RaceFigure {}

register('ChongBanModelItem', ChongBanModelItem)
register('SawingModelItem', SawingModelItem)
