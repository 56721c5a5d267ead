/*
 * Runs the panel of one building, from the choice of the building to the attacks of the player's
 * team. setData stores the building and requests its data; the answer and later news mark lists,
 * which update draws before setConntOwnView decides anew what the team can do. That decision sets
 * btnState and btnTipId, which both a tap and the automatic attack obey. The automatic switch is
 * kept in ZiroDuvMeetModel, so GuardAttacks can continue while this panel shows another building
 * or none.
 */
import { Ask } from '../../../../../proto'
import { localized } from '../../../../app/items/texts'
import { UIID } from '../../../../app/registry'
import { DateUtils } from '../../../../app/utils/DateUtils'
import { StringUtils } from '../../../../app/utils/StringUtils'
import { zq } from '../../../../app/zq'
import { ProgressBar, register, ScrollView } from '../../../../engine'
import { log } from '../../../../framework/log'
import { BaseViewComp, type XButton } from '../../../../ui'
import { marchTime } from '../../land'
import { TiledMapMeetContrller } from '../../map/TiledMapMeetContrller'
import { type TdhwBuildInfo, TdhwBuildTeamType, type TdhwPlayerInfo, TdhwTeamState, type TeamNews } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import { barImage, buildingRow, isOwnGuild, popWords, warConfig, warImage } from '../look'
import { ZiroDuvTeamToDoView } from '../queue/ZiroDuvTeamToDoView'
import { attackGuard, GuardAttacks } from './GuardAttacks'
import { Face, type Offer, offerGuard, offerMarch } from './offer'
import { Queues } from './Queues'

const { Attack, Defend, Battle } = TdhwBuildTeamType
const [ASK, ATTACK] = [Ask.ziroDuvBuilding, Ask.strikeInZiroDuv]
/** seconds in which several messages of one answer are collected */
const TOGETHER = 0.1
/**
 * Number of SecondUpdate calls from one check for new data to the next.
 */
const POLL = 4
const TIPS = ['tips_dec_1', 'tips_dec_2', 'tips_dec_3'] as const
const TIP_PLACES = [-244, 0, 244] as const

/** The panel of the chosen building: its attackers, its defenders, and the actions of the player's team. */
export class ZiroDuvBuildToDoView extends BaseViewComp {
  /**
   * 0 means that no building is chosen; isChosen then rejects every id.
   */
  toDoBuildId = 0
  buildInfo: TdhwBuildInfo | undefined
  btnState: Face = Face.none
  /**
   * The message that explains why the action is refused, or 0 when it is allowed.
   */
  btnTipId = 0
  /**
   * While this is true the panel itself handles the attacks; when false, SecondUpdate leaves them
   * to GuardAttacks.
   */
  isOwnTeamBuild = false
  isAutoBattle = false
  isCanAuToBattle = false
  /**
   * Set once updateView has drawn the building; before that neither update nor the regular
   * requests run.
   */
  private isInit = false
  private curOffTime = 0
  /** the queues are empty until the answer arrives */
  private isFilling = false
  /** the way to the building as far as the team may go, and its start */
  private path: { from: number; stop: number; cells: readonly string[]; isBlocked: boolean } | undefined
  private autoTimer = ''
  private queues: Queues | null = null
  private readonly attacks = new GuardAttacks()

  private get war(): ZiroDuvMeetModel {
    return ZiroDuvMeetModel.ins
  }

  private get map(): TiledMapMeetContrller | null {
    return TiledMapMeetContrller.ins
  }

  override initEvents(): void {
    // Kind 1 brings the panel back. updateStateList sends the same event with kind 2, which is
    // ignored here.
    this.addEvent('ZiroDuvTeamToDoEvent', (_, [kind, buildId]) => kind === 1 && this.needUpdteView(buildId))
    this.onResActionFail(ATTACK, this.onAttackRefused)
    this.onResActionSuc(ASK, this.endFilling)
    this.setOnClickButton('sxJunBtn', this.onClickAct)
    this.setOnClickButton('autoBtn', this.onClickAuto)
    for (const [at, tip] of TIPS.entries()) {
      this.setOnClickButton(`goText${at}`, () => this.openQueues(at))
      this.setOnClickButton(`teamTipBtn${at}`, () => this.openQueues(at))
      this.setOnClickButton(`click${at + 1}`, () => this.explain(at, tip))
    }
  }

  override initShow(): void {
    // setData may run before the panel is shown. It then only stores the building, and the
    // updateView below draws it.
    this.queues = new Queues(this)
    this.updateView()
  }

  // ---------------------------------------------------------------- the chosen building

  setData(buildId: number): void {
    // Has to come first: it needs the building and the isOwnTeamBuild of the choice that is about
    // to be replaced.
    this.leaveAttacks()
    this.toDoBuildId = buildId
    this.forget()
    // nothing attacks in the background until the position of the player's team is known
    this.isOwnTeamBuild = true
    this.buildInfo = this.war.getBuildInfoById(buildId)
    this.ask(buildId)
    if (this.isShow) {
      this.updateView()
    }
  }

  private forget(): void {
    // wayThere compares only the start of the way, so a path to the former building must be
    // dropped here.
    this.path = undefined
    this.isInit = false
    this.isAutoBattle = false
    this.isCanAuToBattle = false
    this.curOffTime = 0
  }

  /** Requests the building's data, which fill the queues again. */
  private ask(buildId: number): void {
    if (this.buildInfo) {
      // Teams that have left would otherwise remain, since the answer doesn't name them.
      Object.assign(this.buildInfo, { actList: [], defendList: [], battleList: [] })
      delete this.war.teamBattleMap[buildId]
    }
    // While this is set, setConntOwnView judges by the team's state, because the emptied lists
    // can't tell whether the team is here.
    this.isFilling = true
    zq.proxy.ziroDuv.reqTdhwBuildInfo(buildId)
  }

  /** Draws all lists after an answer, which doesn't name teams that have left meanwhile. */
  private endFilling(): void {
    // An answer that arrives when no filling is under way changes nothing. Otherwise the lists are
    // only marked, and update draws them.
    if (this.isFilling) {
      this.isFilling = false
      for (const kind of [Attack, Defend, Battle]) {
        this.queues?.changed(kind)
      }
    }
  }

  updateView(): void {
    const { buildInfo, toDoBuildId } = this
    if (!toDoBuildId) {
      return
    }
    // The choice remains, but nothing is drawn and isInit stays false when the model has no data
    // for the building.
    if (!buildInfo) {
      log.custom.error('build no has info', toDoBuildId)
      return
    }
    const row = buildingRow(buildInfo.typeId)
    this.updateLabel('buildName', `${row?.name ?? ''}${toDoBuildId}`)
    this.updateLabel('dianNum', this.localized('ziroduvmeet.adddian', row?.score ?? 1))
    this.get('teamScro', ScrollView)?.scrollToTop()
    this.queues?.showAll(toDoBuildId, false)
    this.isInit = true
    this.updateHp()
    this.setConntOwnView()
  }

  private updateHp(): void {
    const { typeId, guild_id, hp: left } = this.buildInfo ?? {}
    const maxHp = buildingRow(typeId)?.hp ?? 0
    // A building without a reported HP counts as full. With a maximum of 1200, an HP of 300 gives
    // a progress of 0.25; without a maximum the progress is 0, which avoids a division by zero.
    const hp = left ?? maxHp
    this.get('dProgress', ProgressBar, { progress: maxHp > 0 ? hp / maxHp : 0 })
    this.updateLabel('dhp', `${hp}/${maxHp}`)
    this.updateImg('dBar', barImage(isOwnGuild(guild_id)))
  }

  /** The team goes on attacking the guard when the panel closes, once the present fight is over. */
  private leaveAttacks(): void {
    if (this.isOwnTeamBuild && this.war.isSetAutoBattle && this.toDoBuildId) {
      this.attacks.takeOver(this.toDoBuildId)
    }
  }

  exitView(): void {
    // Runs before the fields are reset, since it reads them. Once isOwnTeamBuild is false,
    // SecondUpdate carries on the attacks.
    this.leaveAttacks()
    this.toDoBuildId = 0
    this.buildInfo = undefined
    this.forget()
    this.isOwnTeamBuild = false
    this.clearWay()
  }

  private clearWay(): void {
    this.map?.roadPathLayer.clearOwnXingJunCanRoad()
    this.map?.topLayer.clearOwnCanXingJunPath()
  }

  // ---------------------------------------------------------------- actions of the player's team

  private get own(): TdhwPlayerInfo | undefined {
    return this.war.getOwnPlayerInfo()
  }

  /**
   * Chooses between a team that is here and one that is elsewhere, and redraws time, button and
   * switch. It starts from a state without any action, so each branch has to set what it allows.
   */
  private setConntOwnView(): void {
    const { buildInfo, own, war } = this
    const { actList = [], defendList = [], battleList = [] } = buildInfo ?? {}
    const id = war.ownPlayerId
    this.btnTipId = 0
    this.isOwnTeamBuild = false
    this.isAutoBattle = false
    if (!buildInfo || !own?.teamState) {
      this.showParts({ time: false, button: false, auto: false })
      return
    }
    this.isCanAuToBattle = false
    this.btnState = Face.none
    this.clearWay()
    // The lists come first, as they hold the building's reported teams; the team's own state
    // serves only while they are being filled.
    if ([...actList, ...defendList, ...battleList].includes(id)) {
      this.showHere(buildInfo, own, defendList.includes(id))
    } else if (this.isFilling && this.standsHere(own)) {
      // Without a list of defenders, the building's guild decides: a team at a building of its own
      // guild counts as defending.
      this.showHere(buildInfo, own, isOwnGuild(buildInfo.guild_id))
    } else {
      this.showThere(buildInfo, own)
    }
  }

  private standsHere({ teamState: { state, buildid = 0, tBuildId = 0 } = {} }: TdhwPlayerInfo): boolean {
    // A marching team belongs to its goal, not to its start, and only when the goal isn't held by
    // its own guild.
    if (state === TdhwTeamState.XingJun) {
      return this.isChosen(tBuildId) && !isOwnGuild(this.buildInfo?.guild_id)
    }
    return (state === TdhwTeamState.Defend || state === TdhwTeamState.Battle) && this.isChosen(buildid)
  }

  private showParts({ time, button, auto }: { time: boolean; button: boolean; auto: boolean }): void {
    const parts = { icon_daojishi: time, dwTime: time, sxJunBtn: button, autoBtn: auto, autoLabe: auto }
    for (const [part, isShown] of Object.entries(parts)) {
      this.setShown(part, isShown)
    }
  }

  /** The player's team stands here, fights here, or is on its way. */
  private showHere(building: TdhwBuildInfo, own: TdhwPlayerInfo, isDefending: boolean): void {
    const isMarching = own.teamState?.state === TdhwTeamState.XingJun
    this.isOwnTeamBuild = true
    if (isDefending) {
      // Defenders have no guard to attack, so the shared switch goes off before it is copied
      // below.
      this.war.isSetAutoBattle = false
    }
    this.isAutoBattle = this.war.isSetAutoBattle
    if (isMarching) {
      this.btnState = Face.marching
      this.showMarchTime()
      this.showParts({ time: true, button: false, auto: !isDefending })
    } else {
      const offer = offerGuard(building, own)
      // An offer without a tip is allowed, and only then may the attack start by itself.
      this.isCanAuToBattle = offer.tip === undefined
      this.showOffer(offer, 'ziroduvmeet.actswei')
      this.showParts({ time: false, button: !offer.isHidden, auto: !isDefending })
    }
    if (!isDefending) {
      // The attack isn't decided at once, because further messages of the same answer can still
      // change the offer.
      this.decideLater()
    }
  }

  private showThere(building: TdhwBuildInfo, own: TdhwPlayerInfo): void {
    const { stop, cells, isBlocked } = this.wayThere(own.teamState?.buildid ?? 0)
    const offer = offerMarch(building, own, isBlocked)
    const from = own.teamState?.buildid ?? 0
    this.showParts({ time: true, button: true, auto: false })
    const seconds = marchTime(warConfig().way_time ?? 0, cells.length)
    // Without any cells there is no way to measure, so the time stays empty.
    this.updateLabel('dwTime', cells.length > 0 ? DateUtils.getFormatBySecond3_2(seconds) : '')
    if (own.teamState?.state === TdhwTeamState.XingJun && this.isChosen(own.teamState.tBuildId ?? 0)) {
      // a march to a building of the player's own guild is in none of the lists
      this.showMarchTime()
    }
    this.showOffer(offer, 'ziroduvmeet.sxingjun')
    // The line is drawn only for a march that is allowed, and it ends at stop, which can lie
    // before the chosen building.
    if (offer.tip === undefined && cells.length > 1) {
      this.map?.roadPathLayer.createOwnXingJunCanRoad(cells)
      this.map?.topLayer.createOwnCanXingJunPath(from, stop)
    }
  }

  /** The way to the building; a team can't pass buildings of other guilds. It is calculated again when the team has moved. */
  private wayThere(from: number) {
    // The path is kept as long as the team's start is the same, so frequent redraws don't search
    // the map again.
    if (this.path?.from !== from) {
      const { map, war, toDoBuildId } = this
      // A building without data or without a guild also counts as foreign.
      const isForeign = (id: number) => !isOwnGuild(war.getBuildInfoById(id)?.guild_id)
      const stop = map?.firstOnWay(from, toDoBuildId, isForeign) ?? toDoBuildId
      // Without a map the way is empty and blocked, so offerMarch is told that the team can't get
      // through.
      const [cells, isBlocked] = map?.getXingJunPath(from, stop) ?? [[], true]
      this.path = { from, stop, cells, isBlocked }
    }
    return this.path
  }

  /**
   * The button turns grey when there is a tip but still takes taps, so that onClickAct can show
   * the reason.
   */
  private showOffer({ face, tip }: Offer, words: string): void {
    this.btnState = face
    this.btnTipId = tip ?? 0
    this.partAt<XButton>('sxJunBtn', 'XButton')
      ?.setBtnLabel(this.localized(words))
      .setGrayScale(tip !== undefined)
  }

  private onClickAct(): void {
    // The refusal is checked before the action. With Face.marching or Face.none and no tip, a tap
    // does nothing.
    if (this.btnTipId) {
      zq.module.toast(this.btnTipId)
    } else if (this.btnState === Face.march) {
      this.march()
    } else if (this.btnState === Face.guard) {
      this.oneAtATime(attackGuard)
    }
  }

  private march(): void {
    const { toDoBuildId, path, war } = this
    // Tells the player the name and number of the building where the march will end early.
    if (path && path.stop !== toDoBuildId) {
      const row = buildingRow(war.getBuildInfoById(path.stop)?.typeId)
      zq.module.toast('ziroduvmeet.stopsAt', true, [`${row?.name ?? ''}${path.stop}`])
    }
    this.oneAtATime(() => zq.proxy.ziroDuv.reqTdhwMarch(toDoBuildId, path?.cells.length ?? 0))
  }

  // ---------------------------------------------------------------- automatic attacks

  private onClickAuto(): void {
    // The switch is turned first; setAutoBattleView turns it back when the attack isn't possible.
    this.isAutoBattle = !this.isAutoBattle
    this.setAutoBattleView(true)
  }

  private decideLater(): void {
    // Each new call replaces the waiting one, so a burst of messages leads to one decision, 0.1
    // seconds after the last.
    zq.timer.unschedule(this.autoTimer)
    this.autoTimer = zq.timer.scheduleOnce(
      () => this.isValid && this.isOwnTeamBuild && this.setAutoBattleView(),
      TOGETHER,
    )
  }

  private setAutoBattleView(isPressed = false): void {
    const { war } = this
    // An attack starts only if the switch is on, none is marked as running in isAutoBattleSwei,
    // and the offer is allowed.
    const attacks = this.isAutoBattle && !war.isAutoBattleSwei && this.isCanAuToBattle && !this.btnTipId
    // With isAutoBattleSwei set, the switch keeps its position though no new attack is sent.
    // Otherwise an impossible attack turns it off, and only a press by the player brings the
    // message.
    if (!attacks && !war.isAutoBattleSwei) {
      if (isPressed && this.isAutoBattle) {
        zq.module.toast('ziroduvmeet.noAuto', true)
      }
      this.isAutoBattle = false
    }
    // Stored in the model, because leaveAttacks and SecondUpdate read it there after this panel
    // has moved on.
    war.isSetAutoBattle = this.isAutoBattle
    this.updateImg('autoMark', warImage(this.isAutoBattle ? 'icon_suod02' : 'icon_suod01'))
    if (attacks) {
      this.onClickAct()
    }
  }

  /**
   * Both flags are cleared even if another building is shown, which also ends the attacks of
   * GuardAttacks.
   */
  private onAttackRefused(): void {
    this.war.isSetAutoBattle = false
    this.war.isAutoBattleSwei = false
    if (this.toDoBuildId && this.isOwnTeamBuild) {
      this.isAutoBattle = false
      this.setAutoBattleView()
    }
  }

  // ---------------------------------------------------------------- news of the war

  updateOwnConntOwnView(): void {
    if (this.toDoBuildId && this.own?.teamState) {
      this.setConntOwnView()
    }
  }

  updateBuildInfo([, buildId]: readonly [kind: number, buildId: number | string, ...rest: unknown[]]): void {
    if (this.isChosen(buildId)) {
      this.updateHp()
      this.setConntOwnView()
    }
  }

  /**
   * Ids arrive as numbers or as strings, so 7 and '7' have to match.
   */
  private isChosen(buildId: number | string): boolean {
    return this.toDoBuildId !== 0 && String(buildId) === String(this.toDoBuildId)
  }

  updateStateList([, buildId, state, , list]: TeamNews): void {
    if (!this.isChosen(buildId)) {
      return
    }
    // News that names no list goes by the team's state: Battle means the fights, any other state
    // the attackers.
    const kind = (list as TdhwBuildTeamType | undefined) ?? (state === TdhwTeamState.Battle ? Battle : Attack)
    // While the window of all teams is open it gets the news instead; needUpdteView redraws these
    // lists afterwards.
    if (ZiroDuvTeamToDoView.isVis) {
      zq.gms.dispatchEvent('ZiroDuvTeamToDoEvent', [2, buildId, kind])
    } else {
      this.queues?.changed(kind)
    }
  }

  /** Draws a list once for all changes of a frame. */
  override update(): void {
    // A drawn list can mean that the player's team has come or gone, so its actions are decided
    // again.
    if (this.isInit && this.queues?.showChanged()) {
      this.setConntOwnView()
    }
  }

  updateOwnXingJunTime([, buildId, role]: readonly (number | string)[]): void {
    if (String(role) === this.war.ownPlayerId && this.isChosen(buildId ?? 0)) {
      this.showMarchTime()
    }
  }

  private showMarchTime(): void {
    // The model's entry for the march goes before the time in the team's state; without either the
    // clock shows 0.
    const { time = 0 } = this.war.teamXingJunMap[this.war.ownPlayerId] ?? this.own?.teamState ?? {}
    this.updateLabel('dwTime', DateUtils.getFormatBySecond3_2(time))
  }

  updateSecondTimeBattle([, buildId, key]: readonly (number | string)[]): void {
    if (this.node.activeInHierarchy && this.isChosen(buildId ?? 0)) {
      this.queues?.updateBattleTime(String(key))
    }
  }

  // ---------------------------------------------------------------- time

  SecondUpdate(_seconds: number): void {
    if (this.isInit && this.buildInfo) {
      // The counter runs 1, 2, 3, 0, so every fourth call checks the building.
      this.curOffTime = (this.curOffTime + 1) % POLL
      if (this.curOffTime === 0) {
        this.checkNeedUpdateRq(this.buildInfo)
      }
    }
    // Independent of the chosen building, so it also runs after exitView.
    if (this.war.isSetAutoBattle && !this.isOwnTeamBuild) {
      this.attacks.second()
    }
  }

  private checkNeedUpdateRq({ id, actList = [], defendList = [], battleList = [] }: TdhwBuildInfo): void {
    // A building with no teams at all isn't requested again.
    if (actList.length + defendList.length + battleList.length === 0) {
      return
    }
    if (ZiroDuvTeamToDoView.isVis) {
      ZiroDuvTeamToDoView.askAnew(id)
    } else {
      this.ask(id)
    }
  }

  // ---------------------------------------------------------------- the window of all teams

  private openQueues(index: number): void {
    // The panel hides only if the window really opens; otherwise the player would be left with
    // neither.
    if (this.toDoBuildId && zq.module.open(UIID.ZiroDuvTeamToDoView, { index, buildId: this.toDoBuildId })) {
      this.node.active = false
    }
  }

  /** Shows the panel again when the window of all teams has closed. */
  private needUpdteView(buildId: number | string): void {
    ZiroDuvTeamToDoView.isVis = false
    if (this.isChosen(buildId)) {
      this.node.active = true
      // Draws all lists, since changes weren't marked here while the window was open, and keeps
      // their scroll positions.
      this.queues?.showAll(this.toDoBuildId, true)
      this.setConntOwnView()
    }
  }

  private explain(at: number, tip: (typeof TIPS)[number]): void {
    const { score = 1 } = buildingRow(this.buildInfo?.typeId) ?? {}
    // Texts of the configuration go first; for the first button the fallback is
    // ziroduvmeet.explain1. The building's score, or 1, is then put into the text.
    const words = warConfig()[tip] ?? localized(`ziroduvmeet.explain${at + 1}`)
    popWords(this, 'tipTxtBox', 'miaoLabel', StringUtils.substitute(words, [score]))
    // Moves the bubble to the tapped button: -244, 0 or 244 for the left, middle or right one.
    this.get('tipTxtBox')?.setPosition(TIP_PLACES[at] ?? 0, -21)
  }

  override onDispose(): void {
    // Stops a decision that still waits in decideLater from reaching the disposed panel.
    zq.timer.unschedule(this.autoTimer)
    this.queues?.destroy()
  }
}

// layout.tsx refers to the class by this string in `is`, so both have to change together.
register('ZiroDuvBuildToDoView', ZiroDuvBuildToDoView)
