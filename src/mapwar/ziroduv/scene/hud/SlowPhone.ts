/*
 * Watches the frame time and, after enough slow readings, offers a lighter way of drawing.
 * `second` counts, `ask` opens the question, and the answers set the flags that stop or delay
 * further questions.
 */
import { GameUtils } from '../../../../app/items/GameUtils'
import { localized } from '../../../../app/items/texts'
import { zq } from '../../../../app/zq'
import { uiidOf } from '../../../../ui'
import { TiledMapMeetContrller } from '../../map/TiledMapMeetContrller'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'

/** seconds */
const SLOW_FRAME = 0.05
const FIRST = 60

/** Offers players with slow phones a mode that draws only visible things. */
export class SlowPhone {
  private checkCount = 0
  private checkFtpTime = FIRST
  /**
   * Once true it stays so, which ends the counting for this object.
   */
  private isFTP = false
  /**
   * True while the question is open, so a second one can't open above it.
   */
  private isSelectFTP = false

  second(frame: number): void {
    // Frames shorter than 0.05 seconds, above 20 a second, don't count, but they don't reset the
    // count either.
    if (frame < SLOW_FRAME || this.isFTP || this.isSelectFTP) {
      return
    }
    this.checkCount++
    const isFighting = zq.layerMgr.topPage === uiidOf('FightSence')
    // The 61st slow reading is the first to ask. During a fight counting goes on, and the question
    // comes with the next slow reading afterwards.
    if (this.checkCount > this.checkFtpTime && !isFighting) {
      this.checkCount = 0
      this.ask()
    }
  }

  private ask(): void {
    this.isSelectFTP = true
    GameUtils.openAlertWin({
      titleName: localized('ziroduvmeet.warning'),
      content: localized('ziroduvmeet.slowPhone'),
      sureObj: { func: () => this.accept() },
      // runs after both answers; once the mode is on, the question doesn't come again
      closeObj: { func: () => this.askLater() },
    })
  }

  private askLater(): void {
    this.isSelectFTP = false
    // Each closing doubles the wait: 60, 120, then 240 slow readings.
    this.checkFtpTime *= 2
  }

  private accept(): void {
    this.isFTP = true
    ZiroDuvMeetModel.ins.isOpenFTP = true
    TiledMapMeetContrller.ins?.openFTP()
  }
}
