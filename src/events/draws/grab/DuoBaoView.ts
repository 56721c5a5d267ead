import { Handler } from '../../../app/Handler'
import { zq } from '../../../app/zq'
import { ProgressBar } from '../../../engine'
import type { SkeletonComponet } from '../../../ui'
import type { DuoBaoModel } from './DuoBaoModel'
import { GrabPanel } from './GrabPanel'

/** Shows a chest for all players of the server, at certain hours. */
export class DuoBaoView<Model extends DuoBaoModel = DuoBaoModel> extends GrabPanel<Model> {
  /** effects of the closed and of the opening chest */
  protected readonly chest: readonly [number, number] = [51060801, 51060802]
  /** seconds until the lid is open */
  protected override readonly asksAfter = 0.7
  private shut: SkeletonComponet | undefined
  /** loaded in advance, since the chest would be invisible while its effect loads */
  private opening: SkeletonComponet | undefined

  override initShow(): void {
    super.initShow()
    const place = this.get('nodeChest')
    const [idle, opens] = this.chest
    this.shut = zq.display.addSkeletonNode(idle, place, { isAutoPlay: true, loop: true })
    this.opening = zq.display.addSkeletonNode(opens, place, {})
    this.showChest(false)
  }

  private showChest(isOpening: boolean): void {
    const { shut, opening } = this
    if (shut && opening) {
      shut.alpha = isOpening ? 0 : 255
      opening.alpha = isOpening ? 255 : 0
    }
  }

  protected override playDraw(): void {
    const { opening } = this
    if (opening?.asset) {
      this.showChest(true)
      opening.playCompeletCall = Handler.create(this, () => this.showChest(false), null, true)
      opening.play('effect')
    }
  }

  protected override showLuck(luck: number, most: number): void {
    this.updateLabel('labLuck', `${luck}/${most}`)
    this.get('barLuck', ProgressBar, { progress: Math.min(1, luck / most) })
  }
}
