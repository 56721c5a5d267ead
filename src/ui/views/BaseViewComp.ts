import { BAG_EVENTS, type BagListener } from '../../app/bagChanges'
import { GameComponent } from '../../app/GameComponent'
import type { EventListener } from '../../app/GmsMgr'
import { Handler } from '../../app/Handler'
import { filled, localized } from '../../app/items/texts'
import { Questions } from '../../app/Questions'
import { Reader } from '../../app/reads'
import { type EventData, type EventName, type MessageBody, models } from '../../app/registry'
import { type RequestState, requests } from '../../app/requests'
import type { GuideService } from '../../app/services'
import { Tap } from '../../app/Tap'
import { zq } from '../../app/zq'
import {
  type AnyComponentClass,
  Component,
  type ComponentClass,
  componentClass,
  Label,
  Node,
  type Prefab,
  RichText,
  Sprite,
} from '../../engine'
import { log } from '../../framework/log'
import { resources } from '../../framework/resources'
import { Rich, type RichSegment } from '../display/richText'
import type { UiScrollList } from '../lists/UiScrollList'
import type { XList } from '../lists/XList'
import { tellMissing } from '../prefabs'
import { type Offset, RdComp } from '../red/RdComp'
import { VACANT_WORDS } from '../vacantWords'
import type { BaseButton } from '../widgets/BaseButton'
import { TimeLeft, type TimeLook } from '../widgets/TimeLeft'
import { awaits } from './awaiting'

/** A control by name or path, a child by index, or the thing itself. */
export type Place = string | number | Node | Component | null | undefined
// biome-ignore lint/suspicious/noExplicitAny: a callback knows what it is given
type Callback = (...args: any[]) => unknown
type Text = string | number | Rich | null | undefined
type GuideOptions = Parameters<GuideService['registerGuide']>[3]

const asHandler = (target: unknown, callback: Callback | Handler): Handler =>
  callback instanceof Handler ? callback : Handler.create(target, callback)

/** events that change the top bar */
const OF_THE_BAR: ReadonlySet<EventName> = new Set(['ChangeTopTitile', 'UpdateTopCurrency'] as const)

const START = ['checkAddBlockNode', 'initEvents', 'initShow', 'dataView'] as const

/**
 * Base of everything that shows something: a fixed start, short ways to its
 * controls, and an end that lets go of all it listened to.
 */
// biome-ignore lint/suspicious/noExplicitAny: view data belong to the view
export class BaseViewComp<Data = any> extends GameComponent {
  /** has begun to build itself */
  isShow = false
  _vdata!: Data
  private readonly _proxyMsgList: { id: number; handler: Callback; target: unknown }[] = []
  private _scheduleUUIDs: string[] = []
  private readonly _listenEvents = new Map<EventName, Callback>()
  /** the last tap of `oneAtATime` */
  private _asked: Tap | null = null
  private _timeLeft: TimeLeft | null = null
  /** the requests that it sends at its start */
  private readonly _questions = new Questions((questions) => this.repeatLost(questions))
  private readonly _drawings = new Map<() => void, { readonly reader: Reader; readonly questions: Questions }>()

  // ---------------------------------------------------------------- hooks, in the order in which they run

  checkAddBlockNode(): void {}
  initEvents(): void {}
  initShow(): void {}
  dataView(): void {}
  override onEnable(): void {}
  override onDisable(): void {}
  removeEvents(): void {}
  onDispose(): void {}

  override start(): void {
    this.startView()
  }

  /**
   * Starts the view. An error in one view doesn't affect others, and the view stays as far as it was built. The start can end
   * the view, for example when it needs a connection: then nothing more is built.
   */
  protected startView(): void {
    this.isShow = true
    try {
      for (const hook of START) {
        if (this.isValid) {
          this._questions.run(() => this[hook]())
        }
      }
    } catch (error) {
      if (this.isValid) {
        log.view.error(`${this.constructor.name} failed to start`, error)
      }
    }
  }

  override onDestroy(): void {
    for (const { id, handler, target } of this._proxyMsgList) {
      zq.proxy.module.offMsg(id, handler, target)
    }
    for (const id of this._scheduleUUIDs) {
      zq.timer.unschedule(id)
    }
    for (const { reader } of this._drawings.values()) {
      reader.end()
    }
    try {
      this.removeEvents()
      this._listenEvents.clear()
      this.onDispose()
    } finally {
      super.onDestroy()
    }
  }

  setViewData(data: Data): this {
    this._vdata = data
    return this
  }

  // ---------------------------------------------------------------- events, messages, time

  /**
   * A view has one listener for each event. A second one is never called, also if a base class has the first one: let the
   * first one call a method that the other class overrides, or use `on`. Code that runs again must pass the same function.
   */
  addEvent<K extends EventName>(event: K, callback: EventListener<K>, target: unknown = this): void {
    const first = this._listenEvents.get(event)
    if (!first) {
      this._listenEvents.set(event, callback)
      this.on(event, callback, target)
    } else if (first !== callback) {
      const name = this.constructor.name
      log.view.error(`${name} listens to ${event} twice. It calls only the first listener: ${first}, not ${callback}`)
    }
  }

  /** Only the page in front may change the top bar: events of covered pages for it are dropped. */
  override dispatchEvent<K extends EventName>(event: K, ...data: EventData<K>): void {
    if (this.node.activeInHierarchy || !OF_THE_BAR.has(event)) {
      super.dispatchEvent(event, ...data)
    }
  }

  removeEvent(event: EventName): void {
    if (this._listenEvents.delete(event)) {
      this.off(event)
    }
  }

  /**
   * Draws now, and again when a value changes that the drawing has read: things in the bag, values of modules, the day. Use it
   * for counts, prices and conditions. A hidden view is drawn when it comes back. Each function is one drawing, so code that runs
   * several times must pass the same one, such as a method: each call with a new arrow function would add a drawing.
   */
  keepDrawn(draw: () => void): void {
    this.keepUp(draw, false)
  }

  /**
   * Sends a request now, when a day begins, and when a value changes that the request has read through `heed`. If the
   * connection is lost before the answer, the request is sent again. The same holds for requests that a view sends at its
   * start.
   */
  keepAsked(ask: () => void): void {
    this.keepUp(ask, true)
  }

  override get isAwaiting(): boolean {
    return [this._questions, ...[...this._drawings.values()].map(({ questions }) => questions)].some(
      ({ isAwaited }) => isAwaited,
    )
  }

  private readonly repeatLost = (questions: Questions): void => {
    this.on('ToldAnew', () => questions.repeat())
  }

  private keepUp(work: () => void, isAsking: boolean): void {
    if (!this.isValid) {
      // the text that a player was typing is sent when the window closes
      return
    }
    let drawing = this._drawings.get(work)
    if (!drawing) {
      const again = () => this.keepUp(work, isAsking)
      drawing = {
        reader: new Reader(() => this.scheduleOnce(again), isAsking),
        questions: new Questions(this.repeatLost, again),
      }
      this._drawings.set(work, drawing)
    }
    const { reader, questions } = drawing
    reader.run(() => questions.run(() => work.call(this)))
  }

  /** Calls the listener when the player's things change, so that counts and prices are read again. */
  onBagChange(callback: BagListener): void {
    for (const event of BAG_EVENTS) {
      this.addEvent(event, callback)
    }
  }

  /** Calls the listener when the module's values have changed. A view has one for each module, see `addEvent`. */
  onModelEvent(moduleTypeId: number, callback: Callback, target: unknown = this): void {
    this.addEvent(`DidSetModelData_${moduleTypeId}`, callback, target)
  }

  /** @public */
  offModelEvent(moduleTypeId: number): void {
    this.removeEvent(`DidSetModelData_${moduleTypeId}`)
  }

  /** Calls the listener when the server has fulfilled a request with this id. A view has one for each id, see `addEvent`. */
  onResActionSuc(requestId: number, callback: Callback, target: unknown = this): void {
    this.addEvent(`ResUserActionSuc_${requestId}`, callback, target)
  }

  offResActionSuc(requestId: number): void {
    this.removeEvent(`ResUserActionSuc_${requestId}`)
  }

  /** The server has refused the request, or it was lost with the connection: its control works again. */
  onResActionFail(
    requestId: number,
    callback: EventListener<`ResUserActionFail_${number}`>,
    target: unknown = this,
  ): void {
    this.addEvent(`ResUserActionFail_${requestId}`, callback, target)
  }

  onProxyMsg<Id extends number>(
    id: Id,
    handler: (id: string, body: MessageBody<Id>) => void,
    target: unknown = this,
  ): void {
    zq.proxy.module.onMsg(id, handler, target)
    this._proxyMsgList.push({ id, handler, target })
  }

  /** @public */
  offProxyMsg(id: number, handler: Callback, target: unknown = this): void {
    const at = this._proxyMsgList.findIndex((one) => one.id === id && one.handler === handler && one.target === target)
    if (at >= 0) {
      this._proxyMsgList.splice(at, 1)
      zq.proxy.module.offMsg(id, handler, target)
    }
  }

  reqModuleAction<Id extends number>(id: Id, body: MessageBody<Id>): void {
    zq.proxy.module.reqModuleAction(id, body)
  }

  /** Sends a request and reports its end. If `send` sends several, the last one counts. A closed view isn't told. */
  whenAnswered(send: () => void, settled: (state: RequestState) => void): void {
    const before = requests.latest()
    send()
    const request = requests.latest()
    if (request !== before) {
      request?.whenSettled((state) => this.isValid && settled.call(this, state))
    }
  }

  /** Runs code after the next login has told all values: only then is it known whether a lost request has counted. */
  onceToldAnew(act: () => void): void {
    zq.gms.once('ToldAnew', () => this.isValid && act.call(this))
  }

  /**
   * Runs code, unless the last call still waits for its answer. For requests that several controls can send, and for windows
   * that lead back here.
   */
  oneAtATime(act: () => void): void {
    if (!this.isAsking) {
      this._asked = new Tap()
      this._asked.run(act)
    }
  }

  /** Whether the last request waits for its answer, or a view that the answer has opened is still loading. */
  protected get isAsking(): boolean {
    return this._asked !== null && (this._asked.isOwed || zq.layerMgr.isOpening)
  }

  setSchedule(callback: () => void, seconds: number): string {
    const id = zq.timer.schedule(() => callback.call(this), seconds)
    this._scheduleUUIDs.push(id)
    return id
  }

  removeSchedule(id: string): void {
    this._scheduleUUIDs = this._scheduleUUIDs.filter((one) => one !== id)
    zq.timer.unschedule(id)
  }

  /** A function that runs the callback some time after it was called; without a time once for a burst of calls. */
  doDelay(callback: Callback | Handler, seconds = 0): () => void {
    const handler = asHandler(this, callback)
    let isDue = false
    return () => {
      if (seconds > 0 || !isDue) {
        isDue = true
        this.scheduleOnce(() => {
          isDue = false
          handler.run()
        }, seconds)
      }
    }
  }

  // ---------------------------------------------------------------- controls

  protected nodeAt(place: Place): Node | null {
    if (place instanceof Node) {
      return place
    }
    if (place instanceof Component) {
      return place.node
    }
    return place === null || place === undefined ? null : this.get(place)
  }

  protected partAt<T extends Component>(place: Place, type: AnyComponentClass<T> | string): T | null {
    return this.nodeAt(place)?.getComponent(type) ?? null
  }

  /** Mode 1 waits for a long press, mode 2 acts while the finger is down; `add` makes a button of the node. */
  setOnClickButton(
    place: Place,
    callback: Callback | Handler,
    value?: unknown,
    mode?: boolean | number,
    add = false,
  ): BaseButton | null {
    const node = this.nodeAt(place)
    const button = node && (componentOf<BaseButton>(node, 'BaseButton', add) as BaseButton | null)
    button?.setOnClickHandler(asHandler(this, callback), value, mode)
    return button
  }

  /** Adds a button to the node if it has none. */
  makeButton(place: Place, callback: Callback | Handler): BaseButton | null {
    return this.setOnClickButton(place, callback, undefined, undefined, true)
  }

  removeClickButton(place: Place): void {
    this.partAt<BaseButton>(place, 'BaseButton')?.removeOnClickHandler()
  }

  /** @public */
  getComponentsInNode<T extends Component>(place: Place, type: AnyComponentClass<T>, properties?: Partial<T>): T[] {
    const node = place === undefined ? this.node : this.nodeAt(place)
    return (node?.getComponents(type) ?? []).map((one) => Object.assign(one, properties))
  }

  updateLabel(place: Place, text: Text | Partial<Label>, values?: unknown): Label | null {
    const label = this.partAt(place, Label)
    if (label && typeof text === 'object' && text !== null && !(text instanceof Rich)) {
      Object.assign(label, text)
    } else if (label) {
      label.text = filled(text, values)
    }
    return label
  }

  updateRichText(
    place: Place,
    text: Text | RichSegment | readonly RichSegment[] | Partial<RichText>,
    values?: unknown,
  ): RichText | null {
    const rich = this.partAt(place, RichText)
    if (!rich) {
      return null
    }
    if (typeof text !== 'object' || text === null || text instanceof Rich) {
      rich.text = filled(text, values)
    } else if (Array.isArray(text) || 'textColor' in text || 'props' in text) {
      rich.text = filled(String(zq.display.setStyleTexts([text].flat() as RichSegment[])), values)
    } else {
      Object.assign(rich, text)
    }
    return rich
  }

  /** Shows the remaining time in a text, now and each second; `left` gives the seconds. */
  tellTimeLeft(place: Place, left: () => number, look: TimeLook = {}): void {
    const text = this.nodeAt(place)
    if (text) {
      this._timeLeft ??= new TimeLeft(this)
      this._timeLeft.tell(text, { ...look, left })
    }
  }

  /** An image by name; no name clears it. */
  updateImg(
    place: Place,
    image: string | null | undefined | Partial<Sprite>,
    resize?: boolean,
    force?: boolean,
  ): Sprite | null {
    const sprite = this.partAt(place, Sprite)
    if (typeof image === 'object' && image !== null) {
      return sprite && Object.assign(sprite, image)
    }
    if (sprite) {
      zq.display.updateSprite(sprite, image, resize, force)?.heldBy(this)
    }
    return sprite
  }

  /** Fills a list that shows an `ArrayCollection`. */
  updateList<T>(place: Place, data?: readonly T[] | null): UiScrollList {
    return zq.display.setListData(this.nodeAt(place), data) as UiScrollList
  }

  updateXList<T>(place: Place, data?: readonly T[] | null): XList {
    return zq.display.setXListData(this.nodeAt(place), data) as XList
  }

  /** One copy of the first child for each entry; the handler gets { node, index, data }. */
  updateSimpleList<T>(place: Place, data: readonly T[], callback: Callback | Handler): Node | null {
    const node = this.nodeAt(place)
    if (node) {
      zq.display.setimpleList(node, data, asHandler(this, callback))
    }
    return node
  }

  setColorFilter(place: Place, colour?: string | null): void {
    const node = this.nodeAt(place)
    if (node) {
      zq.display.setColorFilter(node, colour)
    }
  }

  // ---------------------------------------------------------------- nodes

  /** The prefab stays loaded as long as this component lives. */
  loadPrefabNode<T extends Component>(
    path: string,
    type: ComponentClass<T>,
    callback: (node: Node, component: T) => void,
  ): void {
    const onLoaded = (node: Node, prefab: Prefab) => {
      if (!this.isValid) {
        node.destroy()
        return
      }
      this.addAutoReleaseAsset(prefab)
      callback.call(this, node, node.getComponent(type) ?? node.addComponent(type))
    }
    resources.loadPrefabNode(path, onLoaded, () => this.isValid && tellMissing())
  }

  removeNodeFromParent(destroy = true): void {
    if (destroy) {
      this.node.destroy()
    } else {
      this.node.removeFromParent()
    }
  }

  /** A text by its key. Texts that say that there is nothing stay empty until the server has answered. */
  localized(key: string, values?: unknown): string {
    return VACANT_WORDS.has(key) && awaits(this.node) ? '' : localized(key, values)
  }

  /** The badge follows the count of a red-dot id, or lights up for any of several. */
  bindRed(id: number | readonly number[], offset?: Offset, place?: Place): RdComp | null {
    return this.badgeAt(place)?.setRedIDs(id).setOffset(offset) ?? null
  }

  showRed(count: number | boolean, offset?: Offset, place?: Place): RdComp | null {
    const badge = this.badgeAt(place)
    const shown = Number(count)
    badge?.rdChange(null, shown)
    return shown > 0 ? (badge?.setOffset(offset) ?? null) : badge
  }

  /** As `showRed`, for possible growth, which counts less than an award. */
  showGrowth(count: number | boolean, offset?: Offset, place?: Place): RdComp | null {
    return this.badgeAt(place)?.growthChange(Number(count)).setOffset(offset) ?? null
  }

  private badgeAt(place: Place): RdComp | null {
    const node = place === undefined ? this.node : this.nodeAt(place)
    return node && (node.getComponent(RdComp) ?? node.addComponent(RdComp))
  }

  /** Lets steps of the tutorial point at the node. */
  registerGuide(control: string, node: Place, trigger = true, options?: GuideOptions): void {
    const found = this.nodeAt(node)
    if (found) {
      zq.guide?.registerGuide(control, found, trigger, options)
    }
  }

  /** The name when it is known; otherwise the callback gets it later, if the view is still there. */
  getServerNameById(serverId: number | string, callback: (name: string) => void): string {
    return models.ServerModel.getServerNameById(serverId, ([name]) => {
      if (this.isValid) {
        callback.call(this, name)
      }
    })
  }
}

function componentOf<T extends Component>(node: Node, name: string, add: boolean): T | null {
  const found = node.getComponent<T>(name)
  const type = found || !add ? undefined : (componentClass(name) as ComponentClass<T> | undefined)
  return type ? node.addComponent(type) : found
}
