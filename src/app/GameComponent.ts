import { type Asset, Component, Node } from '../engine'
import { log } from '../framework/log'
import { EventDispatcher } from '../framework/messages'
import type { EventListener } from './GmsMgr'
import type { EventData, EventName } from './registry'
import { ShownAssets } from './ShownAssets'

// biome-ignore lint/suspicious/noExplicitAny: any component class, with any members
type ComponentType<T extends Component = Component> = (abstract new (...args: any[]) => T) | (new () => T)
type Setting<T> = boolean | Partial<T>
type Found = Node | Component | null | undefined

/** Base of the client's components: finds nodes by name, and lets go of events and assets when it is destroyed. */
export class GameComponent extends Component {
  /** classes that don't keep the nodes below them to themselves */
  static readonly ERGODIC_MAP = new Set<unknown>()

  private _nodes: Map<string, Node> = new Map()
  private _eventDispatcher: EventDispatcher | null = null
  private _dynamicsAssets: Set<Asset> = new Set()
  private _shownAssets: ShownAssets | null = null

  /** Whether an answer is still to come: until then the view can't say that a list is empty. */
  get isAwaiting(): boolean {
    return false
  }

  override onLoad(): void {
    this._nodes = nodeTreeInfoLite(this.node)
  }

  /** The node of that name or path (a name, then child names or indexes, joined by dots), or the child at an index. */
  get(node: string | number, setting?: Setting<Node>): Node | null
  /** That component of a node, with its properties set. */
  get<T extends Component>(
    node: string | number | Node | Component | null,
    type: ComponentType<T>,
    setting?: Setting<T>,
    add?: boolean,
  ): T | null
  /** That component of this component's own node. */
  get<T extends Component>(type: ComponentType<T>, setting?: Setting<T>, add?: boolean): T | null
  get<T extends Node | Component>(target: T, setting?: Setting<T>): T
  get(first: unknown, second?: unknown, third?: unknown, fourth?: unknown): Found {
    let found = this.findTarget(first, third)
    let setting = second
    if (typeof second === 'function') {
      setting = third
      if (found instanceof Node) {
        found = componentOf(found, second as ComponentType, fourth === true)
      }
    }
    if (found && setting !== undefined && setting !== null) {
      apply(found, setting)
    }
    return found ?? null
  }

  private findTarget(first: unknown, add: unknown): Found {
    if (typeof first === 'string') {
      return this.findPath(first)
    }
    if (typeof first === 'number') {
      return childAt(this.node, first)
    }
    if (typeof first === 'function') {
      return componentOf(this.node, first as ComponentType, add === true)
    }
    return first as Found
  }

  /** Shows or hides a part of it, and gives it. */
  setShown(place: string | number | Node | Component, isShown: boolean): Node | null {
    return this.get(place as string, isShown)
  }

  private findPath(path: string): Node | null {
    const [name = '', ...steps] = path.split('.')
    let node = this.nodeNamed(name)
    for (const step of steps) {
      const index = Number(step)
      node = (step !== '' && index >= 0 ? node?.children[index] : node?.getChild(step)) ?? null
    }
    return node
  }

  protected nodeNamed(name: string): Node | null {
    return this._nodes.get(name) ?? null
  }

  get eventDispatcher(): EventDispatcher {
    this._eventDispatcher ??= new EventDispatcher()
    return this._eventDispatcher
  }

  on<K extends EventName>(event: K, listener: EventListener<K>, target: unknown = this): void {
    this.listen(event, listener, target, false)
  }

  once<K extends EventName>(event: K, listener: EventListener<K>, target: unknown = this): void {
    this.listen(event, listener, target, true)
  }

  private listen<K extends EventName>(event: K, listener: EventListener<K>, target: unknown, once: boolean): void {
    this.eventDispatcher.on(
      event as string,
      (name, data) => {
        if (!this.isValid) {
          this.dropDispatcher()
          return
        }
        if (once) {
          this.off(event)
        }
        listener.call(target, name, data)
      },
      // the channel skips destroyed targets, so this component removes its own listener
      target === this ? undefined : target,
    )
  }

  /** Ends every registration of the event made through this component. */
  off(event: EventName): void {
    this._eventDispatcher?.off(event as string)
  }

  dispatchEvent<K extends EventName>(event: K, ...data: EventData<K>): void {
    this.eventDispatcher.dispatchEvent(event as string, data[0])
  }

  /** Holds the asset until this component is destroyed. */
  addAutoReleaseAsset(asset: Asset | null | undefined): void {
    if (this.isValid && asset?.isValid && typeof asset.addRef === 'function' && !this._dynamicsAssets.has(asset)) {
      asset.addRef()
      this._dynamicsAssets.add(asset)
    }
  }

  addAutoReleaseAssets(assets: readonly Asset[]): void {
    for (const asset of assets) {
      this.addAutoReleaseAsset(asset)
    }
  }

  /** Holds the asset that a sprite shows, until the sprite shows another one or this component is destroyed. */
  holdShown(asset: Asset, by: Component): void {
    if (this.isValid && asset.isValid) {
      this._shownAssets ??= new ShownAssets()
      this._shownAssets.hold(asset, by)
    }
  }

  decRefAutoList(): void {
    for (const asset of this._dynamicsAssets) {
      asset.decRef()
    }
    this._dynamicsAssets.clear()
    this._shownAssets?.letGo()
  }

  override onDestroy(): void {
    this._nodes.clear()
  }

  /** Others may have given it pictures and listeners while it was hidden. */
  override released(): void {
    this.dropDispatcher()
    this.decRefAutoList()
  }

  private dropDispatcher(): void {
    this._eventDispatcher?.destroy()
    this._eventDispatcher = null
  }
}

function childAt(node: Node, index: number): Node | undefined {
  return node.children[index < 0 ? node.children.length + index : index]
}

function componentOf(node: Node, type: ComponentType, add: boolean): Component | null {
  return node.getComponent(type) ?? (add ? node.addComponent(type as new () => Component) : null)
}

function apply(target: Node | Component, setting: unknown): void {
  if (typeof setting === 'boolean') {
    if (target instanceof Node) {
      target.active = setting
    } else {
      target.enabled = setting
    }
  } else if (typeof setting === 'object') {
    Object.assign(target, setting)
  } else {
    log.engine.error('illegal use of GameComponent.Get API')
  }
}

/**
 * The nodes below a node by name; the later of two equal names wins, names with
 * blanks are left out. A component of ours keeps the nodes below it to itself.
 */
export function nodeTreeInfoLite(node: Node, names: Map<string, Node> = new Map()): Map<string, Node> {
  for (const child of node.children) {
    if (!child.name.includes(' ')) {
      names.set(child.name, child)
    }
    if (!ownsItsNodes(child)) {
      nodeTreeInfoLite(child, names)
    }
  }
  return names
}

function ownsItsNodes(node: Node): boolean {
  return node.getComponents(GameComponent).some((component) => !GameComponent.ERGODIC_MAP.has(component.constructor))
}
