import { CfgUtils } from '../../app/cfg/CfgUtils'
import { BaseWinComp, coloured, rich } from '../../ui'
import type { ItemVO } from '../ItemVO'
import './wayCells'

const WORDS = '7e5845'
const TALLEST = 560

/** Items that can be used up for another. */
export class ItemGetWayUseWin extends BaseWinComp<ItemVO> {
  override initView(): void {
    const { code, name } = this._vdata
    const wanted = coloured(name, CfgUtils.getQualityColor2ByCode(code))
    this.updateRichText('labTips', [{ text: rich(this.localized('bag.daojushiyongtishi', wanted)), textColor: WORDS }])
    const list = this.updateXList('listUse', this._vdata.cfg?.gift_id ?? []).setScrollMaxSize(TALLEST)
    list.scrollView.vertical = list.listH > TALLEST
  }
}
