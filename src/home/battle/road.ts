import { zq } from '../../app/zq'
import { FightCtr } from '../../battle/FightCtr'
import { SceneKind } from '../../battle_view/scene/BattleScene'
import { idleRoom } from '../../battle_view/scene/positions'
import type { Node } from '../../engine'

/** Steps of a movement: a distance, and the milliseconds for it. */
export type Steps = readonly (readonly [distance: number, ms: number])[]

/** Configured milliseconds as seconds of the idle scene, which torches make faster. */
export const inSeconds = (ms: number): number => ms / 1000 / (FightCtr.ins.getTimeScale(SceneKind.IDLE) || 1)

export const distanceOf = (steps: Steps = []): number => steps.reduce((sum, [distance]) => sum + distance, 0)

/** One layer of the scenery: a picture and its mirror image side by side, so that no seam shows. */
export class RoadLayer {
  private steps: Steps = []
  private step = 0
  private done = 0
  private passed = 0

  constructor(
    private readonly front: Node,
    private readonly mirror: Node,
    /** height of the layer's lower edge above the lower edge of the safe area */
    private readonly margin: number,
  ) {
    this.place()
  }

  get isMoving(): boolean {
    return this.step < this.steps.length
  }

  walk(steps: Steps = []): void {
    this.steps = steps
    this.step = 0
    this.done = 0
  }

  /** Moves the layer, and gives the distance of this frame. */
  update(dt: number): number {
    let left = dt
    let moved = 0
    while (left > 0 && this.isMoving) {
      const [distance, ms] = this.steps[this.step] as Steps[number]
      const whole = Math.max(inSeconds(ms), 0.001)
      const part = Math.min(left, whole - this.done)
      moved += (distance * part) / whole
      this.done += part
      left -= part
      if (this.done >= whole - 1e-6) {
        this.step++
        this.done = 0
      }
    }
    if (moved !== 0) {
      this.passed += moved
      this.place()
    }
    return moved
  }

  place(): void {
    const { width, height } = this.front
    const round = 2 * width || 1
    const at = -(((this.passed % round) + round) % round)
    const y = this.margin + idleRoom().land + height / 2 - zq.display.getSafeSize().height / 2
    this.front.setPosition(at < -width ? at + round : at, y)
    this.mirror.setPosition(at + width, y)
  }
}
