import { FormConst } from '../app/items/teams/FormConst'
import { GameEvent, models } from '../app/registry'
import { type RequestState, requests } from '../app/requests'
import { zq } from '../app/zq'
import { game, Node } from '../engine'
import { log } from '../framework'
import { ofClient } from '../framework/client'
import { battleConsole, battleDebug } from './battleLog'
import { BlackBoardEnum } from './blackboard'
import { battleTypeOf, EGuaJiSign } from './FightConst'
import { SCENE, totalTime } from './FightHost'
import { BattleCmdType } from './fightCommands'
import type { FightBatches, FightRecord, FightReport, IdleStep } from './fightRecords'
import { IdleAttacks } from './IdleAttacks'
import { isRivalSlot } from './slots'
import { presentation, stages, TickType } from './stage'

/** seconds; longer frames land no attack: something is being loaded then */
const LONGEST_ATTACK_FRAME = 0.04
/** milliseconds after which a fight that should go on is checked, by the reason for which it waits */
const PATIENCE = { 1: 40000, 2: 3300 } as const
const LOG_GAP = 2000
const WAITS: { readonly [state in RequestState]: string } = {
  owed: '服务器还没有确认战斗结果',
  lost: '战斗结果或其确认随连接丢失',
  refused: '服务器拒绝了战斗结果',
  done: '战斗结果已确认，但没有人开始下一关',
}
const COVERED_TICK = 40

/** The bridge from the simulation, which has finished long ago, to playback, which shows it. */
export class FightCtr extends IdleAttacks {
  private static readonly own = ofClient(() => {
    const node = new Node('FightCtr')
    node.persistent = true
    game.root.addChild(node)
    return node.addComponent(FightCtr)
  })

  static get ins(): FightCtr {
    return FightCtr.own()
  }

  btnTorchPos: readonly [x: number, y: number] | undefined = undefined
  /** the first idle step since the start has come */
  isGuaJiStar = false

  override onLoad(): void {
    zq.gms.on(GameEvent.UseTorchIDChange, this.onChangeFireId, this)
    zq.gms.on(GameEvent.ExploreCoverChange, this.onChangeGuaJiSence, this)
    this._gClickTime = 1000 * (zq.cfg?.get('Explore')?.get('Config')?.tap ?? 0.7)
    this.readSpeed()
  }

  override onDestroy(): void {
    zq.gms.off(GameEvent.UseTorchIDChange, this.onChangeFireId, this)
    zq.gms.off(GameEvent.ExploreCoverChange, this.onChangeGuaJiSence, this)
  }

  // ---------------------------------------------------------------- reports

  onReceiveData(report: FightReport): void {
    const { playerinfos } = report
    printReport(report)
    noteStart(playerinfos)
    const before = this.lastFightType()
    if (before && this.fightOf(before)) {
      zq.fightCache.clearFightTypeCache(before)
    }
    zq.fightCache.setFightData(report, true, battleTypeOf(playerinfos.id))
  }

  onReceiveAllData(batches: FightBatches): void {
    const first = batches.res[0]
    if (first) {
      noteStart(first.playerinfos)
    }
    const before = this.lastFightType()
    const shown = before && this.fightOf(before)
    if (shown) {
      stages.fight?.outFightView(before, shown.batch)
      zq.fightCache.clearFightTypeCache(before)
    }
    zq.fightCache.setFightAllData(batches)
  }

  private lastFightType(): string | undefined {
    return this.playFightTree?.blackboard.read(BlackBoardEnum.FightType) as string | undefined
  }

  onStepData(step: IdleStep): void {
    if (!this.isGuaJiStar) {
      this.isGuaJiStar = true
      zq.gms.dispatchEvent(GameEvent.StopModelEvent)
    }
    printReport(step)
    this.writeIdle(BlackBoardEnum.Isclick, false)
    this.isGuaJISend = false
    this._noTeamGuaJi = step.sign === EGuaJiSign.NoTeamAction
    this.writeIdle(BlackBoardEnum.IsResesence, this._noTeamGuaJi)
    this.setFireId(models.ExploreModel.torchID, true)
    zq.fightCache.setGjBattleData(step, battleTypeOf(step.fightId))
    // now a stored report knows its slots too
    const actions: { [slot: string]: number } = {}
    for (const { actData } of step.wave_info) {
      if (actData && isRivalSlot(actData.idx)) {
        actions[actData.idx] = (actions[actData.idx] ?? 0) + 1
      }
    }
    this.writeIdle(BlackBoardEnum.ActIdxs, actions)
  }

  // ---------------------------------------------------------------- every frame

  override update(dt: number): void {
    if (this._noTeamGuaJi || this.fighting) {
      presentation.numbers?.onUpdate()
    }
    const now = totalTime()
    this.watchIdleFight(now)
    if (dt <= LONGEST_ATTACK_FRAME) {
      this.runAttackClock(now)
    }
  }

  /** Starts the next idle fight if it wasn't started after the last one. */
  private watchIdleFight(now: number): void {
    const { guideTime, showType } = this
    if (guideTime === null || now - guideTime <= PATIENCE[showType] || now - this.showGuidTime <= LOG_GAP) {
      return
    }
    this.showGuidTime = now
    log.custom.warn(
      ...(showType === 1 ? ['战斗后引导暂停战斗继续过长'] : ['挂机战斗结束，没有调用下一关', this.whyStill()]),
    )
    if (showType === 2 && this.guaJIData) {
      this.guideTime = null
      this.gjLeftUnitHps = {}
      zq.battleMgr.battlePve(this.curGuaJiId, FormConst.PASS, false, this.guaJIData)
    }
  }

  /** The next wave begins when the server has confirmed the last one. */
  private whyStill(): string {
    const end = this.getPbCmdItem(this.curGuaJiId, BattleCmdType.EndReq)?.pbId
    return WAITS[requests.stateOf(end ?? 0) ?? 'owed']
  }

  // ---------------------------------------------------------------- the home page

  /** The power-saving screen has come, or gone. */
  onChangeGuaJiSence(_event: string, payload: { is_cover: boolean } | undefined): void {
    if (!payload) {
      return
    }
    const { is_cover } = payload
    const { numbers } = presentation
    if (!is_cover && numbers) {
      numbers.clear()
      numbers.curSceneType = SCENE.IDLE
    }
    this.guaJiIsOver = is_cover
    const tree = this.guaJiBattleTree
    if (tree) {
      tree.tickSeconds = COVERED_TICK
      tree.tickType = is_cover ? TickType.FIXED_SECONDS : TickType.EVERY_FRAME
    }
    stages.idle?.setOverStateView(is_cover)
  }

  /** Where the torch button is, seen from the idle scene. @public */
  getBtnTorchPos(): readonly [x: number, y: number] | undefined {
    const button = stages.home?.torchButton
    if (!this.btnTorchPos && button && stages.idle) {
      const world = button.worldPosition
      const { x, y } = stages.idle.node.toLocal(world.x, world.y)
      this.btnTorchPos = [x, y]
    }
    return this.btnTorchPos
  }
}

function printReport(report: unknown): void {
  if (battleDebug.isLogBattle) {
    battleConsole.log(JSON.stringify(report))
  }
}

/** Logs the time of the simulation; from here on the fight's time counts for the preparation of playback. */
function noteStart(fight: FightRecord): void {
  const now = totalTime()
  log.custom.info(`战斗id: ${fight.id}，计算用时：${fight.start_time ? Math.round(now - fight.start_time) : 0}`)
  fight.start_time = now
}
