import type { Component, Node, TouchEvent } from '../engine'
import type { Handler } from './Handler'
import type { LoadingCloudParams, MessageBody } from './registry'

/*
 * What the client asks of services that are built on other floors or by a
 * feature. Whoever builds one lets the interface extend the class and takes out
 * the members listed here:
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
  /** what is sent now reaches the server's side of the line; a lost connection counts as working for a while */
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

export interface GuideService {
  /** the step to go on with */
  resumeGuideId: number
  /** waits for the server's progress before it goes on */
  recDealy: boolean
  superJump: boolean
  /** the new player's guide runs */
  readonly isNewGuide?: boolean
  /** the step that runs, and at which control it points */
  readonly currGuideId?: number | null
  getGuideCfg?(id: number): { readonly control?: string } | null
  readonly logic: {
    isFightQuickClick: boolean
    openUICancleGuide(): void
    triggerInGuajiGuide(): void
    checkEggGuide?(): void
    /** the special unit of an idle fight has reached the home page */
    trigger92000007?(): void
    /** an idle fight waits while another page covers it */
    checkGuide92000009?(fightId: number): void
    checkFight11?(fightId: number): void
    /** a fight is over */
    checkFirstRecharge?(fightId: number): void
    /** the idle battle has reached another stage */
    checkGuideByGuanka?(): void
    triggerXianling?(): void
    triggerOneYuanWeek?(): void
    /** the home page stands */
    trigger99010001?(isMerged: boolean): void
    checkGuide91000801?(): void
    /** the sage stages of a partner are open */
    trigger920000071?(id: number): void
  }
  /** Covers the screen until the next step of the guide shows itself. */
  lockView?(): void
  init(): void
  setDoneId(ids: readonly number[]): void
  registerGuide(control: string, node: Node, trigger?: boolean, options?: unknown): void
  onClickGuideComp(control: Node | Component): void
  /** Answers whether the guide has begun. */
  triggerGuide(id: number, flag?: boolean): boolean
  clearGuide?(): void
  /** lets a step be shown again */
  delDoneId?(id: number): void
}

export interface SysTipsService {
  addTips(tip: { data: unknown; prefab: string; type: number; layerType: number; cls?: unknown }): void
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
