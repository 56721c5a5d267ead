/*
 * Plays the animation of the current bout's action and tells the behaviour tree when the skill has
 * struck. onStart() clears what the last bout left on the blackboard and hands over to act(),
 * which shows the unit, its effects and its animation; onUpdate() then polls shares_Act_com. Two
 * shared flags carry the result: shares_Act_com ends this node, and actComBehaviorDone is the one
 * UnitBackBehavior waits for. Each way that plays no animation must raise both through finish(),
 * or the fight would wait for the time limit.
 */
import { Handler } from '../../app/Handler'
import { ActionType } from '../../battle/BattleUtils'
import { BlackBoardEnum } from '../../battle/blackboard'
import { ACT_TYPE } from '../../battle/FightConst'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { ActData } from '../../battle/report/BattleRecord'
import type { FightBoutVO } from '../../battle/report/FightBoutVO'
import { xianLvIdx } from '../../battle/slots'
import type { SkillEffectClientRow } from '../../battle/tables'
import { log } from '../../framework/log'
import { TaskStatus, totalTime } from '../bt/constants'
import type { SharedBoolean, SharedNumber } from '../bt/shared'
import { showBlackView } from '../scene/drawOrder'
import { FightSpCtr } from '../scene/FightSpCtr'
import { selMoveIndex } from '../scene/moveTargets'
import type { PartnerUnit } from '../scene/PartnerUnit'
import { lianActTimeScale } from '../scene/skillLooks'
import { FightBaseBeHavior } from './FightBaseBeHavior'

/**
 * Longest wait for the strike in milliseconds at normal speed. It is divided by the time scale, so
 * at double speed the limit is 2500.
 */
const LATEST_STRIKE = 5000

/** Lets the acting unit play its skill. It succeeds when the skill strikes; the rest of the animation goes on. */
export class UnitActBehavior extends FightBaseBeHavior {
  /** slot that the unit has walked to */
  shared_M_A_Idx!: SharedNumber
  /** the walk has darkened the others already */
  shares_M_A_BlackView!: SharedBoolean
  /** the skill has struck, and the animation is over */
  shares_Act_com!: SharedBoolean
  /**
   * Raised when the animation is done; UnitBackBehavior sends nobody home before that.
   */
  actComBehaviorDone!: SharedBoolean

  private startTime = 0
  /**
   * Describes slot, unit and skill for the log line that onUpdate() writes when the time limit is
   * passed.
   */
  private trace = ''

  override onStart(): boolean {
    const board = this.blackboard
    this.shared_M_A_Idx.endclear = true
    this.startTime = totalTime()
    // testCombo() writes this key only before a passive action, so an old value would otherwise
    // pass for this bout's answer.
    board.delete(BlackBoardEnum.IsNextLian)
    const fight = this.getFightData()
    const bout = fight?.getCurBoutInfo()
    if (!fight) {
      return false
    }
    const action = bout?.actData
    const slots = (action?.datas ?? []).map(({ idx }) => idx)
    if (this.idle) {
      board.write(BlackBoardEnum.ActTimeHurtIdxs, slots)
    }
    const stays = (bout?.skillCfg as SkillEffectClientRow | undefined)?.action_delay
    if (stays) {
      // Stored as text and already scaled: a delay of 1000 at double speed becomes "500". A delay
      // of zero or none removes the key, so that no earlier bout's delay lingers.
      board.write(BlackBoardEnum.WaiTimeBack, String(stays / this.timeScale))
    } else {
      board.delete(BlackBoardEnum.WaiTimeBack)
    }
    // Without targets there is nothing to play. Both flags go up at once and the node still
    // starts, so its first free update succeeds.
    if (!bout || !action || slots.length === 0) {
      this.finish()
      return true
    }
    board.write(BlackBoardEnum.Isclick, true)
    this.act(fight, bout, action)
    return true
  }

  private finish(): void {
    this.actComBehaviorDone.value = true
    this.shares_Act_com.value = true
  }

  private act(fight: FightDataVO, bout: FightBoutVO, action: ActData): void {
    const row = this.skillRow(action.skillId, action.idx)
    const unit = this.unitAt(action.idx)
    const { isShown } = this
    const isFairy = xianLvIdx.includes(action.idx)
    this.trace = `slot ${action.idx}, unit ${unit?.vo?.cid} in ${unit?.vo?.skin}, skill ${action.skillId} ${row?.skill_action}`
    // hideAfterwards() leaves a fairy inactive with alpha 0, so both have to be undone before it
    // acts again.
    if (isFairy && unit) {
      unit.node.active = isShown
      setAlpha(unit, 255)
    }
    // Must run before play(), which chooses the animation speed by isCombo.
    this.testCombo(fight, action)
    if (isShown && row) {
      this.showPower(action, row)
      if (this.battleSence && !this.shares_M_A_BlackView.value) {
        showBlackView(this.battleSence, row.black, bout)
      }
    }
    if (row?.skill_action && unit?.vo) {
      this.play(unit, row.skill_action, isShown, isFairy)
      return
    }
    if (!row?.skill_action) {
      unit?.setUiViewOpacity(255)
    }
    // No animation will run whose end could hide the fairy again, so it is hidden here.
    if (isFairy && unit) {
      unit.node.active = false
    }
    this.finish()
  }

  /** The same unit acts again at once when its next action is a passive one. */
  private testCombo(fight: FightDataVO, action: ActData): void {
    // After the last bout there is no next action, and the keys stay as they are. If slot 3 acts
    // and a passive of slot 3 follows, both keys become true; if the passive belongs to slot 5,
    // IsNextLian becomes false and IsLianAct keeps its value.
    const next = fight.isLastBount() ? undefined : fight.getBoutInfoByBout(fight.currentBout + 1)?.actData
    if (next?.actionType !== ActionType.Passive) {
      return
    }
    const goesOn = next.idx === action.idx
    this.blackboard.write(BlackBoardEnum.IsNextLian, goesOn)
    if (goesOn) {
      this.blackboard.write(BlackBoardEnum.IsLianAct, true)
    }
  }

  private showPower(action: ActData, row: SkillEffectClientRow): void {
    // A walk target of 0 counts as none, and the target is then chosen from the action itself.
    // With no target either way, no effect is played.
    const aim = this.shared_M_A_Idx.value || selMoveIndex(action, row)
    if (!aim) {
      return
    }
    for (const effect of row.power_effect ?? []) {
      FightSpCtr.ins.playEffect(this.battleSence, effect, {
        atkIdx: action.idx,
        aimIdx: aim,
        timeScale: this.timeScale,
        isGuaji: this.idle,
      })
    }
  }

  private play(unit: PartnerUnit, animation: string, isShown: boolean, isFairy: boolean): void {
    // Both flags may still be true from the last bout, and onUpdate() would then succeed before
    // the strike.
    this.shares_Act_com.value = false
    this.actComBehaviorDone.value = false
    if (!isShown) {
      // Nobody watches, so a tenth of a second, scaled, takes the place of the animation.
      this.later(() => this.finish(), 0.1 / this.timeScale)
      return
    }
    // A living unit may have been left hidden; only a dead one stays so and falls through to the
    // next check.
    if (!unit.node.active && !unit.vo?.isDead) {
      unit.node.active = true
      setAlpha(unit, 255)
    }
    if (!unit.node.active) {
      // killed by torch or tap before its turn: its hits land, but it can't be struck any more
      this.finish()
      return
    }
    unit.setTimeScale(lianActTimeScale(this.senceType, this.isCombo, this.timeScale))
    // The unit receives both flags with the animation. onUpdate() raises them itself if the strike
    // does not come in time.
    unit.onDateAction(animation, false, true, this.shares_Act_com, this.actComBehaviorDone)
    if (isFairy) {
      hideAfterwards(unit)
    }
  }

  override onUpdate(): TaskStatus {
    const held = this.held()
    if (held !== undefined) {
      return held
    }
    // An animation that never reports its strike must not stop the fight: the unit's pose is
    // ended, both flags are raised, and the trace goes to the log.
    if (!this.shares_Act_com.value && totalTime() - this.startTime > LATEST_STRIKE / this.timeScale) {
      this.unitAt(this.bout?.atkIndex)?.PlayCompelet()
      this.finish()
      log.custom.info(`the battle goes on without the animation of ${this.trace}`)
    }
    return this.shares_Act_com.value ? TaskStatus.Success : TaskStatus.Running
  }

  override onEnd(): void {
    super.onEnd()
    this.blackboard.delete(BlackBoardEnum.TimeSelMoveIdx)
    this.shared_M_A_Idx.onEnd()
  }
}

/**
 * Does nothing for a unit that has no body at the moment. UnitBackBehavior uses it too.
 */
export function setAlpha({ bodyMc }: PartnerUnit, alpha: number): void {
  if (bodyMc) {
    bodyMc.alpha = alpha
  }
}

/** Fairies are seen only while they act. */
function hideAfterwards(unit: PartnerUnit): void {
  // Works for one animation only: the callback ends the pose, hides the unit and then puts the
  // plain completion call back in its own place.
  unit.setPlayCompeletCall = Handler.create(null, () => {
    unit.PlayCompelet(ACT_TYPE.SKILL)
    unit.node.active = false
    setAlpha(unit, 0)
    unit.setPlayCompeletCall = Handler.create(unit, unit.PlayCompelet)
  })
}
