/*
 * Two windows accompany the run of all fights: one explains it and starts it on consent, the other
 * covers the screen with a moving text until the run is over.
 */
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'

const BUSY = 'melee.busy'
const DOTS = ['。', '。。', '。。。'] as const
const DOT_SECONDS = 0.4

/** Informs the player before all fights run in one go. */
export class GuildFreePkAlertWin extends BaseWinComp<{ readonly isJump: boolean } | undefined> {
  private isBegun = false

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.begin)
    this.setOnClickButton('btnCancel', this.close)
  }

  override initView(): void {
    const lines = Object.values(zq.cfg.get('Melee').get('Config').text)
    this.updateLabel('txt', lines.map((line, at) => `${at + 1}. ${line}`).join('\n'))
  }

  private begin(): void {
    const { isJump } = this._vdata ?? {}
    // Without data there is no run to start, and a second tap before the window has closed must
    // not start another.
    if (isJump === undefined || this.isBegun) {
      return
    }
    this.isBegun = true
    // The cover opens before the run begins, because it is the run that closes it.
    zq.module.open(UIID.GuildFreePkIngWin)
    models.GuildFreepkModel.setYbtnPk(isJump)
    this.close()
  }
}

/** Covers the screen while all fights run; it is closed by the run itself. */
export class GuildFreePkIngWin extends BaseWinComp<undefined> {
  override clickDarkClose = true
  private dots = 0

  override initEvents(): void {
    this.setOnClickButton('SpriteSplash', () => zq.module.toast(this.localized(BUSY)))
  }

  override initView(): void {
    this.updateLabel('labelName', this.localized(BUSY))
    this.setSchedule(this.goOn, DOT_SECONDS)
  }

  private goOn(): void {
    // The index wraps after three texts. It moves before it is used, so the ticks show two dots,
    // three, one, and so on.
    this.dots = (this.dots + 1) % DOTS.length
    this.updateLabel('labelName', `${this.localized(BUSY)}${DOTS[this.dots]}`)
  }
}
