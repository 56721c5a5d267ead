/*
 * Animates one item on its way from an enemy to its keeper. Set the data first, then the start and
 * the end of the hop, because setEnd treats eggs differently and needs the code. showUp then
 * throws the item along a curve, and autoHideOut or hideOut carries it away; showAndHide is a
 * separate path that joins both movements for a chest. The movements report their end through a
 * callback, and the node is neither destroyed nor taken off its layer here.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { Currency } from '../../app/items/GlobalConst'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { stages } from '../../battle/stage'
import { type Node, register, stopTweens, tween, type Vec2 } from '../../engine'
import { BaseViewComp } from '../../ui'
import { MainTopBar } from '../frame/MainTopBar'
import { curvePoint } from './curves'

const EGGS: readonly number[] = [20115001, 20115002, 20115003, 20115004, 20115005]
/** where eggs are kept, on the screen */
const EGG_PLACE: Vec2 = { x: 360, y: 230 }
const HOP_SECONDS = 0.3
const FLIGHT = { egg: 0.4, other: 0.6 }
const CHEST = { grow: 0.3, rest: 0.3, fly: 0.4, shrink: 0.45, design: 1300 }

type Done = Handler | (() => void) | null
const run = (done: Done | undefined): void => void (done instanceof Handler ? done.run() : done?.())
const { random } = MathUtls

interface BagPlace {
  getBagWorldPos(): [Vec2, Node] | null
}

const isEgg = (code: number): boolean => EGGS.includes(code)

/** An item that falls from an enemy: it hops to the ground and flies to the place where the player keeps such items. */
export class ExploreDrop extends BaseViewComp {
  private code = 0
  private icon = ''
  private size = 1
  private from: Vec2 = { x: 0, y: 0 }
  private end: Vec2 = { x: 0, y: 0 }
  private spin = 0
  /** the item flies over the bars: other pages hide it */
  private isLeaving = false

  setData({ code = 0, scale = 1, icoUrl }: { code?: number; scale?: number; icoUrl?: string }): this {
    this.code = code
    this.size = scale
    this.node.scale = scale
    this.icon = icoUrl ?? CfgUtils.getIconByCode(code)
    return this
  }

  setTo(from: Vec2): this {
    this.from = { ...from }
    return this
  }

  /** Sets the end of the hop; `scatter` moves it a little, so that several items lie side by side. */
  setEnd({ x, y }: Vec2, scatter = true): this {
    if (isEgg(this.code)) {
      this.end = { x, y: random(y, y + 20) }
    } else if (scatter) {
      // With x at 200, the item lands between 100 and 140 or between 260 and 300, and its y is at
      // most 60 smaller.
      const side = random(0, 100) > 50 ? 1 : -1
      this.end = { x: x + side * random(60, 100), y: random(y - 60, y) }
    } else {
      this.end = { x, y }
    }
    return this
  }

  private place(parent: Node): void {
    const { node } = this
    // Clears what an earlier flight left behind, such as running tweens, a turned picture or zero
    // opacity, so that a drop can be shown again.
    stopTweens(node)
    this.isLeaving = false
    parent.addChild(node)
    node.active = true
    node.opacity = 255
    node.angle = 0
    node.scale = this.size
    node.setPosition(this.from.x, this.from.y)
    // the picture's node is known only once the drop is on the screen
    this.updateImg('imgIcon', this.icon, false)
  }

  showUp(parent: Node, done: Done): this {
    this.place(parent)
    const { from, end, node } = this
    // The bend lies above the start, and 30 to 80 percent of the way from the end back to it:
    // start 0, end 100 and a draw of 50 give x 50.
    const bend = { x: ((from.x - end.x) * random(30, 80)) / 100 + end.x, y: from.y + random(140, 200) }
    const along = { part: 0 }
    const move = () => {
      const { x, y } = curvePoint(from, bend, end, along.part)
      node.setPosition(x, y)
    }
    this.spin = random(-100, 100)
    const stop = () => {
      this.spin = 0
    }
    const hop = tween(along).to(HOP_SECONDS, { part: 1 }, { onUpdate: move }).call(stop)
    if (!isEgg(this.code)) {
      // A small bounce: the item slips back to 95 percent of the curve and returns, by now without
      // spin.
      hop
        .to(0.12, { part: 0.95 }, { easing: 'quadOut', onUpdate: move })
        .to(0.1, { part: 1 }, { easing: 'quadIn', onUpdate: move })
    }
    hop.call(() => node.isValid && run(done)).start()
    return this
  }

  override update(dt: number): void {
    if (this.spin !== 0) {
      this.node.angle += this.spin * dt
    }
    if (this.isLeaving && models.CommonModel.guajiIsPause) {
      this.node.opacity = 0
    }
  }

  /** The place for such items: a position on the screen, and the node that reacts to the arrival. */
  private home(): [Vec2, Node | null] {
    if (isEgg(this.code)) {
      return [EGG_PLACE, null]
    }
    const page = stages.home?.node.getComponent('ExplorePage') as BagPlace | null | undefined
    const place = this.code === Currency.LingQi ? MainTopBar.ins?.getLingQiPos() : page?.getBagWorldPos()
    // Without a bar or a bag to fly to, the goal is the item's own position, so it stays where it
    // lies and the callback still runs.
    return place ?? [this.node.worldPosition, null]
  }

  autoHideOut(done: Done): this {
    const layer = zq.layerMgr.getTabEffectLayer()
    if (layer) {
      this.isLeaving = true
      return this.hideOut(layer, done, isEgg(this.code) ? FLIGHT.egg : FLIGHT.other)
    }
    // Without a layer there is no flight, but the caller still has to hear that the item is done.
    run(done)
    return this
  }

  hideOut(layer: Node, done: Done, duration: number = FLIGHT.other): this {
    const { node } = this
    // Both positions are read before the node changes its parent. Afterwards the old place is set
    // again in the new layer's coordinates, so the item doesn't jump.
    const [goal, keeper] = this.home()
    const here = node.worldPosition
    layer.addChild(node)
    const start = layer.toLocal(here.x, here.y)
    node.setPosition(start.x, start.y)
    const { x, y } = layer.toLocal(goal.x, goal.y)
    tween(node)
      .delay(random(120, 300) / 1000)
      .to(duration, { x, y, angle: 0 }, { easing: 'quadIn' })
      .call(() => {
        if (keeper?.isValid) {
          zq.gms.dispatchEvent('HatchPickUpScale', keeper)
        }
        run(done)
      })
      .start()
    return this
  }

  /** Shows a boss's chest, which grows, waits, and flies in an arc. */
  showAndHide(layer: Node, target: Vec2, done: Done): this {
    this.place(layer)
    const { node, end, size } = this
    const v = { x: 0.3 * (end.x - target.x), y: 0.3 * (end.y - target.y) }
    const turn = 0.3 * (zq.display.getSafeSize().height / CHEST.design)
    // The bend leaves the straight line sideways: with end (0, 0), target (100, 0) and turn 0.3, v
    // is (-30, 0) and the bend is (30, -9).
    const bend = { x: end.x - v.x - v.y * turn, y: end.y - v.y + v.x * turn }
    const along = { part: 0 }
    const move = () => {
      const { x, y } = curvePoint(end, bend, target, along.part)
      node.setPosition(x, y)
    }
    tween(node)
      .to(CHEST.grow, { x: end.x, y: end.y, scale: size * 2 }, { easing: 'quartOut' })
      .delay(CHEST.rest)
      .call(() => {
        // Moves the node in a tween of its own, beside the shrinking; both last CHEST.fly, so the
        // callback comes when the chest has arrived.
        tween(along).to(CHEST.fly, { part: 1 }, { onUpdate: move }).start()
      })
      .to(CHEST.fly, { scale: size * CHEST.shrink })
      .call(() => run(done))
      .start()
    return this
  }
}

register('ExploreDrop', ExploreDrop)
