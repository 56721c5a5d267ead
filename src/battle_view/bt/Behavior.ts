import type { Node } from '../../engine'
import { log } from '../../framework/log'
import type { BehaviorTree } from './BehaviorTree'
import type { Blackboard } from './Blackboard'
import { BehaviorType, ExecutionState, TaskStatus } from './constants'

/** The objects that a tree gives to its nodes when it has been built. */
export interface BehaviorContext {
  tree: BehaviorTree
  root: Behavior | null
  /** the node that the tree's component is on */
  transform: Node
  blackboard: Blackboard
  globalboard: Blackboard
}

type Callback = (node: Behavior, event: string, ...args: unknown[]) => void

interface Listener {
  callback: Callback
  caller: unknown
}

export type BehaviorClass<T extends Behavior = Behavior> = new () => T

let made = 0

/** A node of a behaviour tree. Its start may refuse; then it is updated until it has succeeded or failed. */
export abstract class Behavior {
  tag: BehaviorType = BehaviorType.action
  status: TaskStatus = TaskStatus.Failure
  name = ''
  state: ExecutionState = ExecutionState.NONE
  isLoaded = false
  tree: BehaviorTree | null = null
  root: Behavior | null = null
  transform: Node | null = null
  blackboard!: Blackboard
  globalboard!: Blackboard
  readonly uuid = `${this.constructor.name}${++made}`
  private above: Behavior | null = null
  private readonly listeners = new Map<string, Listener[]>()

  onStart(): boolean {
    return true
  }

  abstract onUpdate(): TaskStatus

  onEnd(): void {}

  onLoad?(): void
  onReady?(): void
  onPause?(): void
  onResume?(): void
  onRese?(): void
  onDestroy?(): void
  onAbort?(): void
  onEvent?(event: string, ...args: unknown[]): unknown

  get running(): boolean {
    return this.status === TaskStatus.Running
  }

  get entered(): boolean {
    return this.state === ExecutionState.ENTER
  }

  get completed(): boolean {
    return this.state === ExecutionState.EXIT
  }

  get isConditional(): boolean {
    return this.tag === BehaviorType.conditional
  }

  get parent(): Behavior | null {
    return this.above
  }

  set parent(parent: Behavior | null) {
    if (this.isLoaded) {
      log.business.error('只能再加载完行为树之前设置父节点')
      return
    }
    this.above = parent
  }

  /** A node that has ended keeps its result until it is invalidated. */
  tick(): TaskStatus {
    if (this.state === ExecutionState.NONE && this.onStart()) {
      this.state = ExecutionState.ENTER
    }
    if (this.state === ExecutionState.EXIT) {
      return this.status
    }
    const status = this.entered ? this.onUpdate() : TaskStatus.Failure
    if (this.completed) {
      // broken off in its own update: it stays so
      return this.status
    }
    this.status = status
    if (status !== TaskStatus.Running) {
      this.onEnd()
      this.state = ExecutionState.EXIT
    }
    return this.status
  }

  terminate(): void {
    if (this.status !== TaskStatus.Failure) {
      this.status = TaskStatus.Failure
      this.onAbort?.()
      this.onEnd()
      this.state = ExecutionState.EXIT
    }
  }

  /** The next tick starts it anew. */
  invalidate(): void {
    this.state = ExecutionState.NONE
  }

  // ---------------------------------------------------------------- events

  on(event: string, callback: Callback, caller?: unknown): void {
    const known = this.listeners.get(event) ?? []
    if (known.some((one) => one.callback === callback && one.caller === caller)) {
      log.business.warn('不能重复注册相同事件侦听函数')
      return
    }
    this.listeners.set(event, [...known, { callback, caller }])
  }

  off(event: string, callback: Callback, caller?: unknown): void {
    const known = this.listeners.get(event) ?? []
    this.listeners.set(
      event,
      known.filter((one) => one.callback !== callback || one.caller !== caller),
    )
  }

  dispatchEvent(event: string, ...args: unknown[]): unknown {
    for (const { callback, caller } of this.listeners.get(event) ?? []) {
      callback.call(caller, this, event, ...args)
    }
    return this.onEvent?.(event, ...args)
  }

  /** Passes the event up until a node has handled it. */
  emit(event: string, ...args: unknown[]): boolean {
    return this.dispatchEvent(event, ...args) === true || (this.above?.emit(event, ...args) ?? false)
  }

  // ---------------------------------------------------------------- the whole tree

  onBehaviorLoaded(context: BehaviorContext): void {
    if (!this.isLoaded) {
      this.isLoaded = true
      Object.assign(this, context)
      this.onLoad?.()
    }
  }

  onBehaviorReady(): void {
    if (this.isLoaded) {
      this.onReady?.()
    }
  }

  onBehaviorPause(): void {
    if (this.isLoaded) {
      this.onPause?.()
    }
  }

  /** A tree that goes on after a pause begins with its first node again. */
  onBehaviorResume(): void {
    this.invalidate()
    this.onResume?.()
  }

  onBehaviorRese(): void {
    this.invalidate()
    this.onRese?.()
  }

  onBehaviorComplete(): void {}

  onBehaviorDestroy(): void {
    this.onDestroy?.()
    this.tree = null
    this.root = null
    this.above = null
    this.transform = null
    this.blackboard = undefined as unknown as Blackboard
    this.globalboard = undefined as unknown as Blackboard
    this.listeners.clear()
  }
}

/** A test. Composites may ask it again while later nodes run. */
export abstract class Conditional extends Behavior {
  override tag: BehaviorType = BehaviorType.conditional
}
