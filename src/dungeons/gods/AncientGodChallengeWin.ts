import { YunyingPage } from '../../events/hosts/YunyingPage'

/** The events of a hub beside the gods: whoever leaves them leaves the gods' page. */
export class AncientGodChallengeWin extends YunyingPage {
  override close(): void {
    this.dispatchEvent('CloseAncientGodWin')
    // as a part of that page it goes with it
    if (this.getViewwParams()) {
      super.close()
    }
  }
}
