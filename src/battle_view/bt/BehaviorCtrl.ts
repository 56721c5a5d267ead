/*
 * Drives one behaviour tree through its life: it takes over the built entry node, ticks it from
 * update or by hand, and calls the owner's hooks on the tree at each step. Enabled and paused are
 * kept here as wishes and mirrored on the entry, so they can be set before the tree exists and are
 * applied when it is loaded. Starting is never immediate: a flag is set, and the next update that
 * is allowed to run resets the nodes and ticks. Ending works alike, with completion hooks called
 * from a tick or from the update after terminate.
 */
import { TickType } from '../../battle/stage'
import { log } from '../../framework/log'
import type { BehaviorTree } from './BehaviorTree'
import { Blackboard, globalboard } from './Blackboard'
import { TaskStatus, totalTime } from './constants'
import type { EntryBeHaviour } from './EntryBeHaviour'

/** Starts, ticks, holds and ends the nodes of one tree. */
export class BehaviorCtrl {
  readonly blackboard = new Blackboard()
  /**
   * One board shared by the controllers, while the blackboard above belongs to this tree alone.
   */
  readonly globalboard = globalboard
  startWhenEnable = true
  restartWhenComplete = false
  restartInNextUpdate = false
  /** `TickType` */
  tickType: number = TickType.EVERY_FRAME
  /** milliseconds between two ticks */
  tickSeconds = 0

  private tree: BehaviorTree | null = null
  private top: EntryBeHaviour | null = null
  private isEnabled = true
  private isPaused = false
  private pausesWhenDisabled = false
  /**
   * Remembers a ready call that came before the tree was loaded, so that onBehaviorLoaded can make
   * up for it.
   */
  private isReady = false
  private lastTick = 0
  /** ended from outside: listeners to the end are called in the next update */
  private wasTerminated = false

  get entry(): EntryBeHaviour | null {
    return this.top
  }

  get running(): boolean {
    return this.top?.running ?? false
  }

  get completed(): boolean {
    return this.top?.completed ?? false
  }

  get status(): TaskStatus {
    return this.top?.status ?? TaskStatus.Failure
  }

  private say(what: string): void {
    log.business.info(`${this.tree?.treeName} => ${what}`)
  }

  onBehaviorLoaded(tree: BehaviorTree, entry: EntryBeHaviour): void {
    if (!entry.child) {
      log.business.warn('该行为树是空的')
    }
    this.tree = tree
    this.top = entry
    const { blackboard, globalboard: shared } = this
    entry.onBehaviorLoaded({ tree, root: entry.child, transform: tree.node, blackboard, globalboard: shared })
    tree.onBehaviorLoaded?.()
    entry.isEnabled = this.isEnabled
    if (!this.isEnabled) {
      tree.onBehaviorDisable?.()
    } else {
      tree.onBehaviorEnable?.()
      // A tree loaded while paused is held at once and no start is flagged for it.
      if (this.isPaused) {
        this.pauseEntry(entry)
      } else if (this.startWhenEnable) {
        this.restartInNextUpdate = true
      }
    }
    if (this.isReady) {
      this.ready()
    }
  }

  ready(): void {
    this.isReady = true
    if (this.tree && this.top) {
      this.say('ready')
      this.tree.onBehaviorReady?.()
      this.top.onBehaviorReady()
    }
  }

  // ---------------------------------------------------------------- every frame

  update(_dt = 0): TaskStatus {
    const { top } = this
    if (!this.tree || !top || !this.isEnabled || this.isPaused) {
      // Failure is also the answer when nothing was ticked, so it does not prove that the tree has
      // failed.
      return TaskStatus.Failure
    }
    if (this.wasTerminated) {
      // Completing first may set the restart flag, so a terminated tree with restartWhenComplete
      // starts over within this same update.
      this.complete(top)
    }
    const now = totalTime()
    if (top.running) {
      return this.isDue(now) ? this.tick() : TaskStatus.Failure
    }
    if (this.restartInNextUpdate) {
      this.restartInNextUpdate = false
      // Nodes that have ended keep their result, so without this reset the new run would just
      // return the old ones.
      this.onBehaviorRese()
      return this.tick()
    }
    return TaskStatus.Failure
  }

  /**
   * With tickSeconds 200 and the last tick at 1000, 1150 is too early and 1200 is due. The time is
   * then set to now, so missed intervals are not made up. Types other than these two are never due
   * and rely on manualTick.
   */
  private isDue(now: number): boolean {
    if (this.tickType !== TickType.FIXED_SECONDS) {
      return this.tickType === TickType.EVERY_FRAME
    }
    if (now - this.lastTick < this.tickSeconds) {
      return false
    }
    this.lastTick = now
    return true
  }

  private tick(): TaskStatus {
    const { tree, top } = this
    if (!tree || !top) {
      return TaskStatus.Failure
    }
    // The hook is chosen from the state before the tick, since the tick itself changes it.
    if (top.completed) {
      tree.onBehaviorRestart?.()
    } else if (!top.running) {
      tree.onBehaviorStart?.()
    }
    const status = top.tick()
    if (top.completed) {
      this.complete(top)
    }
    return status
  }

  private complete(top: EntryBeHaviour): void {
    this.wasTerminated = false
    top.onBehaviorComplete()
    this.tree?.onBehaviorComplete?.()
    if (this.restartWhenComplete) {
      // Only flagged, not run here: a tree that ends in its first tick would otherwise restart
      // itself endlessly in one call.
      this.restartInNextUpdate = true
    }
  }

  /**
   * Ignores tickType and the interval, but still respects enabled and paused.
   */
  manualTick(): TaskStatus {
    return this.isEnabled && !this.isPaused ? this.tick() : TaskStatus.Failure
  }

  /** Every node starts anew with the next tick. */
  onBehaviorRese(): void {
    this.top?.onBehaviorRese()
  }

  /**
   * Other places in this class end the entry directly and leave this flag alone, so disabling or
   * destroying a tree calls no completion hook.
   */
  terminate(): void {
    if (this.top?.running) {
      this.top.terminate()
      this.wasTerminated = true
    }
  }

  broadcast(event: string, ...args: unknown[]): boolean {
    return this.top?.broadcast(event, ...args) ?? false
  }

  // ---------------------------------------------------------------- on, off, held

  get enabled(): boolean {
    return this.isEnabled
  }

  set enabled(enabled: boolean) {
    const { tree, top } = this
    if (enabled === this.isEnabled) {
      return
    }
    this.isEnabled = enabled
    if (!tree || !top) {
      return
    }
    if (enabled) {
      this.say('enable')
      // The entry must be marked enabled before applyPause, which would otherwise treat it as
      // disabled and not resume it.
      top.isEnabled = true
      tree.onBehaviorEnable?.()
      this.applyPause()
      // A held tree still counts as running and goes on; one that has ended, or never ran, is
      // started.
      if (this.startWhenEnable && !top.running) {
        this.restartInNextUpdate = true
      }
      return
    }
    // Pausing comes first because the check below ends any tree that is not held.
    if (this.pausesWhenDisabled && !top.isPaused) {
      this.pauseEntry(top)
    }
    this.say('disable')
    top.isEnabled = false
    tree.onBehaviorDisable?.()
    if (!top.isPaused) {
      top.terminate()
    }
  }

  get paused(): boolean {
    return this.isPaused
  }

  set paused(paused: boolean) {
    if (paused !== this.isPaused) {
      this.isPaused = paused
      this.applyPause()
    }
  }

  get pauseWhenDisable(): boolean {
    return this.pausesWhenDisabled
  }

  set pauseWhenDisable(pauses: boolean) {
    this.pausesWhenDisabled = pauses
    if (!pauses && !this.isEnabled) {
      // A tree held only by this option loses its hold when the option is switched off, so it
      // ends.
      this.top?.terminate()
    }
  }

  private applyPause(): void {
    const { top } = this
    if (!top) {
      return
    }
    if (!top.isEnabled) {
      if (!this.pausesWhenDisabled) {
        top.terminate()
      }
    } else if (top.isPaused !== this.isPaused) {
      if (this.isPaused) {
        this.pauseEntry(top)
      } else {
        this.say('resume')
        top.isPaused = false
        this.tree?.onBehaviorResume?.()
        top.onBehaviorResume()
      }
    }
  }

  private pauseEntry(top: EntryBeHaviour): void {
    this.say('pause')
    top.isPaused = true
    this.tree?.onBehaviorPause?.()
    top.onBehaviorPause()
  }

  destroy(): void {
    const { tree, top } = this
    if (tree && top) {
      this.say('destroy')
      // Running nodes are ended while they still have their blackboards, which onBehaviorDestroy
      // takes away. Clearing the fields afterwards makes a second destroy do nothing.
      top.terminate()
      top.onBehaviorDestroy()
      tree.onBehaviorDestroy?.()
      this.tree = null
      this.top = null
    }
  }
}
