/*
 * Leaf nodes that act on the game: they log, move, pause, switch things on or off, or wait. Those
 * that act at once answer within one update. The move and the waits prepare themselves in onStart
 * and answer Running until onUpdate finds them finished.
 */
import { type Component, game, type Node, type Tween, tween } from '../../engine'
import { log } from '../../framework/log'
import { Behavior } from './Behavior'
import { TaskStatus, totalTime } from './constants'
import type { SharedNumber, SharedVar } from './shared'

const { Success, Failure, Running } = TaskStatus

export const SetSwitchType = { TRUE: 0, FALSE: 1, TOGGLE: 2 } as const

/**
 * TOGGLE is the one type that depends on the present state; a type that is neither TOGGLE nor TRUE
 * switches off.
 */
const switched = (type: number, now: boolean): boolean =>
  type === SetSwitchType.TOGGLE ? !now : type === SetSwitchType.TRUE

export class ExecuteAction extends Behavior {
  constructor(public action?: () => TaskStatus) {
    super()
  }

  override onUpdate(): TaskStatus {
    // A missing action, or one that returns nothing, counts as Success.
    return this.action?.() ?? Success
  }
}

export class LogAction extends Behavior {
  /** 1 a warning, 2 an error */
  isType = 0

  constructor(public text = '') {
    super()
  }

  override onUpdate(): TaskStatus {
    log.custom[this.isType === 1 ? 'warn' : this.isType === 2 ? 'error' : 'info'](this.text)
    return Success
  }
}

export class MoveToByTween extends Behavior {
  target: Node | null = null
  position: SharedVar<{ x: number; y: number } | undefined> | null = null
  /** seconds */
  duration = 1
  private isDone = false
  private moving: Tween<Node> | null = null

  override onStart(): boolean {
    // The place is read once, so a later change of the shared variable does not redirect a move
    // under way.
    const place = this.position?.value
    if (!this.target || !place) {
      log.business.warn('移动失败')
      return false
    }
    this.moving = tween(this.target)
      .to(this.duration, { x: place.x, y: place.y })
      .call(() => {
        this.isDone = true
      })
      .start()
    return true
  }

  override onUpdate(): TaskStatus {
    return this.isDone ? Success : Running
  }

  override onAbort(): void {
    // Has to come before onEnd, which drops the reference to the tween.
    this.moving?.stop()
  }

  override onEnd(): void {
    this.moving = null
    // Without this a second run of the node would succeed at once on the old result.
    this.isDone = false
  }
}

export class PauseGame extends Behavior {
  override onUpdate(): TaskStatus {
    game.pause()
    return Success
  }
}

export class ResumeGame extends Behavior {
  override onUpdate(): TaskStatus {
    game.resume()
    return Success
  }
}

/** @public */
export class SetComponentEnabled extends Behavior {
  sharedComp: SharedVar<Component | undefined> | null = null
  switchType: number = SetSwitchType.TRUE

  override onUpdate(): TaskStatus {
    const component = this.sharedComp?.value
    if (!component) {
      // A missing variable and an empty one both end here, before the component is touched.
      return Failure
    }
    component.enabled = switched(this.switchType, component.enabled)
    return Success
  }
}

export class SetActive extends Behavior {
  sharedNode: SharedVar<Node | undefined> | null = null
  switchType: number = SetSwitchType.TRUE

  override onUpdate(): TaskStatus {
    const node = this.sharedNode?.value
    if (!node) {
      return Failure
    }
    node.active = switched(this.switchType, node.active)
    return Success
  }
}

export class WaitAciton extends Behavior {
  private since: number | null = null

  /** milliseconds; without any it waits for ever */
  constructor(public waitTime?: number) {
    super()
  }

  override onStart(): boolean {
    this.since = null
    return true
  }

  override onUpdate(): TaskStatus {
    if (this.waitTime === undefined) {
      return Running
    }
    const now = totalTime()
    // The wait counts from the first update, not from the start. With waitTime 500 and a first
    // update at 1200, it succeeds on the first update at 1700 or later.
    this.since ??= now
    return this.waitTime <= 0 || now - this.since >= this.waitTime ? Success : Running
  }
}

export class WaitFrames extends Behavior {
  frames: SharedNumber | null = null
  private until = 0

  override onStart(): boolean {
    const frames = this.frames?.value ?? 0
    // 3 frames asked for at frame 100 give 103, and 0 succeeds on the first update. A negative or
    // non-finite number gives -1, with which onUpdate answers Running for ever.
    this.until = Number.isFinite(frames) && frames >= 0 ? game.frames + frames : -1
    return true
  }

  override onUpdate(): TaskStatus {
    return this.until >= 0 && game.frames >= this.until ? Success : Running
  }
}
