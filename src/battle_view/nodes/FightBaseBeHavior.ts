import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { IHurtSign } from '../../battle/BattleUtils'
import { battleConsole, battleDebug } from '../../battle/battleLog'
import { BlackBoardEnum } from '../../battle/blackboard'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { gJBattleType } from '../../battle/fightTypes'
import type { FightBoutVO } from '../../battle/report/FightBoutVO'
import { isRivalSlot } from '../../battle/slots'
import type { SkillEffectClientRow } from '../../battle/tables'
import type { Tween } from '../../engine'
import { log } from '../../framework/log'
import { storage } from '../../framework/storage'
import { Behavior } from '../bt/Behavior'
import { TaskStatus, totalTime } from '../bt/constants'
import { FightMoveCtr } from '../moves/FightMoveCtr'
import { MOVE_CONST } from '../moves/MOVE_CONST'
import { type BattleScene, SceneKind } from '../scene/BattleScene'
import { checkDeath } from '../scene/deaths'
import { showBlackView } from '../scene/drawOrder'
import { noOverGuaJiHandler } from '../scene/idleFight'
import type { PartnerUnit } from '../scene/PartnerUnit'
import { getIdxPos } from '../scene/positions'
import { sceneOf } from '../scene/scenes'
import { getSkillIdBySkinId } from '../scene/skillLooks'
import { hitsOf } from './boutHits'
import { fly8Effect } from './fly8Effect'

const WAITS_FOR_GUIDE = 2
const GUIDE_OVER = 'BattlePoltCom'

/** idle fights whose last enemy has fallen; the rest of their playback is dropped */
const ended = new WeakSet<FightDataVO>()

/** The base of all nodes that play a fight: one pass of the tree shows one bout. */
export class FightBaseBeHavior extends Behavior {
  /** the moment of the bout that a node serves, when its class serves several */
  int_var_index: number | undefined = undefined
  protected tween: Tween | null = null
  protected fightId: number | undefined = undefined
  private guideId: number | undefined = undefined

  override onUpdate(): TaskStatus {
    return TaskStatus.Success
  }

  // ---------------------------------------------------------------- the fight

  get fightType(): string {
    return this.blackboard.read(BlackBoardEnum.FightType) ?? ''
  }

  get senceType(): SceneKind {
    return gJBattleType.includes(this.fightType) ? SceneKind.IDLE : SceneKind.FIGHT
  }

  get idle(): boolean {
    return this.senceType === SceneKind.IDLE
  }

  get battleSence(): BattleScene | null {
    return this.fightType ? sceneOf(this.senceType) : null
  }

  get timeScale(): number {
    return FightCtr.ins.getTimeScale(this.senceType) || 1
  }

  /** the fight is held */
  get isPushed(): boolean {
    return this.blackboard.read(BlackBoardEnum.IsPushed) ?? false
  }

  /** the player wants the idle scene without effects */
  get guaJiSetVaule(): boolean {
    return this.idle && storage.get(StorageKey.GuaJiSmipVuale) === '1'
  }

  /** a unit acts several times in a row without walking back */
  get isCombo(): boolean {
    return this.blackboard.read(BlackBoardEnum.IsLianAct) ?? false
  }

  /** Nothing is to be seen while another page covers the idle scene. */
  get isShown(): boolean {
    return noOverGuaJiHandler(this.senceType)
  }

  unitAt(slot: number | null | undefined): PartnerUnit | null {
    return slot ? (this.battleSence?.getUnitByIdx(slot) ?? null) : null
  }

  /** The look of a skill in the skin of its user. */
  skillRow(skillId: number, slot: number): SkillEffectClientRow | null {
    return zq.cfg
      .get('SkillEffect')
      .get('SkillEffectClient')
      .get(getSkillIdBySkinId(skillId, slot, this.fightType))
  }

  /** The batch that is played; on the fight scene only while it has a bout to show. */
  getFightData(needScene = true): FightDataVO | undefined {
    if (!this.fightType || (needScene && !this.battleSence)) {
      return undefined
    }
    const fight = zq.fightCache.getFightCache(this.fightType)
    if (!fight || (!this.idle && !fight.getCurBoutInfo())) {
      return undefined
    }
    this.fightId = fight.fightId
    return fight
  }

  get bout(): FightBoutVO | undefined {
    return zq.fightCache.getFightCache(this.fightType)?.getCurBoutInfo()
  }

  /** In a while, unless another fight has begun by then: after a lost connection the wave is fought anew. */
  protected inTime(run: () => void, seconds: number): void {
    const { fightType } = this
    const fight = zq.fightCache.getFightCache(fightType)
    zq.timer.scheduleOnce(() => {
      if (zq.fightCache.getFightCache(fightType) === fight) {
        run()
      }
    }, seconds)
  }

  /** In a while, unless that fight is over by then. */
  later(run: () => void, seconds: number): void {
    if (seconds <= 0) {
      run()
      return
    }
    this.inTime(() => {
      if (!this.guaJiCom) {
        run()
      }
    }, seconds)
  }

  /** The result for all nodes of a bout while the fight is paused or over. */
  protected held(): TaskStatus | undefined {
    if (this.isPushed) {
      return TaskStatus.Running
    }
    return this.guaJIEmyIsAllDie() ? TaskStatus.Failure : undefined
  }

  // ---------------------------------------------------------------- the last enemy has fallen

  /** the idle fight is over */
  get guaJiCom(): boolean {
    const fight = zq.fightCache.getFightCache(this.fightType)
    return fight !== undefined && ended.has(fight)
  }

  /** Ends the idle fight as soon as no enemy is left; the pass stops then. */
  guaJIEmyIsAllDie(force = false): boolean {
    if (!this.idle || force) {
      return false
    }
    const fight = this.getFightData()
    if (!fight || fight.getAliveTeam(false) || isRevivalAhead(fight.getCurBoutInfo())) {
      return false
    }
    ended.add(fight)
    this.showDeaths(fight)
    const board = this.blackboard
    board.delete(BlackBoardEnum.IsLianAct)
    board.write(BlackBoardEnum.Isclick, false)
    board.write(BlackBoardEnum.IsResesence, true)
    fight.result = fight.getAliveTeam()
    if (!fight.result) {
      board.write(BlackBoardEnum.IshandClick, false)
      board.write(BlackBoardEnum.AutoIsClick, false)
    }
    this.brightenLater(1 / this.timeScale)
    if (!this.walkHomeBeforeEnd()) {
      this.endLater(1.2 / this.timeScale)
    }
    return true
  }

  /** Ends the bout early: all units that fell in it fall now. */
  private showDeaths({ unitsInfo }: FightDataVO): void {
    for (const { idx } of Object.values(unitsInfo)) {
      checkDeath(this.unitAt(idx), undefined, this.senceType, this.timeScale)
    }
  }

  /** Takes back the darkness of the last skill: the pass stops before the node that does so after other skills. */
  private brightenLater(seconds: number): void {
    this.inTime(() => this.battleSence && showBlackView(this.battleSence), seconds)
  }

  private endLater(seconds: number): void {
    this.inTime(() => this.endGuaJI(), seconds)
  }

  private walkHomeBeforeEnd(): boolean {
    const board = this.blackboard
    const slot = board.read<number>(BlackBoardEnum.ActIdx) ?? 0
    const unit = isRivalSlot(slot) ? null : this.unitAt(slot)
    if (!unit?.vo) {
      return false
    }
    board.delete(BlackBoardEnum.ActIdx)
    const [x, y] = getIdxPos(slot, true)
    if (unit.node.x === x && unit.node.y === y) {
      return false
    }
    const delyTime = 1 / this.timeScale + (board.delete(BlackBoardEnum.WaiTimeBack) ? 1 : 0)
    const duration = 0.3 / this.timeScale
    FightMoveCtr.ins.executeMove(unit.node, MOVE_CONST.MOVE_BACK, {
      tarUnit: unit,
      duration,
      delyTime,
      isGuaJi: true,
      endFun: () => {
        if ((unit.vo?.hp ?? 0) > 0) {
          unit.setUiViewOpacity(255)
        }
      },
    })
    // whether it gets there or not
    this.endLater(delyTime + duration + 0.3)
    return true
  }

  endGuaJI(): void {
    const fight = this.getFightData()
    const cfg = fight && FightCtr.ins.fightCfg(fight.fightId)
    const guide = fight?.result ? cfg?.postwar_guide : undefined
    if (guide) {
      this.guideId = guide
      if (zq.guide.triggerGuide(guide, false) && cfg?.appear === WAITS_FOR_GUIDE) {
        FightCtr.ins.guideTime = totalTime()
        FightCtr.ins.showGuidTime = 0
        FightCtr.ins.showType = 1
        log.custom.warn(`战斗后引导完才能继续：${guide}`)
        this.tree?.eventDispatcher.on(GUIDE_OVER, this.poltComEvent, this)
        return
      }
    }
    this.guideComEndBattle(true, false)
  }

  guideComEndBattle(end = true, trace = true): void {
    FightCtr.ins.guideTime = null
    if (trace && this.guideId) {
      log.custom.warn(`战斗后引导完成：${this.guideId}`)
    }
    if (!end) {
      return
    }
    const { tree, fightType } = this
    const isFlying = fly8Effect(this.battleSence, this.getFightData(), 0.4)
    this.inTime(
      () => {
        if (tree?.isValid) {
          tree.terminate()
          // a bout that was to begin now doesn't
          tree.onBehaviorComplete = () => {
            tree.onBehaviorComplete = null
          }
        }
        FightCtr.ins.onEndBefore(fightType)
      },
      isFlying ? 1 : 0.1,
    )
  }

  poltComEvent(): void {
    this.tree?.eventDispatcher.off(GUIDE_OVER, this.poltComEvent, this)
    if (this.guaJiCom) {
      this.guideComEndBattle(true, true)
    }
  }

  // ---------------------------------------------------------------- the end

  tweenRemoveSelf(): void {
    this.tween?.stop()
    this.tween = null
  }

  override onEnd(): void {
    this.tweenRemoveSelf()
    if (battleDebug.battlePrain) {
      const fight = zq.fightCache.getFightCache(this.fightType)
      const place = `${fight?.currentBout}/${fight?.batchInfo.length}`
      const result = this.status === TaskStatus.Success ? 'success' : 'failure'
      const node = `${this.constructor.name} ${this.int_var_index ?? ''}`
      battleConsole.log(`${this.tree?.constructor.name} ${this.fightType} ${place} ${node} => ${result}`)
    }
  }

  /** Interrupts the node only while it is running. */
  override terminate(): void {
    if (this.entered) {
      // the end of a guide for which it waited is none of the next fight's business
      this.tree?.eventDispatcher.off(GUIDE_OVER, this.poltComEvent, this)
      super.terminate()
    }
    this.status = TaskStatus.Failure
  }
}

/** An enemy that fell comes back in this bout: then the fight is not over. */
const isRevivalAhead = (bout: FightBoutVO | undefined): boolean =>
  hitsOf(bout).some(({ slot, hit }) => isRivalSlot(slot) && hit.hurtSign === IHurtSign.Reborn)
