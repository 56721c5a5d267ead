import type { Component, Node, Rect, Size, TouchEvent, Widget } from '../engine'
import type { Handler } from './Handler'
import type { LayerType, LoadingCloudParams, MessageBody, TweenType, UIConfigRow } from './registry'

/*
 * What the client asks of services that are built on other floors or by a
 * feature. Whoever builds one lets the interface extend the class and takes out
 * the members listed here:
 *   declare module '../app/services' { interface BattleService extends BattleCtr {} }
 */

export interface NetService {
  onMsg(id: number, handler: (id: string, body: never) => void, target: unknown, once?: boolean): void
  offMsg(id: number, handler: (id: string, body: never) => void, target: unknown): void
  sendMsg<Id extends number>(id: Id, body: MessageBody<Id>): void
  /** `NetNodeState`: 0 closed, 1 connecting, 2 checking, 3 working */
  getState(): number
  /** automatic reconnection attempts left; 5 when no count is given */
  setReconnectTimes(count?: number): void
  reconnect(): void
  close(handleAtOnce?: boolean): void
  /** no further automatic reconnection */
  rejectReconnect(): void
  /** which message type each message id has */
  setProtocolMap(map: unknown): void
}

/** Requests over HTTP; the services of the server model and others. */
// biome-ignore lint/suspicious/noEmptyInterface: the network layer fills it
export interface HttpService {}

export interface ViewCallbacks {
  onAdded?: (node: Node, viewData: unknown) => void
  onBeforeRemove?: (node: Node, goOn: () => void) => void
  onRemoved?: (node: Node | null, viewData: unknown) => void
}

// biome-ignore lint/suspicious/noExplicitAny: view data of views that are not known by name
export type ViewData = any

export interface ModuleService {
  initLayerMgr(layers: LayerService, rows: { [uiid: number]: UIConfigRow }): void
  open(uiid: number | string, viewData?: ViewData, callbacks?: ViewCallbacks): void
  execOPen(uiid: number | string, viewData?: ViewData, callbacks?: ViewCallbacks): void
  /** a UI id, or its text followed by up to two tab indexes, each after "#" */
  openModule(target: number | string, viewData?: ViewData, callbacks?: ViewCallbacks): void
  openAsync(uiid: number, viewData?: ViewData): Promise<Node>
  toast(content: unknown, localize?: boolean, args?: unknown, iconId?: unknown): void
  showHelpWin(helpId: number | string, kind?: number): void
  showShop(tabIndex?: number): void
  has(uiid: number): boolean
  hasPopUp(): boolean
  hasPage(): boolean
  hasDialog(): boolean
  hasSystem(): boolean
  getOpenCount(): number
  remove(uiid: number, release?: boolean): void
  removeByNode(node: Node, release?: boolean): void
  clear(release?: boolean, keepTop?: boolean): void
}

export interface LayerService {
  readonly openList: readonly number[]
  readonly effect: Node
  init(rows: { [uiid: number]: UIConfigRow }): void
  getLayer(layer: LayerType): Node
  getTopUI(...kinds: unknown[]): number | false | undefined
  removeTopUI(uiid: number): boolean
  getOpenCount(): number
  clearPopUp(all?: boolean): void
  transparencyLayer(opacity: number): void
  getTabEffectLayer(): Node | null
  hideTopMenu(hide: boolean, uiid?: number): void
  hideBottomMenu(hide: boolean): void
  updateSafeArea(): void
  unsetSafeCorner(widget: Widget | Node): void
  toast(content: unknown, localize?: boolean, args?: unknown, iconId?: unknown, more?: unknown): void
}

export interface RedDotService {
  init(): void
  setRdTimes(redDotId: number, times?: number): void
  checkShowRed(redDotId: number): void
  checkRedTimes(redDotId: number): number | undefined
  checkRedisNew(redDotId: number): boolean | undefined
  logRed(redDotId: number): void
}

export interface SkeletonOptions {
  suffix?: string
  actName?: string
  tag?: string | number
  scale?: number
  flip?: boolean
  vert?: boolean
  x?: number
  y?: number
  playTimes?: number
  timeScale?: number
  isAutoPlay?: boolean
  loop?: boolean
  loadCompeletCall?: Handler
  playCompeletCall?: Handler
  frameEventCall?: Handler
  isAutoRemove?: boolean
  darken?: boolean
}

/** The skeletal animation component, as far as the core uses it. */
export interface SkeletonView extends Component {
  /** keeps the effect's asset loaded for good */
  setInfiniteRef(): void
}

export interface DisplayService {
  getVisibleSize(): Size
  getSafeSize(): Rect
  createNode(name: string | Node, fullStretch?: boolean, parent?: Node | null, index?: number): Node
  addSkeleton(effectId: number | string, target: Node | Component, options?: SkeletonOptions): SkeletonView | undefined
  showWindowAnim(node: Node, type: TweenType, handler?: Handler): void
  // biome-ignore lint/suspicious/noExplicitAny: any item's value object
  openTips(item: any, fold?: boolean, more?: unknown): void
  openWayOrShop(code: number, count?: number): void
}

/** Images, skeletons and other assets by name. */
// biome-ignore lint/suspicious/noEmptyInterface: the screens' layer fills it
export interface ResService {}

export interface SoundService {
  initAudiostorage(): void
  pauseAll(): void
  resumeAll(): void
  playEffect(name: string): void
  ignoreEffectForOneFrame(name: string): void
}

export interface GuideService {
  /** the step to go on with */
  resumeGuideId: number
  /** waits for the server's progress before it goes on */
  recDealy: boolean
  superJump: boolean
  readonly logic: { isFightQuickClick: boolean; openUICancleGuide(): void; triggerInGuajiGuide(): void }
  init(): void
  setDoneId(ids: readonly number[]): void
  registerGuide(control: string, node: Node, trigger?: boolean, options?: unknown): void
  onClickGuideComp(control: Node | Component): void
}

export interface SysTipsService {
  addTips(tip: { data: unknown; prefab: string; type: number; layerType: number; cls?: unknown }): void
}

export interface BattleService {
  /** address of the battle-log service */
  battleHttp: string
  readonly battleHttpUrl: string
  battlePvp(fightId: number, formationId?: number, flag?: boolean, ...more: unknown[]): void
}

export interface FightCacheService {
  // biome-ignore lint/suspicious/noExplicitAny: the server's result record
  updateBattleResult(body: any): void
  // biome-ignore lint/suspicious/noExplicitAny: the last battle's summary, as its type left it
  getFightCache(fightType: number): any
}

/** The bridge to the host SDK. */
export interface HostBridge {
  onPauseGame(): void
  onResumeGame(): void
  trackEventById(id: number): void
}

// biome-ignore lint/suspicious/noExplicitAny: the marquee's message, as the feature that sends it built it
export type BroadcastMessage = any

export interface BroadcastComponent {
  addMsg(message: BroadcastMessage): void
}

export interface CombatUpComponent {
  setData(begin: string | number, end: string | number): void
}

export interface LoadingCloudComponent {
  setOnDestroyCloud(handler: () => void): this
  startLoad(params: LoadingCloudParams): void
  stopLoading(): void
}

/** The top or bottom bar of the home screen. */
export interface HomeBar extends Component {
  getHbNode1?(): Node
}

declare module './registry' {
  interface Shared {
    SdkUtils: HostBridge
    Broadcast: new () => BroadcastComponent
    CombatUpToast: new () => CombatUpComponent
    LoadingCloud: new () => LoadingCloudComponent
    MainTabLayer: new () => Component & { init(): void }
    FightCtr: { isClickGuaJi(event: TouchEvent, position: { x: number; y: number }): boolean }
    /** sets up the combat formulas */
    CombatSystemInit: () => void
    CostTipMgr: { init(): void }
    GameResPath: { getConfigPath(): string }
  }
}

/** Console aids for designers. */
// biome-ignore lint/suspicious/noEmptyInterface: the developer tools fill it
export interface DesignerService {}

/** The hexagon map war's meeting state. */
// biome-ignore lint/suspicious/noEmptyInterface: the map wars fill it
export interface ZiroDuvService {}
