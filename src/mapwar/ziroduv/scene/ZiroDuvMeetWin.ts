/*
 * Hosts the war on screen: it loads the tiled land, passes news and ticks from the model to the
 * map, the panels and the banners, and turns touches into drags and taps. initView takes the
 * templates and starts loading; only after showLand has run its delayed step does mapCtr exist, so
 * calls to it are optional until then. update is the source of time, passing whole seconds to the
 * model first and to the views after it. Visibility has two independent causes, an open building
 * panel and another window on top, and both end by refreshing the team list if it has been shown.
 */
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { stages } from '../../../battle/stage'
import {
  type Component,
  game,
  type Node,
  TiledMap,
  TiledMapAsset,
  type TouchEvent,
  TouchEventName,
} from '../../../engine'
import { log } from '../../../framework/log'
import { resources } from '../../../framework/resources'
import { BaseWinComp } from '../../../ui'
import { tellMissing } from '../../../ui/prefabs'
import { USUAL_MAP } from '../land'
import type { WarMapHost } from '../map/host'
import { TiledMapMeetContrller } from '../map/TiledMapMeetContrller'
import {
  type BuildingNews,
  type SettlementNews,
  TdhwEvent,
  TdhwInfoUpdataType,
  TdhwSecondUpdateType,
  TdhwTipsType,
  type TeamNews,
  type WarNews,
} from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { ZiroDuvJISha1View, ZiroDuvJiSha5View } from './banners/kills'
import { ZiroDuvFuHuoTimeView } from './banners/ZiroDuvFuHuoTimeView'
import { ZiroDuvOpenBattleShowTime } from './banners/ZiroDuvOpenBattleShowTime'
import { ZiroDuvSafeOrHunBattle } from './banners/ZiroDuvSafeOrHunBattle'
import { soundAlarm } from './hud/alarm'
import { Banners } from './hud/Banners'
import { openHelp, openShop, openWarChat } from './hud/buttons'
import { drawChat } from './hud/ChatPreview'
import { MiniMap } from './hud/MiniMap'
import { OwnTeam } from './hud/OwnTeam'
import { SlowPhone } from './hud/SlowPhone'
import { Stage } from './hud/Stage'
import { put, slide } from './hud/slide'
import { popWords, warConfig } from './look'
import { ZiroDuvBuildToDoView } from './panel/ZiroDuvBuildToDoView'
import './ZiroDuvBuildInfoView'
import { ZiroDuvOwnConntListView } from './ZiroDuvOwnConntListView'

/** windows that belong to the scene, and close with it */
const WINDOWS = [UIID.ZiroDuvTeamToDoView, UIID.ZiroDuvJiaSuXingJunFuHeView, UIID.ZiroDuvRoleInfoWin]
/**
 * In milliseconds, like the clock that update compares it with.
 */
const SECOND = 1000
/** the square of the distance below which a moving finger still taps */
const TAP = 36
/**
 * Stands for no finger being followed.
 */
const NONE = -1
/**
 * At a bottom margin of -500 the panel lies below the edge; its negation is the panelHeight that
 * the map's side can read.
 */
const PANEL = { seconds: 0.15, below: -500 } as const
const FOLD = 0.12
/** parts that move aside for a building's panel: their margins with the panel, and without it */
const PARTS = [
  ['bMesBuZBox', 'bottom', -300, 15],
  ['leftBtnBox', 'left', -200, 25],
  ['rigthBtnBox', 'right', -200, 25],
  ['xjunBox', 'left', -300, 12],
  ['minMapBox', 'left', -300, 12],
  ['timeBox', 'left', -300, 12],
] as const

/** The war's scene: the land, all news of the war, and the controls for the player's team. */
export class ZiroDuvMeetWin extends BaseWinComp implements WarMapHost {
  buildInfoPrefab!: Node
  pathNodePrefab!: Node
  selBuildNode!: Node
  buildToDoCom!: ZiroDuvBuildToDoView
  readonly panelHeight = -PANEL.below
  private mapCtr: TiledMapMeetContrller | null = null
  /**
   * The finger that owns the current gesture. sTouchPos keeps where it began, for telling a tap;
   * sMovePos keeps where it was last, for the drag steps.
   */
  private curTouchID = NONE
  private sTouchPos = { x: 0, y: 0 }
  private sMovePos = { x: 0, y: 0 }
  private curTime = 0
  /**
   * Set by the first showOwnList and not reset, it tells later restores that the list has
   * something to show.
   */
  private xjunBoxIsVis = false
  private banners!: Banners
  private readonly slowPhone = new SlowPhone()
  private readonly stage = new Stage(this)
  private readonly ownTeam = new OwnTeam(this, (isCovered) => this.setLayersVis(!isCovered))
  private minMap!: MiniMap

  private get war(): ZiroDuvMeetModel {
    return ZiroDuvMeetModel.ins
  }

  override initEvents(): void {
    this.addEvent('ZiroDuvInfoUpate', (_, news) => this.onUpdateInfo(news))
    this.addEvent('ZiroDuvSecondUpdate', (_, news) => this.onSecondUpdate(news))
    this.addEvent('ZiroDuvShowTipsUpdat', (_, [kind]) => this.onShowTipsUpdate(kind))
    this.addEvent('ZiroDuvSettlementEvent', (_, news) => this.onTdhwResult(news))
    this.addEvent('ChatIconShow', this.chatWinCloseState)
    this.addEvent('ZiroDuvViewActiveState', this.chatWinCloseState)
    this.addEvent('LoginSuccess', this.enterAnew)
    this.addEvent('GameEnter', this.askTime)
    const land = this.get('tiledMapLayer', { isDragged: true })
    for (const type of [TouchEventName.Start, TouchEventName.Move, TouchEventName.End, TouchEventName.Cancel]) {
      land?.on(type, this.touchLayer, this)
    }
    this.listenToButtons()
  }

  private listenToButtons(): void {
    // Most handlers are arrows that read minMap and mapCtr at the click, so they can be registered
    // before those fields are filled.
    const buttons: { readonly [control: string]: () => unknown } = {
      fhBtn: this.onClickClose,
      minLable: () => this.minMap.updateMinMapChange(),
      xjunBtn: this.updateXingJunBoxChange,
      ownBtn: () => this.mapCtr?.dingWeiOwnPos(),
      csBtn: () => this.ownTeam.askReborn(),
      buzBtn: () => this.ownTeam.onClickAct(),
      zbBtn: () => this.openOver(UIID.ZiroDuvReportWin),
      phBtn: () => this.openOver(UIID.ZiroDuvRankWin),
      awardBtn: () => this.openOver(UIID.ZiroDuvRankAwardWin),
      btn_bmap: () => this.minMap.openWhole(),
      mapBtn: openShop,
      smBtn: openHelp,
      // The layers are hidden only if the chat did open.
      mesBox: () => openWarChat() && this.setLayersVis(false),
      btnCheck: () => this.part('tuwenBox', ZiroDuvSafeOrHunBattle).openView(),
      actBox: this.explainVitality,
      finger: () => this.ownTeam.touchGuild(),
      guildBgMask: () => zq.module.toast('ziroduvmeet.guiding', true),
    }
    for (const [control, onClick] of Object.entries(buttons)) {
      this.setOnClickButton(control, onClick)
    }
  }

  /**
   * Hides the layers only when the window opened; after a refusal the scene has to stay visible.
   * onResume or chatWinCloseState brings them back.
   */
  private openOver(uiid: number): void {
    if (zq.module.open(uiid)) {
      this.setLayersVis(false)
    }
  }

  private explainVitality(): void {
    popWords(this, 'actTipBox', 'actTxtLabel', warConfig().tips_dec_4 ?? this.localized('ziroduvmeet.vitality'))
  }

  // ---------------------------------------------------------------- opening

  override initView(): void {
    this.war.isOpenFTP = false
    this.buildInfoPrefab = this.template('mapItemPrefab')
    this.pathNodePrefab = this.template('xingJunBox')
    this.selBuildNode = this.template('selBuildNode')
    this.buildToDoCom = this.part('bownMesBox', ZiroDuvBuildToDoView)
    this.banners = new Banners(this.part('jSha2Box', ZiroDuvJISha1View), this.part('jShaBox', ZiroDuvJiSha5View))
    this.minMap = new MiniMap(this, () => this.setLayersVis(false))
    this.loadLand(this.war.matchState.tiledMapUrl || USUAL_MAP)
  }

  /**
   * Takes a part out of the scene to serve as a pattern for copies. From then on it is no child of
   * this window, so onDispose has to destroy it.
   */
  private template(name: string): Node {
    const node = this.get(name) as Node
    node.removeFromParent()
    return node
  }

  /**
   * The named part must exist in the window, as the result is used without a check.
   */
  private part<T extends Component>(name: string, type: new () => T): T {
    return this.get(name, type) as T
  }

  private async loadLand(name: string): Promise<void> {
    try {
      const asset = await resources.load(`map/${name}/ziroduvmap`, TiledMapAsset, 'picture')
      // The window may have been closed while the land was loading, so both outcomes check that it
      // still exists before touching it.
      if (this.isValid) {
        this.showLand(name, asset)
      }
    } catch (error) {
      log.custom.error('no map res', error)
      if (this.isValid) {
        this.close()
        tellMissing(error)
      }
    }
  }

  private showLand(name: string, asset: TiledMapAsset): void {
    this.addAutoReleaseAsset(asset)
    this.get('ziroduvmap', TiledMap, { asset })
    this.setShown('winLayer', true)
    this.setShown('tdhwbgSprite', true)
    this.updateImg('ziroduvminmap', `picture@map/${name}/ziroduvminmap`)
    // mapCtr stays null until this step has run, and news arriving earlier skips the map. The idle
    // scene is switched off here and comes back in onDispose.
    this.scheduleOnce(() => {
      this.hideGuaJiSence(true)
      this.mapCtr = this.get('tiledMapLayer')?.getComponent(TiledMapMeetContrller) ?? null
      this.mapCtr?.initData(this)
      this.keepDrawn(this.drawChat)
    }, 0.1)
  }

  private drawChat(): void {
    drawChat(this)
  }

  /** Enters the scene again after a reconnection: fights and marches that ended meanwhile are not reported. */
  private enterAnew(): void {
    if (this.war.isEnterSenen) {
      this.war.enterSenen(this.war.buildsMap)
      this.mapCtr?.topLayer.checkViewPath()
      // The open panel is filled again because its building may have changed during the break.
      const { toDoBuildId } = this.buildToDoCom
      if (toDoBuildId) {
        this.buildToDoCom.setData(toDoBuildId)
      }
    }
  }

  // ---------------------------------------------------------------- time

  /** Requests the time again: the scene's clock stood still while the application was hidden. */
  private askTime(): void {
    if (this.war.isEnterSenen) {
      zq.proxy.ziroDuv.reqSeason(0)
      zq.proxy.ziroDuv.reqInfo()
    }
  }

  override update(dt: number): void {
    const elapsed = game.clock.now() - this.curTime
    if (elapsed >= SECOND) {
      this.curTime += elapsed
      // One call may cover several seconds: after a gap of 3200 milliseconds it gets 3, so
      // receivers must not assume steps of 1.
      this.second(Math.trunc(elapsed / SECOND), dt)
    }
    this.ownTeam.keepGuide()
  }

  /** The war's only clock. */
  private second(seconds: number, frame: number): void {
    // The model moves first, so that the parts below draw from times that are already up to date.
    this.war.update(seconds)
    this.mapCtr?.SecondUpdate(seconds)
    this.banners.second()
    this.buildToDoCom.SecondUpdate(seconds)
    this.part('jSha2Box', ZiroDuvJISha1View).SecondUpdate()
    this.part('jShaBox', ZiroDuvJiSha5View).SecondUpdate()
    this.part('tuwenBox', ZiroDuvSafeOrHunBattle).SecondUpdate()
    // Gets the length of the frame, not the number of seconds.
    this.slowPhone.second(frame)
  }

  // ---------------------------------------------------------------- news of the war

  private onUpdateInfo(news: WarNews): void {
    const { Own, Stage: Phase, Build } = TdhwInfoUpdataType
    const [kind] = news
    if (kind === Own) {
      this.onOwnNews()
    } else if (kind === Phase) {
      this.stage.updateStageView(!!this.mapCtr?.isOpenRoomView)
      this.part('tuwenBox', ZiroDuvSafeOrHunBattle).updateView()
      this.part('daoJsTimeBox', ZiroDuvOpenBattleShowTime).updateView()
      this.mapCtr?.mcLayer.checkInSafe()
    } else if (kind === Build) {
      this.onBuildingNews(news as BuildingNews)
    } else {
      // Whatever is neither own, stage nor building news is taken for team news, so a new kind
      // needs its own branch above.
      this.buildToDoCom.updateStateList(news as TeamNews)
      this.mapCtr?.topLayer.updateState(news as TeamNews)
    }
  }

  private onOwnNews(): void {
    const { mapCtr } = this
    mapCtr?.upDateOwnData()
    // Fills the list with the new entries and makes its box visible, unless a building panel is
    // open.
    this.showOwnList()
    this.part('daoJsTimeBox', ZiroDuvOpenBattleShowTime).updateView()
    this.buildToDoCom.updateOwnConntOwnView()
    this.part('fhBox', ZiroDuvFuHuoTimeView).updateView()
    this.ownTeam.updateOwnVit()
    mapCtr?.mcLayer.checkOwnMc()
  }

  private onBuildingNews(news: BuildingNews): void {
    const { mapCtr } = this
    // The fourth and fifth entries say whether the player's home is concerned and whether it is
    // under attack; the alarm is left alone for other buildings.
    const [, , , isOwnHome, isAttacked] = news
    mapCtr?.updateCellGuild(news)
    mapCtr?.thinglayer.updateOneThingInfo(news)
    mapCtr?.roadPathLayer.checkViewRoad()
    this.buildToDoCom.updateBuildInfo(news)
    mapCtr?.mcLayer.checkBattle()
    if (isOwnHome) {
      soundAlarm(this.get('effectNode'), isAttacked)
    }
  }

  private onSecondUpdate(news: readonly [kind: number, ...of: (number | string)[]]): void {
    const { Stage: Phase, TeamXingJun } = TdhwSecondUpdateType
    // The second entry is the time only for a stage tick; the other kinds are handed on whole, and
    // the list finds its row by the third entry.
    const [kind, first] = news
    const list = this.part('xjunMesScr', ZiroDuvOwnConntListView)
    if (kind === Phase) {
      this.stage.updateStageTime(Number(first))
      this.part('daoJsTimeBox', ZiroDuvOpenBattleShowTime).updateView()
    } else if (kind === TeamXingJun) {
      this.mapCtr?.topLayer.updateXingJunPos(news)
      this.buildToDoCom.updateOwnXingJunTime(news)
      list.updateConntOwnTime(news)
    } else {
      list.updateConntOwnTime(news)
      this.buildToDoCom.updateSecondTimeBattle(news)
      this.part('fhBox', ZiroDuvFuHuoTimeView).updateTime()
    }
  }

  private onShowTipsUpdate(kind: number): void {
    // These two kinds bring up no banner here.
    if (kind !== TdhwTipsType.BeiZhe && kind !== TdhwTipsType.OwnZhen) {
      this.banners.showTipView()
    }
  }

  private onTdhwResult([kind, msg]: SettlementNews): void {
    if (kind === TdhwEvent.Result) {
      const { guild_id, myGuildDt } = models.GuildModel
      zq.module.open(UIID.ZiroDuvSettlementWin, { guild_id, guild_name: myGuildDt.guild_name, msg })
      // The result window is requested first, and the scene leaves a moment later.
      this.scheduleOnce(() => this.close(), 0.3)
    }
  }

  // ---------------------------------------------------------------- fingers

  private touchLayer({ type, id, x, y }: TouchEvent): void {
    // The first finger down owns the gesture until it is lifted or cancelled; others are ignored,
    // so a second finger can't make the map jump.
    if (type === TouchEventName.Start && this.curTouchID === NONE) {
      this.curTouchID = id
      this.sTouchPos = { x, y }
      this.sMovePos = { x, y }
    }
    if (id !== this.curTouchID) {
      return
    }
    if (type === TouchEventName.Move) {
      const { x: beforeX, y: beforeY } = this.sMovePos
      this.sMovePos = { x, y }
      // Passes the step since the last event, previous minus new: from x 100 to 90 gives 10.
      this.mapCtr?.onMoveMapView(beforeX - x, beforeY - y)
    } else if (type !== TouchEventName.Start) {
      this.curTouchID = NONE
      // A cancelled touch frees the finger but never counts as a tap.
      if (type === TouchEventName.End) {
        this.endTouch(x, y)
      }
    }
  }

  private endTouch(x: number, y: number): void {
    const { x: startX, y: startY } = this.sTouchPos
    const at = this.get('tiledMapLayer')?.toLocal(x, y)
    // Only start and end are compared: 3 across and 5 down gives 34 and taps, 4 and 5 gives 41 and
    // doesn't.
    if (at && (x - startX) ** 2 + (y - startY) ** 2 < TAP) {
      this.mapCtr?.onTouchTiled(Math.round(at.x), Math.round(-at.y))
    }
  }

  // ---------------------------------------------------------------- parts that are shown and hidden

  updateMinMapPos(x: number, y: number): void {
    this.minMap.updateMinMapPos(x, y)
  }

  /**
   * Moves the controls aside for a building's panel, or back again. Closing also tells the panel
   * to leave its building.
   */
  updateBoxChange(isOpen: boolean): void {
    this.showClickRoomState(isOpen)
    if (!isOpen) {
      this.buildToDoCom.exitView()
    }
    // Parts that may be hidden for reasons of their own; those not named here count as wanted.
    const isMeant: { readonly [part: string]: () => boolean } = {
      timeBox: () => this.stage.timeBoxIsVis,
      xjunBox: () => this.xjunBoxIsVis,
    }
    for (const [part, margin, away, usual] of PARTS) {
      const node = this.get(part)
      // Evaluated when the slide ends, because the panel may have been opened or closed again in
      // the meantime.
      const isShown = () => !this.mapCtr?.isOpenRoomView && (isMeant[part]?.() ?? true)
      // On the way back a part is switched on before it slides, or the movement would not be seen.
      if (!isOpen && node) {
        node.active = isMeant[part]?.() ?? true
      }
      slide(node, { [margin]: isOpen ? away : usual }, PANEL.seconds, () => this.get(part, isShown()))
    }
    if (!isOpen && this.xjunBoxIsVis) {
      // the list got no events while it was hidden
      this.showOwnList()
    }
  }

  showClickRoomState(isOpen: boolean): void {
    const panel = this.get('bownMesBox')
    // The panel is switched on and put below the edge first, so that it rises from there. When
    // closing, it is switched off only after it has slid out.
    if (panel && isOpen) {
      panel.active = true
      put(panel, { bottom: PANEL.below })
    }
    slide(panel, { bottom: isOpen ? 0 : PANEL.below }, PANEL.seconds, () => this.setShown('bownMesBox', isOpen))
  }

  private showOwnList(): void {
    this.xjunBoxIsVis = true
    // Comes before the update, because the list ignores updates while it is inactive. With a
    // building panel open the box stays hidden, and updateBoxChange refreshes the list later.
    this.setShown('xjunBox', !this.mapCtr?.isOpenRoomView)
    this.part('xjunMesScr', ZiroDuvOwnConntListView).updateOwnState()
  }

  private updateXingJunBoxChange(): void {
    const { mapCtr } = this
    const list = this.get('xjunMesScr')
    if (!mapCtr || !list) {
      return
    }
    const isShown = !mapCtr.isXingJunBox
    // Changed before the slide starts; the callback reads it again, so a second tap during the
    // movement decides whether the list ends up shown.
    mapCtr.isXingJunBox = isShown
    this.get('xjjiaoIcon', { angle: isShown ? 180 : 0 })
    // The list has to be active for updateOwnState to work, and that call sets its natural height.
    // The height is therefore read only afterwards, as the target for unfolding and the start for
    // folding.
    list.active = true
    this.part('xjunMesScr', ZiroDuvOwnConntListView).updateOwnState()
    const full = list.height
    slide(list, { height: isShown ? full : 0 }, FOLD, () => this.setShown('xjunMesScr', mapCtr.isXingJunBox))
  }

  // ---------------------------------------------------------------- below other windows

  private chatWinCloseState(_event?: string, isShown?: boolean): void {
    // Only an explicit true shows the layers; an event without the flag hides them.
    this.setLayersVis(isShown === true)
  }

  /**
   * Switches the controls and the map's layers together. Before the land is ready only the
   * controls are affected.
   */
  private setLayersVis(isShown: boolean): void {
    const { mapCtr } = this
    this.setShown('winLayer', isShown)
    mapCtr?.topLayer.setTopLayerVis(isShown)
    mapCtr?.thinglayer.setBuildInfoLayerVis(isShown)
    mapCtr?.roadPathLayer.setRoadLayerVis(isShown)
    mapCtr?.mcLayer.setMcLayerVis(isShown)
    // The list skipped its updates while hidden and has to catch up.
    if (isShown && this.xjunBoxIsVis) {
      this.showOwnList()
    }
  }

  /** Only the display pauses: the war goes on under other pages. */
  override onPause(): void {
    this.setLayersVis(false)
  }

  override onResume(): void {
    super.onResume()
    this.setLayersVis(true)
  }

  private hideGuaJiSence(isHidden: boolean): void {
    const scene = stages.idle?.get('GShake')
    // Without an idle stage there is nothing to switch.
    if (scene) {
      scene.active = !isHidden
    }
  }

  override onDispose(): void {
    // Windows opened over the scene don't close by themselves with it, so those still present are
    // removed here.
    for (const uiid of WINDOWS) {
      if (zq.module.has(uiid)) {
        zq.module.remove(uiid)
      }
    }
    // The map leaves before the templates it was given through this host are destroyed.
    this.mapCtr?.onExit()
    this.hideGuaJiSence(false)
    for (const template of [this.buildInfoPrefab, this.pathNodePrefab, this.selBuildNode]) {
      // A window disposed of before initView has no templates yet.
      template?.destroy()
    }
  }
}
