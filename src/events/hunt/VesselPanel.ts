import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { storage } from '../../framework'
import { ResAwardType } from '../../items/gain/award'
import { lastDraw } from '../../items/gain/lastDraw'
import { BasePanelComp, playFirst, XToggle } from '../../ui'

/** The effects of a vessel: closed, and opening. */
export interface Vessel {
  readonly idle: number
  readonly opening: number
}
export const VESSELS = {
  treasure: { idle: 51003006, opening: 51003007 },
  chest: { idle: 51003002, opening: 51003003 },
  lotus: { idle: 51003004, opening: 51003005 },
} as const satisfies { readonly [name: string]: Vessel }

const ON = '1'
/** height above the middle of the node */
const UP = 50
/** on taller phones the vessel is larger, up to this scale */
const [USUAL_HEIGHT, LARGEST] = [1280, 1.2]

/** Base of the permanent draws. A vessel opens, then the request is sent. Only one draw runs at a time. */
export abstract class VesselPanel<Data = unknown> extends BasePanelComp<Data> {
  protected abstract readonly vessel: Vessel
  /** storage key of the option to skip the opening */
  protected abstract readonly skipKey: string
  /** type of the awards */
  protected readonly awards: number = ResAwardType.Treasure
  private isOpening = false

  /** Hook: draws the prices on the buttons. */
  protected abstract drawCosts(): void
  /** Hook: draws again, with this number of draws. */
  protected abstract drawAgain(count: number): void
  /** Hook: blocks all other touches while the vessel opens. */
  protected abstract block(isOn: boolean): void

  override initEvents(): void {
    this.addEvent('CommonGainWinClose', () => this.onAwardSeen())
    this.addEvent('ChouAgain', (_, { type }) => type === this.awards && this.onAgain())
    this.get('checkBox', XToggle, { isChecked: this.isSkipped })?.setOnClickToggle(
      ({ isChecked }: { isChecked: boolean }) => storage.set(this.skipKey, isChecked ? ON : '0'),
    )
  }

  override initShow(): void {
    this.get('vessel')?.setScale(Math.min(LARGEST, Math.max(1, game.view.height / USUAL_HEIGHT)))
    this.showIdle()
  }

  protected get isSkipped(): boolean {
    return storage.get(this.skipKey) === ON
  }

  // ---------------------------------------------------------------- the vessel

  private showIdle(): void {
    if (!this.isOpening) {
      this.get('boxEff1')?.destroyAllChildren()
    }
    const place = this.setShown('bgEff', !this.isOpening)
    if (place && place.children.length === 0) {
      zq.display.addSkeleton(this.vessel.idle, place, { isAutoPlay: true, loop: true, y: UP })
    }
  }

  /** Remembers the draw for "draw again", opens the vessel, and sends the request. */
  protected openVessel(item: number, count: number, ask: () => void): void {
    const send = () => {
      lastDraw().keep(item, count)
      this.whenAnswered(ask, (state) => state !== 'done' && this.showIdle())
    }
    this.oneAtATime(() => (this.isSkipped ? send() : this.playOpening(send)))
  }

  private playOpening(ask: () => void): void {
    const { opening } = this.vessel
    zq.sound.playEffect('ui_treasure_cj')
    this.setOpening(true)
    playFirst(this, {
      // the closed vessel stays until the effect of the opening is loaded; the open one stays until the window of the award
      // covers it
      play: (over) =>
        zq.display.addSkeleton(opening, this.get('boxEff1'), {
          y: UP,
          isAutoPlay: true,
          playTimes: 1,
          loadCompeletCall: Handler.create(null, () => this.setShown('bgEff', false)),
          playCompeletCall: Handler.create(null, over),
        }),
      ask,
      free: () => this.setOpening(false),
      left: () => this.showIdle(),
    })
  }

  private setOpening(isOpening: boolean): void {
    this.isOpening = isOpening
    this.block(isOpening)
  }

  /** Hook: called when the window of an award has closed. */
  protected onAwardSeen(): void {
    this.showIdle()
  }

  /** Draws again, if this view is visible. */
  private onAgain(): void {
    if (this.node.activeInHierarchy) {
      this.drawAgain(lastDraw().payable)
    }
  }
}
