import { Handler } from '../../../app/Handler'
import { zq } from '../../../app/zq'
import { ProgressBar } from '../../../engine'
import type { DuoBaoModel } from './DuoBaoModel'
import { GrabPanel } from './GrabPanel'

const [IDLE, OPENS] = [51060801, 51060802] as const

/** A chest for the whole server, at certain hours. */
export class DuoBaoView<Model extends DuoBaoModel = DuoBaoModel> extends GrabPanel<Model> {
  /** the lid has sprung open */
  protected override readonly asksAfter = 0.7

  override initShow(): void {
    super.initShow()
    this.rest()
  }

  private rest(): void {
    zq.display.addSkeleton(IDLE, this.get('nodeChest'), { isAutoPlay: true, loop: true })
  }

  protected override playDraw(): void {
    const playCompeletCall = Handler.create(this, () => this.rest(), null, true)
    zq.display.addSkeleton(OPENS, this.get('nodeChest'), { isAutoPlay: true, playCompeletCall })
  }

  protected override showLuck(luck: number, most: number): void {
    this.updateLabel('labLuck', `${luck}/${most}`)
    this.get('barLuck', ProgressBar, { progress: Math.min(1, luck / most) })
  }
}
