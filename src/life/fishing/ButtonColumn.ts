import { zq } from '../../app/zq'
import { stopTweens, tween } from '../../engine'
import type { FishingMainView } from './FishingMainView'

/** x of each button, from the edge */
const PLACES = { changeBtn: -123, baitBtn: -203, bagBtn: -283, btnHelp: -363 } as const
const SHRINK = 'shrinkBtn'
const [FOLDED, LEVEL] = [-45, -10]
const SECONDS = 0.3
const SETTLED = 0.35

/** The buttons of the waters, which fold away behind one. */
export class ButtonColumn {
  private isUnfolded = true
  /** when the last movement began; 0 when all stand still */
  private since = 0

  constructor(private readonly view: FishingMainView) {}

  /** taps that come while they move are meant for where they were */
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

  /** A movement that was cut short ends where it should have. */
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
