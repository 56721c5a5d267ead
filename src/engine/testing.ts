// The game without a browser, for tests: its clock is turned by hand, its player is a function call.
import { assets } from './assets/assets'
import { type AssetSource, MemorySource } from './assets/source'
import { Clock, HandTime } from './clock'
import type { Component } from './component'
import type { ScrollView } from './controls/ScrollView'
import { game } from './director'
import { Label } from './draw/Label'
import { frame } from './frame'
import { flushDestroyed, forgetEverybody, loadedComponents } from './lifecycle'
import type { Vec2 } from './math'
import { Node } from './node'
import { problems } from './problems'
import type { Batch, Placement, Renderer } from './render'
import { scheduler } from './scheduler'
import { SkeletonAsset } from './skeleton/asset'
import { texts } from './text'
import { runningTweens, stopAllTweens } from './tween'

const FRAME = 1 / 60

/** small ones begin with small numbers */
const FIRST_THROW = 1_234_567_890

let time = new HandTime()

/** Chance that comes out the same in every run. */
export function dice(seed = 1): () => number {
  let state = seed
  return () => {
    state = (state * 48_271) % 2_147_483_647
    return state / 2_147_483_647
  }
}

/** Ends the last game: its components let go of what they hold. */
function endGame(): void {
  problems.report = () => {}
  game.root.destroyAllChildren()
  flushDestroyed()
}

/** A new game without a picture. Errors of components fail the test. */
export function testGame(source: AssetSource = new MemorySource(), startsAt?: number): void {
  endGame()
  problems.report = (error) => {
    throw error
  }
  time = new HandTime(startsAt)
  stopAllTweens()
  scheduler.clear()
  forgetEverybody()
  frame.unsettled.clear()
  assets.reset(source)
  texts.wordsFor = (key) => key
  notes.length = 0
  game.touch.cancelAll()
  game.reset(new Clock(time))
  game.chance = dice(FIRST_THROW)
}

/** lets time pass, frame by frame */
export function advance(seconds: number, step = FRAME): void {
  for (let left = seconds; left > 1e-9; left -= step) {
    const dt = Math.min(step, left)
    time.advance(dt)
    if (!game.paused) {
      game.tick(dt * game.clock.scale)
    }
  }
}

/** also while a test has timers of its own */
const { setImmediate: afterPromises } = globalThis
const nextTurn = (): Promise<void> => new Promise((go) => afterPromises(() => go()))

/** Resolves when all requested code and files have arrived, and the code that waited for them has run. */
let arrivals: Promise<void> = Promise.resolve()

/**
 * Makes a test's game wait for an arrival before its time goes on. Arrivals are handled in the order of their requests: of two
 * windows the one that was opened first lies below the other, also on a busy machine.
 */
export function awaited<T>(arrival: Promise<T>): Promise<T> {
  const inTurn = arrivals.then(() => arrival)
  // the arrival may fail before its turn
  arrival.catch(() => {})
  arrivals = inTurn.then(nextTurn, nextTurn)
  return inTurn
}

/** lets promises go on until nothing is on its way any more */
export async function settled(): Promise<void> {
  let last: Promise<void>
  do {
    last = arrivals
    await last
    await nextTurn()
  } while (last !== arrivals)
}

const made = new Map<string, unknown>()

/** Made by the first test that needs it, for all others. Nobody may change it. */
export function once<T>(what: string, make: () => T): T {
  if (!made.has(what)) {
    made.set(what, make())
  }
  return made.get(what) as T
}

// ---------------------------------------------------------------- the player

/** The first active node of that name. */
export function named(name: string, from: Node = game.root): Node | null {
  if (from.name === name && from.activeInHierarchy) {
    return from
  }
  for (const child of from.children) {
    const found = named(name, child)
    if (found !== null) {
      return found
    }
  }
  return null
}

/** The text of the label. */
export const textOf = (name: string): string | undefined => named(name)?.getComponent(Label)?.text

/** the middle of a node, of the first active one of that name, or the point itself */
function pointOf(target: Node | string | Vec2): Vec2 {
  const node = typeof target === 'string' ? named(target) : target
  if (node === null) {
    throw new Error(`no active node is called "${target}"`)
  }
  if (!(node instanceof Node)) {
    return node
  }
  const { x, y, width, height } = node.worldBox()
  return { x: x + width / 2, y: y + height / 2 }
}

/** printed when a test fails: controls that taps have not reached, or that have no listener, and reports of the client */
export const notes: string[] = []

/** Errors that fail every test in which they happen. */
export const breaches: string[] = []

/** a button, as far as a tap needs to know */
interface Hearing extends Component {
  readonly isHeard: boolean
}

const isInside = (node: Node, other: Node | null): boolean =>
  other !== null && (other === node || isInside(node, other.parent))

function whereIs(node: Node): string {
  const path: string[] = []
  for (let one: Node | null = node; one !== null && path.length < 4; one = one.parent) {
    path.unshift(one.name)
  }
  return path.join('/')
}

function noteCover(target: Node | string | Vec2, { x, y }: Vec2): void {
  const node = typeof target === 'string' ? named(target) : target
  const front = game.touch.reached(x, y)
  if (node instanceof Node && !isInside(node, front) && !(front && isInside(front, node))) {
    notes.push(
      `"${node.name}" was not tapped: ${front ? `${whereIs(front)} lies in front` : 'nothing hears taps there'}`,
    )
  } else if (node instanceof Node && node.getComponent<Hearing>('BaseButton')?.isHeard === false) {
    notes.push(`"${node.name}" was tapped, but no view listens to a control of this name`)
  }
}

/** Taps after the time that a player needs to read the control. */
export function tap(target: Node | string | Vec2, id = 1): void {
  const { x, y } = pointOf(target)
  advance(game.touch.waitAt(x, y) / 1000)
  // the control may have moved meanwhile
  const point = pointOf(target)
  noteCover(target, point)
  tapAtOnce(point, id)
}

export function tapAtOnce(target: Node | string | Vec2, id = 1): void {
  const { x, y } = pointOf(target)
  game.touch.begin(id, x, y)
  game.touch.end(id, x, y)
}

/** The player has scrolled past a share of the list, from 0 to 1. */
export function readOn(list: ScrollView, share: number): void {
  const { x, y } = list.maxOffset
  // as under a finger
  list.moved = true
  list.scrollTo({ x: x * share, y: y * share })
  list.moved = false
}

/** `hold`: the finger stays where it ends */
export function drag(
  from: Node | string | Vec2,
  to: Node | string | Vec2,
  { seconds = 0.2, hold = false, id = 1 } = {},
): void {
  const start = pointOf(from)
  const end = pointOf(to)
  const steps = Math.max(1, Math.round(seconds / FRAME))
  game.touch.begin(id, start.x, start.y)
  for (let step = 1; step <= steps; step++) {
    const part = step / steps
    game.touch.move(id, start.x + (end.x - start.x) * part, start.y + (end.y - start.y) * part)
    advance(FRAME)
  }
  if (!hold) {
    game.touch.end(id, end.x, end.y)
  }
}

// ---------------------------------------------------------------- leaks

export interface Census {
  nodes: number
  /** loaded and not destroyed, in the scene or not */
  components: number
  listeners: number
  timers: number
  tweens: number
  /** held references to assets */
  references: number
}

/** Frees the figures that would be kept for a while after their last use, with all their data. */
export function letFiguresGo(): void {
  for (const asset of assets.loadedBundles.flatMap((bundle) => bundle.assetsInMemory)) {
    if (asset instanceof SkeletonAsset) {
      asset.release()
    }
  }
}

export function census(): Census {
  letFiguresGo()
  const count: Census = {
    nodes: 0,
    components: loadedComponents(),
    listeners: game.events.listenerCount(),
    timers: scheduler.size,
    tweens: runningTweens(),
    references: assets.held.reduce((sum, asset) => sum + asset.refs, 0),
  }
  const look = (node: Node): void => {
    count.nodes++
    count.listeners += node.listenerCount()
    node.children.forEach(look)
  }
  look(game.root)
  return count
}

/** things of which there are more than before, one line each; expected to be empty when a view has closed */
export function leaks(before: Census): string[] {
  const now = census()
  return (Object.keys(now) as (keyof Census)[])
    .filter((what) => now[what] > before[what])
    .map((what) => `${now[what] - before[what]} ${what} left`)
}

// ---------------------------------------------------------------- drawn things

export interface Drawn {
  what: 'quad' | 'mesh' | 'quads' | 'text' | 'shape' | 'mask' | 'unmask'
  /** of a text its words */
  text?: string
  at?: Placement
  /** the values that the batch was given */
  values: readonly unknown[]
}

/** Draws into a list instead of a screen. The list holds the last picture; it stays as it is while nothing changes. */
export function watchDrawing(): { readonly drawn: Drawn[]; frames: number } {
  const watched = { drawn: [] as Drawn[], frames: 0 }
  const note =
    (what: Drawn['what']) =>
    (...values: unknown[]) => {
      const first = values[0] as Placement | undefined
      const at = typeof first === 'object' ? { ...first } : undefined
      const text = what === 'text' ? (values[1] as { text: string }).text : undefined
      watched.drawn.push({ what, at, text, values })
    }
  const batch: Batch = {
    quad: note('quad'),
    mesh: note('mesh'),
    quads: note('quads'),
    text: note('text'),
    shape: note('shape'),
    pushMask: note('mask'),
    pushOutline: note('mask'),
    popMask: note('unmask'),
  }
  const renderer: Renderer = {
    batch,
    begin() {
      watched.drawn.length = 0
      watched.frames++
    },
    end() {},
    measure: texts.ruler,
    addPicture: () => ({ page: 0, left: 0, top: 0, right: 1, bottom: 1 }),
    removePicture() {},
  }
  game.renderer = renderer
  return watched
}
