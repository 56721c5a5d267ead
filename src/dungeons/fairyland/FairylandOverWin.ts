import { BaseWinComp } from '../../ui'

/** The whole path lies behind the player. */
export class FairylandOverWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('imgBg', this.close)
  }
}
