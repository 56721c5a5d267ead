/*
 * Connects a behaviour tree to the component life cycle of a scene node. The document is built
 * into nodes once, either from the asset on load or by a direct call, and the result goes to the
 * controller, which does the running. Life cycle calls and most properties are passed straight on
 * to it, and it calls back the hooks set here. The component itself keeps only the owner's wish to
 * have the tree enabled, because the node's own activity also decides that.
 */
import { Component, Emitter, JsonAsset, register } from '../../engine'
import { log } from '../../framework/log'
import { BehaviorCtrl } from './BehaviorCtrl'
import { BehaviorTreeBuilder, type TreeDocument } from './BehaviorTreeBuilder'
import type { Blackboard } from './Blackboard'
import type { TaskStatus } from './constants'
import type { EntryBeHaviour } from './EntryBeHaviour'

type Hook = (() => void) | null | undefined

/** Events that reach the nodes of one tree from outside. */
export class TreeEvents extends Emitter {
  /**
   * Lets outside callers use the same method name as on the tree's nodes, although here it simply
   * emits to the listeners.
   */
  dispatchEvent(event: string, ...args: unknown[]): void {
    this.emit(event, ...args)
  }
}

/** A behaviour tree on a node. Its owners may hang a function on each step of its life. */
export class BehaviorTree extends Component {
  treeName = 'BehaviorTree'
  behaviorEnabled = true
  /** the tree's document; dropped when the tree has been built */
  asset: JsonAsset | TreeDocument | null = null
  readonly ctrl = new BehaviorCtrl()
  readonly eventDispatcher = new TreeEvents()

  /**
   * Owners assign these before the step they want to see: the loaded and enable hooks are already
   * called during building.
   */
  onBehaviorLoaded: Hook = null
  onBehaviorEnable: Hook = null
  onBehaviorDisable: Hook = null
  onBehaviorPause: Hook = null
  onBehaviorResume: Hook = null
  onBehaviorReady: Hook = null
  onBehaviorStart: Hook = null
  onBehaviorRestart: Hook = null
  onBehaviorComplete: Hook = null
  onBehaviorDestroy: Hook = null

  override onLoad(): void {
    const { asset } = this
    if (asset) {
      // Cleared before building, so the component does not hold on to the document and a repeated
      // load finds nothing to build.
      this.asset = null
      this.buildingBehaviors(asset instanceof JsonAsset ? (asset.json as TreeDocument) : asset)
    }
  }

  buildingBehaviors(json: TreeDocument): void {
    // The controller holds a single entry, and replacing it would leave the old nodes without
    // their terminate and destroy calls.
    if (this.ctrl.entry) {
      log.business.warn('不能重复构建该树')
      return
    }
    const entry = BehaviorTreeBuilder.startBuilderTreeByJson(json)
    if (entry) {
      this.ctrl.onBehaviorLoaded(this, entry)
    }
  }

  override start(): void {
    // Works in either order with building: if no tree exists yet, the controller remembers the
    // call and readies the tree once it is loaded.
    this.ctrl.ready()
  }

  override update(dt: number): void {
    this.ctrl.update(dt)
  }

  override onEnable(): void {
    // Applies the stored wish, so a tree switched off by its owner stays off when its node becomes
    // active.
    this.ctrl.enabled = this.behaviorEnabled
  }

  override onDisable(): void {
    // Leaves behaviorEnabled as it is, so the next onEnable can restore the owner's choice.
    this.ctrl.enabled = false
  }

  override onDestroy(): void {
    this.ctrl.destroy()
  }

  /** @public */
  setBehaviorEnabled(enabled: boolean): void {
    this.behaviorEnabled = enabled
    // On an inactive node the wish is only stored, and onEnable applies it later.
    if (this.enabledInHierarchy) {
      this.ctrl.enabled = enabled
    }
  }

  manualTick(): TaskStatus {
    return this.ctrl.manualTick()
  }

  terminate(): void {
    this.ctrl.terminate()
  }

  /** Every node starts anew: the tree begins with its first again. */
  behaviorRese(): void {
    // Only resets the nodes and schedules no tick; a tree that is not running also needs
    // restartInNextUpdate or a manual tick.
    this.ctrl.onBehaviorRese()
  }

  broadcast(event: string, ...args: unknown[]): boolean {
    return this.ctrl.broadcast(event, ...args)
  }

  // ---------------------------------------------------------------- the controller's, for owners and editors

  /** @public */
  get behaviorStatus(): TaskStatus {
    return this.ctrl.status
  }

  get behaviorRunning(): boolean {
    return this.ctrl.running
  }

  /** @public */
  get behaviorCompleted(): boolean {
    return this.ctrl.completed
  }

  get behaviorPaused(): boolean {
    return this.ctrl.paused
  }

  set behaviorPaused(paused: boolean) {
    this.ctrl.paused = paused
  }

  get entryHaviour(): EntryBeHaviour | null {
    return this.ctrl.entry
  }

  get blackboard(): Blackboard {
    return this.ctrl.blackboard
  }

  get globalboard(): Blackboard {
    return this.ctrl.globalboard
  }

  get restartInNextUpdate(): boolean {
    return this.ctrl.restartInNextUpdate
  }

  set restartInNextUpdate(restart: boolean) {
    this.ctrl.restartInNextUpdate = restart
  }

  get startWhenEnable(): boolean {
    return this.ctrl.startWhenEnable
  }

  set startWhenEnable(starts: boolean) {
    this.ctrl.startWhenEnable = starts
  }

  get pauseWhenDisable(): boolean {
    return this.ctrl.pauseWhenDisable
  }

  set pauseWhenDisable(pauses: boolean) {
    this.ctrl.pauseWhenDisable = pauses
  }

  get restartWhenComplete(): boolean {
    return this.ctrl.restartWhenComplete
  }

  set restartWhenComplete(restarts: boolean) {
    this.ctrl.restartWhenComplete = restarts
  }

  get tickType(): number {
    return this.ctrl.tickType
  }

  set tickType(type: number) {
    this.ctrl.tickType = type
  }

  get tickSeconds(): number {
    return this.ctrl.tickSeconds
  }

  /**
   * Has an effect only while tickType is FIXED_SECONDS; the value is in milliseconds despite the
   * name.
   */
  set tickSeconds(ms: number) {
    this.ctrl.tickSeconds = ms
  }
}

register('BehaviorTree', BehaviorTree)
