/*
 * Fills its list on opening with the items in its data; an empty award gives an empty list.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { BaseWinComp } from '../../ui'

export interface AwardListData {
  readonly award: readonly ItemPair[]
}

/** Shows a list of awards. */
export class ClimbAwardWin extends BaseWinComp<AwardListData> {
  override initView(): void {
    this.updateXList('listAward', GameUtils.createProps(this._vdata.award))
  }
}
