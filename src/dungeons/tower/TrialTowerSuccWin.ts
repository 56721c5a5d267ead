import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { XToggle } from '../../ui'
import { ClimbSuccWin } from '../climb/ClimbSuccWin'
import { isAuto, isBoxWaiting, tower } from '../climb/climbs'

/** tells the server that the player continues with the next fight */
const ON_THE_WAY = 1

/** A floor of the tower is won. The next fight may begin by itself. */
export class TrialTowerSuccWin extends ClimbSuccWin {
  protected readonly climb = tower
  /** the player's setting at the time of the victory */
  private goesOn = false
  private left = 0

  override initView(): void {
    this.goesOn = isAuto() && tower.floors().has(tower.model().getLevel(), 1)
    super.initView()
    const [next, box] = zq.cfg.get('Tower').get('Config').auto_fight
    this.left = this.isNext ? next : box
    const toggle = this.get('tgAuto', XToggle)
    if (toggle) {
      toggle.node.active = this.goesOn
      toggle.isChecked = this.goesOn
      toggle.setOnClickToggle(({ isChecked }) => storage.set(StorageKey.TrialTowerAuto, Number(isChecked)))
    }
    this.showCountDown()
    if (this.goesOn) {
      this.setSchedule(this.countDown, 1)
    }
  }

  protected override get offersNext(): boolean {
    return this.isNext || (this.goesOn && tower.model().getCurrentPower() > 0)
  }

  private showCountDown(): void {
    const words = this.isNext ? 'copy.zidongxiayiguan' : 'copy.zidonglingquxiayiguan'
    this.get('tgAuto', XToggle)?.setLabel(this.localized(words, [this.left]))
  }

  private countDown(): void {
    if (this.left <= 0) {
      return
    }
    this.left--
    this.showCountDown()
    if (this.left === 0) {
      const isWanted = isAuto() && tower.model().getCurrentPower() > 0
      this.choose(() => (isWanted ? this.goOn() : this.close()))
    }
  }

  /** The box has to be claimed before the next floor can be won. */
  protected override goOn(): void {
    if (isBoxWaiting(tower)) {
      tower.proxy().reqReqTowerAward(ON_THE_WAY)
    }
    super.goOn()
  }

  override onDispose(): void {
    super.onDispose()
    zq.guide.logic.triggerFirstRechargePa(this._vdata.viewData?.cfg?.guide_id)
    zq.guide.logic.trigger99007013(this.current?.id ?? 0)
  }
}
