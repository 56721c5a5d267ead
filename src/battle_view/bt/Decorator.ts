/*
 * Base of the nodes that wrap a single child. Subclasses decide in onUpdate how the child is run
 * and what becomes of its result; this class holds the child and passes events and lifecycle calls
 * on, itself first and the child second. setChild has to be called before the tree is loaded.
 */
import { log } from '../../framework/log'
import { Behavior, type BehaviorContext } from './Behavior'
import { BehaviorType } from './constants'

interface Parent extends Behavior {
  broadcast(event: string, ...args: unknown[]): boolean
}

/**
 * Looking for the member spares an import of Composite, which itself imports Decorator.
 */
const isParent = (node: Behavior): node is Parent => 'broadcast' in node

/** Changes the result of its one child. */
export abstract class Decorator extends Behavior {
  override tag: BehaviorType = BehaviorType.decorator
  child: Behavior | null = null

  setChild(node: Behavior): boolean {
    if (this.isLoaded) {
      log.business.warn('只能再加载完行为树之前添加行为')
      return false
    }
    // A second call before loading replaces the former child.
    this.child = node
    return true
  }

  protected hasChild(): boolean {
    if (!this.child) {
      log.business.warn('child必须不能为空')
    }
    return this.child !== null
  }

  /** Stops at the first child that answers true. */
  broadcast(event: string, ...args: unknown[]): boolean {
    const { child } = this
    // Only a strict `true` stops the event here; undefined or another truthy answer lets it go on
    // to the child.
    if (this.dispatchEvent(event, ...args) === true) {
      return true
    }
    return (
      child !== null &&
      (isParent(child) ? child.broadcast(event, ...args) : child.dispatchEvent(event, ...args) === true)
    )
  }

  override onBehaviorLoaded(context: BehaviorContext): void {
    super.onBehaviorLoaded(context)
    this.child?.onBehaviorLoaded(context)
  }

  override onBehaviorReady(): void {
    super.onBehaviorReady()
    this.child?.onBehaviorReady()
  }

  override onBehaviorPause(): void {
    super.onBehaviorPause()
    this.child?.onBehaviorPause()
  }

  override onBehaviorResume(): void {
    super.onBehaviorResume()
    this.child?.onBehaviorResume()
  }

  override onBehaviorRese(): void {
    super.onBehaviorRese()
    this.child?.onBehaviorRese()
  }

  override onBehaviorComplete(): void {
    super.onBehaviorComplete()
    this.child?.onBehaviorComplete()
  }
}
