/*
 * Plays the skill entries of one moment of the bout, chosen by int_var_index: either end of the
 * round, or before or after the action. The decisions fall in onStart: statuses are synced,
 * entries are pushed directly or turned into records, the records are released and the flight time
 * is noted. onUpdate then only waits for shared_A_com, and onEnd takes the statuses that are
 * removed at the same moment. A moment without entries still starts the node.
 */
import { BlackBoardEnum } from '../../battle/blackboard'
import { BattleBehaviorTime, ISkillHurtType } from '../../battle/FightConst'
import type { SkillEntry } from '../../battle/report/BattleRecord'
import { type FightBoutVO, RESIST_MOMENT } from '../../battle/report/FightBoutVO'
import { matrixZhuIdx, shenTongPassive, xianLvIdx } from '../../battle/slots'
import { TaskStatus } from '../bt/constants'
import { getSkillEffectByCid, getSkillEffectHurtType } from '../scene/skillLooks'
import { type EffectRecord, ShowEffects } from './ShowEffects'
import { syncStatuses, takeStatuses } from './statuses'
import { entriesAt, isCommon } from './UnitHurtBehavior'

const { RounStart, ActHurtStart, ActHurtAfter, RoundAfter } = BattleBehaviorTime
const LONGEST_COMBO_GAP = 0.03

/** The effects of passive skills before and after the action, and at both ends of a round. */
export class CondShowPassiveActEffect extends ShowEffects {
  override int_var_index: number | undefined = RounStart
  /** effect -> slots that have shown it */
  private readonly sources = new Map<number, Set<number>>()

  override onStart(): boolean {
    this.sources.clear()
    this.share_hasHurt_done.value = false
    const fight = this.getFightData()
    if (!fight) {
      return false
    }
    const moment = this.int_var_index ?? RounStart
    this.begin(moment)
    const bout = fight.getCurBoutInfo()
    this.syncRound(bout, moment)
    const entries = entriesAt(bout, moment)
    if (entries.length > 0) {
      this.share_hasHurt_done.value = true
      entries.forEach((entry, index) => {
        this.select(entry, index)
      })
    }
    this.releaseAll()
    if (entries.length > 0) {
      this.noteFlyTime(entries, bout?.atkIndex)
    }
    return true
  }

  /**
   * The two moments around the action sync nothing here; their status removals still happen in
   * onEnd.
   */
  private syncRound(bout: FightBoutVO | undefined, moment: number): void {
    if (moment === RounStart) {
      syncStatuses(this, bout?.startRoundsyncStatus)
      this.showResisted(bout, RESIST_MOMENT.BEFORE_HITS)
    } else if (moment === RoundAfter) {
      syncStatuses(this, bout?.endRoundsyncStatus)
      this.showResisted(bout, RESIST_MOMENT.AFTER_HITS)
    }
  }

  private noteFlyTime(entries: readonly SkillEntry[], slot: number | undefined): void {
    const variable = this.share_hasHurt_ActFlyTime
    if (variable) {
      // Keeps the longest time so far: with 0.4 stored and 0.3 found, 0.4 stays. A combo or a
      // missing slot sets it to 0.
      variable.value = slot && !this.combo ? Math.max(variable.value ?? 0, this.flyTime(entries, slot)) : 0
    }
  }

  private select(entry: SkillEntry, index: number): void {
    const source = entry.actIdx
    const row = this.skillRow(entry.skillid, source)
    this.showSupport(entry, row?.skillword)
    const isMatrix = matrixZhuIdx.includes(source)
    // A matrix gets its effect even when the entry is not marked as passive; other unmarked
    // entries are pushed without one.
    if (!entry.isPassive && !isMatrix) {
      this.push(index)
      return
    }
    const kind = getSkillEffectHurtType(entry)
    const effect = getSkillEffectByCid(row, entry.cid, true, kind)
    if (!effect) {
      this.push(index)
      if (this.unitAt(source)) {
        this.skillWords.showPassive(entry)
      }
      return
    }
    this.checkEffect(effect)
    // Counted per slot, so two units may each show the same common effect once. Only shown records
    // enter sources: a hidden one does not keep the next from being seen.
    const isAgain = this.sources.get(effect)?.has(source) && isCommon(effect)
    // A matrix is never hidden, not even for damage without hits.
    const isHide = !isMatrix && (isAgain || (kind === ISkillHurtType.Damage && !entry.hurt?.length))
    if (!isHide) {
      this.sources.set(effect, (this.sources.get(effect) ?? new Set()).add(source))
      this.shownTargets.add(entry.idx)
    }
    const gap = this.combo ? Math.min(row?.delay ?? 0, LONGEST_COMBO_GAP) : (row?.delay ?? 0)
    // Outside a combo, a row delay of 200 puts the third shown target at 3 * 200 / 1000 = 0.6.
    const delay = (this.shownTargets.size * gap) / 1000
    const { skillid: skillId, cid, idx: target } = entry
    this.records.push({ effect, index, target, source, skillId, cid, kind, isHide: Boolean(isHide), delay })
  }

  /** Divine powers and fairies show on their bars that they are at work. */
  private showSupport(entry: SkillEntry, word: string | number | undefined): void {
    const scene = this.battleSence
    const source = entry.actIdx
    if (shenTongPassive.includes(source)) {
      scene?.updateShenTongSkill(2, source)
      if (word) {
        scene?.showShenTongSkillWord(word, source)
      }
      // Adds only to a list that is already on the blackboard; none is created here.
      this.blackboard.read<number[]>(BlackBoardEnum.ShenTongPassive)?.push(source)
    } else if (xianLvIdx.includes(source) && !this.idle) {
      scene?.updateXianLvSkill(2, source, entry.skillid)
    }
  }

  /** A main matrix has its name shown before its effect begins. */
  protected override release(record: EffectRecord): void {
    if (!this.isShown) {
      super.release(record)
      return
    }
    const entry = entriesAt(this.bout, this.int_var_index ?? RounStart)[record.index]
    if (entry) {
      this.skillWords.showPassive(entry)
    }
    const word = matrixZhuIdx.includes(record.source)
      ? this.skillRow(record.skillId, record.source)?.skillword
      : undefined
    const seconds = word ? (this.battleSence?.showShenTongSkillWord(word, record.source) ?? 0) : 0
    // Another pass may begin while the name is on show, and this record must not start in it.
    // Without a name the wait is 0, and later runs the callback at once.
    const { run } = this
    this.later(() => {
      if (this.run === run) {
        super.release(record)
      }
    }, seconds)
  }

  override onUpdate(): TaskStatus {
    return this.held() ?? (this.shared_A_com.value ? TaskStatus.Success : TaskStatus.Running)
  }

  override onEnd(): void {
    super.onEnd()
    const { bout } = this
    const action = bout?.actData
    switch (this.int_var_index) {
      case ActHurtStart:
        takeStatuses(this, action?.startActRemoveStatus)
        break
      case ActHurtAfter:
        takeStatuses(this, action?.endActRemoveStatus)
        break
      case RoundAfter:
        takeStatuses(this, bout?.endRoundRemoveStatus)
        break
      // Covers RounStart and also an undefined moment, which onStart treats as RounStart.
      default:
        takeStatuses(this, bout?.startRoundRemoveStatus)
    }
  }
}
