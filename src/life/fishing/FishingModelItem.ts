import { GameUtils } from '../../app/items/GameUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { register } from '../../engine'
import type { RankRow } from '../../pvp/ranks/rankValue'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseViewComp, uiidOf } from '../../ui'
import { contestOf } from './FishItem'

/** One of the first three of the contest. */
export class FishingModelItem extends BaseViewComp<RankRow | undefined> {
  /** whose figure stands there: it is not made anew with every like */
  private shownRole: RankRow['role_id']

  override initEvents(): void {
    this.setOnClickButton('btnArea', () => GameUtils.checkPlayerInfo(this._vdata?.role_id, this._vdata?.server_nid))
  }

  override initShow(): void {
    for (const name of ['imgEmpty', 'bg3', 'nodeInfo']) {
      this.get(name, false)
    }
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
    this.get('imgEmpty', !row)
    this.get('bg3', !!row)
    this.get('nodeInfo', !!row)
    this.get('spine', !!row)
    if (row) {
      const { type, name, value, role_id, server_nid: nid } = row
      const [first] = contestOf(type).rankings
      this.updateLabel('labName', name)
      this.updateLabel('labValue1', `${first?.saw ?? ''}${MathUtls.toOneSimple(value ?? 0)}`)
      if (role_id !== this.shownRole) {
        this.shownRole = role_id
        this.get('spine', RoleImage)?.setViewData({ role_id, nid, tag: uiidOf('RakingActPage') })
      }
    }
  }
}

register('FishingModelItem', FishingModelItem)
