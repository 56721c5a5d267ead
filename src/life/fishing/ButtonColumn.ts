import { zq } from '../../app/zq'
import { stopTweens, tween } from '../../engine'
import type { FishingMainView } from './FishingMainView'

/** distance of each button from the right edge */
const PLACES = { changeBtn: -123, baitBtn: -203, bagBtn: -283, btnHelp: -363 } as const
const SHRINK = 'shrinkBtn'
const [FOLDED, LEVEL] = [-45, -10]
const SECONDS = 0.3
const SETTLED = 0.35

/** The buttons of the fishing ground, which fold into a single one. */
export class ButtonColumn {
  private isUnfolded = true
  /** start of the last movement; 0 while all buttons rest */
  private since = 0

  constructor(private readonly view: FishingMainView) {}

  /** Tells whether the buttons rest. A tap during a movement would hit the wrong button. */
  get isIdle(): boolean {
    return zq.timer.getServerTime() - this.since >= SECONDS
  }

  private get nodes() {
    return Object.entries(PLACES).flatMap(([name, x]) => {
      const node = this.view.get(name)
      return node ? [{ node, x }] : []
    })
  }

  toggle(): void {
    if (!this.isIdle) {
      return
    }
    this.since = zq.timer.getServerTime()
    this.isUnfolded = !this.isUnfolded
    this.stop()
    const opacity = this.isUnfolded ? 255 : 0
    for (const { node, x } of this.nodes) {
      tween(node)
        .to(SECONDS, { opacity, x: this.isUnfolded ? x : FOLDED, y: LEVEL })
        .start()
    }
    const button = this.view.get(SHRINK)
    if (button) {
      tween(button)
        .to(SECONDS, { angle: this.isUnfolded ? 0 : 60 })
        .start()
    }
  }

  /** Puts the buttons at their places if a movement was interrupted. */
  settle(): void {
    if (this.since === 0 || zq.timer.getServerTime() - this.since <= SETTLED) {
      return
    }
    this.stop()
    this.since = 0
    if (this.isUnfolded) {
      for (const { node, x } of this.nodes) {
        node.opacity = 255
        node.setPosition(x, LEVEL)
      }
      this.view.get(SHRINK, { angle: 0 })
    }
  }

  begin(): void {
    for (const { node, x } of this.nodes) {
      node.setPosition(x, LEVEL)
    }
    this.view.get(SHRINK)?.setPosition(FOLDED, LEVEL)
  }

  stop(): void {
    for (const { node } of this.nodes) {
      stopTweens(node)
    }
    const button = this.view.get(SHRINK)
    if (button) {
      stopTweens(button)
    }
  }
}
