/*
 * Puts the partner's name in the title and hands the partner to the PartnerSXWin inside, opened at
 * its Head page with the normalHide setting.
 */
import { BaseWinComp } from '../../ui'
import { DetailPage, PartnerSXWin } from '../detail/PartnerSXWin'
import { HideShowTypeEnum, type PartnerViewData } from './HideShowTypeEnum'

/** Shows a partner, without any control that changes him. */
export class PartnerInfoWin extends BaseWinComp<PartnerViewData> {
  override initView(): void {
    const { vo } = this._vdata
    this.updateLabel('labTitle', vo.name)
    this.get('panelInfo', PartnerSXWin)?.setData({ vo, hideBtn: HideShowTypeEnum.normalHide }, DetailPage.Head)
  }
}
