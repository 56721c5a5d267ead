// Wakes, starts, updates and buries components in the right order.
import type { Component } from './component'
import { frame } from './frame'
import type { Node } from './node'
import { NodeEvent } from './node-events'
import { problems } from './problems'
import { scheduler } from './scheduler'
import { stopTweens } from './tween'

type Hook = 'onLoad' | 'onEnable' | 'start' | 'onDisable' | 'onDestroy' | 'released'

/** components that are started may start others: so often their starts run before a frame is drawn */
const MOST_ROUNDS = 20

/**
 * An error goes to `problems` and no further, so the loops that call hooks carry on with the next
 * component.
 */
function call(component: Component, hook: Hook): void {
  if (component[hook] === undefined) {
    return
  }
  try {
    component[hook]()
  } catch (error) {
    problems.report(error, `${component.constructor.name}.${hook}`)
  }
}

/**
 * The order belongs to the class, not to the single component; without one it is 0.
 */
function orderOf(component: Component): number {
  return (component.constructor as { order?: number }).order ?? 0
}

/**
 * Sorts the given array itself, so a caller may ignore the result. The sort is stable: components
 * of equal order stay as they came, parents before children.
 */
function inOrder(components: Component[]): Component[] {
  return components.some((one) => orderOf(one) !== 0)
    ? components.sort((one, other) => orderOf(one) - orderOf(other))
    : components
}

/** components that are called every frame, by their order */
class Roster {
  /**
   * Kept in ascending order. A set holds a component once and runs through its members in the
   * order they were added.
   */
  private readonly groups: { order: number; members: Set<Component> }[] = []

  constructor(private readonly hook: 'update' | 'lateUpdate') {}

  add(component: Component): void {
    if (component[this.hook] === undefined) {
      return
    }
    const order = orderOf(component)
    let group = this.groups.find((one) => one.order === order)
    if (group === undefined) {
      group = { order, members: new Set() }
      this.groups.push(group)
      this.groups.sort((one, other) => one.order - other.order)
    }
    group.members.add(component)
  }

  remove(component: Component): void {
    if (component[this.hook] !== undefined) {
      const order = orderOf(component)
      this.groups.find((one) => one.order === order)?.members.delete(component)
    }
  }

  clear(): void {
    this.groups.length = 0
  }

  run(dt: number): void {
    for (const { members } of this.groups) {
      for (const component of members) {
        // An awake component may still be waiting for its start, and one destroyed earlier in the
        // same frame is still listed until it is buried; both are passed over.
        if (component.hasStarted && component.isValid) {
          try {
            component[this.hook]?.(dt)
          } catch (error) {
            problems.report(error, `${component.constructor.name}.${this.hook}`)
          }
        }
      }
    }
  }
}

const updates = new Roster('update')
const lateUpdates = new Roster('lateUpdate')
/**
 * Awake components that have not started yet.
 */
let waiting: Component[] = []
/**
 * Destroyed nodes and components whose last hooks are still to come; of a destroyed subtree only
 * the top is listed.
 */
let doomed: (Node | Component)[] = []
let loaded = 0

// ---------------------------------------------------------------- waking and sleeping

function load(component: Component): void {
  if (!component.hasLoaded && component.isValid && component.node.activeInHierarchy) {
    // Set before the hook runs, so that `onLoad` is not called twice, even if it wakes the
    // component again or throws.
    component.hasLoaded = true
    loaded++
    call(component, 'onLoad')
  }
}

function enable(component: Component): void {
  if (component.isAwake || !component.hasLoaded || !component.isValid || !component.enabledInHierarchy) {
    return
  }
  component.isAwake = true
  component.asleep = false
  component.node.painterChanged()
  // Listed before `onEnable` runs, so a component that switches itself off in there is taken out
  // again by `disable`.
  updates.add(component)
  lateUpdates.add(component)
  if (!component.hasStarted) {
    // One that sleeps and wakes before its start may be in line twice; `startWaiting` checks
    // `hasStarted` and starts it once.
    waiting.push(component)
  }
  call(component, 'onEnable')
}

function disable(component: Component): void {
  // Only an awake component is told, so `bury` can call this after `deactivate` without a second
  // `onDisable`.
  if (component.isAwake) {
    component.isAwake = false
    component.asleep = true
    component.node.painterChanged()
    updates.remove(component)
    lateUpdates.remove(component)
    call(component, 'onDisable')
  }
}

/** a single component that came to an active node, or was switched on */
export function wake(component: Component): void {
  load(component)
  enable(component)
}

export function sleep(component: Component): void {
  disable(component)
}

/**
 * Lists parents before their children. The top is taken without asking `isWanted`, and an unwanted
 * child leaves out its whole branch.
 */
function nodesBelow(node: Node, found: Node[], isWanted: (node: Node) => boolean): Node[] {
  found.push(node)
  for (const child of node.children) {
    if (isWanted(child)) {
      nodesBelow(child, found, isWanted)
    }
  }
  return found
}

function announce(nodes: readonly Node[]): void {
  for (const node of nodes) {
    if (node.hasListeners) {
      node.emit(NodeEvent.Active, node)
    }
  }
}

/** The node and all active ones below it come alive: everything loads first, then everything is enabled. */
export function activate(top: Node): void {
  const nodes = nodesBelow(top, [], (child) => child.active)
  const components: Component[] = []
  for (const node of nodes) {
    node.setLive(true)
    const isWaiting = frame.waiting.delete(node)
    // Nodes with rules enter here if no parent with rules stands above them; a node noted in
    // `frame.waiting` enters in any case and is crossed off there.
    if (isWaiting || (node.rules !== null && (node.parent === null || node.parent.rules === null))) {
      frame.unsettled.add(node)
    }
    // Copies the entries, so sorting does not touch the node's own list and hooks may add or
    // remove components meanwhile.
    components.push(...node.components)
  }
  top.redraw()
  inOrder(components)
  // Everything has loaded before the first `onEnable`, which can thus rely on what other
  // components of the subtree set up in `onLoad`.
  components.forEach(load)
  components.forEach(enable)
  announce(nodes)
}

export function deactivate(top: Node): void {
  // The list is taken before `setLive`, because its filter asks for nodes that are still active.
  const nodes = nodesBelow(top, [], (child) => child.activeInHierarchy)
  top.redraw()
  for (const node of nodes) {
    node.setLive(false)
  }
  // A second loop, so that the first `onDisable` comes after the whole subtree has been switched
  // over. Components go by tree order here, not by `order`.
  for (const node of nodes) {
    node.components.forEach(disable)
  }
  announce(nodes)
}

// ---------------------------------------------------------------- the frame

function startWaiting(): void {
  const now = inOrder(waiting)
  // Exchanged before the first start, so components woken by a start gather in the new list for
  // the next round.
  waiting = []
  for (const component of now) {
    // one that sleeps again is back in line when it wakes
    if (!component.hasStarted && component.isAwake && component.isValid) {
      component.hasStarted = true
      call(component, 'start')
    }
  }
}

export function runStarts(): void {
  startWaiting()
}

/** starts the components that were added during this frame, before they are drawn for the first time */
export function runLateStarts(): void {
  // The limit keeps components that endlessly start others from holding up the frame; the rest
  // stay in line.
  for (let round = 0; waiting.length > 0 && round < MOST_ROUNDS; round++) {
    startWaiting()
  }
}

export function runUpdates(dt: number): void {
  updates.run(dt)
}

export function runLateUpdates(dt: number): void {
  lateUpdates.run(dt)
}

// ---------------------------------------------------------------- the end

function stopTime(owner: Node | Component): void {
  scheduler.unscheduleAll(owner)
  stopTweens(owner)
}

/**
 * The subtree becomes invalid and its timers and tweens stop at once, while the hooks wait for
 * `flushDestroyed`.
 */
export function doomNode(top: Node): void {
  top.redraw()
  for (const node of nodesBelow(top, [], () => true)) {
    node.isValid = false
    stopTime(node)
    for (const component of node.components) {
      component.isValid = false
      stopTime(component)
    }
  }
  doomed.push(top)
}

export function doomComponent(component: Component): void {
  component.isValid = false
  stopTime(component)
  // The node forgets the component now, so its burial depends on the entry in `doomed`.
  component.node.dropComponent(component)
  doomed.push(component)
  component.node.redraw()
}

function bury(component: Component): void {
  disable(component)
  // One that never loaded skips `onDestroy` but still hears `released`. Clearing the flag keeps
  // `onDestroy` from coming twice.
  if (component.hasLoaded) {
    component.hasLoaded = false
    loaded--
    call(component, 'onDestroy')
  }
  call(component, 'released')
  // Stopped once more, since the last hooks may have scheduled something new.
  stopTime(component)
}

function buryNode(top: Node): void {
  // Puts the whole subtree to sleep first, so every `onDisable` in it comes before the first
  // `onDestroy`.
  if (top.activeInHierarchy) {
    deactivate(top)
  }
  for (const node of nodesBelow(top, [], () => true)) {
    node.components.forEach(bury)
    stopTime(node)
    node.buried()
  }
}

/** everything destroyed during the frame hears of it now */
export function flushDestroyed(): void {
  // Hooks may destroy more while this runs; those go into the new list and get their own round.
  for (let round = 0; doomed.length > 0 && round < MOST_ROUNDS; round++) {
    const now = doomed
    doomed = []
    for (const one of now) {
      // Only a component has a `node`, which tells the two kinds apart.
      if ('node' in one) {
        bury(one)
      } else {
        buryNode(one)
      }
    }
  }
}

/** loaded and not yet destroyed, in the scene or not */
export function loadedComponents(): number {
  return loaded
}

/** a fresh start, for tests */
export function forgetEverybody(): void {
  // Lets go of everything without calling a hook.
  waiting = []
  doomed = []
  loaded = 0
  updates.clear()
  lateUpdates.clear()
}
