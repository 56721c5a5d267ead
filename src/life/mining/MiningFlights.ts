/*
 * Animates awards in a layer of its own: a number rises over the cell, while a swarm of icons
 * scatters and then flies to a goal on the screen. createAwardMove starts both parts, and they run
 * as independent tweens. Nodes come from two pools and go back to them in the last callback of
 * each tween. Two counters tie the flights together: one staggers numbers over the same cell, the
 * other keeps the bag shown while icons head for it. After dispose the object can't be used again,
 * since the templates are gone.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { JADE } from '../../app/items/things'
import { LayerType } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { Node, stopTweens, tween, type Vec2 } from '../../engine'
import { MainTopBar } from '../../home/frame/MainTopBar'
import type { BaseViewComp } from '../../ui'
import { MiningModel } from './MiningModel'

/**
 * Used if the config has no `fly`: greatest number of icons, then four times in milliseconds:
 * delay between starts, scattering, additional pause per icon, and flight.
 */
const FLY = [50, 6, 100, 6, 600] as const
const MOST_KEPT = 50
/** distance of the icons from the middle of their cell, and factor by which they spread */
const SCATTER = 75
const SPREAD = 1.3
const RISE = 50
const SCORE_ICON = 'gui/mining/img/mining#icon_linqi'

/** Copies of a template, kept for reuse. */
class Copies {
  private readonly kept: Node[] = []

  constructor(private readonly template: Node) {}

  take(): Node {
    return this.kept.pop() ?? this.template.clone()
  }

  giveBack(node: Node): void {
    if (this.kept.length > MOST_KEPT) {
      node.destroy()
    } else {
      // A kept node must have no parent, or destroying the layer would destroy it while it is
      // still in the pool.
      node.removeFromParent()
      this.kept.push(node)
    }
  }

  dispose(): void {
    // The template was taken out of the view, so it has to be destroyed here along with the spare
    // copies.
    for (const node of [...this.kept.splice(0), this.template]) {
      node.destroy()
    }
  }
}

/** Shows finds that rise over their cell and fly to the place where the player keeps them. */
export class MiningFlights {
  private readonly layer: Node
  /** layer of the icons, above the numbers */
  private readonly icons: Node
  private readonly counts: Copies
  private readonly flying: Copies
  /** numbers that float over a cell */
  private readonly itemCountList: { [cell: string]: number } = {}
  /**
   * Icons now on their way to the bag, over all awards together.
   */
  private toBag = 0

  constructor(
    private readonly view: BaseViewComp,
    /** gives the node of a tool, the score or the bag */
    private readonly placeOf: (code: number) => Node | null,
    private readonly showBag: (isShown: boolean) => void,
  ) {
    // This layer hangs under the shared effect layer and not under the view, so dispose has to
    // destroy it.
    this.layer = zq.layerMgr.getLayer(LayerType.Effect).addChild(new Node('mining flights'))
    this.counts = new Copies(this.template('itemCountPrefab'))
    this.flying = new Copies(this.template('itemPrefab'))
    this.icons = this.layer.addChild(new Node('icons'))
  }

  private template(name: string): Node {
    const node = this.view.get(name, true) as Node
    node.removeFromParent()
    return node
  }

  /** Starts a flight. `from` is a point of the screen. */
  createAwardMove(code: number, count: number, from: Vec2, cell: string): void {
    if (count <= 0 || !MiningModel.ins.isInSence) {
      return
    }
    const icon = code === 0 ? SCORE_ICON : CfgUtils.getIconByCode(code)
    const at = this.layer.toLocal(from.x, from.y)
    this.showCount(icon, count, at, cell)
    const [most] = this.times
    // The label tells the full count, but the icons are capped: with the default times, a count of
    // 1500 shows "+1500" and 50 icons.
    const icons = Math.min(most, count)
    for (let k = 0; k < icons; k++) {
      this.fly(icon, code, at, k)
    }
  }

  private get times() {
    return zq.cfg.get('Mining').get('Config').fly ?? FLY
  }

  private showCount(icon: string, count: number, at: Vec2, cell: string): void {
    // Numbers still floating over this cell delay the new one: the first waits 0.25 s, a second
    // 0.35 s, so that they don't cover each other.
    const floating = this.itemCountList[cell] ?? 0
    this.itemCountList[cell] = floating + 1
    const node = this.layer.addChild(this.counts.take(), 0)
    this.view.updateImg(node.getChild('itemSprite'), icon)
    this.view.updateLabel(node.getChild('itemNum'), `+${count}`)
    node.setPosition(at.x, at.y)
    // A reused node is still opaque from its last flight, so it is hidden until its delay is over.
    node.opacity = 0
    tween(node)
      .delay(0.1 * floating + 0.25)
      .set({ opacity: 255 })
      .to(0.4, { y: at.y + RISE })
      .call(() => {
        this.itemCountList[cell] = Math.max(0, (this.itemCountList[cell] ?? 0) - 1)
        this.counts.giveBack(node)
      })
      .start()
  }

  private fly(icon: string, code: number, at: Vec2, k: number): void {
    const [, between, spread, wait, flight] = this.times
    const goal = this.goalOf(code)
    const aside = { x: MathUtls.random(-SCATTER, SCATTER), y: MathUtls.random(-SCATTER, SCATTER) }
    const node = this.icons.addChild(this.flying.take())
    this.view.updateImg(node, icon)
    node.setPosition(at.x + aside.x, at.y + aside.y)
    node.opacity = 0
    // Counted at the start, not on landing, so the bag stays shown until the last icon has
    // arrived.
    this.countBag(code, 1)
    // With the default times, icon k = 10 starts after 0.16 s, scatters for 0.1 s, pauses 0.06 s
    // and flies 0.6 s, landing at 0.92 s. Each icon lands 12 ms after the one before.
    tween(node)
      .delay(0.1 + (k * between) / 1000)
      .set({ opacity: 255 })
      .to(spread / 1000, { x: at.x + SPREAD * aside.x, y: at.y + SPREAD * aside.y })
      .delay((k * wait) / 1000)
      .to(flight / 1000, { x: goal.x, y: goal.y }, { easing: 'quadIn' })
      .call(() => {
        this.countBag(code, -1)
        this.flying.giveBack(node)
      })
      .start()
  }

  private goesToBag(code: number): boolean {
    return code !== 0 && code !== JADE && !MiningModel.ins.itemIds.includes(code)
  }

  /** Shows the bag while awards fly to it. */
  private countBag(code: number, more: number): void {
    if (this.goesToBag(code)) {
      this.toBag += more
      this.showBag(this.toBag > 0)
    }
  }

  private goalOf(code: number): Vec2 {
    // `jade` stays undefined for other codes or without a top bar. The goal is then the middle of
    // the node for the code, or the screen's origin if there is none.
    const [jade] = (code === JADE && MainTopBar.ins?.getVelmoraPos()) || []
    const box = this.placeOf(code)?.worldBox()
    const { x, y } = jade ?? (box ? { x: box.x + box.width / 2, y: box.y + box.height / 2 } : { x: 0, y: 0 })
    return this.layer.toLocal(x, y)
  }

  dispose(): void {
    // Tweens stop first, since their callbacks would put destroyed nodes back into the pools.
    for (const node of [...this.layer.children, ...this.icons.children]) {
      stopTweens(node)
    }
    this.layer.destroy()
    this.counts.dispose()
    this.flying.dispose()
  }
}
