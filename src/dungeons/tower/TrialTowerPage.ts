/*
 * Adds scenery and the button for bought floor awards to the shared climb page. `drawAwards`
 * decides from the current level whether that button shows and with which hint; it is handed to
 * `keepDrawn` both on opening and on resuming.
 */
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { ClimbPage } from '../climb/ClimbPage'
import { tower } from '../climb/climbs'
import { offersPrivileges, openPrivileges } from '../climb/privileges'
import './TrialTowerItem'
import { floorAwardHint } from './floorAwardHint'

const AWARDS_TAB = 5
const AWARDS_RED = 70200402
const EFFECTS = { effectNode1: 51004103, effectNode2: 51004104 } as const
const VISTAS = { actName: 'effect', isAutoPlay: true, loop: true }

/** The trial tower. */
export class TrialTowerPage extends ClimbPage {
  protected readonly climb = tower

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnFund', () => openPrivileges(AWARDS_TAB))
  }

  override initView(): void {
    super.initView()
    // Each key is the name of the node that carries the looping effect.
    for (const [place, effect] of Object.entries(EFFECTS)) {
      zq.display.addSkeleton(effect, this.get(place), VISTAS)
    }
    this.bindRed(AWARDS_RED, [-6, -6], 'btnFund')
    this.keepDrawn(this.drawAwards)
    models.Privilege2Model.checkPushPop()
  }

  override onResume(data?: undefined): void {
    super.onResume(data)
    this.keepDrawn(this.drawAwards)
  }

  // ---------------------------------------------------------------- awards for floors, which are bought

  private drawAwards(): void {
    const level = this.model.getLevel()
    // All three conditions must hold; a missing `SdkUtils` does not block the offer.
    const isOffered =
      level >= zq.cfg.get('Tower').get('Config').reveal &&
      !shared.SdkUtils?.isOnReviewMode() &&
      offersPrivileges(AWARDS_TAB)
    // The hint may be null even when the awards are offered, and the button is then hidden as
    // well.
    const hint = isOffered ? floorAwardHint(level) : null
    this.setShown('btnFund', hint !== null)
    this.updateLabel('labFund', hint ?? '')
  }
}
