import { Handler } from '../../app/Handler'
import { Tween } from '../../app/utils/Tween'
import { contains, instantiate, type Node, Prefab, type TouchEvent, TouchEventName } from '../../engine'
import { resources } from '../../framework/resources'
import { BaseViewComp } from '../../ui'
import { duration, eDir, gridPixel, gThingStatus, slide_distance } from './ConstValue'
import { Model } from './Model'
import { ThingView } from './ThingView'
import type { ThingVO } from './ThingVO'
import { roadPlace, STEP } from './turns'

/** length of a car's way out in cells; longer than the screen */
const FAR = 90

interface Finger {
  readonly view: ThingView
  readonly x: number
  readonly y: number
}

const opposite = (dir: eDir): eDir => ((dir + 2) % 4) as eDir

/** Returns the direction of a swipe; undefined while the finger has moved too little. */
function swipeOf(dx: number, dy: number): eDir | undefined {
  if (Math.max(Math.abs(dx), Math.abs(dy)) < slide_distance * gridPixel) {
    return undefined
  }
  if (Math.abs(dx) > Math.abs(dy)) {
    return dx > 0 ? eDir.E : eDir.W
  }
  return dy > 0 ? eDir.S : eDir.N
}

/**
 * The yard. A finger pushes a car, and the car drives until it hits something or leaves the yard. Y grows downwards
 * here.
 */
export class BoardView extends BaseViewComp {
  /** called after each push, with the car and the direction */
  readonly onPushed = new Handler()
  /** called when the last car has left the screen */
  readonly onEmpty = new Handler()
  private readonly fingers = new Map<number, Finger>()
  /** number of cars that have left the yard, but not the screen */
  private onRoad = 0

  override initEvents(): void {
    const { node } = this
    node.scaleY = -1
    const ground = node.parent as Node
    ground.isDragged = true
    ground.on(TouchEventName.Start, this.onTouch, this)
    ground.on(TouchEventName.Move, this.onMove, this)
    ground.on(TouchEventName.End, this.onMove, this)
  }

  /** Replaces all things by those of the current level. */
  showThings(): void {
    this.fingers.clear()
    this.onRoad = 0
    this.node.destroyAllChildren()
    const prefab = resources.get('parking/prefabs/Thing', Prefab, 'minigame') as Prefab
    for (const thing of Model.things) {
      const node = this.node.addChild(instantiate(prefab))
      node.addComponent(ThingView).setViewData(thing)
    }
    this.arrange()
  }

  view(index: number): ThingView | undefined {
    return this.views.find((view) => view.index === index)
  }

  private get views(): ThingView[] {
    return this.node.children.flatMap((node) => node.getComponent(ThingView) ?? [])
  }

  /** Sorts the things, so that things further down cover those behind them. */
  private arrange(): void {
    const front = (node: Node) => node.getComponent(ThingView)?.vo.getSide(eDir.S) ?? 0
    const order = [...this.node.children].sort((a, b) => front(a) - front(b))
    for (const [at, node] of order.entries()) {
      node.siblingIndex = at
    }
  }

  // ---------------------------------------------------------------- fingers

  private onTouch({ id, x, y }: TouchEvent): void {
    const at = this.node.toLocal(x, y)
    const view = this.views.find((one) => one.touchEnabled && contains(one.range, at.x, at.y))
    if (view) {
      this.fingers.set(id, { view, ...at })
    }
  }

  private onMove({ id, x, y }: TouchEvent): void {
    const finger = this.fingers.get(id)
    if (!finger?.view.touchEnabled) {
      return
    }
    const at = this.node.toLocal(x, y)
    const dir = swipeOf(at.x - finger.x, at.y - finger.y)
    if (dir !== undefined && Model.getThingStatus(finger.view.index, dir) !== gThingStatus.STATIC) {
      this.fingers.delete(id)
      this.push(finger.view, dir)
    }
  }

  // ---------------------------------------------------------------- cars

  push(view: ThingView, dir: eDir): void {
    view.setMDir(dir)
    view.$setTouchEnabled(false)
    view.setMoveHandler(this, this.onStep)
    this.drive(view, dir)
    this.onPushed.runWith([view.index, dir])
  }

  private drive(view: ThingView, dir: eDir): Tween {
    const [dx, dy] = STEP[dir]
    const way = dx === 0 ? { y: view.y + dy * FAR * gridPixel } : { x: view.x + dx * FAR * gridPixel }
    return Tween.get(view, {}, true).to(way, FAR * duration)
  }

  /**
   * Moves the car in the model, cell by cell, up to the car's place on the screen. Stops the car if another thing
   * blocks a cell. Returns true when the car's move is over.
   */
  private onStep(view: ThingView, x: number, y: number): boolean {
    const { index, mDir = view.dir } = view
    const [dx, dy] = STEP[mDir]
    while ((x - view.pos.x * gridPixel) * dx + (y - view.pos.y * gridPixel) * dy > 0) {
      const blockers = Model.moveOneThing(index, mDir)
      if (blockers.length > 0) {
        this.halt(view)
        for (const one of [view, ...blockers.map((other) => this.view(other))]) {
          one?.playCrush(mDir)
        }
        return true
      }
      if (this.isBeyond(view.vo, mDir)) {
        this.leave(view)
        return true
      }
    }
    return false
  }

  /** Stops a car at its cell. The player can push it again. */
  private halt(view: ThingView): void {
    this.stop(view)
    view.setMDir(undefined)
    view.$setTouchEnabled(true)
    this.arrange()
  }

  private stop(view: ThingView): void {
    const { x, y } = view.pos
    Tween.remove(view)
    view.clearMoveHandler()
    view.x = x * gridPixel
    view.y = y * gridPixel
  }

  // ---------------------------------------------------------------- the way out

  /** Returns how many cells a side of the thing lies beyond the yard's edge. */
  private beyond(thing: ThingVO, dir: eDir, side: eDir): number {
    const [across, down] = Model.mapCfg.size
    const edge = { [eDir.E]: across, [eDir.S]: down, [eDir.W]: 0, [eDir.N]: 0 }[dir]
    const [dx, dy] = STEP[dir]
    return (thing.getSide(side) - edge) * (dx + dy)
  }

  private isBeyond(thing: ThingVO, dir: eDir): boolean {
    return this.beyond(thing, dir, dir) > 0
  }

  private leave(view: ThingView): void {
    this.onRoad++
    this.stop(view)
    view.playLeaving(this, this.takeRoad, [view])
  }

  /** Puts a car that has left the yard on the road, where all cars drive clockwise. */
  private takeRoad(view: ThingView): void {
    const { index, dir, status, mDir = dir, vo: thing } = view
    const [dx, dy] = STEP[mDir]
    const missing = -this.beyond(thing, mDir, opposite(mDir))
    // a turn doesn't update the occupied cells, so the car frees its cells and moves outside first
    Model.setOccupy(index, false, true)
    thing.move(dx * missing, dy * missing)
    const { x, y } = thing.pos
    const [right, down] = roadPlace(dir, status, ...thing.cfg.size)
    thing.rotate(status)
    thing.move(x + right - thing.pos.x, y + down - thing.pos.y)
    view.takePlace()
    this.arrange()
    this.drive(view, Model.getRotateDir(dir, status) ?? mDir).call(this.driveOff, this, [view])
  }

  private driveOff(view: ThingView): void {
    view.visible = false
    this.onRoad--
    if (this.onRoad === 0 && Model.checkIsEmpty()) {
      this.onEmpty.run()
    }
  }
}
