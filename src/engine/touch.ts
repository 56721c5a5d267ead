// Brings fingers to nodes: down to the target (capture), then up again (bubble).
import type { Button } from './controls/Button'
import type { Node } from './node'
import { Unread } from './unread'
import { isCutAway } from './walk'

export enum TouchEventName {
  Start = 'touch-start',
  Move = 'touch-move',
  End = 'touch-end',
  Cancel = 'touch-cancel',
}

const NAMES = Object.values(TouchEventName)
/** a finger that went further has dragged */
const DRAGGED = 20

interface Finger {
  readonly id: number
  readonly startX: number
  readonly startY: number
  x: number
  y: number
  deltaX: number
  deltaY: number
  at: number
  /** the nodes that were pressed, uppermost first */
  targets: Node[]
  /** gets the touch alone, whichever control was pressed */
  taker: Node | null
  /** the uppermost node that it has met, and the nodes around it */
  readonly path: readonly Node[]
  /** came down too early for the player to have read the control below: it may drag, but not tap */
  readonly isEarly: boolean
}

/** Places count in logical pixels from the lower left of the screen. */
export class TouchEvent {
  currentTarget: Node
  /** nodes underneath get the touch as well; counts when the touch starts */
  passThrough = false
  stopped = false

  constructor(
    readonly type: TouchEventName,
    private readonly finger: Finger,
    readonly target: Node,
  ) {
    this.currentTarget = target
  }

  get id(): number {
    return this.finger.id
  }

  get x(): number {
    return this.finger.x
  }

  get y(): number {
    return this.finger.y
  }

  get startX(): number {
    return this.finger.startX
  }

  get startY(): number {
    return this.finger.startY
  }

  /** since the last event of this finger */
  get deltaX(): number {
    return this.finger.deltaX
  }

  get deltaY(): number {
    return this.finger.deltaY
  }

  /** when the finger was there: a busy game hears of it later; milliseconds */
  get at(): number {
    return this.finger.at
  }

  /** the node that has taken the touch for itself, such as a list that is being dragged */
  get taker(): Node | null {
    return this.finger.taker
  }

  /** nodes further up don't get the event */
  stop(): void {
    this.stopped = true
  }
}

function isTouchable(node: Node): boolean {
  return node.hasListeners && NAMES.some((name) => node.has(name))
}

function touchedBelow(node: Node, x: number, y: number, found: Node[]): void {
  if (!isCutAway(node, x, y)) {
    for (let i = node.children.length - 1; i >= 0; i--) {
      const child = node.children[i] as Node
      if (child.active) {
        touchedBelow(child, x, y, found)
      }
    }
  }
  if (isTouchable(node) && node.hit(x, y)) {
    found.push(node)
  }
}

/** Small buttons are reached beside their edge, but not where another one lies under the finger. */
function touchedAt(root: Node, x: number, y: number): Node[] {
  const found: Node[] = []
  touchedBelow(root, x, y, found)
  const covering = found.find((node) => node.covers(x, y))
  if (covering === undefined || covering.leastTouch === 0) {
    return found
  }
  return found.filter((node) => node.covers(x, y) || pathTo(node, null).includes(covering))
}

function pathTo(node: Node | undefined, below: Node | null): Node[] {
  const path: Node[] = []
  for (let one = node ?? null; one !== null && one !== below; one = one.parent) {
    path.push(one)
  }
  return path
}

/** The innermost of the nodes that follows fingers. */
const draggedWith = (path: readonly Node[]): Node[] => path.filter((node) => node.isDragged).slice(0, 1)

/** A hasty thumb slides on the button that it taps. */
const slipped = ({ taker, path: [front], x, y }: Finger): boolean =>
  taker === null && !!front?.getComponent('Button') && front.keeps(x, y)

export class Touches {
  /** false while nothing can be drawn: a dark screen takes no touches */
  enabled = true
  /** how many there have been */
  count = 0
  /** true while listeners handle a touch: all that they do is the player's wish */
  isHeard = false
  private readonly fingers = new Map<number, Finger>()
  private readonly unread = new Unread(() => this.now())

  constructor(
    private readonly root: () => Node,
    private readonly now: () => number,
  ) {}

  /** The node has just appeared: taps in the next milliseconds were meant for the controls that lay there before. */
  appeared(node: Node): void {
    this.unread.appeared(node)
  }

  /** A tap on this control leads back. A player who taps it quickly leaves one view after the other, and needn't read them. */
  addWayOut(node: Node): void {
    this.unread.addWayOut(node)
  }

  /** The node appears by itself over controls that the player may be tapping: quick taps go to the controls below. */
  addNotice(node: Node): void {
    this.unread.addNotice(node)
  }

  /** for the engine: nodes that were switched on are about to be drawn */
  look(): void {
    this.unread.look()
  }

  /** milliseconds until a tap there is taken */
  waitAt(x: number, y: number): number {
    return this.unread.waitFor(pathTo(this.foundAt(x, y)[0], null), { x, y })
  }

  private foundAt(x: number, y: number): Node[] {
    return touchedAt(this.root(), x, y).filter((node) => !this.unread.isPassedBy(pathTo(node, null), { x, y }))
  }

  /** a finger is on the screen */
  get isPressed(): boolean {
    return this.fingers.size > 0
  }

  begin(id: number, x: number, y: number, at = this.now()): void {
    if (!this.enabled) {
      return
    }
    this.cancel(id)
    this.count++
    const found = this.foundAt(x, y)
    const path = pathTo(found[0], null)
    const isEarly = this.unread.waitFor(path, { x, y }) > 0
    const place = { startX: x, startY: y, x, y, deltaX: 0, deltaY: 0, at }
    const finger: Finger = { id, ...place, targets: [], taker: null, path, isEarly }
    this.fingers.set(id, finger)
    const heard = new Set<Node>()
    for (const node of isEarly ? draggedWith(path) : found) {
      // a node that has got the event from a node above isn't called twice
      if (heard.has(node) || !node.activeInHierarchy) {
        continue
      }
      finger.targets.push(node)
      const event = this.tell(TouchEventName.Start, finger, node, null, heard)
      if (!event.passThrough) {
        break
      }
    }
  }

  /** the uppermost node that a touch there would reach */
  reached(x: number, y: number): Node | null {
    return this.foundAt(x, y)[0] ?? null
  }

  move(id: number, x: number, y: number, at = this.now()): void {
    const finger = this.fingers.get(id)
    if (finger !== undefined && (x !== finger.x || y !== finger.y)) {
      this.follow(finger, x, y, at)
      for (const node of [...finger.targets]) {
        if (finger.targets.includes(node)) {
          this.tell(TouchEventName.Move, finger, node)
        }
      }
    }
  }

  /** nodes that are no longer under the finger are told that the touch was cancelled */
  end(id: number, x: number, y: number, at = this.now()): void {
    const finger = this.fingers.get(id)
    if (finger === undefined) {
      return
    }
    this.follow(finger, x, y, at)
    this.fingers.delete(id)
    const hasDragged = Math.hypot(x - finger.startX, y - finger.startY) > DRAGGED
    if (!hasDragged || slipped(finger)) {
      this.tapped(finger)
    }
    const isMeant = !finger.isEarly || hasDragged
    for (const node of finger.targets) {
      const isOver = finger.taker === node || (isMeant && node.keeps(x, y))
      this.tell(isOver ? TouchEventName.End : TouchEventName.Cancel, finger, node)
    }
  }

  private tapped({ x, y, path, isEarly }: Finger): void {
    this.unread.touched({ x, y }, path, !isEarly)
    const button = isEarly && path[0]?.activeInHierarchy ? path[0].getComponent<Button>('Button') : null
    button?.refuse(this.unread.waitFor(path, { x, y }))
  }

  cancel(id: number, ..._last: number[]): void {
    const finger = this.fingers.get(id)
    if (finger !== undefined) {
      this.fingers.delete(id)
      for (const node of finger.targets) {
        this.tell(TouchEventName.Cancel, finger, node)
      }
    }
  }

  cancelAll(): void {
    this.unread.forgetTouches()
    for (const id of [...this.fingers.keys()]) {
      this.cancel(id)
    }
  }

  /** From now on only that node gets the touch; the pressed control is told that it was cancelled. */
  take(id: number, node: Node): void {
    const finger = this.fingers.get(id)
    if (finger === undefined || finger.taker !== null) {
      return
    }
    const before = finger.targets
    finger.taker = node
    finger.targets = [node]
    for (const one of before) {
      if (one !== node) {
        this.tell(TouchEventName.Cancel, finger, one, node)
      }
    }
  }

  private follow(finger: Finger, x: number, y: number, at: number): void {
    finger.deltaX = x - finger.x
    finger.deltaY = y - finger.y
    finger.x = x
    finger.y = y
    finger.at = at
  }

  /** `below`: this node and those above it don't get the event */
  private tell(type: TouchEventName, finger: Finger, target: Node, below: Node | null = null, heard?: Set<Node>) {
    const event = new TouchEvent(type, finger, target)
    if (!target.isValid || !target.activeInHierarchy) {
      return event
    }
    const path = pathTo(target, below)
    for (let i = path.length - 1; i >= 0 && !event.stopped; i--) {
      this.visit(event, path[i] as Node, true)
    }
    for (let i = 0; i < path.length && !event.stopped; i++) {
      this.visit(event, path[i] as Node, false)
      heard?.add(path[i] as Node)
    }
    return event
  }

  private visit(event: TouchEvent, node: Node, isOnTheWayDown: boolean): void {
    const { isHeard } = this
    event.currentTarget = node
    this.isHeard = true
    try {
      node.deliver(event.type, isOnTheWayDown, [event])
    } finally {
      this.isHeard = isHeard
    }
  }
}
