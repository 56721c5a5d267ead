import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { Known } from '../../app/reads'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { framework, host, language, log, tabStorage } from '../../framework'
import { AccountModel } from '../AccountModel'
import { PlatformJudge } from '../host/PlatformJudge'
import { isOnReviewMode } from '../host/review'
import type { HttpError, HttpRequest, Params } from '../http/HttpManager'
import { DEV_SERVICES, NO_PACKAGE } from '../settings'
import { type ForceUpdate, judgeVersions, mustUpdateClient, UpdateFor, type VersionRecord } from './forceUpdate'
import { ServerInfo, type ServerRecord, withNumbers } from './ServerInfo'
import {
  groupServers,
  type ListDefaults,
  type ServerGroup,
  type ServerListAnswer,
  ServerListData,
} from './ServerListData'
import { ServerFacts } from './serverFacts'

export interface ServerNotice {
  /** 1: shown unfolded */
  auto_open?: number
  sort: number
  title: string
  content: string
}

/** Switches of the edition, as the server list service gives them. */
export interface ExtendInfo {
  is_jump_djq?: number
  pay_pre?: string
  djq?: string
  jinquan_show?: number
  is_hide_hp?: number
  is_open_directly?: number
  is_open_health?: number
  is_open_info?: number
  copyright_company?: string
  publish_company?: string
  approval_number?: string
  isbn?: string
  is_open_privacy?: number
  is_force_open_privacy?: number
}

export type PathInfo = { -readonly [K in keyof typeof DEV_SERVICES]: string }

const SWITCHES = [
  'is_jump_djq',
  'jinquan_show',
  'is_hide_hp',
  'is_open_directly',
  'is_open_health',
  'is_open_info',
  'is_open_privacy',
  'is_force_open_privacy',
] as const satisfies (keyof ExtendInfo)[]

/**
 * The server on which this browser tab plays. After a reload the tab stays there, also if the account now plays on another
 * server elsewhere.
 */
interface Played {
  readonly uid: string
  readonly nid: number
  readonly username?: string
}

const LIST_STAYS = 60_000
const HISTORY_TRIES = 5
const HISTORY_RETRY_SECONDS = 2
/** ids with more digits than this belong to players and guilds */
const SERVER_DIGITS = 6
const HIDDEN = 2

function ask<T>(service: HttpRequest, path: string, params: Params): Promise<T> {
  return new Promise((resolve, reject) => service.getWithParams(path, params, resolve, reject))
}

function forcedClient(record: VersionRecord): ForceUpdate | null {
  if (!mustUpdateClient(record)) {
    return null
  }
  const [asked, own] = [record.version, GlobalVar.forceVersion]
  log.operator.warn(`version ${asked} is forced; this client has "forceVersion": ${own} in config/version.json`)
  return { force: true, update_for: UpdateFor.client }
}

/** Game servers as the web services know them, and the one that the player has chosen. */
export class ServerModel extends ServerFacts {
  declare static readonly ins: ServerModel

  pathInfo: PathInfo = { ...DEV_SERVICES }
  /** the chosen server; its id is 0 while there is none */
  server = new ServerInfo()
  server_code: number | string = ''
  /** the account has played before */
  is_history = false
  serverListData: ServerListData | null = null
  serverHistoriesData: ServerListData | null = null
  notice: ServerNotice[] | null = null
  extendInfo: ExtendInfo | null = null
  /** 2 hides the button */
  btnOPenInfo: { kf?: number; ysl?: number } = {}
  private readonly serverNames = new Map<string, string>()
  private readonly forceUpdate = new Known<ForceUpdate | null>(null)
  private listFetchedAt = 0
  private historyTries = 0

  get hasServer(): boolean {
    return this.server.id !== 0
  }

  setPathInfo(info: { readonly [K in keyof PathInfo]?: string }): void {
    const given = Object.keys(DEV_SERVICES).map((name) => [name, info[name as keyof PathInfo] ?? ''])
    this.pathInfo = Object.fromEntries(given) as PathInfo
    this.pathInfo.battleServiceUrl ||= DEV_SERVICES.battleServiceUrl
    zq.http.service.server = this.pathInfo.serviceUrl
    zq.http.dotService.server = this.pathInfo.dotServiceUrl
    zq.http.service2.server = this.pathInfo.serviceUrl2
  }

  /** Finds the server that the account played last. */
  async getHistoryLogin(): Promise<void> {
    if (this.hasServer) {
      return
    }
    const { uid } = AccountModel.ins
    const last = await this.orLog('getHistoryLogin', this.askList<ServerRecord>('sd/his'))
    const played = tabStorage.getJson<Played>(StorageKey.LoginServer)
    const own = played?.uid === uid ? played : null
    const answer = own && last && own.nid !== Number(last.id) ? await this.askOwn(last, own.nid) : last
    if (uid !== AccountModel.ins.uid) {
      // another account was chosen meanwhile, which has asked for its own
      return
    }
    this.server = new ServerInfo(answer ?? {})
    const { server_id = '', is_history, config_v } = this.server
    this.server_code = server_id
    this.is_history = is_history === 1
    GlobalVar.cfgVersion = config_v ?? GlobalVar.cfgVersion
    this.server.setSelectedFlyRole(own?.nid === this.server.id ? own.username : undefined)
  }

  /** The account's last server, unless the other one is known and can be played. */
  private async askOwn(last: ServerRecord, nid: number): Promise<ServerRecord> {
    const own = await this.askServer(nid).catch(() => null)
    return own?.name && new ServerInfo(own).isOpen ? { ...own, is_history: last.is_history } : last
  }

  /** Fetches all servers and those with a role of the account; they are held for a minute. */
  async getSeverList(): Promise<void> {
    const now = game.clock.now()
    if (this.serverListData && now - this.listFetchedAt <= LIST_STAYS) {
      return
    }
    this.listFetchedAt = now
    this.serverListData = null
    const { uid } = AccountModel.ins
    const answer = await this.orLog('getSeverList', this.askList<ServerListAnswer>('sd/index'))
    const histories = await ask<ServerListAnswer>(zq.http.service, 'sd/histories', this.accountParams).catch(() => ({}))
    if (uid !== AccountModel.ins.uid) {
      // roles of the account for which it was asked
      return this.getSeverList()
    }
    this.serverListData = new ServerListData().setData(answer, this.listDefaults)
    this.serverListData.listSort()
    this.server_code = this.serverListData.server_code
    this.serverHistoriesData = new ServerListData().setData(histories, this.listDefaults)
  }

  /** Forgets the servers of another account. */
  forgetServers(): void {
    this.server = new ServerInfo()
    this.serverListData = null
    this.serverHistoriesData = null
  }

  /**
   * Asks whether the chosen server is open, for its address and for its tables. All of them may have changed since the page
   * was opened. A server whose address is known needs no answer.
   */
  async fecthServerInfo(): Promise<void> {
    const { server } = this
    try {
      const answer = await this.orLog('fecthServerInfo', this.askServer())
      // a maintenance that is over has no notice any more
      server.setData(answer?.status === undefined ? answer : { notice: undefined, ...answer })
    } catch (error) {
      if (!server.game_ip) {
        throw error
      }
    }
  }

  /** Tells the list service which server is played, so that the next start proposes it. */
  commitHisLogin(username?: string, server = this.server): void {
    if (isOnReviewMode(false)) {
      return
    }
    this.historyTries++
    const { gcid, uid } = AccountModel.ins
    tabStorage.set(StorageKey.LoginServer, { uid, nid: server.id, username } satisfies Played)
    const params = { gcid, uid, nid: server.id, rt: game.chance(), username }
    ask(zq.http.service, 'sd/setHis', params).catch(({ event }: HttpError) => {
      log.business.warn('sd/setHis', event)
      if (this.historyTries < HISTORY_TRIES) {
        zq.timer.scheduleOnce(() => this.commitHisLogin(username, server), HISTORY_RETRY_SECONDS)
      }
    })
  }

  fecthExtendInfo(handler: (info: ExtendInfo) => void): void {
    const params = { codever: 1, gcid: AccountModel.ins.gcid, ...this.requestParams }
    zq.http.service.getWithParams('sd/extend', params, (info: ExtendInfo) => {
      this.extendInfo = withNumbers(info ?? {}, SWITCHES)
      handler(this.extendInfo)
    })
  }

  /** Prices of the voucher packs that stay visible. */
  getNoHidenDjqs(): number[] {
    return (this.extendInfo?.djq ?? '').split(',').map(Number)
  }

  /** @public */
  useJinQuanShow(): boolean {
    return GlobalVar.discountFlag && this.extendInfo?.jinquan_show === 1
  }

  async getNotice(): Promise<void> {
    if (!this.notice) {
      const { gcid, uid } = AccountModel.ins
      const asked = ask<ServerNotice[]>(zq.http.service2, 'notice/index', { gcid, uid, rt: game.chance() })
      const answer: unknown = await this.orLog('getNotice', asked)
      if (answer && !Array.isArray(answer)) {
        log.operator.warn('notice/index has told no list:', answer)
      }
      this.notice = Array.isArray(answer) ? answer : []
    }
  }

  openNotice(isWanted?: () => boolean): Promise<void> {
    return zq.module.openOnceTold(UIID.LoginNoticeWin, this.getNotice(), isWanted)
  }

  /** The name when it is known; otherwise asks for it, and the handler gets it. */
  getServerNameById(id: number | string, handler?: (names: [name: string]) => void): string {
    const known = this.serverNames.get(String(id))
    if (known !== undefined) {
      return known
    }
    const params = { rt: game.chance(), tishen: isOnReviewMode(false) ? 1 : 0 }
    const onAnswer = (answer: { name?: string } | null) => {
      const name = answer?.name || language.t('common.unknown')
      this.serverNames.set(String(id), name)
      handler?.([name])
    }
    if (String(id).length > SERVER_DIGITS) {
      zq.http.service2.getWithParams('player/info', { player_id: id, ...params }, onAnswer)
    } else {
      const { gcid } = AccountModel.ins
      zq.http.service.getWithParams('sd/infogn', { number: id, gcid, ...params }, onAnswer)
    }
    return ''
  }

  /**
   * Whether this client or its tables are too old; `pushed` is a record that the game server has sent by itself. Throws when a
   * service gives no answer.
   */
  async checkClientForceUpdate(pushed?: VersionRecord): Promise<ForceUpdate | null> {
    const record = pushed ?? (await this.askVersions())
    if (record?.version === undefined) {
      return null
    }
    const forced = forcedClient(record)
    if (forced) {
      return forced
    }
    const needsConfig = this.hasServer && GlobalVar.cfgVersion !== '' && !!record.config_force
    const info = needsConfig ? await this.askServer() : null
    return judgeVersions(record, info?.config_v)
  }

  /** The same before a login, which brings new tables by itself. Without an answer the player may go on. */
  async checkClient(): Promise<ForceUpdate | null> {
    const record = await this.askVersions().catch(() => null)
    return record && forcedClient(record)
  }

  private askVersions(): Promise<VersionRecord | null> {
    const body = { gcid: AccountModel.ins.gcid, rt: game.chance() }
    return new Promise((resolve, reject) => {
      const sdk = host()
      if (PlatformJudge.isTaobao() && sdk?.requestPost) {
        const reqUrl = `${this.pathInfo.serviceUrl}fv/get`
        sdk.requestPost({ reqUrl, body, callback: resolve, errorCallback: reject })
      } else {
        zq.http.service.post('fv/get', body, resolve, reject)
      }
    })
  }

  setForceUpdateData(verdict: ForceUpdate | null): void {
    this.forceUpdate.value = verdict
  }

  getForceUpdateData(): ForceUpdate | null {
    return this.forceUpdate.value
  }

  /** Asks which buttons of the home screen this server shows. */
  getkfywlBtnShow(): void {
    const onError = () => {
      this.btnOPenInfo = { kf: HIDDEN, ysl: HIDDEN }
    }
    zq.http.service2.post(
      'help/switch',
      { server_id: this.server.server_id },
      (answer) => {
        this.btnOPenInfo = answer ?? {}
      },
      onError,
    )
  }

  getGroupInfo(): ServerGroup[] {
    const empty = new ServerListData()
    return groupServers(this.serverHistoriesData ?? empty, this.serverListData ?? empty, this.listDefaults)
  }

  /** when the chosen server opened, in seconds */
  getServerOpenTime(): number {
    return Math.trunc(Date.parse((this.server.create_time ?? '').replace(/-/g, '/')) / 1000) || 0
  }

  private get listDefaults(): ListDefaults {
    return { exchange_gcid: this.server.exchange_gcid, server_code: this.server_code }
  }

  private get requestParams(): Params {
    return { rt: game.chance(), tishen: isOnReviewMode(false) ? 1 : undefined }
  }

  private get accountParams(): Params {
    const { gcid, uid } = AccountModel.ins
    return { gcid, uid, ...this.requestParams }
  }

  /** Released clients without a host are testers: their lists depend on the link that brought them here. */
  private askList<T>(path: string): Promise<T> {
    if (Number(AccountModel.ins.gcid) !== NO_PACKAGE || GlobalVar.pkgType === GamePkgType.DevLocal) {
      return ask(zq.http.service, path, this.accountParams)
    }
    const linkSign = framework.query.get('linkSign') || 'none'
    return ask(zq.http.service, `${path}_t`, { ...this.accountParams, linkSign })
  }

  private askServer(id = this.server.id): Promise<ServerRecord> {
    const { uid } = AccountModel.ins
    return ask(zq.http.service, 'sd/info', { id, uid, ...this.requestParams })
  }

  private async orLog<T>(operation: string, answer: Promise<T>): Promise<T> {
    try {
      return await answer
    } catch (error) {
      log.business.error(operation, error)
      throw error
    }
  }
}
