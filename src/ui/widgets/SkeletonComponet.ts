import type { Handler } from '../../app/Handler'
import { Node, register, Skeleton, type SkeletonAsset, type Vec2 } from '../../engine'
import { SpineLoader } from '../loaders/SpineLoader'
import { BaseViewComp } from '../views/BaseViewComp'

const TRACK = 0
const GREY_TINT = '#757575'
const NO_TINT = '#ffffff'

/** called when the figure is loaded */
type Listener = Pick<Handler, 'runWith'> | null

/** assets that stay in memory for good, each with one reference for that */
const pinned = new WeakSet<SkeletonAsset>()

/** Shows a figure or effect on its node: loads it by path, plays one animation at a time, and lets it go again. */
export class SkeletonComponet extends BaseViewComp {
  /** data that arrive release those of before */
  replaceThenDestroy = true
  fileName = ''
  actName = ''

  private spine: Skeleton | null = null
  private holder: Node | null = null
  private speed = 1
  private scales: readonly [number, number] = [1, 1]
  private place: Vec2 = { x: 0, y: 0 }
  /** how the figure will stand that is on its way, while another one is still to be seen */
  private coming: { scales?: readonly [number, number]; place?: Vec2 } | null = null
  private shown = 255
  private passesLeft = 0
  private isLoading = false
  private isPinned = false
  private onStarted: Handler | null = null
  private onCompleted: Handler | null = null
  private onFrameEvent: Handler | null = null

  override onLoad(): void {
    super.onLoad()
    this.prepare()
  }

  override start(): void {
    super.start()
    this.onStarted?.run()
  }

  private prepare(): Skeleton {
    if (this.spine !== null) {
      return this.spine
    }
    this.holder = this.node.addChild(new Node('Skeleton'))
    this.holder.opacity = this.shown
    this.holder.setScale(...this.scales).setPosition(this.place.x, this.place.y)
    this.spine = this.holder.addComponent(Skeleton)
    this.spine.timeScale = this.speed
    this.spine.onComplete = (track, _name, loops) => this.onPassed(track, loops)
    this.spine.onEvent = (_track, _name, event) => this.onFrameEvent?.runWith([this.actName, event.name])
    return this.spine
  }

  // ---------------------------------------------------------------- loading

  /** The scale and place that are set from now on belong to this figure, which `loadFile` will ask for. */
  expect(path: string): void {
    if (path !== this.fileName && this.asset !== null) {
      this.coming ??= {}
    }
  }

  /** The handler gets this component when the figure is there; until then the one before it stays. */
  loadFile(path: string, loaded?: Listener): void {
    const spine = this.prepare()
    if (path === this.fileName && !this.isLoading) {
      loaded?.runWith([this])
      return
    }
    this.expect(path)
    this.fileName = path
    this.isLoading = true
    SpineLoader.setLoad(spine, path)?.setLoadedHandler(this, (data: SkeletonAsset) => {
      if (this.isValid && this.spine === spine) {
        this.arrived(data)
        loaded?.runWith([this])
      }
    })
  }

  private arrived(data: SkeletonAsset): void {
    this.isLoading = false
    this.takePlace()
    // held before the others are let go: it may be the same data
    data.addRef()
    if (this.replaceThenDestroy) {
      this.decRefAutoList()
    }
    this.addAutoReleaseAsset(data)
    data.decRef(false)
    if (this.isPinned) {
      pin(data)
    }
  }

  private takePlace(): void {
    const { scales, place } = this.coming ?? {}
    this.coming = null
    if (scales) {
      this.setScale(...scales)
    }
    if (place) {
      this.position = place
    }
  }

  loadAndPlay(path: string, action: string, loop = false, loaded?: Listener): void {
    const runWith = () => {
      loaded?.runWith([this])
      this.passesLeft--
      this.play(action, loop)
    }
    this.loadFile(path, { runWith })
  }

  // ---------------------------------------------------------------- playing

  /** Plays an animation. An endless one that is playing already goes on, since a view may be drawn again. */
  play(action: string, loop = false): void {
    this.actName = action
    const { spine } = this
    if (spine === null) {
      return
    }
    spine.paused = false
    if (spine.data !== null && !(loop && spine.loops(action, TRACK))) {
      spine.clear()
      spine.play(action, loop, TRACK)
    }
  }

  /**
   * Holds the pose at a share of the animation, from 0 to 1.
   * @public
   */
  goAndStop(share: number, action = this.actName): void {
    this.spine?.hold(action, share, TRACK)
  }

  private onPassed(_track: number, loops: boolean): void {
    if (loops) {
      return
    }
    if (this.passesLeft > 0) {
      this.passesLeft--
      this.play(this.actName)
    } else {
      this.onCompleted?.runWith([this.actName, this])
    }
  }

  /** Set before `loadAndPlay`: how often the animation passes. */
  set playTimes(times: number) {
    this.passesLeft = times
  }

  /** run once when the component starts */
  set compStartCall(handler: Handler | null) {
    this.onStarted = handler
  }

  /** gets (action, this component) when an animation that doesn't loop has ended */
  set playCompeletCall(handler: Handler | null) {
    this.onCompleted = replace(this.onCompleted, handler)
  }

  /** gets (action, name of the event) */
  set frameEventCall(handler: Handler | null) {
    this.onFrameEvent = replace(this.onFrameEvent, handler)
  }

  // ---------------------------------------------------------------- looks

  get timeScale(): number {
    return this.speed
  }

  /** 0 changes nothing: `paused` stops a figure */
  set timeScale(scale: number) {
    if (scale && scale !== this.speed) {
      this.speed = scale
      if (this.spine !== null) {
        this.spine.timeScale = scale
      }
    }
  }

  get paused(): boolean {
    return this.spine?.paused ?? false
  }

  set paused(paused: boolean) {
    if (this.spine !== null) {
      this.spine.paused = paused
    }
  }

  get alpha(): number {
    return this.shown
  }

  /** 0 to 255 */
  set alpha(alpha: number) {
    this.shown = alpha
    if (this.holder !== null) {
      this.holder.opacity = alpha
    }
  }

  get position(): Vec2 {
    return this.coming?.place ?? this.holder?.position ?? { x: 0, y: 0 }
  }

  set position({ x, y }: Vec2) {
    if (this.coming !== null) {
      this.coming.place = { x, y }
      return
    }
    this.place = { x, y }
    this.holder?.setPosition(x, y)
  }

  setScale(x = 1, y = 1): this {
    if (this.coming !== null) {
      this.coming.scales = [x, y]
      return this
    }
    this.scales = [x, y]
    this.holder?.setScale(x, y)
    return this
  }

  set scale(scale: number) {
    this.setScale(scale, scale)
  }

  /**
   * The colours of its pictures are multiplied by their alpha already, though the atlas doesn't say `pma`.
   * @public
   */
  set premultipliedAlpha(isMultiplied: boolean) {
    this.prepare().premultiplied = isMultiplied
  }

  set grayScale(isGrey: boolean) {
    if (this.spine !== null) {
      this.spine.colour = isGrey ? GREY_TINT : NO_TINT
    }
  }

  /** the node that carries the figure */
  get spNode(): Node | null {
    return this.holder
  }

  /** @public */
  get getTransform(): Node | null {
    return this.holder
  }

  get asset(): SkeletonAsset | null {
    return this.spine?.data ?? null
  }

  /** keeps the loaded data in memory until the game ends */
  setInfiniteRef(): void {
    this.isPinned = true
    if (this.asset !== null) {
      pin(this.asset)
    }
  }

  // ---------------------------------------------------------------- the end

  /** Lets everything go; a later `loadFile` begins anew. */
  dispose(destroy = false): void {
    this.release()
    this.holder?.destroy()
    this.forget()
    if (destroy) {
      this.destroy()
    }
  }

  private release(): void {
    this.playCompeletCall = null
    this.frameEventCall = null
    if (this.spine !== null) {
      SpineLoader.removeOne(this.spine, true)
    }
    this.decRefAutoList()
  }

  private forget(): void {
    this.fileName = ''
    this.isLoading = false
    this.spine = null
    this.holder = null
    this.takePlace()
  }

  override onDestroy(): void {
    this.release()
    // a component that goes alone takes its figure with it
    if (this.node.isValid) {
      this.holder?.destroy()
    }
    this.forget()
    super.onDestroy()
  }
}

function replace(old: Handler | null, next: Handler | null): Handler | null {
  if (old !== next) {
    old?.recover()
  }
  return next
}

function pin(data: SkeletonAsset): void {
  if (!pinned.has(data)) {
    pinned.add(data)
    data.addRef()
  }
}

register('SkeletonComponet', SkeletonComponet)
