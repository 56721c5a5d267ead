import { Clock } from './clock'
import { type Callback, Emitter } from './events'
import { frame } from './frame'
import type { Keyboard } from './keyboard'
import type { SafeArea } from './layout'
import { activate, flushDestroyed, runLateStarts, runLateUpdates, runStarts, runUpdates } from './lifecycle'
import { Node } from './node'
import { Pace } from './pace'
import { problems } from './problems'
import type { Renderer } from './render'
import { scheduler } from './scheduler'
import { settleAll, settleNow } from './settle'
import type { Speaker } from './sound'
import { fixedRuler, remembering, texts } from './text'
import { Touches } from './touch'
import { updateTweens } from './tween'
import { view } from './view'
import type { WebPages } from './WebView'
import { drawScene, isInView } from './walk'

function newRoot(): Node {
  const root = new Node('root')
  activate(root)
  return root
}

/** The game of this process: the scene, its time, and the player's input. */
class Game {
  clock = new Clock()
  /** random numbers for the client, at least 0 and below 1; a battle takes only its seed from here */
  chance: () => number = Math.random
  /** 'before-draw' 'after-draw' 'show' 'hide' 'resize' 'back' 'key' */
  events = new Emitter()
  root = newRoot()
  /** frames a second at most */
  frameRate = 60
  /** frames so far, seen or not */
  frames = 0
  keyboard?: Keyboard
  speaker?: Speaker
  webPages?: WebPages
  readonly scheduler = scheduler
  readonly touch = new Touches(
    () => this.root,
    () => this.clock.now(),
  )
  readonly view = view
  private readonly pace = new Pace()
  private painter: Renderer | undefined
  private next: Callback[] = []

  constructor() {
    this.resize(view.width, view.height)
  }

  /** one frame, `dt` seconds after the last */
  tick(dt: number): void {
    this.frames++
    this.runNext()
    runStarts()
    runUpdates(dt)
    scheduler.update(dt)
    updateTweens(dt)
    runLateStarts()
    runLateUpdates(dt)
    settleAll()
    this.events.emit('before-draw')
    this.touch.look()
    this.pace.pass(dt, this.touch)
    this.draw()
    this.events.emit('after-draw')
    flushDestroyed()
  }

  /** runs once, before anything else in the next frame */
  nextFrame(fn: () => void): void {
    this.next.push(fn)
  }

  get paused(): boolean {
    return this.clock.paused
  }

  pause(): void {
    this.clock.paused = true
  }

  resume(): void {
    this.clock.paused = false
    frame.dirty = true
  }

  get renderer(): Renderer | undefined {
    return this.painter
  }

  set renderer(renderer: Renderer | undefined) {
    this.painter = renderer
    this.fontsChanged()
  }

  /** gives the words for a key of the language table */
  get words(): (key: string) => string {
    return texts.wordsFor
  }

  set words(wordsFor: (key: string) => string) {
    texts.wordsFor = wordsFor
    texts.version++
  }

  /** letters may be wider or narrower now, because a font has arrived */
  fontsChanged(): void {
    const { painter } = this
    texts.ruler = painter === undefined ? fixedRuler : remembering(painter.measure.bind(painter))
    texts.version++
    this.layoutAll()
  }

  /** asks for a new picture although nothing in the scene has changed */
  redraw(): void {
    frame.dirty = true
    this.pace.hurry()
  }

  /** the logical screen has another size */
  resize(width: number, height: number, more: { ratio?: number; safe?: SafeArea } = {}): void {
    Object.assign(view, { width, height }, more)
    this.fitRoot()
    this.events.emit('resize')
  }

  /** the middle of the screen is where the root's children count from */
  fitRoot(): void {
    this.root.setSize(view.width, view.height).setPosition(view.width / 2, view.height / 2)
    this.layoutAll()
    this.redraw()
  }

  /** lays out a node now that would have to wait for the end of the frame */
  layoutNow(node: Node): void {
    settleNow(node)
  }

  inView(node: Node): boolean {
    return isInView(node)
  }

  /** destroys the scene but for persistent nodes */
  clearScene(): void {
    for (const child of [...this.root.children]) {
      if (!child.persistent) {
        child.destroy()
      }
    }
  }

  /** everything anew, for tests */
  reset(clock: Clock): void {
    this.clock = clock
    this.events = new Emitter()
    this.next = []
    this.pace.reset()
    this.root = newRoot()
    this.painter = undefined
    this.resize(720, 1280, { ratio: 1, safe: { top: 0, bottom: 0 } })
  }

  private runNext(): void {
    const now = this.next
    this.next = []
    for (const fn of now) {
      try {
        fn()
      } catch (error) {
        problems.report(error, 'next frame')
      }
    }
  }

  private draw(): void {
    if (this.painter === undefined || !frame.dirty || !this.pace.isDue) {
      return
    }
    frame.dirty = false
    frame.count++
    this.pace.drawn()
    this.painter.begin()
    drawScene(this.root, this.painter.batch)
    this.painter.end()
  }

  private layoutAll(): void {
    const look = (node: Node): void => {
      if (node.rules !== null && node.parent?.rules === null) {
        frame.unsettled.add(node)
      }
      node.children.forEach(look)
    }
    look(this.root)
    frame.dirty = true
  }
}

export const game = new Game()
