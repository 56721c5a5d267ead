/*
 * Holds a list of children and runs them one at a time for Selector and Sequence, which differ
 * only in the result that lets them move on. advance ticks the child at `index` and keeps that
 * place between ticks; before it does so it may ask earlier conditions again and jump back.
 * Lifecycle calls and events reach the composite first and then its children in order. Children
 * have to be added before the tree is loaded.
 */
import { log } from '../../framework/log'
import { Behavior, type BehaviorContext } from './Behavior'
import { AbortTypes, BehaviorType, checkHasAbortType, TaskStatus } from './constants'
import { Decorator } from './Decorator'

/** A decorator that asks a condition first, and can be asked for it alone. */
interface Conditioned extends Behavior {
  reevaluate(): TaskStatus
}

/**
 * Looks for the member, not for a class, so a node of whatever type that has `reevaluate` is asked
 * through it.
 */
const hasCondition = (node: Behavior): node is Conditioned => 'reevaluate' in node

/** Runs its children by some rule. */
export abstract class Composite extends Behavior {
  override tag: BehaviorType = BehaviorType.composite
  /** `AbortTypes` */
  abortType: number = AbortTypes.None
  readonly children: Behavior[] = []
  protected index = 0
  private hasLowerPriority = false

  addChild(node: Behavior): boolean {
    if (this.isLoaded) {
      log.business.warn('只能再加载完行为树之前添加行为')
      return false
    }
    this.children.push(node)
    return true
  }

  override onStart(): boolean {
    if (this.children.length === 0) {
      // An empty composite still starts. advance then finds no child and answers the expected
      // result, so an empty Sequence succeeds and an empty Selector fails.
      log.business.warn('复合节点必须存在子节点')
    }
    // Worked out once a start, so that advance can skip the search for such children on its ticks.
    this.hasLowerPriority = this.hasLowerPriorityInChildren()
    this.index = 0
    return true
  }

  /** Children that still run are left where they are. */
  override onEnd(): void {
    this.invalidateFrom(0)
  }

  override invalidate(): void {
    super.invalidate()
    this.index = 0
  }

  override terminate(): void {
    for (const child of this.children) {
      child.terminate()
    }
    super.terminate()
  }

  private invalidateFrom(first: number): void {
    for (const child of this.children.slice(first)) {
      child.invalidate()
    }
  }

  // ---------------------------------------------------------------- conditions that are asked again

  /**
   * Ticks the present child. If an earlier condition gives another result than `expected`, the tree goes back to that child.
   */
  protected advance(expected: TaskStatus): TaskStatus {
    // At index 0 there is no earlier child whose condition could be asked again.
    if (this.index !== 0) {
      if (this.hasLowerPriority) {
        this.updateLowerPriorityConditional(expected)
      }
      // The pass above may have lowered `index` already; this one then looks only at children
      // before the new place.
      if (checkHasAbortType(this.abortType, AbortTypes.Self)) {
        this.updateSelfConditional(expected)
      }
    }
    const result = this.children[this.index]?.tick() ?? expected
    // Running differs from `expected` too, so a child that still runs keeps its place and is
    // ticked again next time.
    if (result !== expected) {
      return result
    }
    // A Sequence of three children that succeed at once answers Running, Running, Success: `index`
    // becomes 1, then 2, then 3, which is past the end and wraps to 0.
    this.index++
    if (this.index < this.children.length) {
      return TaskStatus.Running
    }
    this.index = 0
    return expected
  }

  isFirstChildConditional(): boolean {
    return this.children[0]?.isConditional ?? false
  }

  hasLowerPriorityInChildren(): boolean {
    return this.children.some(
      (child) =>
        child instanceof Composite &&
        checkHasAbortType(child.abortType, AbortTypes.LowerPriority) &&
        child.isFirstChildConditional(),
    )
  }

  updateSelfConditional(expected: TaskStatus): void {
    // For a Selector `expected` is Failure. With a condition at 0 and a running action at 1, a
    // condition that now succeeds yields 0, and advance ticks it in the same call. Without a match
    // findIndex gives -1, which goBackTo ignores.
    this.goBackTo(
      this.children.findIndex(
        (child, at) => at < this.index && child.isConditional && this.updateConditionalNode(child) !== expected,
      ),
    )
  }

  updateLowerPriorityConditional(expected: TaskStatus): void {
    this.goBackTo(
      this.children.findIndex((child, at) => {
        // Only composites before the present child matter here, and the condition that is asked is
        // their own first child.
        if (at >= this.index || !(child instanceof Composite)) {
          return false
        }
        const first = child.children[0]
        const isAsked = checkHasAbortType(child.abortType, AbortTypes.LowerPriority)
        return isAsked && first?.isConditional && this.updateConditionalNode(first) !== expected
      }),
    )
  }

  private goBackTo(at: number): void {
    if (at >= 0) {
      this.index = at
      // Covers the child that was running as well; it is invalidated, not terminated.
      this.invalidateFrom(at)
    }
  }

  updateConditionalNode(node: Behavior): TaskStatus {
    // onUpdate is called without tick, so asking a plain condition neither starts nor ends it.
    return hasCondition(node) ? node.reevaluate() : node.onUpdate()
  }

  // ---------------------------------------------------------------- events for all children

  /** Stops at the first child that answers true. */
  broadcast(event: string, ...args: unknown[]): boolean {
    return (
      this.dispatchEvent(event, ...args) === true ||
      this.children.some((child) =>
        child instanceof Composite || child instanceof Decorator
          ? child.broadcast(event, ...args)
          : child.dispatchEvent(event, ...args) === true,
      )
    )
  }

  private forAll(tell: (child: Behavior) => void): void {
    this.children.forEach(tell)
  }

  override onBehaviorLoaded(context: BehaviorContext): void {
    super.onBehaviorLoaded(context)
    this.forAll((child) => child.onBehaviorLoaded(context))
  }

  override onBehaviorReady(): void {
    super.onBehaviorReady()
    this.forAll((child) => child.onBehaviorReady())
  }

  override onBehaviorPause(): void {
    super.onBehaviorPause()
    this.forAll((child) => child.onBehaviorPause())
  }

  override onBehaviorResume(): void {
    super.onBehaviorResume()
    this.forAll((child) => child.onBehaviorResume())
  }

  override onBehaviorRese(): void {
    super.onBehaviorRese()
    this.forAll((child) => child.onBehaviorRese())
  }
}

/** The children in turn, one a tick, until one does not fail. */
export class Selector extends Composite {
  constructor(abortType: number = AbortTypes.None) {
    super()
    this.abortType = abortType
  }

  override onUpdate(): TaskStatus {
    return this.advance(TaskStatus.Failure)
  }
}

/** The children in turn, one a tick, until one does not succeed. */
export class Sequence extends Composite {
  constructor(abortType: number = AbortTypes.None) {
    super()
    this.abortType = abortType
  }

  override onUpdate(): TaskStatus {
    return this.advance(TaskStatus.Success)
  }
}
