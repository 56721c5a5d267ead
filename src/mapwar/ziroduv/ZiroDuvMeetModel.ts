import type { Message } from '../../../proto'
import { GlobalVar } from '../../app/GlobalVar'
import { GameUtils } from '../../app/items/GameUtils'
import { Known, KnownMap } from '../../app/reads'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import { uiidOf } from '../../ui/names'
import { TdhwBuildIdColor, TdhwColor, UNKNOWN_COLOUR } from './land'
import { hearOfWarOnce } from './notices'
import { SceneNews, tell } from './SceneNews'
import type { ById } from './SceneState'
import {
  type GuildRankRow,
  type MemberRow,
  type ReportRow,
  type RoleRankRow,
  type SettlementNews,
  type TdhwBuildInfo,
  TdhwEvent,
  TdhwInfoUpdataType,
  type TdhwMatchState,
  TdhwMathStage,
  TdhwSecondUpdateType,
  TdhwTeamState,
} from './state'
import { isChatHour, secondsOfPlay, warConfig } from './warTimes'

export const ZiroDuvVal = { Red: { MainId: 700609, BaoMing: 70060901, CanBattle: 70060902 } } as const

const { BaoMing, EndBaoMing, BattleBef, SafeBattle, HunBattle } = TdhwMathStage
const { Buzhen, Revive, Battle, View } = TdhwTeamState
const SOON = 0.1
const LOOK_AGAIN = 1
/** in which the team's guild fights */
const BATTLE: readonly (number | undefined)[] = [BattleBef, SafeBattle, HunBattle]

const settle = (news: SettlementNews): void => zq.gms.dispatchEvent('ZiroDuvSettlementEvent', news)

/**
 * The state of the war. Its stage and the player's team are always known, the rest of it from `enterSenen` to `exitSence`.
 * Views are told of changes by `ZiroDuvInfoUpate` and `ZiroDuvSecondUpdate`.
 */
export class ZiroDuvMeetModel extends SceneNews {
  declare static readonly ins: ZiroDuvMeetModel

  /** empty before the server has sent the first stage */
  matchState: TdhwMatchState = {}
  ownTeamState: TdhwTeamState = TdhwTeamState.Unkown
  /** the map draws only visible things, for slow phones */
  isOpenFTP = false
  /** the stage that was announced last */
  paiFace: TdhwMathStage = TdhwMathStage.Unkown
  /** the next message about the season answers a request of this client */
  isReqStage = false
  /** the player has signed up the guild, and the answer hasn't arrived yet */
  baoMingRoleIdTag = false
  /** timer of a delayed announcement */
  private call = ''
  private hasIcon = false
  private hasAsked = false
  private readonly members = new Known<readonly MemberRow[] | undefined>(undefined)
  private readonly reports = new KnownMap<string, readonly ReportRow[]>()

  // ---------------------------------------------------------------- the scene

  /** Is called when the map has been read, with its buildings. */
  enterSenen(buildsMap: ById<TdhwBuildInfo>): void {
    this.clearScene(buildsMap)
    this.ownGuildId = String(models.GuildModel.guild_id)
    this.isEnterSenen = true
    this.speedTag = false
    this.isAutoBattleSwei = false
    zq.proxy.ziroDuv.reqSeason(0)
    zq.proxy.ziroDuv.reqInfo()
    zq.proxy.ziroDuv.reqTdhwGuildHome()
  }

  exitSence(): void {
    this.isEnterSenen = false
    this.isSetAutoBattle = false
    this.clearScene({})
    zq.proxy.ziroDuv.reqTdhwExit()
  }

  /** Counts the seconds of an open scene down. Records whose time is over stay until the server removes them. */
  update(seconds = 1): void {
    if (!this.isEnterSenen) {
      return
    }
    const { Stage, TeamXingJun, TeamBattle, Revive: Reviving } = TdhwSecondUpdateType
    for (const [building, fights] of Object.entries(this.teamBattleMap)) {
      for (const [key, fight] of Object.entries(fights ?? {})) {
        if (fight && countDown(fight, seconds)) {
          zq.gms.dispatchEvent('ZiroDuvSecondUpdate', [TeamBattle, building, key])
        }
      }
    }
    const own = this.getOwnPlayerInfo()?.teamState
    for (const [role, march] of Object.entries(this.teamXingJunMap)) {
      const isOnTheWay = march && countDown(march, seconds)
      if (march && own && role === this.ownPlayerId) {
        own.time = march.time
      }
      if (isOnTheWay) {
        zq.gms.dispatchEvent('ZiroDuvSecondUpdate', [TeamXingJun, march.tBuildId, role])
      }
    }
    if (own?.state === Revive && countDown(own, seconds)) {
      zq.gms.dispatchEvent('ZiroDuvSecondUpdate', [Reviving, own.tBuildId ?? 0, this.ownPlayerId])
    }
    const { time = 0 } = this.matchState
    if (time > 0) {
      this.matchState.time = time - seconds
      zq.gms.dispatchEvent('ZiroDuvSecondUpdate', [Stage, time - seconds])
    }
  }

  // ---------------------------------------------------------------- stages

  /** Stores the season's data: an answer, or a change that the server sends to all players. */
  setMathState(told: Message<'Tdhw_Season'>): void {
    const { stage, season, time, start_time, sign_num, apply_time, auto } = told
    const news = { stage, season, time, start_time, sign_num, apply_time, auto }
    this.matchState = Object.assign({ ...this.matchState }, news)
    this.stageChanged()
    if (this.isReqStage) {
      this.isReqStage = false
    } else {
      this.checkZiroDuvTipBattleView(true)
    }
  }

  updateMathState({ stage, time, apply_time, map_id }: Message<'Tdhw_State'>): void {
    this.matchState = Object.assign({ ...this.matchState }, { stage, time, apply_time })
    const map = map_id || 1
    if (map !== this.matchState.map_id) {
      this.matchState.map_id = map
      this.matchState.tiledMapUrl = zq.cfg.get('Vazoziz').get('map').get(map)?.map
    }
    this.stageChanged()
    this.checkZiroDuvTipBattleView(true)
  }

  private stageChanged(): void {
    if (this.hasIcon !== this.tdhwIsVisAct) {
      this.hasIcon = this.tdhwIsVisAct
      zq.gms.dispatchEvent('ExploreActChange')
    }
    const { stage, apply_time } = this.matchState
    if (this.baoMingRoleIdTag && apply_time && (stage === BaoMing || stage === EndBaoMing)) {
      this.baoMingRoleIdTag = false
      zq.module.open(uiidOf('ZiroDuvBaoMingSucView'))
    }
    tell([TdhwInfoUpdataType.Stage])
  }

  get tdhwActTime(): number {
    return secondsOfPlay(this.matchState)
  }

  /** whether the home page has an icon for the war */
  get tdhwIsVisAct(): boolean {
    return this.tdhwActTime > 0
  }

  /** The same for views that need an answer soon: if the season is unknown, it is requested. */
  isOnNow(): boolean {
    if (this.matchState.stage === undefined && !this.hasAsked) {
      this.hasAsked = true
      zq.timer.scheduleOnce(() => zq.proxy.ziroDuv.reqSeason(0), SOON)
    }
    return this.tdhwIsVisAct
  }

  /** Switches on the host's messages when the player opens the war for the first time. */
  hearOfWarOnce(): void {
    hearOfWarOnce()
  }

  chatEnterOpen(): boolean {
    return isChatHour()
  }

  // ---------------------------------------------------------------- the own team, and homes

  updateOwnPlayerInfo({ vit, lives, build_id, id, state: told, time }: Message<'Tdhw_Own'>): void {
    const state = told as TdhwTeamState
    const own = this.playerOf(this.ownPlayerId)
    own.guild_id ??= String(models.GuildModel.guild_id) || undefined
    own.build_id ||= build_id || undefined
    Object.assign(own, { vit, lives })
    const team = this.teamOf(own)
    if (state === Revive && (team.state !== Revive || time > (team.allTime ?? 0))) {
      // the server doesn't send the whole duration
      team.allTime = time
    }
    Object.assign(team, { buildid: id, state, time })
    this.ownTeamState = state
    if (state !== Battle) {
      this.ownConntInfoMap[this.ownPlayerId] = { tagKey: this.ownPlayerId, state, buildId: id }
      this.stopAttacks(state)
    }
    this.paintOwnGuild()
    tell([TdhwInfoUpdataType.Own])
  }

  private stopAttacks(state: TdhwTeamState): void {
    if (state === Buzhen || state === Revive || state === View) {
      this.isSetAutoBattle = false
    }
    if (state === Revive || state === View) {
      for (const [key, entry] of Object.entries(this.ownConntInfoMap)) {
        if (entry?.state === Battle) {
          delete this.ownConntInfoMap[key]
        }
      }
    }
  }

  setBuildToGuildList({ guild_home = [] }: Message<'Tdhw_Homes'>): void {
    for (const { key, value } of guild_home) {
      this.buildingOf(value).initHomeGuildId = key
      const color = TdhwBuildIdColor[value] ?? UNKNOWN_COLOUR
      Object.assign(this.guildOf(key), { initHomeId: value, color })
      if (color === TdhwColor.B13) {
        this.B14Guild = key
      }
    }
    this.paintOwnGuild()
  }

  // ---------------------------------------------------------------- rankings, results, reports

  onTdhwRankGuild(row: GuildRankRow): void {
    settle([TdhwEvent.GuildRank, row])
  }

  onTdhwRankPerson(row: RoleRankRow): void {
    settle([TdhwEvent.RoleRank, row])
  }

  onTdhwSelfRank(own: Message<'Tdhw_Place'>): void {
    settle([TdhwEvent.OwnGuildRank, own])
  }

  onTdhwResult(result: Message<'Tdhw_Result'>): void {
    settle([TdhwEvent.Result, result])
  }

  onCheckRoleInfo(lineUp: Message<'Tdhw_Formation'>): void {
    settle([TdhwEvent.Team, lineUp])
  }

  setGuildMembers(members: readonly MemberRow[]): void {
    this.members.value = members
  }

  /** Undefined before the server has sent them. */
  getGuildMembers(): readonly MemberRow[] | undefined {
    return this.members.value
  }

  setReportInfo({ role_id, report }: Message<'Tdhw_Reports'>): void {
    this.reports.set(role_id, report)
  }

  getReportByRoleId(roleId: string): readonly ReportRow[] | undefined {
    return this.reports.get(String(roleId))
  }

  clearReportMap(roleId: string): void {
    this.reports.delete(String(roleId))
  }

  // ---------------------------------------------------------------- badges and announcements of stages

  private get isOpen(): boolean {
    const isOpen = GameUtils.isOpenUIID(uiidOf('ZiroDuvSearonWin'))
    if (!isOpen) {
      log.custom.warn('the war of guilds is not open yet')
    }
    return isOpen
  }

  /** What the guild has and needs to sign up: members, their sign-ins of this week, and power. */
  get needs(): readonly (readonly [value: number, needed: number])[] {
    const { min_member_count, min_sign_count, min_power } = warConfig()
    const { guild_id, memberList, myGuildDt } = models.GuildModel
    return [
      [memberList.get(String(guild_id))?.size ?? 0, min_member_count],
      [this.matchState.sign_num ?? 0, min_sign_count],
      [Number(myGuildDt.guild_power ?? 0), min_power],
    ]
  }

  get isFit(): boolean {
    return this.needs.every(([value, needed]) => value >= needed)
  }

  private get canSign(): boolean {
    const { stage, apply_time } = this.matchState
    return !!models.GuildModel.guild_id && stage === BaoMing && !apply_time && this.isFit
  }

  private get canFight(): boolean {
    const { stage, apply_time } = this.matchState
    return !!models.GuildModel.guild_id && BATTLE.includes(stage) && !!apply_time && this.ownTeamState !== View
  }

  protected override checkRed(): void {
    const canSign = this.canSign && this.isOpen
    const canFight = this.canFight && this.isOpen
    zq.rd.setRdTimes(ZiroDuvVal.Red.BaoMing, Number(canSign))
    zq.rd.setRdTimes(ZiroDuvVal.Red.CanBattle, Number(canFight))
    zq.rd.setRdTimes(ZiroDuvVal.Red.MainId, Number(canSign || canFight))
  }

  /**
   * Announces each stage once, to players who can sign up or fight; a player who was called to the battle isn't called again.
   * True when the stage should be announced now.
   */
  checkZiroDuvTipBattleView(open = false): boolean {
    const { stage } = this.matchState
    const view = uiidOf('ZiroDuvTipBattleView')
    if (zq.module.has(view)) {
      this.paiFace = stage ?? TdhwMathStage.Unkown
      return false
    }
    if (!this.isOpen) {
      return false
    }
    if (this.isEnterSenen) {
      this.paiFace = stage ?? TdhwMathStage.Unkown
      return false
    }
    if (!stage || !(this.canSign || this.canFight)) {
      return false
    }
    const wasCalled = this.paiFace === stage || this.paiFace === SafeBattle || this.paiFace === HunBattle
    if (wasCalled || !GlobalVar.isEnterGame) {
      return false
    }
    if (zq.layerMgr.isUndisturbed) {
      if (open) {
        this.callLater()
      }
      return false
    }
    this.paiFace = stage
    if (open) {
      zq.module.open(view)
    }
    return true
  }

  /** Announces the stage after the end of a fight or a quiz. */
  private callLater(): void {
    zq.timer.unschedule(this.call)
    this.call = zq.timer.scheduleOnce(() => this.checkZiroDuvTipBattleView(true), LOOK_AGAIN)
  }
}

/** Counts down to 0; false if the time was already over. */
function countDown(one: { time?: number }, seconds: number): boolean {
  const left = (one.time ?? 0) - seconds
  one.time = Math.max(0, left)
  return left >= 0
}
