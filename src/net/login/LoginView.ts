import { Ask } from '../../../proto'
import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { Handler } from '../../app/Handler'
import { LoginLoadMgr } from '../../app/LoginLoadMgr'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { EditBox, tween } from '../../engine'
import { framework, host, log, storage } from '../../framework'
import type { HostAccount } from '../../framework/host'
import { tellMissing } from '../../ui/prefabs'
import { BaseViewComp } from '../../ui/views/BaseViewComp'
import { XToggle } from '../../ui/widgets/XToggle'
import { AccountModel } from '../AccountModel'
import { PlatformJudge } from '../host/PlatformJudge'
import { SdkUtils } from '../host/SdkUtils'
import { ZqNative } from '../host/ZqNative'
import { LoginAlertType, openAgreement } from '../privacy/agreements'
import type { FlyRole, ServerInfo } from '../server/ServerInfo'
import { eServerState, ServerStateConst } from '../server/ServerInfo'
import { type ExtendInfo, ServerModel } from '../server/ServerModel'
import { HotUpdate } from '../update/HotUpdate'
import { accountId, rememberAccount } from './account'
import { socketAddress } from './address'
import { isAutoEnterPaused, pauseAutoEnter } from './autoEnter'
import { fetchFirstPage, hasOwnBackground, LOGO } from './firstPage'
import { LoadingBar } from './LoadingBar'
import { SECRET_PLACES, type SecretPlace, SecretTaps } from './secretTaps'
import { readVersion } from './version'

const SOCKET_SECONDS = 2
/** a host that says nothing for so long may never do */
const HOST_SECONDS = 4
/** seconds that a login waits for the check for a newer client */
const UPDATE_SECONDS = 3
const READING_SECONDS = 0.1
const RETRY_SECONDS = 3
/** a game server that has taken the line answers a login by then, or it hangs */
const LOGIN_SECONDS = 15
const PRESSED = 106
/** the request by which an account comes in */
const LOGIN = Ask.login
const CONNECTED = 108

/** Runs the login: update, host account, server, consent, connection, loading. */
export class LoginView extends BaseViewComp {
  private _agreePrivacy = false
  private _hotUpdate: HotUpdate | null = null
  private _sdkLoginSuc = false
  private hasHistData = false
  /** Start was tapped before the player's account and server were known: the login goes on once they are */
  private isEager = false
  /** the account for which a server is being looked up */
  private askedFor: string | null = null
  private _isConnected = false
  private _isLoginSuc = false
  private _forceIn = false
  private readonly secretTaps = new SecretTaps()

  override initEvents(): void {
    this.setOnClickButton('btnStart', this.onClickStart)
    this.setOnClickButton('btnSL', () => zq.module.open(UIID.ShiLingTipsWin, LoginAlertType.ShiLing))
    this.setOnClickButton('btnGG', () => ServerModel.ins.openNotice(this.isWaiting).catch(() => this.tellBrokenNet()))
    this.setOnClickButton('btnRandom', this.takeRandomAccount)
    this.setOnClickButton('sbg', this.onClickServer)
    this.get('randomName')?.on('editing-ended', this.onAccountTyped, this)
    for (const place of SECRET_PLACES) {
      this.get(place)?.on('touch-end', () => this.onSecretTap(place), this)
    }
    this.addEvent('ChooseServerNode', this.onChooseServer)
    this.addEvent('GameServerConnected', this.onConnected)
    this.addEvent('GameServerNetError', this.onNetError)
    this.onResActionFail(LOGIN, this.onRefused)
    // a new player needs time to choose his name
    this.addEvent('OpenOrCloseCreateRole', () => this.unschedule(this.onSilence))
    this.addEvent('LoginPrivacyAction', (_, { agree }) => this.setConsent(agree))
    this.addEvent('ForceEnterGame', this.onForceEnter)
    this.addEvent('CompleteLoadProgress', this.checkEnterGame)
    this.addEvent('GameStartHotUpdate', this.startHotUpdate)
    this.addEvent('GameOnHotUpdateSuc', this.onUpdateSuc)
  }

  override initShow(): void {
    if (hasOwnBackground() || host()?.pkgInfo?.bundleId?.includes('mj')) {
      this.setShown('imgLogo', false)
    } else {
      this.updateImg('imgLogo', LOGO)
    }
    this.setShown('btnGG', !SdkUtils.isOnReviewMode(false))
    this.loadVersion()
  }

  private async loadVersion(): Promise<void> {
    try {
      this.updateLabel('labVersion', await readVersion())
    } catch (error) {
      log.config.error('config/version cannot be used', error)
      this.tellBrokenNet()
      this.scheduleOnce(() => this.loadVersion(), RETRY_SECONDS)
      return
    }
    if (this.isValid) {
      this.checkUpdate()
    }
  }

  private checkUpdate(): void {
    const sdk = host()
    const isNative = PlatformJudge.isNative()
    if (isNative) {
      sdk?.resetDomin?.()
      sdk?.checkOnReviewMode?.()
    }
    this.setShown('labBanHao', !ZqNative.isOversea())
    this.setShown('btnSL', !ZqNative.isOversea())
    if (!isNative || sdk?.pkgInfo?.isReview) {
      this.onUpdateSuc()
    } else if (sdk?.pkgInfo?.bundleId) {
      this.startHotUpdate()
    } else {
      log.operator.warn('window.veVedo.pkgInfo has no bundleId: the login waits for the event GameStartHotUpdate')
    }
  }

  private startHotUpdate(): void {
    if (!this._hotUpdate && this.bar) {
      this._hotUpdate = new HotUpdate()
      this._hotUpdate.startHotUpdate(this.bar)
    }
  }

  private onUpdateSuc(): void {
    this.setShown('btnStart', true)
    SdkUtils.initClientInfo()
    log.enabled = framework.query.log === '1' || !!host()?.showLog || GlobalVar.pkgType === GamePkgType.DevLocal
    this.loadAhead()
    this.login()
  }

  /** Loads the next files after the page is visible, since they are much larger than the page. */
  private async loadAhead(): Promise<void> {
    await fetchFirstPage()
    if (this.isValid) {
      this.scheduleOnce(() => LoginLoadMgr.ins.loadAhead(), READING_SECONDS)
    }
  }

  // ---------------------------------------------------------------- account

  /** Asks the host for the player's account. Start asks again if no answer comes; a late answer still counts. */
  private login(): void {
    this.scheduleOnce(this.onNoAnswer, HOST_SECONDS)
    SdkUtils.login(({ code, data }) => {
      this.unschedule(this.onNoAnswer)
      if (!this.isValid || this._sdkLoginSuc) {
        return
      }
      if (code === 0 && data) {
        this._sdkLoginSuc = true
        this.onLogin(data)
      } else {
        this.onLoginFailed('common.login_faild')
      }
    })
  }

  private onLoginFailed(word: 'common.login_faild' | 'login.noAnswer'): void {
    zq.module.toast(word, true)
    this.hideLoginNode(false)
  }

  /** The host may still be showing its login, so a failure is told only after a tap on Start. */
  private readonly onNoAnswer = (): void => {
    if (this.isEager) {
      this.onLoginFailed('login.noAnswer')
    } else {
      this.hideLoginNode(false)
    }
  }

  private onLogin(data: HostAccount): void {
    const account = AccountModel.ins
    account.gcid = data.package_id
    account.token = data.token ?? ''
    this.setAccount(accountId(data.unique_id))
    this.checkVersions()
    SdkUtils.getNotchHeight((height) => {
      GlobalVar.webNotchHeight = height
      zq.layerMgr.updateSafeArea()
    })
  }

  private setAccount(uid: string): void {
    AccountModel.ins.uid = uid
    this.get('randomName', EditBox, { text: uid })
  }

  private takeRandomAccount(): void {
    this.setAccount(StringUtils.getRandomStr(8))
    this.forgetServers()
  }

  private onAccountTyped(): void {
    // keyboards add a blank behind a word that they have proposed
    const uid = (this.get('randomName', EditBox)?.text ?? '').trim()
    if (uid !== AccountModel.ins.uid) {
      AccountModel.ins.uid = uid
      this.forgetServers()
    }
  }

  /** Another account has its roles elsewhere. */
  private forgetServers(): void {
    if (this._sdkLoginSuc) {
      // a line that is still being opened was for the other one
      zq.net?.abandon()
      ServerModel.ins.forgetServers()
      this.getHisInfo()
    }
  }

  private get canChooseAccount(): boolean {
    const isTest = GlobalVar.pkgType === GamePkgType.DevLocal || framework.query.testMode === '1'
    return isTest || !!host()?.customAccount
  }

  private async checkVersions(): Promise<void> {
    // without an answer the player may go on: the check comes again in the game
    const verdict = await ServerModel.ins.checkClientForceUpdate().catch(() => null)
    ServerModel.ins.setForceUpdateData(verdict)
    if (!this.isValid) {
      return
    }
    if (verdict?.force) {
      zq.module.open(UIID.ForceUpdateWin, verdict)
      return
    }
    this.getHisInfo()
    this.updatePrivacyView()
    ServerModel.ins.fecthExtendInfo((info) => this.isValid && this.updateExtendInfo(info))
    // the player can give consent even if the answer never comes
    this.setShown('pNode', !ZqNative.isOversea())
  }

  // ---------------------------------------------------------------- server

  /** Looks up the player's server, once for each account: calls during the request share its answer. */
  private async getHisInfo(): Promise<void> {
    const { uid } = AccountModel.ins
    if (this.askedFor === uid) {
      return
    }
    this.askedFor = uid
    try {
      await ServerModel.ins.getHistoryLogin()
    } catch {
      if (this.askedFor !== uid) {
        return
      }
      this.askedFor = null
      this.isEager = false
      this.hideLoginNode(false)
      this.tellBrokenNet()
      return
    }
    if (!this.isValid || this.askedFor !== uid) {
      return
    }
    this.askedFor = null
    this.showSelectedServerInfo()
    this.hasHistData = true
    const { isEager } = this
    this.isEager = false
    if (isEager || !this.checkAutoEnter()) {
      this.hideLoginNode(false)
      this.breathe()
    }
    if (isEager && ServerModel.ins.hasServer) {
      this.onClickStart()
    } else if (isEager) {
      // a new request at once would add to the load of a service that is down
      zq.module.toast('login.noServer', true)
    }
  }

  private breathe(): void {
    const button = this.get('btnStart')
    if (button) {
      tween(button).delay(1.6).to(1.2, { opacity: 178.5 }).to(0.7, { opacity: 255 }).repeatForever().start()
    }
  }

  private showSelectedServerInfo(): void {
    const { server } = ServerModel.ins
    if (server.status === eServerState.Full && server.is_full !== 1) {
      server.status = eServerState.Godd
    }
    const state = ServerStateConst[server.status ?? 0]
    this.updateLabel('sName', server.name)
    this.updateLabel('sState1', { text: state?.name ?? '', colour: state?.color ?? '#ababab' })
    this.updateImg('sState2', `login2#${server.stateImage}`)
  }

  private onClickServer(): void {
    // the list shows roles, which are one of the features
    const contents = Promise.all([ServerModel.ins.getSeverList(), LoginLoadMgr.ins.loadGame()])
    zq.module.openOnceTold(UIID.ServerListWin, contents, this.isWaiting).catch(tellMissing)
  }

  /** Start hasn't been tapped: after that a choice of a server would cut the connection, and a notice would lie over the game. */
  private readonly isWaiting = (): boolean => this.get('loginNode')?.active === true

  private onChooseServer(_: string, { server, role }: { server: ServerInfo; role?: FlyRole }): void {
    if (this._isLoginSuc) {
      return
    }
    // a late answer of the server chosen before must not log in to this one
    zq.net?.abandon()
    this.hideLoginNode(false)
    server.setSelectedFlyRole(role?.username)
    ServerModel.ins.server = server
    this.showSelectedServerInfo()
  }

  // ---------------------------------------------------------------- consent

  private updatePrivacyView(): void {
    const toggle = this.get('privacyToggle', XToggle)
    toggle?.setOnClickToggle(Handler.create(this, ({ isChecked }) => this.setConsent(isChecked)))
    this.setConsent(!host()?.forcePrivacy && storage.get(StorageKey.AgreePrivacy) === '1', false)
    this.setOnClickButton('labPrivacy2', () => openAgreement(LoginAlertType.UserDeal))
    this.setOnClickButton('labPrivacy4', () => openAgreement(LoginAlertType.PrivacyDeal))
  }

  private setConsent(agree: boolean, store = true): void {
    this._agreePrivacy = agree
    this.get('privacyToggle', XToggle, { isChecked: agree })
    if (store) {
      storage.set(StorageKey.AgreePrivacy, agree ? 1 : 0)
    }
  }

  private onForceEnter(): void {
    this.setConsent(true)
    this.onClickStart()
  }

  private updateExtendInfo(info: ExtendInfo): void {
    const sdk = host()
    this.updateLabel('labBanHao', this.publicationOf(info))
    this.setShown('pNode', info.is_open_privacy === 1 || AccountModel.ins.isHuaWeiChannel)
    const isForced = info.is_force_open_privacy === 1 || SdkUtils.isOnReviewMode(false)
    if (isForced && !this._agreePrivacy) {
      if (sdk) {
        sdk.autoEnter = false
      }
      if (info.is_open_privacy === 1) {
        // the player may have agreed while the window was loading
        const onAdded = () => this._agreePrivacy && zq.module.remove(UIID.PrivacyAlertWin)
        zq.module.open(UIID.PrivacyAlertWin, null, { onAdded })
      }
    }
    if (ZqNative.isOversea()) {
      this.setShown('labBanHao', false)
      this.setShown('pNode', false)
    } else {
      this.checkAutoEnter()
    }
  }

  /** The texts that the authorities want on this page. */
  private publicationOf({ is_open_health, is_open_info, ...info }: ExtendInfo): string {
    const { copyright_company = '', publish_company = '', approval_number = '', isbn = '' } = info
    const advice = is_open_health === 0 ? [] : [this.localized('login.banhao')]
    const facts = [copyright_company, publish_company, approval_number, isbn]
    return [...advice, ...(is_open_info === 1 ? [this.localized('login.publication', facts)] : [])].join('\n')
  }

  /** Whether the host lets the player in without a tap; if so, presses Start. */
  private checkAutoEnter(press = true): boolean {
    const sdk = host()
    const applies =
      !sdk?.forcePrivacy &&
      !!sdk?.autoEnter &&
      this.hasHistData &&
      ServerModel.ins.extendInfo?.is_open_directly === 1 &&
      ServerModel.ins.server.isOpen &&
      !isAutoEnterPaused()
    if (applies && press) {
      this.onClickStart()
    }
    return applies
  }

  // ---------------------------------------------------------------- start

  private onClickStart(): void {
    if (this.canChooseAccount) {
      // the player may still be typing the account
      this.onAccountTyped()
    }
    if (!this._sdkLoginSuc) {
      this.isEager = true
      this.hideLoginNode(true)
      this.bar?.showText(this.localized('login.logsIn'))
      this.login()
    } else if (!this._agreePrivacy && this.get('pNode')?.active && !this.checkAutoEnter(false)) {
      zq.module.toast('login.must_agree', true)
    } else if (!ServerModel.ins.hasServer) {
      this.isEager = true
      this.hideLoginNode(true)
      this.bar?.showText(this.localized('login.connects'))
      this.getHisInfo()
    } else if (!AccountModel.ins.uid) {
      this.isEager = true
      this.takeRandomAccount()
    } else {
      rememberAccount(AccountModel.ins.uid)
      this.enterServer()
    }
  }

  /** From the tap on the player sees that something is under way. */
  private async enterServer(): Promise<void> {
    this.hideLoginNode(true)
    this.bar?.showText(this.localized('login.connects'))
    const { server } = ServerModel.ins
    const mayEnter = await this.checkEntry()
    if (!this.isValid || server !== ServerModel.ins.server || zq.net?.isOpen) {
      // another server was chosen meanwhile, or the attempt of an earlier tap has succeeded
      return
    }
    if (!mayEnter) {
      this.hideLoginNode(false)
      return
    }
    const version = server.config_v ?? GlobalVar.cfgVersion
    GlobalVar.isLoadCfg &&= version === GlobalVar.cfgVersion
    GlobalVar.cfgVersion = version
    const url = socketAddress(server)
    let isReady = false
    await LoginLoadMgr.ins.loadProto(() => {
      isReady = true
    })
    if (!this.isValid) {
      return
    }
    if (isReady) {
      this.connect(url)
    } else {
      this.hideLoginNode(false)
    }
  }

  /** Asks the services about client and server, since the page may have been open for long. */
  private async checkEntry(): Promise<boolean> {
    const model = ServerModel.ins
    const { server } = model
    const isLate = new Promise<null>((goOn) => this.scheduleOnce(() => goOn(null), UPDATE_SECONDS))
    const [verdict, isKnown] = await Promise.all([
      Promise.race([model.checkClient(), isLate]),
      model.fecthServerInfo().then(
        () => true,
        () => false,
      ),
    ])
    if (!this.isValid || server !== model.server) {
      return false
    }
    if (verdict) {
      model.setForceUpdateData(verdict)
      zq.module.open(UIID.ForceUpdateWin, verdict)
    } else if (zq.net?.isOpen) {
      return true
    } else if (!isKnown) {
      this.tellBrokenNet()
    } else {
      this.showSelectedServerInfo()
      return server.isOpen || this._forceIn || this.tellClosed(server)
    }
    return false
  }

  private tellClosed(server: ServerInfo): false {
    // the window says it, too, and a toast would lie over its words
    server.notice ? zq.module.open(UIID.WeiHuWin, server) : zq.module.toast('login.maintained', true)
    return false
  }

  private connect(url: string): void {
    this._isConnected = false
    zq.net.init().connect({ url })
    LoginLoadMgr.ins.prefetch()
    SdkUtils.burialPoint(PRESSED)
    this.scheduleOnce(() => {
      if (!this._isConnected) {
        this.hideLoginNode(false)
        zq.module.toast('login.slow', true)
      }
    }, SOCKET_SECONDS)
  }

  /** The server doesn't let this account in. */
  private onRefused(): void {
    this.unschedule(this.onSilence)
    zq.net.abandon()
    this.hideLoginNode(false)
  }

  /** All attempts have failed: the player may try again, or choose another server. */
  private onNetError(): void {
    const isPutOut = zq.module.has(UIID.FengjinAlertWin) || zq.module.has(UIID.NetErrorWin)
    if (!this._isLoginSuc && !isPutOut) {
      this.hideLoginNode(false)
      this.tellBrokenNet()
    }
  }

  private hideLoginNode(hide: boolean): void {
    this.setShown('loginNode', !hide)
    // account and servers are known after the host's login
    this.setShown('sbg', this._sdkLoginSuc)
    // the account of a login that is under way can't change, and its box would lie over the next page
    this.setShown('rNode', !hide && this._sdkLoginSuc && this.canChooseAccount)
    this.setShown('btnStart', !hide)
    this.setShown('labBanHao', !ZqNative.isOversea())
    if (hide) {
      this.bar?.follow()
    } else {
      this.bar?.setVisible(false)
    }
  }

  private get bar(): LoadingBar | null {
    return this.get('loadNode', LoadingBar)
  }

  private onConnected(): void {
    log.business.info('the game server answers')
    this._isConnected = true
    if (!this.bar?.node.active) {
      this.hideLoginNode(true)
    }
    SdkUtils.burialPoint(CONNECTED)
    ServerModel.ins.commitHisLogin(ServerModel.ins.server.selectedFlyRole?.username)
    this.addEvent('LoginSuccess', this.onLoginSuccess)
    LoginLoadMgr.ins.startLoad().then(() => this.waitForLogin())
    LoginLoadMgr.ins.playLoadingAnim()
    ServerModel.ins.getkfywlBtnShow()
  }

  /** Waits for the login; the game tables may take long to load, so no failure is told before they are there. */
  private waitForLogin(): void {
    this.unschedule(this.onSilence)
    if (this.isValid && !this._isLoginSuc && GlobalVar.isLoadCfg) {
      this.scheduleOnce(this.onSilence, LOGIN_SECONDS)
    }
  }

  private readonly onSilence = (): void => {
    this.onRefused()
    this.tellBrokenNet()
  }

  private onLoginSuccess(): void {
    this.unschedule(this.onSilence)
    if (this._isLoginSuc) {
      return
    }
    this._isLoginSuc = true
    pauseAutoEnter(false)
    LoginLoadMgr.ins.startLoadRes()
    this.checkEnterGame()
    if (host()?.share_query?.needOpenAct) {
      SdkUtils.openURL('')
    }
  }

  private checkEnterGame(): void {
    if (this.bar?.progress === 1 && this._isLoginSuc) {
      zq.gms.dispatchEvent('EnterGameScene')
    }
  }

  private tellBrokenNet(): void {
    zq.module.toast('common.netBroken', true)
  }

  private onSecretTap(place: SecretPlace): void {
    if (this.secretTaps.tap(place)) {
      this._forceIn = true
      zq.module.toast('login.stateIgnored', true)
    }
  }
}
