/*
 * Shows one zone of the war's map at a time and routes taps to the controls, windows and requests.
 * The first successful answer to the map request runs the one-time work of `enterMap`: zone strip,
 * drawing, first move and greeting. Later answers only lift the input block. `war_zone` selects
 * the land from a cache, so it has to be set before the map is opened. Each second the timer
 * redraws the times and, once the map is loaded, ticks it. Actions chosen in the controls come
 * back through `onAction` and become a window or a request.
 */
import { Ask, Tell } from '../../../../proto'
import { GameUtils } from '../../../app/items/GameUtils'
import { ShopEnum } from '../../../app/items/ShopEnum'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { Tip } from '../../../app/tips'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { stopTweens, tween } from '../../../engine'
import { storage } from '../../../framework'
import { hasView } from '../../../items/otherViews'
import { RankComp } from '../../../ranks/RankComp'
import { RankEnum } from '../../../ranks/RankEnum'
import { BaseWinComp, openView, uiidOf } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import type { MapLand } from '../../map/MapLand'
import { WarMap } from '../../map/WarMap'
import { zoneOf } from '../rules'
import '../DivinityGauge'
import { DivinityModel } from '../DivinityModel'
import { DivinityEnum, DivinityVar, type FightType } from '../DivinityVar'
import type { DivinityVO } from '../DivinityVO'
import { openHelp } from '../help'
import { ZoneStrip } from '../zones'
import { DivinityCtrls } from './DivinityCtrls'
import { landOf } from './lands'

const { Keys, Red } = DivinityVar
const { FightType: Fight } = DivinityEnum
const ORDER_RED = 7005161
const FADE = 0.25
const FULL_HOUR = 3600
const FULL_HOOK = 51001502
/** offset of a place from the middle: buttons cover the right side and the lower end */
const ASIDE = [-20, 40] as const

/**
 * `initEvents` binds one click for each entry, so a further button that simply opens a view needs
 * just a line here.
 */
const WINDOWS = {
  btnHook: 'DivinityHookWin',
  btnAwards: 'DivinityAwardsPreviewWin',
  btnMap: 'DivinityMapWin',
  btnLogs: 'DivinityLogsWin',
  btnRob: 'DivinityRobWin',
  btnDeity: 'DivinityDeityWin',
} as const

/** The war's map, with all places and the controls for them. */
export class DivinityPage extends BaseWinComp<undefined> {
  /** the links are shown; the setting outlives the page, which closes during a fight */
  private static isShowVibes = false

  /**
   * The zone on the map now. It can differ from the player's own zone after a switch in the strip
   * or a move to a place elsewhere.
   */
  private war_zone = 0
  /**
   * Lands by zone, built when first needed and kept as long as the page, so a return to a zone
   * doesn't build it again.
   */
  private readonly lands = new Map<number, MapLand>()
  /**
   * Turns true with the first map answer and stays so. It keeps `enterMap` from moving the map
   * again and holds back ticks until there is data.
   */
  private isLoaded = false

  override onAdded(data: undefined): void {
    super.onAdded(data)
    this.war_zone = DivinityModel.ins.getWarZone()
    DivinityModel.ins.clearData()
  }

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onTimer)
    this.addEvent('DivinityRelocation', (_, { pos_id }) => this.moveToBuilding(pos_id, true))
    this.addEvent('LoginSuccess', this.askMap)
    // Success and failure both have to lift the input block that `askMap` may have set, or the
    // page would stay locked. After a failure `isLoaded` is still false, so the next request
    // blocks again.
    this.onResActionSuc(Ask.divinityMap, this.enterMap)
    this.onResActionFail(Ask.divinityMap, () => this.setShown('BlockInputEvents', false))
    // a new season begins: all places are requested again
    this.onProxyMsg(Tell.divinitySeasonOver, this.askMap)
    for (const [button, view] of Object.entries(WINDOWS)) {
      this.setOnClickButton(button, () => openView(view))
    }
    this.makeButton('btnHp', () => this.explain('hp'))
    this.makeButton('btnEnergy', () => this.explain('energy'))
    this.setOnClickButton('btnLocate', () => this.locate(false))
    this.setOnClickButton('btnVibes', this.toggleLinks)
    this.setOnClickButton('btnOrder', this.openOrder)
    this.setOnClickButton('btnRank', this.toggleRanks)
    this.setOnClickButton('btnShop', () => zq.module.showShop(ShopEnum.ID.Divinity))
    this.bindRed(Red.awards, undefined, 'btnHook')
    this.bindRed(Red.logs, undefined, 'btnLogs')
    this.bindRed(ORDER_RED, undefined, 'btnOrder')
  }

  override initView(): void {
    const { map, ctrls } = this
    const [usual, least, most] = DivinityModel.ins.config.map_scale
    for (const name of ['ctrls', 'btnHook', 'btnOrder', 'compDesc']) {
      this.setShown(name, false)
    }
    // Id 0 stands for a tap beside the places. For a real id `toggle` gets no second argument, so
    // another tap on the same place closes the controls.
    map.onTap = (id) => (id ? this.ctrls.toggle(id) : this.closePanels())
    map.onDragged = () => this.closePanels()
    ctrls.map = map
    ctrls.onAction = (type, place) => this.act(type, place)
    map.open(this.land)
    map.scroll.scrollToPercent({ x: 0.5, y: 0.5 })
    // A missing, zero or unreadable stored scale becomes 0 or NaN, and `||` then takes the usual
    // one. Three decimals are stored: 0.84567 is kept as 0.846.
    map.allowZoom(Number(storage.get(StorageKey.DivinityMapScale)) || usual, [least, most], (zoom) =>
      storage.set(StorageKey.DivinityMapScale, zoom.toFixed(3)),
    )
    this.get('RankComp', RankComp)?.setViewData({ ranks: [RankEnum.Type.Divinity] })
    this.onTimer()
    this.keepAsked(this.askMap)
  }

  private get map(): WarMap {
    return this.get('map', WarMap) as WarMap
  }

  private get ctrls(): DivinityCtrls {
    return this.get('ctrls', DivinityCtrls) as DivinityCtrls
  }

  private get zones(): ZoneStrip | null {
    return this.get('zones', ZoneStrip)
  }

  /**
   * The land receives a function instead of the flag's present value, so a cached land follows
   * later switches of the links.
   */
  private get land(): MapLand {
    const known = this.lands.get(this.war_zone) ?? landOf(this.war_zone, () => DivinityPage.isShowVibes)
    this.lands.set(this.war_zone, known)
    return known
  }

  // ---------------------------------------------------------------- loading the map

  private askMap(): void {
    // Input is blocked only before the first load; repeated requests leave the player free to use
    // the map.
    this.setShown('BlockInputEvents', !this.isLoaded)
    this.reqModuleAction(Ask.divinityMap, { type: 1 })
  }

  /** After a reconnection the places are sent again, and the map doesn't move. */
  private enterMap(): void {
    this.setShown('BlockInputEvents', false)
    if (this.isLoaded) {
      return
    }
    this.isLoaded = true
    const model = DivinityModel.ins
    this.setShown('btnHook', true)
    this.setShown('btnOrder', GameUtils.checkOpenLimit(UIID.DivinityOrderWin, false))
    // A missing strip counts as a single zone as well, because `!undefined` is true; the picture
    // is then `bg_dib02`.
    const isSingle = !this.zones?.show(this.war_zone, (zone) => this.switchZone(zone))
    this.updateImg('imgBottom', `divinity1#bg_dib${isSingle ? '02' : ''}`, false)
    this.keepDrawn(this.drawMap)
    // A remembered position goes before the player's own place. With 0 the choice is left to
    // `locate`.
    if (model.lastPosition > 0) {
      this.moveToBuilding(model.lastPosition, true)
    } else {
      this.locate(true)
    }
    this.greet()
    model.setLossPosition(0)
  }

  /** Opens the help once each season, before the player begins. */
  private greet(): void {
    const [start] = DivinityModel.ins.getSeasonRange()
    const { lastSeason } = DivinityModel.ins
    // With nothing stored, 0 is compared, so the help opens. The season's start is stored before
    // opening, which makes this test fail until a later season begins. The two branches exclude
    // each other, so at most one window opens here.
    if (Number(storage.get(StorageKey.DivinityFirstIn) || 0) < start && hasView(uiidOf('WonderLandHelpWin'))) {
      storage.set(StorageKey.DivinityFirstIn, start)
      openHelp()
    } else if (lastSeason > Number(storage.get(StorageKey.DivinityTopCheck) || 0)) {
      // The stored season isn't raised here, so this window opens at each entry until
      // `DivinityTopCheck` has caught up with `lastSeason`.
      zq.module.open(UIID.DivinityTopWin)
    }
  }

  // ---------------------------------------------------------------- drawing

  private drawMap(): void {
    this.map.redraw()
  }

  private onTimer(): void {
    // Skipped seconds do no harm: the times are worked out from the server's clock, not counted
    // down, so the next visible tick is right again.
    if (!this.node.activeInHierarchy) {
      return
    }
    this.keepDrawn(this.drawTimes)
    if (this.isLoaded) {
      this.map.tick()
    }
  }

  private drawTimes(): void {
    const model = DivinityModel.ins
    const now = zq.timer.getServerTime()
    // Stays at 0 after the season's end: with an end of 1000 and a clock of 1005, the label gets 0
    // and not -5.
    const left = Math.max(0, model.getSeasonRange()[1] - now)
    this.updateLabel('labTime', this.localized('copy.sjsy', [DateUtils.getFormatBySecond3_2(left)]))
    this.drawHook(now)
  }

  private drawHook(now: number): void {
    const model = DivinityModel.ins
    const [passed, left] = [model.getHookPassTime(now), model.getHookLeftTime(now)]
    const hasPlace = (model.get(Keys.Position) ?? 0) > 0
    // Without a place the label says so whatever the time is, while its colour still depends on
    // `left` alone.
    const time = left > 0 ? DateUtils.getFormatBySecond3_2(left) : this.localized('explore.full')
    this.updateLabel('labHook', {
      text: hasPlace ? time : this.localized('divinity.no_place'),
      colour: left > 0 ? '#EAFAFF' : '#ff9a86',
    })
    // The picture has two stages, and the glow replaces it after an hour. If `earnings_time` were
    // 600, 500 seconds would give stage 1 and 2000 stage 2; from 3600 on the image name is empty
    // and the effect is shown.
    const stage = passed < model.config.earnings_time ? 1 : 2
    this.updateImg('imgHook', passed < FULL_HOUR ? `divinity1#img_guaji_0${stage}` : '', false)
    shine(this.get('hookEffect'), passed < FULL_HOUR ? 0 : FULL_HOOK)
  }

  /** Explains HP or energy; a second tap closes the text. */
  private explain(name: 'hp' | 'energy'): void {
    const { config } = DivinityModel.ins
    // Number keys are listed in ascending order, so this is the price of the first recovery. The
    // text needs only the name of its item.
    const [first] = Object.values(config.hp_recover_cost)
    const facts = {
      hp: [
        `${100 * config.lower_limit}%`,
        config.hp_recover_limit,
        GameUtils.createOneProp(first ?? [0, 0])?.name ?? '',
      ],
      energy: [config.wakan_limit, Math.round(config.recover_time / 60), 1],
    }
    const panel = this.get('compDesc')
    const title = this.localized(`divinity.${name}_title`)
    // Has to be read before `closePanels`, which hides the panel; afterwards a second tap would
    // open it again. If HP is explained and energy is tapped, the names differ and the panel stays
    // open with the new text.
    const isShown = panel?.active === true && this.explained === name
    this.closePanels()
    this.explained = name
    this.setShown('compDesc', !isShown)
    this.updateLabel('labTitleDesc', title)
    this.updateRichText('labDesc', this.localized(`divinity.${name}_desc`, facts[name]))
  }
  /**
   * Keeps its value when the panel closes, so `explain` also checks that the panel is active.
   */
  private explained = ''

  private closePanels(): void {
    this.ctrls.hide()
    this.setShown('compDesc', false)
  }

  // ---------------------------------------------------------------- moving about

  private moveToBuilding(position: number, isShown: boolean, seconds = 0): void {
    // Position 226 lies in zone 2. Position 0, which means no place, would give zone 0 and is
    // raised to 1.
    const zone = Math.max(1, zoneOf(position))
    // The place's zone must be open before `moveTo`, which looks for the place on the land shown.
    if (zone !== this.war_zone) {
      this.openZone(zone)
    }
    this.zones?.choose(zone)
    this.map.moveTo(position, { seconds, aside: ASIDE })
    if (isShown && position > 0) {
      // The passed `true` opens the controls regardless of a tap, and without the toast that a tap
      // on the player's own place can bring.
      this.closePanels()
      this.ctrls.toggle(position, true)
    }
  }

  /** Moves the map to the player's place. Without one, the map opens at the highest place. */
  private locate(isLoading: boolean): void {
    const position = DivinityModel.ins.get(Keys.Position) ?? 0
    if (position > 0 && DivinityModel.ins.getBuilding(undefined, true)) {
      this.moveToBuilding(position, true)
    } else if (isLoading) {
      this.moveToBuilding(DivinityModel.ins.getImperialBuilding(this.war_zone), true)
    } else {
      zq.module.toast(Tip.noPlace)
    }
  }

  private openZone(zone: number): void {
    // The controls hang on a card of the old zone. Closing them returns their node to its home
    // before the map changes its land.
    this.closePanels()
    this.war_zone = zone
    // Taken before the new land opens and applied afterwards, so the player keeps looking at the
    // same part of the map.
    const { offset } = this.map.scroll
    this.map.open(this.land)
    this.map.scroll.scrollTo(offset)
  }

  private switchZone(zone: number): void {
    const { node } = this.map
    if (zone === this.war_zone) {
      return
    }
    this.closePanels()
    this.setShown('BlockInputEvents', true)
    // A fade still running would compete for the opacity. The new one swaps the zone while the map
    // is invisible, after 0.25 seconds, and releases the input after 0.5.
    stopTweens(node)
    tween(node)
      .to(FADE, { opacity: 0 })
      .call(() => this.openZone(zone))
      .to(FADE, { opacity: 255 })
      .call(() => this.setShown('BlockInputEvents', false))
      .start()
  }

  // ---------------------------------------------------------------- buttons

  private act(type: FightType, place: DivinityVO): void {
    // Freeing is requested only after the player confirms it. Resisting and freeing don't pass
    // `place` on; the remaining types hand it to the fight window.
    if (type === Fight.Resist) {
      zq.module.open(UIID.DivinityResistWin)
    } else if (type === Fight.Free) {
      GameUtils.openAlertWin({
        content: this.localized('divinity.free_prompt', [DivinityModel.ins.myGuard?.name ?? '']),
        sureObj: { func: () => this.reqModuleAction(Ask.leavePlace, {}) },
      })
    } else {
      // the page is in the layer that returns after fights
      zq.module.open(UIID.DivinityFightWin, { building: place, type })
    }
  }

  private toggleLinks(): void {
    DivinityPage.isShowVibes = !DivinityPage.isShowVibes
    zq.module.toast(DivinityPage.isShowVibes ? 'divinity.links_on' : 'divinity.links_off', true)
    // Links are looked up while drawing, so the changed flag shows only after a redraw.
    this.map.redraw()
  }

  private toggleRanks(): void {
    const isShown = this.get('RankComp')?.active !== true
    this.setShown('RankComp', isShown)
    this.updateImg('imgArrow', `divinity1#btn_jiantou0${isShown ? 1 : 2}`, false)
  }

  private openOrder(): void {
    if (models.ServerModel.checkFlying()) {
      zq.module.toast(Tip.serversMerge)
    } else {
      zq.module.open(UIID.DivinityOrderWin)
    }
  }
}
