import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'

/** Announces a running contest, with a button to open it. */
export class TopDuelTipsWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnGo', this.onGo)
  }

  private onGo(): void {
    zq.module.open(UIID.TopDuelPage)
    this.close()
  }
}
