import { Handler } from '../../app/Handler'
import { Tween } from '../../app/utils/Tween'
import { type Node, type Rect, Skeleton, SkeletonAsset, type Vec2 } from '../../engine'
import { resources } from '../../framework/resources'
import { EgretView } from '../../ui'
import { duration, eDir, eThingType, gridPixel, gThingStatus, image } from './ConstValue'
import { Model } from './Model'
import type { ThingRow, ThingVO } from './ThingVO'

/** milliseconds that a post needs to sink */
const SINKING = 333
/** milliseconds until a leaving car has freed its cells */
const LEAVING = 231

const ease5 = (time: number, start: number, change: number, length: number): number =>
  start + change * (time / length) ** 5

/** Shows a thing of the yard. Y grows downwards on the board, but upwards inside the thing. */
export class ThingView extends EgretView<ThingVO> {
  touchEnabled = true
  private body!: EgretView
  private guider!: EgretView
  private skeleton!: Skeleton
  private moveDir: eDir | undefined
  /** called before each step; the callback may end the move */
  private readonly moveHandler = new Handler()
  /** called at the end of an animation */
  private readonly endHandler = new Handler()

  // ---------------------------------------------------------------- properties

  get vo(): ThingVO {
    return this._vdata
  }

  get index(): number {
    return this.vo.index
  }

  get dir(): eDir {
    return this.vo.dir
  }

  get pos(): Vec2 {
    return this.vo.pos
  }

  get cfg(): ThingRow {
    return this.vo.cfg
  }

  get mDir(): eDir | undefined {
    return this.moveDir
  }

  get view(): EgretView {
    return this.body
  }

  get status(): gThingStatus {
    if (this.moveDir === undefined) {
      return gThingStatus.STATIC
    }
    return this.moveDir === this.dir ? gThingStatus.MOVE_FORWARD : gThingStatus.MOVE_BACKWARD
  }

  /** the area of the board where a finger touches the thing */
  get range(): Rect {
    const { x: left = 0, y: top = 0 } = this.get('Sprite') ?? {}
    const { x, y } = this.pos
    const [width, height] = this.vo.size
    return {
      x: x * gridPixel + left,
      y: y * gridPixel + top,
      width: width * gridPixel - left,
      height: height * gridPixel - top,
    }
  }

  // ---------------------------------------------------------------- appearing

  override initShow(): void {
    // the board is upside down, because its y grows downwards
    this.scaleY = -1
    this.body = (this.node.children[0] as Node).addComponent(EgretView)
    this.guider = (this.get('Guider') as Node).addComponent(EgretView)
    this.guider.visible = false
    this.skeleton = this.get('Skeleton', Skeleton) as Skeleton
    this.skeleton.onComplete = () => this.endHandler.run()
    if (this.vo) {
      this.showThing()
    }
  }

  override setViewData(thing: ThingVO): this {
    super.setViewData(thing)
    if (this.isShow) {
      this.showThing()
    }
    return this
  }

  private showThing(): void {
    this.node.name = String(this.index)
    this.moveDir = undefined
    this.touchEnabled = true
    this.moveHandler.clear()
    this.endHandler.clear()
    this.stopTweens()
    this.skeleton.node.setPosition(0, 0)
    this.takePlace()
    this.playInitiate()
    this.doDelay(true)
  }

  /** Shows the thing at rest, at its current place and with its current heading. */
  takePlace(): void {
    const { res, type } = this.cfg
    const [width, height] = this.vo.size
    const { x, y } = this.pos
    this.node.setSize(width * gridPixel, height * gridPixel).setPosition(x * gridPixel, y * gridPixel)
    this.setShown('Sprite', type !== eThingType.ORGAN)
    this.updateImg('Sprite', `${image}/parking_main#${res}_${width === height ? 0 : this.dir}`)
    this.skeleton.data = null
  }

  /** Lets the thing pop up. Afterwards the player can touch it if it is a car. */
  playInitiate(): void {
    const isCar = this.cfg.type === eThingType.CAR
    this.visible = false
    this.$setTouchEnabled(false)
    Tween.get(this.body, {}, true)
      .wait(isCar ? 150 : 0)
      .call(() => this.$setVisible(true))
      .set({ scaleX: 0, scaleY: 0 })
      .to({ scaleX: 1.2, scaleY: 1.2 }, 240)
      .to({ scaleX: 1, scaleY: 1 }, 150)
      .call(() => this.$setTouchEnabled(isCar))
  }

  // ---------------------------------------------------------------- posts

  /** With a boolean: raises or lowers a post. With a function: calls it later, as in every view. */
  override doDelay(raise: boolean | Parameters<EgretView['doDelay']>[0], seconds?: number): () => void {
    if (typeof raise !== 'boolean') {
      return super.doDelay(raise, seconds)
    }
    this.changePost(raise)
    return () => undefined
  }

  /** Raises or lowers a post, and schedules the next change. A car over the post keeps it down. */
  private changePost(raise: boolean): void {
    const timeline = Tween.get(this.skeleton, {}, true)
    const { type, delay = 0, res } = this.cfg
    if (type !== eThingType.ORGAN || !(delay > 0)) {
      return
    }
    const time = delay * 1000
    if (!raise) {
      this.playSkeleton(res, 'sjz_down')
      timeline
        .wait(SINKING)
        .call(() => Model.setOccupy(this.index, false, true))
        .wait(time - SINKING)
        .call(() => this.doDelay(true))
    } else if (Model.setOccupy(this.index, true)) {
      this.playSkeleton(res, 'sjz_up')
      timeline.wait(time).call(() => this.doDelay(false))
    } else {
      timeline.wait(2 * time).call(() => this.doDelay(true))
    }
  }

  // ---------------------------------------------------------------- moving

  setMDir(dir: eDir | undefined): void {
    this.moveDir = dir
  }

  setMoveHandler(target: unknown, callback: (view: ThingView, x: number, y: number) => boolean): void {
    this.moveHandler.setTo(target, callback)
  }

  clearMoveHandler(): void {
    this.moveHandler.clear()
  }

  override $setX(x: number): void {
    if (x !== this.x && this.moveHandler.runWith([this, x, this.y]) !== true) {
      super.$setX(x)
    }
  }

  override $setY(y: number): void {
    if (y !== this.y && this.moveHandler.runWith([this, this.x, y]) !== true) {
      super.$setY(y)
    }
  }

  override $setTouchEnabled(enabled: boolean): void {
    this.touchEnabled = enabled
  }

  /** Shakes the thing after a collision in this direction. */
  playCrush(dir: eDir): void {
    const side = dir === eDir.N || dir === eDir.S ? 'anchorOffsetY' : 'anchorOffsetX'
    const distance = dir === eDir.N || dir === eDir.E ? gridPixel : -gridPixel
    Tween.get(this.body, {}, true)
      .wait(duration)
      .set({ [side]: 0 })
      .to({ [side]: distance }, 2 * duration)
      .to({ [side]: 0 }, 2 * duration)
  }

  /** Plays the turn out of the yard. The thing frees its cells meanwhile, and the callback runs at the end. */
  playLeaving(target: unknown, callback: (...args: never[]) => unknown, args?: readonly unknown[]): void {
    const { index, moveDir = this.dir } = this
    const [width, height] = this.vo.size
    this.endHandler.setTo(target, callback, args)
    const timeline = Tween.get(this.skeleton)
    for (let cell = 0; cell < width; cell++) {
      timeline.wait(Math.floor(LEAVING / width)).call(() => Model.moveOneThing(index, moveDir))
    }
    timeline.call(() => Model.setOccupy(index, false, true))
    this.setShown('Sprite', false)
    this.skeleton.node.setPosition((-width * gridPixel) / 2, (height * gridPixel) / 2)
    this.playSkeleton(this.cfg.res, `${moveDir}_${moveDir === this.dir ? 'zw' : 'dc'}`)
  }

  playSkeleton(res: string, animation: string): void {
    this.skeleton.data = resources.get(`parking/spine/${res}`, SkeletonAsset, 'minigame')
    this.skeleton.play(animation)
  }

  // ---------------------------------------------------------------- the pointer of the first level

  /** Shows again and again how to push the car. */
  playGuide(dir: eDir): void {
    const [width, height] = this.vo.size
    const [axis, cells] = dir === eDir.N || dir === eDir.S ? (['y', height] as const) : (['x', width] as const)
    const half = (cells * gridPixel) / 2
    const [from, to] = dir === eDir.N || dir === eDir.E ? [-half, half] : [half, -half]
    const { guider } = this
    Tween.get(guider, { loop: true }, true)
      .call(() => guider.$setVisible(true))
      .set({ x: 0, y: 0, [axis]: from, alpha: 0 })
      .to({ alpha: 1 }, 500)
      .to({ [axis]: to }, (cells - 3) * 4 * duration, ease5)
      .to({ alpha: 0 }, 500)
      .wait(500)
      .call(() => guider.$setVisible(false))
      .wait(1000)
  }

  stopGuide(): void {
    Tween.remove(this.guider)
    this.guider.visible = false
  }

  // ---------------------------------------------------------------- going

  private stopTweens(): void {
    for (const target of [this, this.body, this.skeleton]) {
      Tween.remove(target)
    }
  }

  override onDispose(): void {
    if (this.isShow) {
      this.stopTweens()
      Tween.remove(this.guider)
    }
  }
}
