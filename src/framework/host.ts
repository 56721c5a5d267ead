import { carefulHost } from './carefulHost'

type Answer<T = unknown> = (answer: T) => void
/**
 * Where the host draws its own button. `left` and `bottom` are the button's centre, counted from the lower left corner of a
 * screen that is 720 wide; `width` and `height` count the same way.
 */
export type ButtonPlace = { width: number; height: number; left: number; bottom: number }

export interface HostPackage {
  /** store-review build */
  isReview?: boolean
  isIgnoreIOSReview?: boolean
  bundleId?: string
  /** UI ids of mini-games; the first opens in place of the login page */
  minigames?: (number | string)[]
  appid?: string
  gcid?: number | string
}

export interface HostAccount {
  unique_id: string | null
  package_id: number
  /** the host's proof of the login, for the game server */
  token?: string
}

export interface LoginAnswer {
  /** 0 is success; any other refuses the login, and the player may try again */
  code: number
  data?: HostAccount
}

export interface SensitiveRequest {
  content: string
  callback: Answer<{ content: string; risky: boolean }>
}

/** A player wants to be told something while he is away. */
export interface NoticeRequest {
  /** the messages: `WxSubscribeType` has their numbers */
  readonly types: readonly number[]
  readonly role_id: number | string
  /** the player's server */
  readonly nid: number
  /** call it when the player has agreed, and the game tells him so */
  success(): void
}

/**
 * The object that the host application offers to the game. Every member may be missing: callers test for the members that they
 * need, and can do without them.
 */
export interface HostSdk {
  pkgInfo?: HostPackage
  /** on which mini-game platform the game runs: 'wx', 'hbs', 'tt' or 'my'; other hosts have names of their own */
  plat?: string
  wxInfo?: { open_id?: string }
  share_query?: { query?: string; open_idA?: string; needOpenAct?: boolean }
  customAccount?: boolean
  customLoginBg?: string
  forcePrivacy?: boolean
  autoEnter?: boolean
  showLog?: boolean

  cdnRoot?: string
  serviceUrl?: string
  serviceUrl2?: string
  payServiceUrl?: string
  dotServiceUrl?: string
  battleServiceUrl?: string

  // written by the game
  dispatchGameEvent?: (event: { action: string }) => void
  dispatchZqSdkMsg?: (message: { event: string; params?: unknown }) => void
  jhAdEnable?: boolean
  /** left behind by the host's ads; the game runs it once after a reward */
  h5AdBackFunc?: (() => void) | null

  login?(callback: Answer<LoginAnswer>): void
  /** runs the callback when the player has logged out, and the page loads anew; without the callback the game goes on */
  logout?(callback: () => void): void
  restartGame?(): void
  commitRoleInfo?(type: number, role: object): void
  /**
   * a promise, if the host can tell that the player has finished; when it fails, the player reads so and can order again at
   * once
   */
  pay?(order: object): unknown

  /** a promise, if the host can tell whether it was shared; otherwise a player who comes back from it has shared */
  wxShare?(kind: number, share: object): unknown
  facebookShare?(data: unknown): void
  copyToClipBoard?(callback: () => void, text: string): unknown
  openURL?(url: string): void

  adEnable?(): boolean
  /**
   * runs the callback only when the player has watched the ad to its end; a promise, when the host can tell that there is no
   * ad, by failing, or that the player is through with it
   */
  watchVideoAd?(callback: () => void): unknown
  trackEvent?(name: string): void
  wxLog?(tag: string, data: unknown): void
  checkSensitive?(request: SensitiveRequest): void

  showWeChatGameClubButton?(place: ButtonPlace): void
  hideWeChatGameClubButton?(): void
  fetchWxClubData?(callback: Answer): void
  openKefuChat?(): void
  showTTKefuBtn?(place: ButtonPlace): void
  hideTTKefuButton?(): void
  openDyLeftBar?(): void
  openTbLeftBar?(): void
  addShortCut?(callback: Answer<{ code: number }>): void
  /** `subscribe`: false ends these messages */
  reqSubscribe?(request: NoticeRequest, subscribe: boolean): void
  fetchSubInfoFromBackEnd?(roleId: number | string): void
  addQQGroup?(contact: unknown): void
  alertExit?(text: string): void
  requestPost?(request: object): void

  getNotchHeight?(callback: Answer<{ data?: { notch_screen_height?: number | string } }>): void
  getNetworkType?(request: { success: Answer<{ type?: string; networkType?: string; status?: string }> }): void
  getBatteryInfo?(request: { success: Answer<{ level: number; isCharging: boolean }>; fail?: () => void }): void
  vibrateShort?(request: { type: string; success: () => void }): void
  vibrateLong?(request: { success: () => void }): void
  triggerGC?(): void
  resetDomin?(): void
  checkOnReviewMode?(): void
}

/** The host's object, or nothing when the client runs without a host. */
export function host(): HostSdk | undefined {
  const { veVedo } = globalThis as { veVedo?: HostSdk }
  return veVedo ? carefulHost(veVedo) : undefined
}
