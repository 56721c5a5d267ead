import type { Component, Node, TouchEvent } from '../engine'
import type { Handler } from './Handler'
import type { LoadingCloudParams, MessageBody } from './registry'

/*
 * Services that are built on other floors or by a feature, as the client uses them. The class that builds one extends the
 * interface, and the members listed here are then removed:
 *   declare module '../app/services' { interface BattleService extends BattleCtr {} }
 */

export interface NetService {
  /** makes the connection's node, once the protocol map is there */
  init(): NetService
  /** false while an earlier attempt or connection stands */
  connect(options: { url: string }): boolean
  onMsg(id: number, handler: (id: string, body: never) => void, target: unknown, once?: boolean): void
  offMsg(id: number, handler: (id: string, body: never) => void, target: unknown): void
  sendMsg<Id extends number>(id: Id, body: MessageBody<Id>): void
  /** `NetNodeState`: 0 closed, 1 connecting, 2 checking, 3 working */
  getState(): number
  /** a request that is sent now reaches the server's side of the connection; a lost connection counts as working for a while */
  readonly isOpen: boolean
  /** automatic reconnection attempts left; 5 when no count is given */
  setReconnectTimes(count?: number): void
  reconnect(): void
  /** gives up the connection, or the attempt at one, as if there had been none */
  abandon(): void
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
  /** the player can't go on without it: while the line is lost, it stays on its way */
  isAwaited?: boolean
  /** the game can't go on without this view: it is loaded until it comes, and the player reads why he waits */
  isVital?: boolean
  /** called when the view can't be loaded; the caller then tells the player */
  onMissing?: (error: unknown) => void
}

// biome-ignore lint/suspicious/noExplicitAny: view data of views that are not known by name
export type ViewData = any

// biome-ignore lint/suspicious/noEmptyInterface: the screens' layer fills it
export interface ModuleService {}

// biome-ignore lint/suspicious/noEmptyInterface: the screens' layer fills it
export interface LayerService {}

// biome-ignore lint/suspicious/noEmptyInterface: the screens' layer fills it
export interface RedDotService {}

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

// biome-ignore lint/suspicious/noEmptyInterface: the screens' layer fills it
export interface DisplayService {}

/** Images, skeletons and other assets by name. */
// biome-ignore lint/suspicious/noEmptyInterface: the screens' layer fills it
export interface ResService {}

// biome-ignore lint/suspicious/noEmptyInterface: the screens' layer fills it
export interface SoundService {}

// biome-ignore lint/suspicious/noEmptyInterface: the home screen fills it
export interface GuideService {}

export interface SysTipsService {
  addTips(tip: { data: unknown; prefab: string; type: number; layerType: number; cls?: unknown; kind?: string }): void
  setHidden(isHidden: boolean): void
}

// biome-ignore lint/suspicious/noEmptyInterface: the battles fill it
export interface BattleService {}

// biome-ignore lint/suspicious/noEmptyInterface: the battles fill it
export interface FightCacheService {}

/** The bridge to the host SDK. */
// biome-ignore lint/suspicious/noEmptyInterface: the network layer fills it
export interface HostBridge {}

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
    LoadingCloud: { new (): LoadingCloudComponent; prepare(): Promise<void> }
    MainTabLayer: new () => Component & { init(): void }
    /** brings the pictures that the home page shows first, once the player's data are there */
    loadFirstSight(): Promise<unknown>
    /** those of the last login on this device, before the next one */
    loadLastSight(): Promise<unknown>
    /** the same and more, for a player who is about to create a role */
    loadForNewcomer(): Promise<unknown>
    FightCtr: { isClickGuaJi(event: TouchEvent, position: { x: number; y: number }): boolean }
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
