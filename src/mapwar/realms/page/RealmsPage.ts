/*
 * Runs the map page: it asks the server for the map, opens it when the reply comes, and then
 * redraws times, energy, income and buildings every second. Moving takes two steps. The event
 * RealmsRelocation first stores the old and new building in `origin` and `location`, and the
 * successful reply to entering then lets `walkIn` replay the way between them, so the event has to
 * come before that reply. Buttons on the cards go through `hideButtons` and `showButtons`, which
 * keep one building chosen at a time.
 */
import { Ask } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { ShopEnum } from '../../../app/items/ShopEnum'
import { UIID } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { Layout, ProgressBar, tween } from '../../../engine'
import { RankEnum } from '../../../ranks/RankEnum'
import { BaseWinComp, ComBuyButton } from '../../../ui'
import { WarMap } from '../../map/WarMap'
import { RealmsModel } from '../RealmsModel'
import { RealmsVar } from '../RealmsVar'
import { revivalCost } from '../rules'
import { landOfRealms } from './land'
import { Night, nightAt } from './night'
import { pathFrom } from './paths'
import { RealmsCard } from './RealmsCard'
import { RealmsFigure } from './RealmsFigure'
import './RealmsLogsComp'

const { Keys, Red } = RealmsVar
/**
 * Seconds for the map's movement, for the figure's walk and for the delay before the building's
 * page opens again, so that the three end together.
 */
const WALK = 1
/**
 * The folding time in seconds, and the gaps between the entrances when unfolded and folded. The
 * negative gap slides them over one another.
 */
const [FOLD, OPEN_GAP, SHUT_GAP] = [0.125, 12, -76]
const GROUPS = ['groupUp', 'groupLeft'] as const

/** The map of the realms, with the player's position, energy and income. */
export class RealmsPage extends BaseWinComp<undefined> {
  private figure: RealmsFigure | null = null
  /** the player's building, and the one before it */
  private location = 0
  private origin = 0
  private isFolding = false

  override onAdded(data: undefined): void {
    super.onAdded(data)
    // A first value; `enterMap` reads the position again when the map is opened.
    this.location = this.position
    RealmsModel.ins.clearData()
  }

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onTimer)
    this.addEvent('RealmsBuildingLocate', (_, { code }) => this.moveToBuilding(code, true))
    this.addEvent('RealmsRelocation', this.onRelocated)
    // After a new login the server has to be asked again, both to watch the realms and to send the
    // map.
    this.addEvent('LoginSuccess', this.askMap)
    this.onResActionSuc(Ask.enterRealm, this.walkIn)
    this.onResActionSuc(Ask.leaveRealm, () => this.moveToBuilding(this.position, true))
    this.onResActionSuc(Ask.realmsMap, this.enterMap)
    this.setOnClickButton('btnEnergy', this.recoverEnergy)
    this.setOnClickButton('btnShow', this.toggleGroups)
    this.setOnClickButton('btnLocate', () => this.moveToBuilding(this.position, true))
    this.setOnClickButton('btnStart', () => this.moveToBuilding(RealmsModel.ins.getMySource()?.code ?? 0, true))
    this.setOnClickButton('btnShop', () => zq.module.showShop(ShopEnum.ID.Realms))
    this.setOnClickButton('btnPower', () => zq.module.open(UIID.RealmsBuildingsWin))
    this.setOnClickButton('btnRank', () => {
      const { RealmsMine, GuildRealms } = RankEnum.Type
      zq.module.open(UIID.RankPage, { ranks: [RealmsMine, GuildRealms] })
    })
    this.setOnClickButton('btnAwards', this.claim)
    this.setOnClickButton('btnRevive', () => this.revive())
    this.setOnClickButton('btnLogs', this.toggleLogs)
    this.bindRed(Red.awards, undefined, 'imgAwards')
  }

  override initView(): void {
    const { map } = this
    map.onTap = (id) => this.onTapBuilding(id)
    map.onDragged = () => this.hideButtons()
    this.askMap()
    // Fills the labels at once instead of leaving them empty until the next second.
    this.onTimer()
  }

  override onResume(): void {
    super.onResume()
    // `onTimer` does nothing while the page is inactive, so the page catches up here.
    this.onTimer()
  }

  override onDispose(): void {
    // The counterpart of type 1 in `askMap`: it ends the watching that began with the page.
    this.reqModuleAction(Ask.watchRealms, { type: 0 })
  }

  private get map(): WarMap {
    return this.get('map', WarMap) as WarMap
  }

  private get position(): number {
    // 0 stands for no position, and `drawIncome` counts no time in that case.
    return RealmsModel.ins.get(Keys.Position) ?? 0
  }

  // ---------------------------------------------------------------- loading the map

  private askMap(): void {
    this.reqModuleAction(Ask.watchRealms, { type: 1 })
    this.reqModuleAction(Ask.realmsMap, {})
  }

  /** After a reconnection the buildings are sent again, and the map doesn't move. */
  private enterMap(): void {
    // The figure doubles as the mark that the map has been opened, so the map is built once and
    // later replies take the other branch.
    if (!this.figure) {
      this.location = this.position
      this.map.open(landOfRealms())
      this.figure = new RealmsFigure(this.map.figures)
      this.placeFigure(this.location)
      this.moveToBuilding(this.location, false)
    } else if (this.location !== this.position) {
      // If the player was moved in the meantime, the figure is put there at once, without a walk.
      this.onRelocated(null, this.position)
    }
    this.onTimer()
  }

  private onTimer(): void {
    const model = RealmsModel.ins
    if (!this.node.activeInHierarchy) {
      return
    }
    // Checked before the drawing, and the return keeps a page that has just been closed from being
    // drawn.
    if (!model.checkSeasonOpen()) {
      this.close()
      zq.module.open(UIID.RealmsOpenPage)
      return
    }
    this.keepDrawn(this.drawTimes)
    // Before the figure exists the map has no land to redraw.
    if (this.figure) {
      this.keepDrawn(this.drawMap)
    }
    // only the server's clock counts: by another clock the revival might come too early, and would cost something
    if ((model.get(Keys.Death_Time) ?? 0) > 0 && this.revivalWaitAt(zq.timer.serverTime) <= 0) {
      this.revive()
    }
  }

  private drawTimes(): void {
    const now = zq.timer.getServerTime()
    const left = DateUtils.getFormatBySecond3_2(Math.max(0, RealmsModel.ins.season.season_end - now))
    this.updateLabel('labTime', this.localized('copy.sjsy', [left]))
    this.drawEnergy()
    this.drawIncome(now)
    this.drawRevival(now)
    this.drawNight(now)
  }

  private drawMap(): void {
    this.map.redraw()
  }

  /** Sends one request for several taps. */
  private revive(): void {
    this.oneAtATime(() => this.reqModuleAction(Ask.reviveInRealms, {}))
  }

  // ---------------------------------------------------------------- the own standing

  private drawEnergy(): void {
    const model = RealmsModel.ins
    const [has, most, wait] = [model.getCurrentPower(), model.config.wakan_limit, model.getCoolDownTime()]
    // With 30 of 120 energy the bar stands at 0.25.
    this.get('barEnergy', ProgressBar, { progress: has / most })
    this.updateLabel('labProgress', `${has}/${most}`)
    this.setShown('nodeEnergyTime', wait > 0)
    this.updateLabel('labEnergyTime', DateUtils.getFormatBySecond3_2(wait))
  }

  private recoverEnergy(): void {
    const model = RealmsModel.ins
    // A full store is refused before the question is asked. The limit of recoveries and the
    // player's items are checked after the player confirms, as both could change while the window
    // is open.
    if (model.getCurrentPower() >= model.config.wakan_limit) {
      zq.module.toast(Tip.hasAllEnergy)
      return
    }
    const [code, count] = model.getRecoverCost()
    const price = `${count}${CfgUtils.getCfgByCode(code)?.name ?? ''}`
    GameUtils.openAlertWin({
      content: this.localized('copy.realms_energy_prompt1', [price, model.config.wakan_limit]),
      sureObj: {
        func: () => {
          if ((model.get(Keys.Energy_Times) ?? 0) >= model.config.wakan_recover_limit) {
            zq.module.toast('copy.realms_energy_prompt2', true)
          } else if (GameUtils.isEnoughItem(code, count, true)) {
            this.reqModuleAction(Ask.recoverRealmsEnergy, {})
          }
        },
      },
    })
  }

  private drawIncome(now: number): void {
    const model = RealmsModel.ins
    const { earnings_time } = model.config
    const passed = this.position ? Math.max(0, now - (model.get(Keys.Last_Awards_Time) ?? 0)) : 0
    // With an `earnings_time` of 600, up to 600 seconds give stage 1, 601 to 1200 stage 2, and
    // more stage 3.
    const stage = passed > 2 * earnings_time ? 3 : passed > earnings_time ? 2 : 1
    this.updateImg('imgAwards', `realms1#img_guajisy_${stage}`, false)
    this.updateLabel('labAwards', DateUtils.getFormatBySecond3_2(passed))
  }

  private claim(): void {
    const model = RealmsModel.ins
    // With a last claim at 1000 and an `earnings_time` of 600, the request is sent from 1600 on;
    // before that the player gets a message.
    if ((model.get(Keys.Last_Awards_Time) ?? 0) + model.config.earnings_time <= zq.timer.getServerTime()) {
      this.reqModuleAction(Ask.claimRealmAwards, {})
    } else {
      zq.module.toast('common.noaward', true)
    }
  }

  // ---------------------------------------------------------------- falling and standing up

  /** Seconds until the revival is free, and happens by itself. */
  private revivalWaitAt(now: number): number {
    const fell = RealmsModel.ins.get(Keys.Death_Time) ?? 0
    // Fallen at 1000 with a limit of 300, the player has 300 - 1100 + 1000 = 200 seconds left at
    // 1100. The value turns negative after the limit. It is also 0 for a player who hasn't fallen,
    // so `onTimer` checks the time of death separately.
    return fell > 0 ? RealmsModel.ins.config.resurgence_limit - now + fell : 0
  }

  private drawRevival(now: number): void {
    const model = RealmsModel.ins
    const wait = this.revivalWaitAt(now)
    this.setShown('nodeRevive', wait > 0 && model.hasFallen)
    this.updateLabel('labRevive', DateUtils.getFormatBySecond3_2(Math.max(0, wait)))
    this.get('btnRevive', ComBuyButton)
      ?.setActionText(this.localized('realms.revive'))
      .setCost([revivalCost(model.config, wait)])
  }

  private drawNight(now: number): void {
    const { state, left } = nightAt(RealmsModel.ins.config, now)
    this.setShown('imgNight', state !== Night.none)
    this.setShown('nodeNight', state === Night.here)
    const time = DateUtils.getFormatBySecond3_2(left)
    // The state is part of the text's key, so a new state in Night needs a text of its own.
    this.updateLabel('labNight', state ? this.localized(`copy.realms_night_protmpt${state}`, [time]) : '')
  }

  // ---------------------------------------------------------------- moving about

  /** Moves a building to the middle of the screen, with its buttons. */
  private moveToBuilding(code: number, isShown: boolean, seconds = 0): void {
    this.map.moveTo(code, { seconds })
    if (isShown) {
      // Clears the buttons of the building chosen before, so two cards never show them together.
      this.hideButtons()
      this.showButtons(code)
    }
  }

  private placeFigure(code: number, seconds = 0, from = 0): void {
    const places = this.map.land?.places
    const place = places?.get(code)
    const start = places?.get(from)
    if (this.figure) {
      // A building without a place on the map, such as code 0, hides the figure.
      this.figure.node.active = !!place
    }
    if (place) {
      // Taps are blocked during a walk and released by the callback. With 0 seconds `stand`
      // returns without calling it, so the block has to be off from the start.
      this.setShown('BlockInputEvents', seconds > 0)
      // The figure follows the road if the two buildings are connected; otherwise the path is
      // empty and it goes straight to its goal.
      const path = start && RealmsModel.ins.checkConnected(from, code) ? pathFrom(start, place) : []
      this.figure?.stand(place, seconds, path, () => this.setShown('BlockInputEvents', false))
    }
  }

  /** Also runs when a fallen player has revived at home. */
  private onRelocated(_: unknown, position: number): void {
    // The old building has to be saved before it is overwritten: a move from 5 to 7 leaves 5 in
    // `origin` and 7 in `location`.
    this.origin = this.location
    this.location = position
    this.placeFigure(position)
  }

  private walkIn(): void {
    const [from, to] = [this.origin, this.location]
    this.hideButtons()
    // `onRelocated` has already put the figure at the new building, so map and figure first jump
    // back without delay and then move together.
    this.moveToBuilding(from, false)
    this.placeFigure(from)
    this.moveToBuilding(to, false, WALK)
    this.placeFigure(to, WALK, from)
    if (zq.module.has(UIID.RealmsBuildingPage)) {
      zq.module.remove(UIID.RealmsBuildingPage)
      // The building's page was closed to show the walk. It opens again afterwards, with the
      // building the player is in by then.
      this.scheduleOnce(() => {
        const vo = RealmsModel.ins.getBuilding()
        if (vo) {
          zq.module.open(UIID.RealmsBuildingPage, { vo, other: { isMePosIn: true } })
        }
      }, WALK)
    }
    zq.module.toast(Tip.hasArrived)
  }

  // ---------------------------------------------------------------- buildings

  private onTapBuilding(code: number): void {
    const building = code ? RealmsModel.ins.getBuilding(code) : null
    // Read before the buttons are hidden, or a second tap on the same building would open them
    // again instead of closing them.
    const isShown = (this.map.cardOf(code) as RealmsCard | null)?.hasButtons === true
    if (building?.isOtherSource) {
      zq.module.toast(Tip.othersHome)
      // Returns before `hideButtons`, so buttons open on another building stay.
      return
    }
    this.hideButtons()
    if (building && !isShown) {
      this.showButtons(code)
    }
  }

  private showButtons(code: number): void {
    // The comparison with false also turns away a code without a building, for which the value is
    // undefined.
    if (RealmsModel.ins.getBuilding(code)?.isOtherSource === false) {
      const card = this.map.choose(code)
      if (card instanceof RealmsCard) {
        card.showButtons(true)
      }
    }
  }

  private hideButtons(): void {
    // Drops the map's choice as well; the loop then hides the buttons on all cards, whichever was
    // chosen.
    this.map.choose(0)
    for (const card of this.map.node.getComponentsInChildren(RealmsCard)) {
      card.showButtons(false)
    }
  }

  // ---------------------------------------------------------------- panels

  private toggleGroups(): void {
    if (this.isFolding) {
      return
    }
    this.isFolding = true
    // The groups open if both are hidden; a single visible one is enough to fold.
    const isOpening = !GROUPS.some((name) => this.get(name)?.active)
    for (const name of GROUPS) {
      if (isOpening) {
        // When opening, the groups have to be visible before the gap grows. When folding, they are
        // hidden after the tween, in the scheduled call below.
        this.setShown(name, true)
      }
      const group = this.get(name, Layout)
      if (group) {
        tween(group as { gap: number })
          .to(FOLD, { gap: isOpening ? OPEN_GAP : SHUT_GAP })
          .start()
      }
    }
    this.scheduleOnce(() => {
      // Taps on btnShow are ignored until here, so a second tween can't start on a half-folded
      // group.
      this.isFolding = false
      for (const name of GROUPS) {
        this.setShown(name, isOpening)
      }
    }, FOLD)
  }

  private toggleLogs(): void {
    const isShown = this.get('compLogs')?.active !== true
    this.setShown('compLogs', isShown)
    this.updateImg('imgLogs', `realms1#img_shouqi${isShown ? 2 : 1}`, false)
  }
}
