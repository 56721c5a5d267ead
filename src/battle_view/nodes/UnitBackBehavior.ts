/*
 * Decides once per bout whether the acting unit walks home, waits first, is put back at once or
 * stays out, and lets the tree go on when that is settled. onUpdate() waits for
 * actComBehaviorDone, then decide() looks at the next bout and ends in finish() or check(), which
 * may call goBack() now or after a delay. The walk field holds the progress: null means undecided,
 * and its isOver ends the node. onEnd() then puts away fairies and the idle fight's bookkeeping.
 */
import { zq } from '../../app/zq'
import { BlackBoardEnum } from '../../battle/blackboard'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { FightBoutVO } from '../../battle/report/FightBoutVO'
import { isRivalSlot, shenTongIdx, xianLvIdx } from '../../battle/slots'
import type { SkillEffectClientRow } from '../../battle/tables'
import { TaskStatus, totalTime } from '../bt/constants'
import type { SharedBoolean } from '../bt/shared'
import { FightMoveCtr, isUnitMove } from '../moves/FightMoveCtr'
import { MOVE_CONST } from '../moves/MOVE_CONST'
import { Facing } from '../scene/BaseUnit'
import { showBlackView } from '../scene/drawOrder'
import type { PartnerUnit } from '../scene/PartnerUnit'
import { getIdxPos } from '../scene/positions'
import { FightBaseBeHavior } from './FightBaseBeHavior'
import { setAlpha } from './UnitActBehavior'
import { isOwnAction } from './UnitMoveBehavior'
import { Walk } from './Walk'

/**
 * Duration of the way home at normal speed; at double speed it is 0.1.
 */
const STEP = 0.2

/** Sends the acting unit home when its animation is over, unless it goes on acting in the next bout. */
export class UnitBackBehavior extends FightBaseBeHavior {
  /** the acting unit's animation is over */
  actComBehaviorDone!: SharedBoolean
  /**
   * Null until decide() has run, which keeps the decision from being made twice.
   */
  private walk: Walk | null = null
  /** milliseconds that the unit stays, and since when */
  private stays = 0
  private since = 0

  override onStart(): boolean {
    this.walk = null
    this.stays = 0
    return this.getFightData() !== undefined
  }

  override onUpdate(): TaskStatus {
    const held = this.held()
    if (held !== undefined) {
      return held
    }
    if (!this.walk) {
      const fight = this.getFightData()
      if (!this.actComBehaviorDone.value || !fight) {
        return fight ? TaskStatus.Running : TaskStatus.Failure
      }
      // This Walk stands for "decided but not over" while the unit stays; finish() and goBack()
      // replace it.
      this.walk = new Walk()
      this.decide(fight, fight.getCurBoutInfo())
    }
    if (this.stays > 0 && totalTime() - this.since >= this.stays) {
      // Cleared first, so that later updates do not send the unit off again.
      this.stays = 0
      this.goBack()
    }
    return this.walk.isOver ? TaskStatus.Success : TaskStatus.Running
  }

  private finish(): void {
    this.walk = Walk.done()
  }

  // ---------------------------------------------------------------- units that walk home

  private decide(fight: FightDataVO, bout: FightBoutVO | undefined): void {
    // What follows depends on the next bout. The same actor stays where it is; another actor, or
    // the end of the fight, lets this one go through check(). The unit kept under OwnIdx is sent
    // home only when nobody else is about to answer, so it stays out in the branch where a
    // different unit acts next.
    const board = this.blackboard
    // Must come first, because faceForward(), check() and goBack() all ask isCombo.
    this.closeCombo()
    const actor = bout?.atkIndex
    const own = board.read<number>(BlackBoardEnum.OwnIdx)
    const sendOwn = () => {
      // If the kept unit is the actor itself, its return is settled by check() and must not be
      // started twice.
      if (own && own !== actor) {
        this.sendOwnBack(own)
      }
    }
    if (!bout?.actData) {
      sendOwn()
      this.check(bout, false)
      return
    }
    // faceForward() reads SelMoveIdx, so the key may only be deleted after it.
    this.faceForward(actor as number)
    board.delete(BlackBoardEnum.SelMoveIdx)
    if (fight.isLastBount()) {
      sendOwn()
      board.delete(BlackBoardEnum.PassiveIdx)
      // The flag for the last bout sends the actor home even if the bout does not ask for it.
      this.check(bout, true)
      return
    }
    const next = fight.getBoutInfoByBout(fight.currentBout + 1)?.actData
    if (next && isOwnAction(next)) {
      sendOwn()
      this.check(bout, false)
    } else if (next && next.idx === actor) {
      this.finish()
    } else if (next) {
      board.delete(BlackBoardEnum.PassiveIdx)
      this.check(bout, false)
    } else if (this.idle && zq.battleMgr.isOpenFire && !bout.isNeed) {
      // In the idle fight the next bout may not be there yet while fire is open, so the unit holds
      // its place.
      this.finish()
    } else {
      sendOwn()
      board.delete(BlackBoardEnum.PassiveIdx)
      this.check(bout, false)
    }
  }

  private closeCombo(): void {
    const board = this.blackboard
    // Only a clear true keeps the combo open; a missing key or false ends it. The check below asks
    // isCombo afresh, after this write.
    if (this.isCombo && board.read(BlackBoardEnum.IsNextLian) !== true) {
      board.write(BlackBoardEnum.IsLianAct, false)
      board.delete(BlackBoardEnum.LianActSelIdx)
    }
    if (!this.isCombo) {
      board.delete(BlackBoardEnum.PreXianLvSkillIdx)
    }
  }

  private faceForward(actor: number): void {
    const unit = this.unitAt(actor)
    if (!unit) {
      return
    }
    const aim = this.blackboard.read<number>(BlackBoardEnum.SelMoveIdx)
    // Slots 50 or more apart leave the facing alone: actor 3 with aim 52 turns forward, with aim
    // 53 it does not.
    if (aim && Math.abs(aim - actor) < 50) {
      unit.setDir(isRivalSlot(actor) ? Facing.LEFT : Facing.RIGHT)
    }
    unit.isMove = false
    // In a combo the unit keeps the speed that its action has set.
    if (!this.isCombo) {
      unit.setTimeScale(this.timeScale)
    }
    unit.setUiViewOpacity(255)
  }

  private check(bout: FightBoutVO | undefined, isLast: boolean): void {
    const actor = bout?.atkIndex
    const stays = (bout?.skillCfg as SkillEffectClientRow | undefined)?.action_delay ?? 0
    // A delay counts only outside a combo and when the bout asks for the return. With action_delay
    // 600 at double speed the unit stays 300 milliseconds, and onUpdate() calls goBack()
    // afterwards.
    if (actor && bout?.isNeed && !this.isCombo && stays > 0) {
      this.stays = stays / this.timeScale
      this.since = totalTime()
    } else if (actor && (bout?.isNeed || isLast)) {
      this.goBack()
    } else {
      this.finish()
    }
  }

  // ---------------------------------------------------------------- the way home

  private goBack(): void {
    const bout = this.getFightData()?.getCurBoutInfo()
    const slot = bout?.atkIndex
    const unit = this.unitAt(slot)
    // In a combo the unit will act again, so it stays out and only its bar returns.
    if (!unit?.vo || !slot || this.isCombo) {
      unit?.setUiViewOpacity(255)
      this.finish()
      return
    }
    if (this.battleSence) {
      showBlackView(this.battleSence)
    }
    const row = this.skillRow(bout?.actData?.skillId ?? 0, slot)
    const isFairy = xianLvIdx.includes(slot)
    // A skill without a row is treated as one that goes to the centre of the scene. Fairies never
    // walk.
    if (isUnitMove(row?.act_trigger ?? MOVE_CONST.SCENE_CENTER) && !isFairy) {
      this.walk = new Walk(unit)
      this.sendHome(unit, this.walk, row?.is_teleport)
      return
    }
    showBar(unit)
    if (!isFairy) {
      // A unit whose skill needs no walk is set on its place directly, which also corrects any
      // offset.
      unit.node.setPosition(...getIdxPos(slot, this.idle))
    }
    this.finish()
  }

  /**
   * With a Walk the node waits for the way to end; with null the unit walks while the tree goes
   * on.
   */
  private sendHome(unit: PartnerUnit, done: Walk | null, teleport?: number): void {
    const way = FightMoveCtr.ins.executeMove(unit.node, MOVE_CONST.MOVE_BACK, {
      tarUnit: unit,
      done,
      duration: STEP / this.timeScale,
      isGuaJi: this.idle,
      teleport,
      endFun: () => showBar(unit),
    })
    if (done) {
      done.way = way
    }
  }

  /** Sends the acting unit home, which was still away while others answered; the bout doesn't wait for it. */
  private sendOwnBack(slot: number): void {
    // Forgotten before the walk starts, so the same unit is not sent home again by a later bout.
    this.blackboard.delete(BlackBoardEnum.OwnIdx)
    const unit = this.unitAt(slot)
    if (unit?.vo && !xianLvIdx.includes(slot)) {
      this.sendHome(unit, null)
    }
  }

  // ---------------------------------------------------------------- the end

  override onEnd(): void {
    super.onEnd()
    this.stays = 0
    const { blackboard: board, battleSence: scene, bout } = this
    const slot = bout?.atkIndex
    if (slot && shenTongIdx.includes(slot)) {
      scene?.updateShenTongSkill(3, slot)
    }
    // A fairy vanishes here even if its animation never ended and hideAfterwards() did not get its
    // turn.
    if (slot && xianLvIdx.includes(slot)) {
      if (!this.idle) {
        scene?.updateXianLvSkill(3, slot, bout?.actData?.skillId)
      }
      const unit = this.unitAt(slot)
      if (unit) {
        unit.node.active = false
        setAlpha(unit, 0)
      }
    }
    for (const passive of board.read<number[]>(BlackBoardEnum.ShenTongPassive) ?? []) {
      scene?.updateShenTongSkill(3, passive)
    }
    if (this.idle) {
      this.closeIdleAction(slot)
    }
  }

  private closeIdleAction(slot: number | undefined): void {
    const board = this.blackboard
    // Fire is released only once the combo is over.
    if (!this.isCombo && board.read(BlackBoardEnum.IsShenBattle)) {
      FightCtr.ins.isStopFire = false
      board.write(BlackBoardEnum.IsShenBattle, false)
    }
    if (!slot) {
      return
    }
    board.delete(BlackBoardEnum.ActIdx)
    const actions = board.read<{ [slot: string]: number }>(BlackBoardEnum.ActIdxs)
    // The slot's count of open actions goes down by one: 2 becomes 1, and 1 removes the key.
    // UnitHurtBehavior drops the key when the unit dies, so a missing count is normal.
    if (actions?.[slot] !== undefined) {
      actions[slot]--
      if (actions[slot] <= 0) {
        delete actions[slot]
      }
    }
  }
}

/**
 * A unit without health, or one whose data is gone, gets no bar back at the end of its way.
 */
function showBar(unit: PartnerUnit): void {
  if ((unit.vo?.hp ?? 0) > 0) {
    unit.setUiViewOpacity(255)
  }
}
