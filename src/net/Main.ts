import { GameEntrance } from '../app/GameEntrance'
import { GlobalVar } from '../app/GlobalVar'
import { localized } from '../app/items/texts'
import { LoginLoadMgr } from '../app/LoginLoadMgr'
import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import type { Node } from '../engine'
import { framework, host } from '../framework'
import { start } from '../framework/RootComponent'
import { asksForNewPage } from '../ui/prefabs'
import { PlatformJudge } from './host/PlatformJudge'
import { RoleReport } from './host/reports'
import { SdkUtils } from './host/SdkUtils'
import { ZqNative } from './host/ZqNative'
import { fetchFirstPage } from './login/firstPage'

const REPORT_SECONDS = 1.5
const LEAVE_SECONDS = 0.4
const TOGETHER_SECONDS = 1

/** the mini-game that the host wants before the login */
const firstMiniGame = () => host()?.pkgInfo?.minigames?.[0]

/** The scene's entry: leads from the first page to the game. */
export class Main extends GameEntrance {
  /** The login page comes while the settings do. */
  override onLoad(): void {
    super.onLoad()
    if (firstMiniGame() === undefined) {
      fetchFirstPage()
    }
  }

  /** Opens the login page first; services that it doesn't need are made when their code has come. */
  protected override run(): void {
    // the host and the developers' console reach them as globals
    Object.assign(globalThis, { zq, framework })
    LoginLoadMgr.ins.begin = () => {
      super.run()
      zq.cache.initAllModule()
    }
    zq.gms.on('FirstLoadSuc', this.onFirstloadSuc, this)
    zq.gms.once('StartLoadLoginRes', this.startLoadLoginRes, this)
    zq.gms.on('OpenOrCloseCreateRole', this.openOrCloseCreateRolePage, this)
    zq.gms.once('EnterGameScene', this.enterGameScene, this)
    zq.gms.on('CloseMiniGameThenGoLogin', this.openLoginPage, this)
    if (PlatformJudge.isNative()) {
      ZqNative.init()
    }
    this.onFirstloadSuc()
  }

  onFirstloadSuc(): void {
    const miniGame = firstMiniGame()
    if (miniGame === undefined) {
      this.openLoginPage()
      return
    }
    // without a node it has never come
    const onRemoved = (node: Node | null) => node ?? this.openLoginPage()
    zq.module.open(UIID.MiniGame, { uiid: Number(miniGame) }, { onAdded: start.onSeen, onRemoved })
  }

  /** In one piece, if that doesn't take long: a picture without anything to tap only delays the rest. */
  async openLoginPage(): Promise<void> {
    const isLate = new Promise<void>((goOn) => zq.timer.scheduleOnce(goOn, TOGETHER_SECONDS))
    await Promise.race([fetchFirstPage(), isLate])
    zq.module.open(UIID.LoginPage, null, {
      onAdded: start.onSeen,
      // nothing else is on the screen
      onMissing: (error) => this.onConfigFailed(() => (asksForNewPage(error) ? start.renew() : this.openLoginPage())),
    })
  }

  startLoadLoginRes(): void {
    LoginLoadMgr.ins.startLoadRes()
  }

  openOrCloseCreateRolePage(_: string, { open, should_invite }: { open: boolean; should_invite?: boolean }): void {
    if (open && !zq.module.has(UIID.CreateRolePage)) {
      zq.gms.dispatchEvent('UpdateLoadProgressLabel', localized('login.loadsRoles'))
      zq.module.open(UIID.CreateRolePage, { should_invite }, { isVital: true })
    }
  }

  enterGameScene(): void {
    GlobalVar.isEnterGame = true
    zq.gameMgr.init()
    SdkUtils.fetchSubInfoFromBackEnd()
    ZqNative.fetchProductPrice()
    zq.timer.scheduleOnce(() => SdkUtils.commitRoleInfo(RoleReport.entered), REPORT_SECONDS)
    zq.gms.dispatchEvent('UpdateLoadProgressLabel', localized('login.enters'))
    zq.timer.scheduleOnce(() => zq.module.remove(UIID.LoginPage), LEAVE_SECONDS)
  }
}
