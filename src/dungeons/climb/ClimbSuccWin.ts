/*
 * Offers the way on after a won floor. The model already counts that floor, so `current` is the
 * floor just won and the next fight is the one after it. All ways out go through choose() or
 * close(), and the page hears of a continued climb through an event.
 */
import { zq } from '../../app/zq'
import { ComSucWin } from '../../battle_view/result/ComSucWin'
import { XButton } from '../../ui'
import { nextFloorFight } from './climbFight'
import type { Climb } from './climbs'
import { hasBox } from './rules'
import { staminaLine } from './staminaLine'
import type { FloorRow } from './tables'

/**
 * Passed to goOnWith() as the delay before the next fight.
 */
const NEXT_AFTER = 0.1
const QUIET = '#d3b16e'

/** The result of a won floor: the player returns to the page, or goes on to the next floor. */
export abstract class ClimbSuccWin extends ComSucWin {
  protected abstract readonly climb: Climb

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnReturn', this.onPressBack)
    this.setOnClickButton('btnNext', () => this.choose(() => this.goOn()))
  }

  override initView(): void {
    super.initView()
    this.setShown('btnBlank', false)
    // Without a next button the return button becomes the main one, and the stamina moves into the
    // free place beside it.
    const { offersNext } = this
    this.setShown('btnNext', offersNext)
    this.setShown('labPower1', !offersNext)
    if (!offersNext) {
      this.get('btnReturn', XButton)?.setBgImage('skin#button-gold').setBtnLabel(this.localized('common.queren'))
    }
    for (const label of ['labPower', 'labPower1']) {
      this.updateRichText(label, staminaLine(this.climb))
    }
    this.showNextAward()
  }

  protected get current(): FloorRow | null {
    const { floors, model } = this.climb
    return floors().get(model().getLevel())
  }

  /** The next floor is in the same layer: no box comes before it. */
  protected get isNext(): boolean {
    // After floor 13 the next one is offered; after floor 20 a box comes first, so it isn't.
    const { current } = this
    return current !== null && !hasBox(current.id)
  }

  protected get offersNext(): boolean {
    return this.isNext
  }

  private showNextAward(): void {
    const words = this.current?.award_1
      ? this.localized('copy.kelingqubaoxiang')
      : this.localized('copy.zaitongguan', [this.climb.model().getNextAwardOffset()])
    this.updateRichText('labNextAward', `<color=${QUIET}>${words}</color>`)
  }

  /** Runs only the first button that the player taps. */
  protected choose(act: () => void): void {
    // `_isClick` is never reset here, so a double tap can't start two fights.
    if (!this._isClick && !this.isLeaving) {
      this._isClick = true
      act()
    }
  }

  override onPressBack(): void {
    this.choose(() => this.close())
  }

  /** With stamina left the player chooses. */
  override onDarkClose(): void {
    // With no stamina there is nothing to choose, so a tap beside the window closes it.
    if (this.climb.model().getCurrentPower() <= 0) {
      super.onDarkClose()
    }
  }

  protected goOn(): void {
    const { climb } = this
    // Fetched before the window closes; at the top it is empty, and the window just closes.
    const fight = nextFloorFight(climb)
    if (climb.model().getCurrentPower() <= 0) {
      zq.module.toast(...climb.tired)
    } else if (fight) {
      this.goOnWith(fight, NEXT_AFTER)
      // goOnWith() may decline, so the page is told only when the climb really goes on. The event
      // goes out before close(), so that the page is already chained when this window disappears.
      if (this.isGoOn) {
        this.dispatchEvent(`${climb.name}ChallengeNext`)
      }
    }
    this.close()
  }
}
