import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, type ClickRecord, XList, XListItem } from '../../ui'
import type { PlaidVO } from '../PlaidVO'
import { drawPlaid, drawPlaidName } from './drawPlaid'

export interface PlaidPick {
  /** the one that is forged */
  readonly cur: PlaidVO
  readonly selected: PlaidVO | null
}

/** Which stone a forge uses up. */
export class PlaidSelectedWin extends BaseWinComp<PlaidPick> {
  override initView(): void {
    const { cur, selected } = this._vdata
    const plaids = models.BagModel.getSimilarPlaidsInBag(cur, true)
    const list = this.updateXList('listPlaids', plaids)
    list.selectedId = plaids.findIndex(({ plaid_id }) => plaid_id === selected?.plaid_id)
    this.get('listPlaids', XList)?.setClickListener(({ itemData }: ClickRecord<PlaidVO>) => {
      zq.gms.dispatchEvent('PlaidSelected', itemData)
      this.close()
    })
  }
}

/** A stone to use up. */
export class PlaidSelectedItem extends XListItem<PlaidVO> {
  override dataChanged(): void {
    drawPlaid(this, this.data)
    drawPlaidName(this, this.data)
  }

  override onSelected(isSelected: boolean): void {
    this.get('imgSelect', isSelected)
  }
}

register('PlaidSelectedItem', PlaidSelectedItem)
