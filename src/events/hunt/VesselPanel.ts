import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { storage } from '../../framework'
import { ResAwardType } from '../../items/gain/award'
import { lastDraw } from '../../items/gain/lastDraw'
import { BasePanelComp, playFirst, XToggle } from '../../ui'

/** What a draw opens: how it waits, and how it bursts. */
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
/** above the middle of its place */
const UP = 50
/** taller phones have room for a larger vessel */
const [USUAL_HEIGHT, LARGEST] = [1280, 1.2]

/**
 * Base of the standing draws: a vessel opens, then the server is asked, for one draw at a time.
 */
export abstract class VesselPanel<Data = unknown> extends BasePanelComp<Data> {
  protected abstract readonly vessel: Vessel
  /** local value that remembers whether the opening is skipped */
  protected abstract readonly skipKey: string
  /** type of its awards */
  protected readonly awards: number = ResAwardType.Treasure
  private isOpening = false

  /** Hook: the buttons say what a draw costs now. */
  protected abstract drawCosts(): void
  /** Hook: the same again, with so many. */
  protected abstract drawAgain(count: number): void
  /** Hook: nothing else can be touched while the vessel opens. */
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

  /** Keeps what was drawn for "draw again", opens the vessel, and asks. */
  protected openVessel(item: number, count: number, ask: () => void): void {
    const send = () => {
      lastDraw.keep(item, count)
      this.whenAnswered(ask, (state) => state !== 'done' && this.showIdle())
    }
    this.oneAtATime(() => (this.isSkipped ? send() : this.playOpening(send)))
  }

  private playOpening(ask: () => void): void {
    const { opening } = this.vessel
    zq.sound.playEffect('ui_treasure_cj')
    this.setOpening(true)
    playFirst(this, {
      // the vessel waits until the opening is there to take its place,
      // and stands open until the prizes cover it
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

  /** Hook: an award's window has closed. */
  protected onAwardSeen(): void {
    this.showIdle()
  }

  /** Whichever draw is in front answers. */
  private onAgain(): void {
    if (this.node.activeInHierarchy) {
      this.drawAgain(lastDraw.payable)
    }
  }
}
