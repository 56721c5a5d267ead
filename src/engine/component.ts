import type { Callback } from './events'
import { doomComponent, sleep, wake } from './lifecycle'
import type { Node } from './node'
import type { AnyComponentClass, ComponentClass } from './registry'
import type { Batch, Placement } from './render'
import { scheduler } from './scheduler'

let made = 0

/** The behaviour of a node. Subclasses implement the calls that they need; `draw` makes them visible. */
export abstract class Component {
  /** of two components on the way into the scene the lower one comes first; 0 when not written */
  static readonly order?: number
  /** the properties that prefabs save and that copies take over, beside those of the class above */
  static readonly saved?: readonly string[]

  /** set by `addComponent` */
  readonly node!: Node
  readonly uuid = `component${++made}`
  isValid = true
  /** the engine's marks */
  hasLoaded = false
  hasStarted = false
  isAwake = false
  asleep = false
  /** properties that the prefab set */
  savedHere: readonly string[] | undefined
  private isEnabled = true

  /** for the engine's own components: the node is there, in the scene or not */
  attached?(): void
  onLoad?(): void
  onEnable?(): void
  start?(): void
  update?(dt: number): void
  lateUpdate?(dt: number): void
  onDisable?(): void
  /** called only if the component was awake before */
  onDestroy?(): void
  /** the last call, also for components that were never awake: releases assets and listeners elsewhere */
  released?(): void
  draw?(batch: Batch, at: Placement): void

  get enabled(): boolean {
    return this.isEnabled
  }

  set enabled(enabled: boolean) {
    if (enabled === this.isEnabled) {
      return
    }
    this.isEnabled = enabled
    if (this.node?.activeInHierarchy) {
      if (enabled) {
        wake(this)
      } else {
        sleep(this)
      }
    }
  }

  get enabledInHierarchy(): boolean {
    return this.isEnabled && this.node.activeInHierarchy
  }

  /** first after `delay` seconds, or after one interval; `repeat` counts the calls after the first */
  schedule(fn: Callback, seconds = 0, repeat?: number, delay?: number): void {
    scheduler.schedule(this, fn, seconds, repeat, delay)
  }

  scheduleOnce(fn: Callback, seconds = 0): void {
    scheduler.schedule(this, fn, 0, 0, seconds)
  }

  unschedule(fn: Callback): void {
    scheduler.unschedule(this, fn)
  }

  unscheduleAll(): void {
    scheduler.unscheduleAll(this)
  }

  getComponent<T extends Component>(cls: AnyComponentClass<T> | string): T | null {
    return this.node.getComponent(cls)
  }

  addComponent<T extends Component>(cls: ComponentClass<T>): T {
    return this.node.addComponent(cls)
  }

  destroy(): void {
    if (this.isValid) {
      doomComponent(this)
    }
  }
}

/** the properties of a component that a copy takes over, in the order in which they are to be set */
export function savedProperties(component: Component): Set<string> {
  const names = new Set<string>()
  let cls = component.constructor as { saved?: readonly string[] }
  while (cls !== (Component as unknown)) {
    for (const name of cls.saved ?? []) {
      names.add(name)
    }
    cls = Object.getPrototypeOf(cls) as { saved?: readonly string[] }
  }
  for (const name of component.savedHere ?? []) {
    names.add(name)
  }
  return names
}
export { register } from './registry'
