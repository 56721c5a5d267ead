/*
 * Brings the acting unit of the current bout to its skill's place and sends covering units in
 * front of the ones they protect. On start, go notes the acting slot on the blackboard and then
 * either leaves the unit where it stands or hands it to walkTo; both of these ways go on to cover.
 * With a moving skill but no aim, nothing moves. The walk field ties the start to the updates: the
 * node keeps running until that walk is over, unless held answers first.
 */
import { ActionType } from '../../battle/BattleUtils'
import { BlackBoardEnum } from '../../battle/blackboard'
import type { ActData } from '../../battle/report/BattleRecord'
import type { FightBoutVO } from '../../battle/report/FightBoutVO'
import { isRivalSlot, nPartners, xianLvIdx } from '../../battle/slots'
import type { SkillEffectClientRow } from '../../battle/tables'
import { log } from '../../framework/log'
import { TaskStatus } from '../bt/constants'
import type { SharedBoolean, SharedNumber } from '../bt/shared'
import { FightMoveCtr, isUnitMove } from '../moves/FightMoveCtr'
import { MOVE_CONST } from '../moves/MOVE_CONST'
import { Facing } from '../scene/BaseUnit'
import { showBlackView } from '../scene/drawOrder'
import { isNeedBack } from '../scene/moveTargets'
import type { PartnerUnit } from '../scene/PartnerUnit'
import { FightBaseBeHavior } from './FightBaseBeHavior'
import { Walk } from './Walk'

/**
 * Seconds that a move takes at time scale 1.
 */
const STEP = 0.2
const COMBO_STEP = 0.05

/** The unit moves for an action of its own, not for a passive one. */
export const isOwnAction = ({ actionType }: ActData): boolean =>
  actionType === ActionType.Owner || actionType === ActionType.Again

/** Brings the acting unit to the place of its skill, and covering units in front of those that they protect. */
export class UnitMoveBehavior extends FightBaseBeHavior {
  /**
   * Slot that the unit walks to; it is set in walkTo and reset in onEnd.
   */
  shared_M_A_Idx!: SharedNumber
  shares_M_A_BlackView!: SharedBoolean
  /**
   * The one walk that onUpdate waits for; other units may still be moving when it is over.
   */
  private walk = Walk.done()

  override onStart(): boolean {
    // A finished walk is the default, so a bout that moves nobody isn't waited for, nor is the
    // walk of an earlier bout.
    this.walk = Walk.done()
    const bout = this.getFightData()?.getCurBoutInfo()
    if (!this.getFightData()) {
      return false
    }
    const action = bout?.actData
    const known = bout?.skillCfg as SkillEffectClientRow | undefined
    const unit = this.unitAt(action?.idx)
    // The row found for this skill and slot is preferred; the bout's own skillCfg is the fallback,
    // and without it nothing moves at all.
    if (this.blackboard.read(BlackBoardEnum.IsGoAction) && bout && action && known && unit) {
      this.go(bout, action, this.skillRow(action.skillId, action.idx) ?? known, unit)
    }
    return true
  }

  private go(bout: FightBoutVO, action: ActData, row: SkillEffectClientRow, unit: PartnerUnit): void {
    const board = this.blackboard
    const slot = action.idx
    const aim = board.read<number>(BlackBoardEnum.SelMoveIdx)
    // Has to be read before LianActSelIdx is overwritten below, or each combo blow would seem to
    // be at its target already.
    const isThere = this.isCombo && aim === board.read(BlackBoardEnum.LianActSelIdx)
    this.shares_M_A_BlackView.value = false
    if (this.isCombo) {
      board.write(BlackBoardEnum.LianActSelIdx, aim)
    }
    unit.isMove = true
    // A missing act_trigger counts as SCENE_CENTER; a trigger that is no unit move becomes
    // NO_MOVE.
    const move = isUnitMove(row.act_trigger ?? MOVE_CONST.SCENE_CENTER)
      ? (row.act_trigger ?? MOVE_CONST.SCENE_CENTER)
      : MOVE_CONST.NO_MOVE
    if (aim && isNeedBack(slot, aim, move)) {
      unit.setDir(isRivalSlot(slot) ? Facing.RIGHT : Facing.LEFT)
    }
    const isOwn = isOwnAction(action)
    board.write(isOwn ? BlackBoardEnum.OwnIdx : BlackBoardEnum.PassiveIdx, slot)
    const cid = action.datas?.[0]?.cid
    log.custom.info(`${isOwn ? 'own' : 'passive'} action of ${slot}, skill ${action.skillId}, cid ${cid}`)
    // Slots in xianLvIdx take 0.05 s whatever the time scale. For others it divides: at scale 2 a
    // normal move takes 0.1 s and a combo move 0.025 s.
    const seconds = xianLvIdx.includes(slot) ? COMBO_STEP : (this.isCombo ? COMBO_STEP : STEP) / this.timeScale
    if (move === MOVE_CONST.NO_MOVE) {
      unit.setUiViewOpacity(aim ? 0 : 255)
      // The acting unit stays put here, so outside a combo the first covering unit is the one to
      // wait for.
      this.cover(bout, seconds, !this.isCombo)
    } else if (aim) {
      this.walkTo(bout, row, unit, aim, { move, seconds, isThere })
    }
  }

  private walkTo(
    bout: FightBoutVO,
    row: SkillEffectClientRow,
    unit: PartnerUnit,
    aim: number,
    { move, seconds, isThere }: { move: number; seconds: number; isThere: boolean },
  ): void {
    unit.setUiViewOpacity(0)
    this.shared_M_A_Idx.value = aim
    if (this.isShown && this.battleSence) {
      showBlackView(this.battleSence, row.black, bout, aim)
    }
    this.shares_M_A_BlackView.value = true
    const walk = new Walk(unit)
    // In a combo against the same target the walk counts as over at once, though the move is still
    // carried out.
    walk.value = isThere
    this.walk = walk
    walk.way = FightMoveCtr.ins.executeMove(unit.node, move, {
      tarUnit: unit,
      data: {
        aimTar: this.unitAt(aim),
        attack_distance: row.attack_distance,
        isCovered: bout.actIngInterIdxs.some(([, covered]) => covered === aim),
      },
      done: walk,
      duration: seconds,
      isGuaJi: this.idle,
      timeScale: this.timeScale,
      teleport: row.is_teleport,
      endFun: () => this.raiseBar(unit),
    })
    // Not awaited, so that the acting unit's own walk stays in the field.
    this.cover(bout, seconds, false)
  }

  /** A unit that stands among others of its side must not cover their names. */
  private raiseBar(unit: PartnerUnit): void {
    // Units of the same side only: the slot's side has to match the unit's isEmy.
    const comrades = nPartners.filter((slot) => isRivalSlot(slot) === unit.isEmy).map((slot) => this.unitAt(slot))
    unit.raiseBar(comrades.filter((one) => one !== null))
  }

  /** The first of them is waited for when `awaited`. */
  private cover({ actIngInterIdxs }: FightBoutVO, seconds: number, awaited: boolean): void {
    actIngInterIdxs.forEach(([cover, covered], at) => {
      const unit = this.unitAt(cover)
      if (!unit) {
        return
      }
      const walk = awaited && at === 0 ? new Walk(unit) : null
      // Without a new walk the former one is kept, be it the acting unit's or the finished
      // default.
      this.walk = walk ?? this.walk
      const way = FightMoveCtr.ins.executeMove(unit.node, MOVE_CONST.INTERVENW_MOVE, {
        tarUnit: unit,
        data: { aimTar: this.unitAt(covered) },
        done: walk,
        duration: seconds,
        isGuaJi: this.idle,
        endFun: () => this.raiseBar(unit),
      })
      if (walk) {
        walk.way = way
      }
    })
  }

  override onUpdate(): TaskStatus {
    // An answer from held goes before the state of the walk.
    return this.held() ?? (this.walk.isOver ? TaskStatus.Success : TaskStatus.Running)
  }

  override onEnd(): void {
    super.onEnd()
    this.shared_M_A_Idx.onEnd()
  }
}
