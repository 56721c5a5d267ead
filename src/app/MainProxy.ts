import { Ask, Tell } from '../../proto'
import { NOTHING } from '../../proto/nothing'
import { storage } from '../framework'
import { log } from '../framework/log'
import type { ModuleRecord } from './BaseModuleData'
import { BaseProxy } from './BaseProxy'
import { CrossModel } from './CrossModel'
import { GmsMgr } from './GmsMgr'
import { LING_QI } from './items/things'
import { type MessageBody, models, shared, UIID } from './registry'
import { requests } from './requests'
import { followLogins } from './rollCall'
import { sendLostClaims } from './surely'
import { zq } from './zq'

type Pair<T> = { key: number; value: T }
type Award = Pair<number | string>

const PING_CHECK_SECONDS = 3
const FORCE_UPDATE_DELAY = 3
const BANNED = 999

/** The connection itself, and the pushes that no feature's proxy owns. */
export class MainProxy extends BaseProxy {
  private pingCheck: string | null = null

  override initEvents(): void {
    this.initLoginEvents()
    this.initDataEvents()
    this.initServerEvents()
    this.initFeatureEvents()
  }

  private initLoginEvents(): void {
    // requests that were sent without a connection are lost, too
    GmsMgr.on('GameServerDisConnect', requests.cut, this)
    GmsMgr.on('GameReconnectSuc', requests.lost, this)
    GmsMgr.on('LoginSuccess', requests.renewed, this)
    GmsMgr.on('ToldAnew', sendLostClaims, this)
    followLogins()
    this.onMsg(Tell.login, this.resLogin)
    this.onMsg(Tell.roleMissing, this.resCreateRole)
    this.onMsg(Tell.heartbeat, this.resHeartbeat)
    this.onMsg(Tell.ping, this.resPing)
    this.onMsg(Tell.zippedMessages, this.resZipIds)
    this.onMsg(Tell.role, this.resRoleInfo)
    this.onMsg(Tell.playerCame, () => log.net.warn('玩家上线了'))
    this.onMsg(Tell.playerGone, () => log.net.warn('玩家离线了...'))
    this.onMsg(Tell.kickedOff, this.resKickOff)
    this.onMsg(Tell.echo, () => this.sendMsg(Ask.echo, NOTHING))
  }

  private initDataEvents(): void {
    this.onMsg(Tell.moduleData, this.resModuleData)
    this.onMsg(Tell.tip, this.resTip)
    this.onMsg(Tell.award, (_, body) => models.CommonModel.onResAward(body))
    this.onMsg(Tell.done, this.resUserActionSuc)
    this.onMsg(Tell.closeData, (_, body) => models.CommonModel.onResCloseData(body))
    this.onMsg(Tell.powerChanged, this.resPowerUpdate)
    this.onMsg(Tell.announcement, (_, body) => models.BroadcastModel.onResBackendBroadcast(body))
    this.onMsg(Tell.trackedEvent, (_, body) => shared.SdkUtils?.trackEventById(body.id))
  }

  private initServerEvents(): void {
    this.onMsg(Tell.server, (_, body) => models.ServerModel.setServerInfo(body))
    this.onMsg(Tell.serverVersions, (_, body) => models.ServerModel.showServerVersion(body))
    this.onMsg(Tell.season, this.resCross)
    this.onMsg(Tell.serverList, (_, body) => {
      models.ServerModel.serverList = body.server_id_list
    })
    this.onMsg(Tell.forcedUpdate, this.resForceUpdate)
  }

  private initFeatureEvents(): void {
    this.onMsg(Tell.battleResult, (_, body) => zq.fightCache.updateBattleResult(body))
    this.onMsg(Tell.battleLog, this.resBattleLog)
    // the report of a battle that this client has played itself
    this.onMsg(Tell.playedBattle, () => {})
    this.onMsg(Tell.stageFights, (_, body) => models.ExpFightCfgModel.onResFightCfgs(body))
    this.onMsg(Tell.stageWave, (_, body) => models.ExpFightCfgModel.onResExpCfgs(body))

    this.onMsg(Tell.awayBattle, this.resOfflineIdle)
    this.onMsg(Tell.hunts, this.resOfflineIdle2)
    this.onMsg(Tell.huntResult, (_, result) => models.ExploreModel.showHunt(result))
    this.onMsg(Tell.idleIncome, (_, body) => models.ExploreModel.setExploreAward(body.award))
    this.onMsg(Tell.idleClock, (_, body) => models.ExploreModel.onResGuajiAddClockSlot(body))
    this.onMsg(Tell.idleStore, this.resIdleAwards)
    this.onMsg(Tell.idleBlessing, (_, body) => models.ExploreModel.onResBless(body))
    this.onMsg(Tell.passAwards, (_, body) => models.ExploreModel.updateLotteryInfo(body))
    this.onMsg(Tell.guide, this.resGuideDone)

    this.onMsg(Tell.mine, (_, body) => models.MiningModel.updataMapInfo(body))
    this.onMsg(Tell.dugByItself, (_, body) => models.MiningModel.aiMiningBack(body))
    this.onMsg(Tell.mineTargets, (_, body) => models.MiningModel.updateAISelectTarget(body))
    this.onMsg(Tell.minerAhead, (_, body) => models.MiningModel.upDateRoledata(body))
    this.onMsg(Tell.mineFault, this.resMiningError)
    this.onMsg(Tell.trialStars, (_, body) => models.NineTrialsModel.initData(body))
    this.onMsg(Tell.trialStarsOfChapter, (_, body) => models.NineTrialsModel.updateData(body))
    this.onMsg(Tell.rebate, (_, body) => models.ChargeModel.onResVipRebateImgUrl(body))
    this.onMsg(Tell.secondRebate, (_, body) => models.ChargeModel.onResVipRebateImgUrl2(body))
  }

  reqLogin(): void {
    const { uid, gcid, token } = models.AccountModel
    const { server, is_history } = models.ServerModel
    models.MsgModel.isSucLogin = false
    this.sendMsg(Ask.login, {
      uid,
      gcid: Number(gcid),
      exchange_gcid: Number(server.exchange_gcid || gcid),
      nid: server.getLoginServerNid(),
      loginCount: models.CommonModel.loginCount,
      time: 0,
      // hosts without sessions have nothing to show
      token: token || 'null',
      is_history: is_history ? 1 : 0,
    })
  }

  reqPing(): void {
    zq.gameMgr.setPingBack(false)
    this.cancelPingCheck()
    this.pingCheck = zq.timer.scheduleOnce(() => {
      this.pingCheck = null
      zq.gameMgr.checkPingBack()
    }, PING_CHECK_SECONDS)
    this.sendMsg(Ask.ping, NOTHING)
  }

  private cancelPingCheck(): void {
    if (this.pingCheck) {
      zq.timer.unschedule(this.pingCheck)
      this.pingCheck = null
    }
  }

  reqRoleInfo(body: { role_id: number | string; server_nid?: number }): void {
    this.sendMsg(Ask.player, { ...body, role_id: String(body.role_id) })
  }

  reqGuideDone(id: number): void {
    this.sendMsg(Ask.endGuide, { id })
  }

  reqGuideSave(lastId: number, jump: number): void {
    this.sendMsg(Ask.saveGuide, { last_id: lastId, jump })
  }

  reqAddClockShare(
    serverNid: number = models.ServerModel.server.id,
    roleId: number | string = models.RoleModel.role_id,
    shareOpenId = 'openID_AAA',
    openId = 'openID_BBB',
  ): void {
    this.sendMsg(Ask.inviteToIdleClock, {
      share_server_nid: serverNid,
      share_role_id: String(roleId),
      share_open_id: shareOpenId,
      open_id: openId,
    })
  }

  reqDemonSweep(type: number, oneKey: number): void {
    this.sendMsg(Ask.sweepDemons, { type, one_key: oneKey })
  }

  reqMineUnit(depth: number, x: number, y: number, item: number): void {
    this.sendMsg(Ask.dig, { depth, x, y, item })
  }

  /** Automatic mining: 1 starts it, 2 stops it. */
  reqMineAi(status: number): void {
    this.sendMsg(Ask.digByItself, { status })
  }

  reqMineScoreAward(): void {
    this.sendMsg(Ask.exchangeMineScore, NOTHING)
  }

  reqMineInfo(): void {
    this.sendMsg(Ask.mine, NOTHING)
  }

  reqMineAiTarget(ids: MessageBody<typeof Ask.saveMineTargets>['ids']): void {
    this.sendMsg(Ask.saveMineTargets, { ids })
  }

  /** Sweep of the nine trials. */
  reqJctjSaodan(): void {
    this.sendMsg(Ask.sweepTrials, NOTHING)
  }

  reqJctjStarAward(id: number, key: number): void {
    this.sendMsg(Ask.claimTrialStars, { id, key })
  }

  private resLogin(_: string, body: { role_id: number; login_count: number }): void {
    requests.done(Ask.login)
    models.RoleModel.updateInfo({ info: { role_id: body.role_id } }, true, true)
    models.RoleModel.loginSuccess = true
    models.CommonModel.loginCount = body.login_count
    GmsMgr.dispatchEvent('LoginSuccess')
  }

  private resCreateRole(_: string, body: { login_count: number; invitation_code: number }): void {
    requests.done(Ask.login)
    models.CommonModel.loginCount = body.login_count
    GmsMgr.dispatchEvent('OpenOrCloseCreateRole', { open: true, should_invite: body.invitation_code === 1 })
  }

  private resHeartbeat(_: string, body: { server_time: number }): void {
    models.CommonModel.serverTime = body.server_time
    zq.timer.setServerTime(body.server_time)
    this.sendMsg(Ask.heartbeat, NOTHING)
  }

  private resPing(): void {
    requests.done(Ask.ping)
    zq.gameMgr.setPingBack(true)
    this.cancelPingCheck()
  }

  private resZipIds(_: string, body: { list?: number[] }): void {
    models.MsgModel.setZipIds(body.list ?? [])
  }

  private resRoleInfo(_: string, body: { info?: { role_id?: number } }): void {
    if (body.info?.role_id) {
      storage.setUser(body.info.role_id)
      models.RedModel.updateDayRed()
    }
  }

  private resKickOff(_: string, body: { msg: number }): void {
    if (body.msg === BANNED) {
      zq.gameMgr.putOut()
      zq.module.open(UIID.FengjinAlertWin, { dec: 'common.fenjing' })
    } else {
      zq.gameMgr.showNetError('', { dec: 'common.kick_off', single: true })
    }
  }

  private resModuleData(
    _: string,
    body: { type: number; op: number; data?: Pair<number>[]; strings?: Pair<string>[] },
  ): void {
    const record: ModuleRecord = {}
    for (const { key, value } of body.data ?? []) {
      record[key] = Number(value)
    }
    for (const { key, value } of body.strings ?? []) {
      record[key] = String(value)
    }
    zq.cache.setDatas(body.type, record, true, body.op)
  }

  private resTip(_: string, body: MessageBody<typeof Tell.tip>): void {
    if (body.req_id) {
      requests.refused(body)
    }
    models.CommonModel.onResTip(body)
  }

  private resUserActionSuc(_: string, body: { req_id: number }): void {
    requests.done(body.req_id)
    GmsMgr.dispatchEvent(`ResUserActionSuc_${body.req_id}`)
    if (body.req_id && !models.CombatModel.isDelay(body.req_id)) {
      models.CombatModel.checkCombatInterest(body.req_id)
    }
  }

  private resPowerUpdate(): void {
    models.CombatModel.checkCombatInterest()
  }

  private resCross(_: string, body: CrossModel['crossData'] & object): void {
    CrossModel.ins.crossData = body
    models.ServerModel.dlc = body.dlc
    models.ServerModel.next_dlc = body.next_dlc ?? 0
  }

  private resForceUpdate(_: string, body: MessageBody<typeof Tell.forcedUpdate>): void {
    zq.timer.scheduleOnce(() => zq.gameMgr.checkForceUpdate(body), FORCE_UPDATE_DELAY)
  }

  private resBattleLog(_: string, body: { uuid?: string }): void {
    if (body.uuid) {
      log.business.warn(`当前战斗日志url:${zq.battleMgr.battleHttpUrl}log/${body.uuid}`)
    }
  }

  private resOfflineIdle(_: string, body: MessageBody<typeof Tell.awayBattle>): void {
    models.ExploreModel.setOfflineGk(body)
    GmsMgr.dispatchEvent(`SeqPopOptContinue_${UIID.ExploreHookWin}`)
  }

  private resOfflineIdle2(_: string, body: MessageBody<typeof Tell.hunts>): void {
    models.ExploreModel.setOfflineGk2(body)
    GmsMgr.dispatchEvent(`SeqPopOptContinue_${UIID.ExploreHook2Win}`)
  }

  private resIdleAwards(_: string, { reward = [], drop = [] }: { reward?: Award[]; drop?: Award[] }): void {
    const isFirst = (award: Award) => award.key === LING_QI
    models.ExploreModel.setGjAwards([...reward.filter(isFirst), ...reward.filter((one) => !isFirst(one)), ...drop])
  }

  private resGuideDone(_: string, body: { last_id: number; list?: number[]; jump: number }): void {
    zq.guide.resumeGuideId = body.last_id
    zq.guide.setDoneId(body.list ?? [])
    if (zq.guide.recDealy) {
      zq.guide.superJump = !!body.jump
    }
  }

  private resMiningError(_: string, body: { depth: number; msg: string; map: unknown }): void {
    log.custom.info(`当前地图顶部深度${body.depth}, 错误信息：${body.msg}, 地图数据: ${JSON.stringify(body.map)}`)
  }
}
