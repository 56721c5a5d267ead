import { getQualityColorByCode } from '../app/cfg/basics'
import { GlobalVar } from '../app/GlobalVar'
import { GmsMgr } from '../app/GmsMgr'
import { Handler } from '../app/Handler'
import { QualityType } from '../app/items/GameEnum'
import { checkOpenLimit } from '../app/items/openLimit'
import { createOneProp } from '../app/items/props'
import { localized } from '../app/items/texts'
import { models, shared, UIConfigData, type UIConfigRow } from '../app/registry'
import type { ViewCallbacks, ViewData } from '../app/services'
import { zq } from '../app/zq'
import { game, type Node } from '../engine'
import { log } from '../framework/log'
import { rechargeText } from '../net/host/prices'
import type { LayerMgr } from './layers/LayerMgr'
import { openView } from './names'

/** UI ids from here on are those of events */
const FIRST_EVENT = 100000
const CLICK_SOUND = 'ui_currency_btnclick'
const DARK_HELP = 1

/** A help text. */
export interface HelpRow {
  readonly id: number | string
  readonly name?: string
  readonly dec?: string
}
/** [letter size, colour] */
type HelpStyle = readonly [size: number, colour: string]

declare module '../app/cfg/rows' {
  interface SystemopenTables {
    SystemExplain: HelpRow
    Color: Single<{ readonly title: HelpStyle; readonly content: HelpStyle }>
  }
}

/** The one way by which features open and close views and say short things. */
export class ModuleManger {
  private _gui!: LayerMgr
  /** the dungeons have been entered through the cloud */
  private _firstCloud = false

  initLayerMgr(layers: LayerMgr, rows: { [uiid: number]: UIConfigRow }): void {
    this._gui = layers
    layers.init(rows)
  }

  // ---------------------------------------------------------------- opening

  /** Opens a view. Gives whether it is being opened; if not, the player has read why. */
  open(uiid: number | string, viewData: ViewData = null, callbacks?: ViewCallbacks): boolean {
    const id = Number(uiid)
    if (Number.isNaN(id)) {
      log.view.warn('打开编号为【', uiid, '】的界面失败，配置信息不存在')
      this.sayItIsMissing()
      return false
    }
    if (shared.SdkUtils?.checkShouldBan(id) || this.isRefused(uiid)) {
      return false
    }
    if (GlobalVar.isEnterGame && !checkOpenLimit(uiid, viewData?.noTips !== 1)) {
      return false
    }
    if (id >= FIRST_EVENT) {
      return this.openEvent(id, viewData, callbacks)
    }
    if (UIConfigData[id]?.cloud && !this._firstCloud && GmsMgr.hears('ShowLoadingCloud')) {
      this._firstCloud = true
      const startHandler = Handler.create(this, this.execOPen, [uiid, viewData, callbacks], true)
      GmsMgr.dispatchEvent('ShowLoadingCloud', { startHandler })
      return true
    }
    return this.execOPen(uiid, viewData, callbacks)
  }

  /** The player wants to go where this client has nothing yet. */
  private sayItIsMissing(): void {
    if (game.touch.isHeard) {
      this.toast('bag.weikaifang', true)
    }
  }

  /** By the server or the rules of guilds; the login page comes before both. */
  private isRefused(uiid: number | string): boolean {
    return 'GuildModel' in models && (this.isBanned(uiid) || models.GuildModel.checkJoinGuild(Number(uiid)))
  }

  /** The server can close a module. */
  private isBanned(target: number | string): boolean {
    const banned = models.CommonModel.isBeingBan(target)
    if (banned) {
      this.toast('common.ban_module', true)
    }
    return banned
  }

  private openEvent(activityId: number, viewData: ViewData, callbacks?: ViewCallbacks): boolean {
    if (!models.YunModel.checkOpen(activityId)) {
      this.toast(localized('act.timetip3'))
      return false
    }
    models.YunModel.openOperate(activityId, viewData, callbacks)
    return true
  }

  /** Without asking whether it may. */
  execOPen(uiid: number | string, viewData: ViewData = null, callbacks?: ViewCallbacks): boolean {
    const id = Number(uiid)
    GmsMgr.dispatchEvent('GlobalOpenUI', [id, viewData])
    // the click that opened the view is silent: the view has a sound of its own
    zq.sound?.ignoreEffectForOneFrame(CLICK_SOUND)
    if (!this._gui.knows(id)) {
      this.sayItIsMissing()
    }
    return this._gui.open(id, viewData, callbacks)
  }

  /**
   * Opens a view once a web service has told its contents. A player who has gone on to another view by then is left in peace,
   * and so is one for whom `isWanted` says so.
   */
  async openOnceTold(uiid: number, contents: Promise<unknown>, isWanted = (): boolean => true): Promise<void> {
    const from = this._gui.getTopUI()
    const coming = Promise.all([contents, this._gui.prepare(uiid)])
    this._gui.watchArrivals(coming)
    await coming
    if (this._gui.getTopUI() === from && isWanted()) {
      this.open(uiid)
    }
  }

  /** A UI id, or its text with up to two tab indexes, each after "#". */
  openModule(target: number | string, viewData: ViewData = {}, callbacks?: ViewCallbacks): boolean {
    if (this.isBanned(String(target))) {
      return false
    }
    const [uiid = '', tab, subTab] = String(target).split('#')
    if (tab) {
      viewData.tabIdx = Number(tab)
    }
    if (subTab) {
      viewData.tabIdx2 = Number(subTab)
    }
    return this.open(Number(uiid), viewData, callbacks)
  }

  /** The view's root once it is there; null when it never comes. */
  openAsync(uiid: number, viewData?: ViewData): Promise<Node | null> {
    return new Promise((resolve) => {
      const callbacks = { onAdded: resolve, onRemoved: () => resolve(null) }
      if (!this.open(uiid, viewData, callbacks)) {
        resolve(null)
      }
    })
  }

  showShop(tabIdx?: number): void {
    openView('ShopWin', { tabIdx })
  }

  showHelpWin(helpId: number | string, kind?: number): void {
    const help = zq.cfg.get('Systemopen')?.get('SystemExplain')?.get(helpId)
    if (help) {
      openView(kind === DARK_HELP ? 'HelpDarkWin' : 'HelpWin', { ...help, dec: rechargeText(help.dec ?? '') })
    } else {
      log.engine.warn(`cannot find help ID \u001B[32m${helpId}\u001B[0m in configs`)
    }
  }

  // ---------------------------------------------------------------- short messages

  /** A text, a language key when `localize` is set, a tip id, or an item that the player got. */
  toast(content: unknown, localize = false, args?: unknown, more?: unknown): void {
    if (typeof content !== 'object' || content === null) {
      this._gui.toast(content as string | number, localize, args, undefined, more)
      return
    }
    const item = createOneProp(content, 2)
    if (item) {
      const colour = getQualityColorByCode(item.code, QualityType.Drak)
      const text = `${localized('common.gain')}<color=${colour}>${item.name}x${item.count}</color>`
      this._gui.toast(text, localize, args, item.code, more)
    }
  }

  // ---------------------------------------------------------------- open views

  has(uiid: number): boolean {
    return this._gui.has(uiid)
  }

  hasPopUp(): boolean {
    return this._gui.popup.size() > 0
  }

  /** @public */
  hasPage(): boolean {
    return this._gui.ui.size() > 0
  }

  hasDialog(): boolean {
    return this._gui.dialog.size() > 0
  }

  hasSystem(): boolean {
    return this._gui.system.size() > 0
  }

  getOpenCount(): number {
    return this._gui.getOpenCount()
  }

  remove(uiid: number, release?: boolean): void {
    this._gui.remove(uiid, release)
  }

  removeByNode(node: Node, release?: boolean): void {
    this._gui.removeByNode(node, release)
  }

  clear(release?: boolean, keepTop?: boolean): void {
    this._gui.clear(release, keepTop)
  }
}
