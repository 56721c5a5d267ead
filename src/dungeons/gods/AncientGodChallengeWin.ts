import { YunyingPage } from '../../events/hosts/YunyingPage'

/** The events beside the gods. When the player closes them, the page of the gods closes, too. */
export class AncientGodChallengeWin extends YunyingPage {
  override close(): void {
    this.dispatchEvent('CloseAncientGodWin')
    // as a part of the page it closes together with the page
    if (this.getViewwParams()) {
      super.close()
    }
  }
}
