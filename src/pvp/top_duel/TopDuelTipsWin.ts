import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'

/** The contest runs: a way there. */
export class TopDuelTipsWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnGo', this.onGo)
  }

  private onGo(): void {
    zq.module.open(UIID.TopDuelPage)
    this.close()
  }
}
