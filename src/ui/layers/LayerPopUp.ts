import { BlockInput } from '../../engine'
import { DelegateComponent } from './DelegateComponent'
import { LayerUI } from './LayerUI'
import type { ViewParams } from './ViewParams'

/** The layer of windows, which can keep every touch from the pages underneath. */
export class LayerPopUp extends LayerUI {
  protected black!: BlockInput

  override onLoad(): void {
    this.black = this.addComponent(BlockInput)
    this.black.enabled = false
  }

  /** nothing is open, on its way or waiting */
  get isIdle(): boolean {
    return this.size() === 0
  }

  setBlackDisable(disable: boolean): void {
    this.black.enabled = !disable
  }

  override clear(release = false, keepTop = false): void {
    super.clear(release, keepTop)
    this.setBlackDisable(true)
  }

  // ---------------------------------------------------------------- going on to a page

  /** Windows that were there when that touch came: it can only have been in one of them. */
  touchedBy(touch: number): ViewParams[] {
    const views = this.shown.map(({ viewParams }) => viewParams as ViewParams)
    return views.filter(({ since, cfg }) => since < touch && !this.persistNodes.has(cfg.uiid))
  }

  /** The player has gone to another page: his windows wait until the page below them is in front again. */
  giveWay(page: ViewParams, below: ViewParams): void {
    for (const view of this.touchedBy(page.since)) {
      view.waitsFor = below
      view.node?.getComponent(DelegateComponent)?.pause()
    }
  }

  /** Another page is in front: its windows are back, and those of pages that have gone follow them. */
  comeBack(page: ViewParams | null): void {
    const waiting = this.views.filter(({ waitsFor }) => waitsFor)
    this.closeAll(waiting.filter(({ waitsFor }) => !waitsFor?.valid))
    const back = waiting.filter(({ waitsFor }) => waitsFor === page)
    for (const view of back) {
      view.waitsFor = null
    }
    if (back.length > 0) {
      this.resumeTop()
    }
  }

  /** Closes the waiting windows, since the player doesn't come back to them. */
  closeWaiting(): void {
    this.closeAll(this.views.filter(({ waitsFor }) => waitsFor))
  }

  closeAll(views: readonly ViewParams[]): void {
    for (const { cfg, node } of views) {
      this.removeByUuid(cfg.uiid, true, node ?? undefined)
    }
  }
}
