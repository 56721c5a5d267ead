import { BaseWinComp } from '../../ui'
import { DetailPage, PartnerSXWin } from '../detail/PartnerSXWin'
import { HideShowTypeEnum, type PartnerViewData } from './HideShowTypeEnum'

/** Who a partner is, and nothing that could be changed. */
export class PartnerInfoWin extends BaseWinComp<PartnerViewData> {
  override initView(): void {
    const { vo } = this._vdata
    this.updateLabel('labTitle', vo.name)
    this.get('panelInfo', PartnerSXWin)?.setData({ vo, hideBtn: HideShowTypeEnum.normalHide }, DetailPage.Head)
  }
}
