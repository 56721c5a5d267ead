import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { instantiate, Node, Prefab, stopTweens, tween } from '../../engine'
import { log } from '../../framework/log'
import { resources } from '../../framework/resources'
import { BaseViewComp } from '../../ui/views/BaseViewComp'
import { SkeletonComponet } from '../../ui/widgets/SkeletonComponet'
import { UnitTopUIView } from '../hud/UnitTopUIView'
import { figureSize, type Place } from './positions'

/** Which way a unit looks: own units begin with the first, rivals with the second. */
export const Facing = { RIGHT: 2, LEFT: 6 } as const
const MIRRORED: readonly number[] = [6, 7, 8]
const ACTING: readonly string[] = [ACT_TYPE.ATTACK, ACT_TYPE.SKILL, ACT_TYPE.SKILL2]
const TOP_BAR = 'gui/fight/UnitTopUIView'
const TOP_BAR_PLACE: Place = [0, 150]
const ABOVE_HEAD = 6
const APPEARS = 0.2
/** seconds after which a bar is shown although the figure isn't loaded */
const LATEST_BAR = 2

type Waiting = 'loaded' | 'played' | 'framed'

/** A unit on a slot of a battle scene: layers for effects, a body that moves, a bar above its head. */
export default class BaseUnit extends BaseViewComp {
  bottom: Node | null = null
  middle: Node | null = null
  body: Node | null = null
  top: Node | null = null
  ui: Node | null = null
  bodyMc: SkeletonComponet | null = null
  isGj = false
  /** away from its place */
  isMove = false
  /** another page covers the scene */
  is_cover = false
  isDie = false
  /** how much larger than others it is, where few stand */
  room = 1
  /** how much higher than usual its bar is */
  protected barRise = 0

  protected _vo: PartnerUnitVO | null = null
  protected _uiView: UnitTopUIView | null = null
  protected _sand: string = ACT_TYPE.STAND
  private _fileName: string | undefined = undefined
  private _action: string | undefined = undefined
  private _dir: number = Facing.LEFT
  private _scale = 1
  private _timeScale = 1
  private readonly waiting: { [kind in Waiting]?: Handler | null } = {}

  get vo(): PartnerUnitVO | null {
    return this._vo
  }

  get uiView(): UnitTopUIView | null {
    return this._uiView
  }

  get fileName(): string | undefined {
    return this._fileName
  }

  get action(): string {
    return this._action ?? ''
  }

  get dir(): number {
    return this._dir
  }

  get scale(): number {
    return this._scale
  }

  get timeScale(): number {
    return this._timeScale
  }

  private get size(): number {
    return figureSize(this.isGj) * this.room
  }

  /** 0 until the body is there */
  get getBodyWidth(): number {
    return (this.bodyMc?.asset?.skeleton.width ?? 0) * this._scale * this.size
  }

  get getBodyHeight(): number {
    return (this.bodyMc?.asset?.skeleton.height ?? 0) * this._scale * this.size
  }

  /** in an attack or a skill */
  get isActAction(): boolean {
    return ACTING.includes(this.action)
  }

  // ---------------------------------------------------------------- building

  override initEvents(): void {
    this.initNode()
  }

  /** Later layers are drawn above earlier ones. */
  initNode(): void {
    if (this.body) {
      return
    }
    const layer = (name: string, parent = this.node) => parent.addChild(new Node(name))
    this.bottom = layer('bottom')
    this.middle = layer('middle')
    this.body = layer('body', this.middle)
    this.top = layer('top')
    this.ui = layer('ui')
    // a unit in front must not hide the names behind it
    this.ui.isLifted = true
    this.bodyMc = this.body.addComponent(SkeletonComponet)
    this.bodyMc.timeScale = this._timeScale
    this.bodyMc.frameEventCall = this.waiting.framed ?? null
    this.bodyMc.playCompeletCall = this.waiting.played ?? Handler.create(this, this.PlayCompelet)
    this.waiting.framed = null
    this.waiting.played = null
  }

  /** One that waits in vain is let go. */
  private wait(kind: Waiting, handler: Handler | null): void {
    if (this.waiting[kind] !== handler) {
      this.waiting[kind]?.recover()
    }
    this.waiting[kind] = handler
  }

  set loadCompeletCall(handler: Handler | null) {
    this.wait('loaded', handler)
  }

  set setPlayCompeletCall(handler: Handler | null) {
    if (this.bodyMc) {
      this.bodyMc.playCompeletCall = handler
    } else {
      this.wait('played', handler)
    }
  }

  set setFrameEventCall(handler: Handler | null) {
    if (this.bodyMc) {
      this.bodyMc.frameEventCall = handler
    } else {
      this.wait('framed', handler)
    }
  }

  addUiView(): void {
    if (this._uiView) {
      this.fillUiView(this._uiView)
      return
    }
    const known = resources.get(TOP_BAR, Prefab)
    if (known) {
      this.hangUiView(known)
      return
    }
    resources.load(TOP_BAR, Prefab).then(
      (prefab) => {
        if (this.isValid && !this._uiView) {
          this.hangUiView(prefab)
        }
      },
      (error) => log.view.error('load UnitTopUIView', error),
    )
  }

  private hangUiView(prefab: Prefab): void {
    const node = instantiate(prefab)
    this.ui?.addChild(node)
    this._uiView = node.getComponent(UnitTopUIView) ?? node.addComponent(UnitTopUIView)
    node.active = !this.is_cover
    this.setUiPos(this._vo?.scale)
    this.fillUiView(this._uiView)
  }

  private fillUiView(view: UnitTopUIView): void {
    if (this._vo) {
      view.setUnitVo(this._vo, this.isGj)
    }
    view.timeScale = this._timeScale
    view.opacity = 255
  }

  /** The place of the bar above the feet: the higher the taller the body, and the larger the unit is. */
  private barPlace(scale = this._vo?.scale ?? 1): Place {
    const [x, highest] = zq.cfg.get('Fight').get('FightDisplayConfig')?.Blood_Setting ?? TOP_BAR_PLACE
    const body = this.bodyMc?.asset?.skeleton.height
    const y = body ? Math.min(highest, body + ABOVE_HEAD) : highest
    return [x, y * scale * this.size + this.barRise]
  }

  /** The height of the bar above the feet: words and numbers over the unit begin there, so that its face stays free. */
  get barHeight(): number {
    return this.barPlace()[1]
  }

  setUiPos(scale = 1): void {
    this._uiView?.node.setPosition(...this.barPlace(scale))
  }

  // ---------------------------------------------------------------- drawing

  initVo(vo: PartnerUnitVO, idle = false): void {
    this._vo = vo
    this.isGj = idle
    this._sand = ACT_TYPE.STAND
    this.barRise = 0
    this.isMove = false
    this.isDie = vo.hp !== undefined && vo.hp <= 0
    if (this.bodyMc) {
      this.bodyMc.alpha = 255
    }
    this.setUiPos(vo.scale)
  }

  /** Loads another body, and lets it stand. */
  updateFileName(path: string | undefined, force = false): void {
    if (!path || (path === this._fileName && !force)) {
      return
    }
    this._fileName = path
    this._action = this._sand
    this.updateScale()
    const { loaded } = this.waiting
    this.waiting.loaded = null
    if (!this.bodyMc?.asset) {
      this.hideUntilLoaded()
    }
    const runWith = (args: unknown) => {
      this.onFigure()
      this.appear()
      loaded?.runWith(args)
    }
    this.bodyMc?.loadAndPlay(path, this._sand, true, { runWith })
  }

  /** Another figure is there, and stands. */
  protected onFigure(): void {
    this._action = this._sand
    this.setUiPos(this._vo?.scale)
  }

  /** Hides the bar until the figure is loaded. */
  private hideUntilLoaded(): void {
    for (const layer of [this.middle, this.ui]) {
      if (layer) {
        stopTweens(layer)
        layer.opacity = 0
      }
    }
    this.scheduleOnce(this.appear, LATEST_BAR)
  }

  private readonly appear = (): void => {
    this.unschedule(this.appear)
    for (const layer of [this.middle, this.ui]) {
      if (layer && layer.opacity === 0) {
        tween(layer).to(APPEARS, { opacity: 255 }).start()
      }
    }
  }

  updateAction(action: string = ACT_TYPE.STAND, loop = true, force = false): void {
    const played = action === ACT_TYPE.STAND ? this._sand : action
    if (played !== this._action || force) {
      this._action = played
      this.bodyMc?.play(played, loop)
    }
  }

  setTimeScale(timeScale: number): void {
    if (timeScale && timeScale !== this._timeScale) {
      this._timeScale = timeScale
      if (this.bodyMc) {
        this.bodyMc.timeScale = timeScale
      }
    }
  }

  /** How a drawing of the unit's size is scaled, mirrored or not. */
  protected get bodyScale(): Place {
    const scale = (this._scale || 1) * this.size
    return [MIRRORED.includes(this._dir) ? -scale : scale, scale]
  }

  updateScale(scale = this._scale): void {
    this._scale = scale
    this.bodyMc?.setScale(...this.bodyScale)
  }

  setDir(dir = this._dir): void {
    this._dir = dir
    this.updateScale()
  }

  setPosition(x: number, y: number): void {
    this.node.setPosition(x, y)
  }

  /** @public */
  getPosition(): { x: number; y: number } {
    return { x: this.node.x, y: this.node.y }
  }

  // ---------------------------------------------------------------- life

  onDead(): void {
    const vo = this._vo
    this.node.active = vo !== null && !vo.isDead
    if (vo && !vo.isDead && this.bodyMc) {
      this.bodyMc.alpha = 255
    }
  }

  /** Back to its stance; the fallen stay down. */
  PlayCompelet(action: string = this.action): void {
    if (action !== ACT_TYPE.DIE) {
      this.updateAction(ACT_TYPE.STAND, true, true)
    }
  }

  reset(): void {
    this._action = undefined
    this._fileName = undefined
    this._scale = 1
    this.loadCompeletCall = null
    this.setPlayCompeletCall = null
    this.setFrameEventCall = null
  }

  destroySelf(_force = false): void {
    this.is_cover = false
    this.node.destroy()
  }
}
