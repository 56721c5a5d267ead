import { Handler } from '../../app/Handler'
import { ACT_TYPE } from '../../battle/FightConst'
import BaseUnit from './BaseUnit'
import type { DoneFlag } from './BattleScene'

/** attacker and target stand still for a moment, which gives a blow its weight */
const HIT_STOP = 0.05
/** a hop of a walk takes so long from the ground to the ground */
const HOP = 0.38
/** the room of a unit's name and bar */
const BAR = { width: 120, height: 42 } as const

/** A unit for whose attacks and skills playback can wait. */
export class ActingUnit extends BaseUnit {
  private frameDone: DoneFlag | null = null
  private completeDone: DoneFlag | null = null

  protected rearm(): void {
    this.setFrameEventCall = Handler.create(this, this.onStrike)
    this.setPlayCompeletCall = Handler.create(this, this.PlayCompelet)
  }

  /** `frameDone` is set when the action strikes, `completeDone` when it has ended. */
  onDateAction(
    action: string,
    loop = false,
    force = false,
    frameDone: DoneFlag | null = null,
    completeDone: DoneFlag | null = null,
  ): void {
    this.completePending()
    this.frameDone = frameDone
    this.completeDone = completeDone
    if (!loop && !this.vo?.isPlayer) {
      this.rearm()
    }
    super.updateAction(action, loop, force)
  }

  /** Ends the present action for playback. */
  completePending(): void {
    this.onFrame()
    if (this.completeDone) {
      this.completeDone.value = true
      this.completeDone = null
    }
  }

  /** The new figure can't end an action of the old one. */
  protected override onFigure(): void {
    this.completePending()
    super.onFigure()
  }

  private onFrame(): void {
    if (this.frameDone) {
      this.frameDone.value = true
      this.frameDone = null
    }
  }

  /** The animation reaches the blow. */
  private onStrike(): void {
    if (this.frameDone) {
      this.holdStill()
    }
    this.onFrame()
  }

  private readonly goOn = (): void => {
    if (this.bodyMc) {
      this.bodyMc.paused = false
    }
  }

  private holdStill(): void {
    if (this.bodyMc) {
      this.bodyMc.paused = true
      this.unschedule(this.goOn)
      this.scheduleOnce(this.goOn, HIT_STOP / this.timeScale)
    }
  }

  /** Plays an animation; an endless one also ends the action before it. */
  override updateAction(action: string = ACT_TYPE.STAND, loop = true, force = false): void {
    if (loop) {
      this.completePending()
    }
    if (this.bodyMc) {
      this.bodyMc.timeScale = this.timeScale
    }
    super.updateAction(action, loop, force)
    if (action === ACT_TYPE.HURT) {
      this.holdStill()
    }
  }

  // ---------------------------------------------------------------- on the way

  /** Leaps to another place; a short way is one whole hop, so that it lands when it arrives. */
  setOut(seconds: number): void {
    this.updateAction(ACT_TYPE.MOVE, true, true)
    if (this.bodyMc && seconds > 0) {
      this.bodyMc.timeScale = Math.max(this.timeScale, HOP / seconds)
    }
  }

  arrive(): void {
    this.barRise = 0
    this.setUiPos(this.vo?.scale)
    if (this.action === ACT_TYPE.MOVE) {
      this.updateAction(ACT_TYPE.STAND, true)
    }
  }

  private get barTop(): number {
    return this.node.y + this.barHeight
  }

  /** Raises its name above those of the others that it would cover. */
  raiseBar(others: readonly ActingUnit[]): void {
    const near = others.filter(
      ({ node }) => node !== this.node && node.active && Math.abs(node.x - this.node.x) < BAR.width,
    )
    for (const { barTop } of near.sort((one, other) => one.barTop - other.barTop)) {
      if (Math.abs(barTop - this.barTop) < BAR.height) {
        this.barRise += barTop + BAR.height - this.barTop
      }
    }
    this.setUiPos(this.vo?.scale)
  }

  override PlayCompelet(action: string = this.action): void {
    this.completePending()
    super.PlayCompelet(action)
  }

  override onDead(): void {
    this.completePending()
    super.onDead()
  }
}
