/*
 * Extends the common victory window by a countdown that presses the button for the next fight. The
 * countdown ticks once a second and checks the toggle and the floor ahead anew on each tick.
 */
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { ComSucWin } from '../../battle_view/result/ComSucWin'
import { storage } from '../../framework'
import { XToggle } from '../../ui'
import { hasFloor } from './floors'
import { KunlunModel } from './KunlunModel'
import { isAuto } from './kunlunFight'

const isFloorAhead = (): boolean => hasFloor(KunlunModel.ins.progress + 1)

/** A floor is won. The next fight may begin by itself. */
export class KunlunSuccWin extends ComSucWin {
  private left = 0

  override initView(): void {
    super.initView()
    this.left = zq.cfg.get('Forbidden').get('Config').auto_fight[0] ?? 0
    const toggle = this.get('tgAuto', XToggle)
    if (toggle) {
      toggle.node.active = isAuto() && isFloorAhead()
      toggle.isChecked = isAuto()
      toggle.setOnClickToggle(({ isChecked }) => storage.set(StorageKey.KunlunAuto, Number(isChecked)))
    }
    this.showCountDown()
    this.setSchedule(this.countDown, 1)
  }

  private showCountDown(): void {
    this.get('tgAuto', XToggle)?.setLabel(this.localized('copy.zidongxiayiguan', [this.left]))
  }

  private countDown(): void {
    // Starting at 3, the ticks show 3, 2 and 1, and the fourth one presses the button. `left` is
    // then -1, which prevents a second press. While the toggle is off, the count stands still
    // instead of restarting.
    if (!isAuto() || this.left < 0 || !isFloorAhead()) {
      return
    }
    if (this.left > 0) {
      this.showCountDown()
    } else {
      this.clickFn('againBtn')
    }
    this.left--
  }
}
