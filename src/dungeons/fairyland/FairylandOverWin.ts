import { BaseWinComp } from '../../ui'

/** Shown when the player has finished the whole path. */
export class FairylandOverWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('imgBg', this.close)
  }
}
