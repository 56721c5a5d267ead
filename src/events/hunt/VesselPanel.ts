import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { playOnce } from '../../equipment/souls/cells'
import { storage } from '../../framework'
import { BagModel } from '../../items/BagModel'
import { ResAwardType } from '../../items/gain/award'
import { BasePanelComp, XToggle } from '../../ui'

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
/** seconds after which the server is asked even if the opening never came */
const LONGEST = 3
/** taller phones have room for a larger vessel */
const [USUAL_HEIGHT, LARGEST] = [1280, 1.2]

/**
 * Base of the standing draws: a vessel opens, then the server is asked. One draw at a time: its answer, a refusal or a
 * lost connection lets the next one begin.
 */
export abstract class VesselPanel<Data = unknown> extends BasePanelComp<Data> {
  protected abstract readonly vessel: Vessel
  /** local value that remembers whether the opening is skipped */
  protected abstract readonly skipKey: string
  /** the request that draws */
  protected abstract readonly request: number
  /** type of its awards */
  protected readonly awards: number = ResAwardType.Treasure
  private isDrawing = false
  /** sends what was asked for, once the vessel is open */
  private asks: (() => void) | undefined

  /** Hook: the buttons say what a draw costs now. */
  protected abstract drawCosts(): void
  /** Hook: the same again, with so many. */
  protected abstract drawAgain(count: number): void
  /** Hook: nothing else can be touched while the vessel opens. */
  protected abstract block(isOn: boolean): void

  override initEvents(): void {
    this.onResActionSuc(this.request, this.onAnswer)
    this.onResActionFail(this.request, this.onRefused)
    this.addEvent('BagItemUpdate', () => this.drawCosts())
    this.addEvent('BagMaterialUpdate', () => this.drawCosts())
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

  /** a draw was begun, and isn't answered yet */
  protected get isBusy(): boolean {
    return this.isDrawing
  }

  // ---------------------------------------------------------------- the vessel

  private showIdle(): void {
    const place = this.get('bgEff', this.asks === undefined)
    if (place && place.children.length === 0) {
      zq.display.addSkeleton(this.vessel.idle, place, { isAutoPlay: true, loop: true, y: UP })
    }
  }

  /** Keeps what was drawn for "draw again", opens the vessel, and asks. */
  protected openVessel(item: number, count: number, ask: () => void): void {
    this.isDrawing = true
    const send = () => {
      Object.assign(models.Xunbao2Model, { againItemId: item, againNum: count })
      ask()
    }
    if (this.isSkipped) {
      send()
      return
    }
    zq.sound.playEffect('ui_treasure_cj')
    this.asks = send
    this.block(true)
    // it waits until the opening is there to take its place
    playOnce(this.vessel.opening, this.get('boxEff1'), this.opened, { y: UP, begun: () => this.get('bgEff', false) })
    this.scheduleOnce(this.opened, LONGEST)
  }

  private readonly opened = (): void => {
    const { asks } = this
    this.asks = undefined
    this.unschedule(this.opened)
    if (asks) {
      this.block(false)
      asks()
    }
  }

  private onAnswer(): void {
    this.isDrawing = this.asks !== undefined
  }

  private onRefused(): void {
    this.onAnswer()
    this.showIdle()
  }

  /** Hook: an award's window has closed. */
  protected onAwardSeen(): void {
    this.showIdle()
  }

  /** Whichever draw is in front answers. */
  private onAgain(): void {
    const { againItemId, againNum } = models.Xunbao2Model
    if (this.node.activeInHierarchy) {
      this.drawAgain(Math.min(BagModel.ins.getItemCount(againItemId), againNum))
    }
  }
}
