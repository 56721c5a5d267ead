import { fightModeOf } from '../app/fightModes'
import { Handler } from '../app/Handler'
import { GameEvent, models } from '../app/registry'
import { Tip } from '../app/tips'
import { MathUtls } from '../app/utils/MathUtls'
import { zq } from '../app/zq'
import { log } from '../framework'
import { battleDebug } from './battleLog'
import { BlackBoardEnum } from './blackboard'
import { BattleType } from './FightConst'
import type { FightDataVO } from './FightDataVO'
import { FightHost, totalTime } from './FightHost'
import { BattleCmdType, type FightCommand } from './fightCommands'
import { gJBattleType, QuMuiTeam } from './fightTypes'
import { fetchResultWindow, openResultWindow } from './resultWindow'
import { sendEndRequest, wasInVain } from './service/endRequest'
import { isRivalSlot } from './slots'
import { presentation, stages } from './stage'

const DEFAULT_ROUNDS = 60
/** a fight that is lost sooner than this after its start shows no panel */
const SHOWN_LOSS = 700

/** The steps at the end of a fight that was shown or skipped. */
export class FightEnd extends FightHost {
  /** torch and tap hits that landed in the current idle fight */
  fireActNum = 0
  /** stages whose lost-wave panel the player has switched off for this session */
  readonly guaJiShowStates: number[] = []
  /** stage whose loss was last told over another page */
  private toldLoss = 0

  onEndBefore(fightType: string, jumped = false, batch = 0): void {
    if (gJBattleType.includes(fightType)) {
      this.endIdleFight(fightType)
      return
    }
    this.battleing = false
    const { chain } = fightModeOf(fightType)
    if (chain?.isOn()) {
      chain.goOn(fightType, batch, jumped)
      return
    }
    if (QuMuiTeam.includes(fightType)) {
      zq.fightCache.setFightsCurIndex(fightType, zq.fightCache.getFightMaxIndex(fightType))
    }
    this.onEnd(fightType, batch)
  }

  // ---------------------------------------------------------------- the idle fight

  private endIdleFight(fightType: string): void {
    const fight = this.fightOf(fightType)
    if (!fight) {
      return
    }
    if (!fight.result && fight.curRound < (fight.round || DEFAULT_ROUNDS) && fight.getAliveTeam()) {
      log.custom.warn('出现战斗逻辑影响战斗失败，通过回合判断纠正战斗为成功')
      fight.result = true
    }
    if (fight.result || !this.showLostWave(fight)) {
      this.endGuaJi(fightType)
    }
  }

  /** True when the panel is open: the fight ends when it closes. */
  private showLostWave(fight: FightDataVO): boolean {
    const { fightId, fightType } = fight
    const stage = Number(this.extData(fightId)?.guanke ?? 1)
    const panel = stages.home?.losePanel
    if (!panel || this.guaJiShowStates.includes(stage) || totalTime() - this.guaJiShowLoseTime <= SHOWN_LOSS) {
      return false
    }
    panel.node.active = true
    panel.setKua(stage)
    panel.onAdded({ fightType, handler: Handler.create(this, this.endLostWave, [fight], true) })
    // a player who is stuck there and looks at another page is told once, and not as if another fight were lost
    if (this.guaJiIsOver && !stages.fight && this.toldLoss !== stage) {
      this.toldLoss = stage
      zq.module.toast(Tip.stageIsLost, false, [String(stage)])
    }
    return true
  }

  /** Behind the panel the wave may have begun anew, as after a reconnect. */
  private endLostWave(fight: FightDataVO): void {
    if (this.fightOf(fight.fightType) === fight) {
      this.endGuaJi(fight.fightType)
    }
  }

  endGuaJi(fightType: string): void {
    const fight = this.fightOf(fightType)
    if (!fight) {
      return
    }
    this.valBattleResults(fightType)
    zq.gms.dispatchEvent(GameEvent.GuaJiLose, fight)
    zq.fightCache.clearFightTypeCache(fightType)
    zq.gms.dispatchEvent(GameEvent.CollectExploreDrop)
  }

  setGuaJiGuanKaState(stage: number, muted: boolean): void {
    const at = this.guaJiShowStates.indexOf(stage)
    if (muted && at < 0) {
      this.guaJiShowStates.push(stage)
    } else if (!muted && at >= 0) {
      this.guaJiShowStates.splice(at, 1)
    }
  }

  /** The guide that kept a won idle fight waiting is through. */
  poltComEvent(): void {
    this.guideTime = null
    log.custom.warn(`战斗后引导完成：${this.readIdle(BlackBoardEnum.GuaJiGuideAfterId)}`)
    this.guaJiBattleTree?.eventDispatcher.off('BattlePoltCom', this.poltComEvent, this)
    this.onEndBefore(BattleType.PASS)
  }

  // ---------------------------------------------------------------- other fights

  onJumpFight(fightType: string, batch: number): void {
    this.stopFightTree()
    this.onEndBefore(fightType, true, batch)
  }

  onEnd(fightType: string, batch: number): void {
    const fight = this.fightOf(fightType)
    if (!fight) {
      return
    }
    const before = this.getPbCmdItem(fight.fightId, BattleCmdType.PerSetPage)
    if (fight.isVideo) {
      this.endReplay(fightType, batch, before)
      return
    }
    this.valBattleResults(fightType)
    if (wasInVain(fight)) {
      // the player has been told so, and the values of the result page would be wrong
      presentation.leave(fight)
      return
    }
    zq.gms.dispatchEvent(GameEvent.BattleResult, fight)
    if (!this.openFirstWindow(fightType, before)) {
      this.openResultPage(fightType)
    }
  }

  /** A replay goes back to where it was started from. */
  private endReplay(fightType: string, batch: number, before: FightCommand | null | undefined): void {
    this.openPagesOfReplay(before?.res?.backUIID ?? [])
    if (!this.reopenResult()) {
      stages.fight?.outFightView(fightType, batch)
      zq.fightCache.clearFightTypeCache(fightType)
    }
  }

  openPagesOfReplay(pages: readonly (readonly [uiid: number, viewData?: never])[]): void {
    for (const [uiid, viewData] of pages) {
      zq.module.open(uiid, viewData)
    }
    zq.gms.dispatchEvent(GameEvent.ZiroDuvViewActiveState, true)
  }

  /** False when the replay wasn't started from a result window. */
  private reopenResult(): boolean {
    const common = models.CommonModel
    const origin = common.resultData
    common.resultData = null
    if (origin) {
      zq.module.open(origin.viewID, origin.data)
    }
    return origin !== null
  }

  /** The stored fight can't be had: the result window that asked for it is there again, as it was. */
  onNoReplay(): void {
    const { fights } = models.CommonModel.resultData ?? {}
    if (fights) {
      zq.fightCache.takeBack(fights)
    }
    this.reopenResult()
  }

  /** A window that comes before the result, as for a new record; it goes on by itself when it closes. */
  private openFirstWindow(fightType: string, before: FightCommand | null | undefined): boolean {
    const { perSetUUID, viewData, ifShowPerSetFn, compareValue } = before?.res ?? {}
    if (!perSetUUID || (ifShowPerSetFn && !ifShowPerSetFn(fightType, compareValue))) {
      return false
    }
    const setPageHanlder = Handler.create(this, this.openResultPage, [fightType], true)
    zq.module.open(perSetUUID, Object.assign(viewData ?? {}, { fightType, setPageHanlder }))
    return true
  }

  /** Loads the result page of the fight. */
  async fetchResultPage(fight: FightDataVO): Promise<void> {
    const { fightId, isVideo } = fight
    const { perSetUUID } = this.getPbCmdItem(fightId, BattleCmdType.PerSetPage)?.res ?? {}
    const settlement = this.getPbCmdItem(fightId, BattleCmdType.SettPage)?.res
    if (!isVideo) {
      await Promise.all([fetchResultWindow(fight, settlement), perSetUUID && zq.layerMgr.prepare(perSetUUID)])
    }
  }

  openResultPage(fightType: string): void {
    const fight = this.fightOf(fightType)
    if (fight) {
      const ext = this.getPbCmdItem(fight.fightId, BattleCmdType.ExtData)
      openResultWindow(fight, {
        ext,
        award: this.getPbCmdItem(fight.fightId, BattleCmdType.BattleAward)?.res?.awards,
        settlement: this.getPbCmdItem(fight.fightId, BattleCmdType.SettPage)?.res,
      })
      this.delePbCmdItem(fight.fightId)
    }
  }

  // ---------------------------------------------------------------- the end request

  /** Tells that the fight is over, and sends its end request unless that is out. Once a fight. */
  valBattleResults(fightType: string): void {
    const fight = this.fightOf(fightType)
    if (!fight || fight.isSend) {
      return
    }
    fight.isSend = true
    const { fightId, result } = fight
    const idle = gJBattleType.includes(fightType)
    this.writeIdle(BlackBoardEnum.IsLoseGuaJi, [fightId, !result])
    if (idle) {
      this.stopAttacks()
      this.writeIdle(BlackBoardEnum.ActTimeHurtIdxs, [])
      this.guideTime = totalTime()
      this.showGuidTime = 0
      this.showType = 2
    }
    zq.gms.dispatchEvent(GameEvent.FightDoneEvent, { fightType, fightId: String(fightId), result })
    const request = this.getPbCmdItem(fightId, BattleCmdType.EndReq)
    if (request?.pbId) {
      request.res ??= {}
      this.fillEndRequest(request.res, fight, idle)
      if (idle) {
        // a reconnected player fights the wave again
        zq.net.sendMsg(request.pbId, request.res)
      } else {
        sendEndRequest(request, fight.commands)
      }
    }
  }

  // biome-ignore lint/suspicious/noExplicitAny: each feature has its own end request
  private fillEndRequest(body: any, fight: FightDataVO, idle: boolean): void {
    const { result, startSeed, endSeed, actNumber, playerHps, hurtData } = fight
    body.verify_data = { result: result ? 1 : 2, begin_seed: startSeed, last_seed: endSeed, fight_time: actNumber }
    if (idle && !result) {
      this.gjLeftUnitHps = {}
    }
    const rival = playerHps[1]
    const amounts = {
      damage: String(idle ? (rival?.aHp ?? 0) - (rival?.cHp ?? 0) : (hurtData?.[0].hurtAll ?? 0)),
      n_damage: MathUtls.toOneSimple(fight.hurtAll),
      click_cnt: this.fireActNum,
    }
    for (const [field, amount] of Object.entries(amounts)) {
      if (body[field] !== undefined) {
        body[field] = amount
      }
    }
    if (idle) {
      body.s_damage = `${MathUtls.toOneSimple(fight.maxHurt)} - ${fight.maxHurtName ?? ''}`
      body.show_power = MathUtls.toOneSimple(models.RoleModel.power)
      body.click_damage = this.clickHurt
    }
    if (body.pos_hp) {
      body.pos_hp = this.leftHps(fight, idle && result)
    }
  }

  /** HP of the own units by slot; after a won idle wave the next one begins with them. */
  private leftHps({ unitsInfo, newAddList }: FightDataVO, carryOn: boolean): { key: number; value: string }[] {
    const added = new Set(newAddList?.values())
    return Object.values(unitsInfo)
      .filter(({ idx }) => !isRivalSlot(idx))
      .map(({ idx, hp }) => {
        const left = added.has(idx) ? 0 : Math.max(0, hp)
        if (carryOn) {
          this.gjLeftUnitHps[idx] = left
        }
        return { key: idx, value: String(left) }
      })
  }

  /** Damage of one torch or tap hit. */
  get clickHurt(): number {
    return battleDebug.fire_hurt || Number(models.RoleModel.vo?.click_hurt) || 1000
  }
}
