/*
 * Holds the sequence of a bout back, for a short pause between two moments or, at the ends of a
 * round, until new units have joined and a guide is over. Both nodes work out in onStart what they
 * have to wait for, and onUpdate returns Running until that is done. Without a fight their onStart
 * returns false.
 */
import { zq } from '../../app/zq'
import { BattleBehaviorTime, BattleRoundStartOrAfter } from '../../battle/FightConst'
import { log } from '../../framework/log'
import { TaskStatus, totalTime } from '../bt/constants'
import { SharedBoolean, type SharedNumber } from '../bt/shared'
import { FightBaseBeHavior } from './FightBaseBeHavior'

/**
 * Milliseconds, applied after the time scale: a flight of 900 at scale 2 gives 450 and is cut to
 * 300.
 */
const LONGEST = 300

/** Milliseconds after each moment of a bout: on the fight scene, and on the idle scene. */
const PAUSES: { readonly [moment: number]: readonly [fight: number, idle: number] } = {
  [BattleBehaviorTime.RounStart]: [20, 20],
  [BattleBehaviorTime.ActHurtStart]: [20, 20],
  [BattleBehaviorTime.ActHurtIng]: [60, 40],
  [BattleBehaviorTime.ActHurtAfter]: [60, 40],
  [BattleBehaviorTime.RoundAfter]: [100, 50],
}

/** A breath between two moments, so that their hits don't run into each other. */
export class FightWaitTime extends FightBaseBeHavior {
  int_var_waitIndex: number = BattleBehaviorTime.RounStart
  /** the moment had something to show */
  share_hasHurt_done = new SharedBoolean()
  share_hasHurt_ActFlyTime: SharedNumber | null = null
  private startTime = 0
  private wait = 0

  override onStart(): boolean {
    const fight = this.getFightData()
    if (!fight) {
      return false
    }
    this.startTime = totalTime()
    const isNeed = fight.getCurBoutInfo()?.isNeed && !this.isCombo
    // Bouts that aren't needed and bouts of a combo get 0, which the first update already fulfils.
    // Otherwise 60 ms at time scale 2 become 30.
    this.wait = isNeed ? Math.min(this.pause(fight.currentBout) / this.timeScale, LONGEST) : 0
    return true
  }

  private pause(bout: number): number {
    const moment = this.int_var_waitIndex
    // Up to bout 0, only the moment after the round gets its pause.
    const isDue = this.share_hasHurt_done.value && (bout > 0 || moment === BattleBehaviorTime.RoundAfter)
    const pause = isDue ? (PAUSES[moment]?.[this.idle ? 1 : 0] ?? 0) : 0
    const fly = moment === BattleBehaviorTime.ActHurtAfter ? (this.share_hasHurt_ActFlyTime?.value ?? 0) : 0
    // The longer one counts, not the sum: a pause of 60 and a flight of 150 give 150. The flight
    // counts even if the moment had nothing to show.
    return Math.max(pause, fly)
  }

  override onUpdate(): TaskStatus {
    return totalTime() - this.startTime >= this.wait ? TaskStatus.Success : TaskStatus.Running
  }

  override onEnd(): void {
    super.onEnd()
    if (this.int_var_waitIndex === BattleBehaviorTime.ActHurtAfter && this.share_hasHurt_ActFlyTime) {
      // The value is shared, so without the reset the next bout would wait for this flight again.
      this.share_hasHurt_ActFlyTime.value = 0
    }
  }
}

/** At both ends of a round: units that join, then the guide that the report asks for. */
export class RoundStartOrEndGuideOrAddUnit extends FightBaseBeHavior {
  /** `BattleRoundStartOrAfter` */
  _var_index: number | undefined = undefined
  /**
   * An object and not a plain boolean, because the scene receives it and can set the value later.
   * Each start makes a new one, so a flag handed out earlier can't end the present wait.
   */
  private unitsDone = { value: true }
  private guideDone = true
  private hasAsked = false
  private startTime = 0
  private wait = 0
  private guide: number | undefined = undefined

  override onStart(): boolean {
    const fight = this.getFightData()
    if (!fight) {
      return false
    }
    const bout = fight.getCurBoutInfo()
    const isStart = this._var_index === BattleRoundStartOrAfter.RoundStart
    const units = isStart ? bout?.roundAddUnits : bout?.endRoundAddUnits
    const hasUnits = units !== undefined && Object.keys(units).length > 0
    // A missing id gives NaN, which becomes undefined just as 0 does: no guide.
    this.guide = Number(isStart ? bout?.startRoundGuideId : bout?.endRoundGuideid) || undefined
    this.wait = 0
    this.startTime = totalTime()
    // Videos count the guide as done, so it is never asked for.
    this.guideDone = !this.guide || Boolean(fight.isVideo)
    this.hasAsked = false
    this.unitsDone = { value: !hasUnits }
    if (hasUnits) {
      // The least time for joining units, even if they are done sooner. Their guide is asked for
      // later, in onUpdate.
      this.wait = 300 / this.timeScale
      this.battleSence?.roundAddUnits(units, this.unitsDone, fight)
    } else if (!this.guideDone) {
      this.ask()
    }
    return true
  }

  private ask(): void {
    this.hasAsked = true
    const guide = this.guide as number
    // A truthy result means that the guide has started and its end must be awaited; otherwise the
    // node is done with it at once.
    this.guideDone = !zq.guide.triggerGuide(guide)
    log.custom.info(`回合引导：${guide}, ${!this.guideDone}`)
    if (!this.guideDone) {
      this.tree?.eventDispatcher.on('BattlePoltCom', this.poltComEvent, this)
    }
  }

  override poltComEvent(): void {
    // Taken off with the same arguments as it was put on, so the listener serves one guide only.
    this.tree?.eventDispatcher.off('BattlePoltCom', this.poltComEvent, this)
    this.guideDone = true
    log.custom.info(`回合引导完成：${this.guide}`)
  }

  override onUpdate(): TaskStatus {
    // While the fight is held the node neither ends nor asks for its guide.
    if (this.isPushed) {
      return TaskStatus.Running
    }
    const { value: unitsDone } = this.unitsDone
    if (unitsDone && this.guideDone && totalTime() - this.startTime >= this.wait) {
      return TaskStatus.Success
    }
    // Reached when units had to join first. hasAsked prevents asking again in every frame while
    // the guide runs.
    if (unitsDone && !this.guideDone && !this.hasAsked) {
      this.ask()
    }
    return TaskStatus.Running
  }
}
