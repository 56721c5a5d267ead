/*
 * Turns the skill entries of the current action into effect records and releases them once
 * shares_Act_com says that the unit has struck. onStart resets the state of the pass; onUpdate
 * waits for that flag, runs strike a single time and then waits for shared_A_com. Within strike,
 * select asks findEffect for an effect and either pushes the entry directly or adds a record. What
 * was found and shown is remembered from entry to entry, so their order decides which records are
 * hidden.
 */
import { BattleBehaviorTime, ISkillHurtType } from '../../battle/FightConst'
import type { SkillEntry } from '../../battle/report/BattleRecord'
import { RESIST_MOMENT } from '../../battle/report/FightBoutVO'
import type { SkillEffectClientRow } from '../../battle/tables'
import { TaskStatus } from '../bt/constants'
import type { SharedBoolean } from '../bt/shared'
import { getSkillEffectByCid, getSkillEffectHurtType } from '../scene/skillLooks'
import { ShowEffects } from './ShowEffects'
import { takeStatuses } from './statuses'
import { isCommon } from './UnitHurtBehavior'

const { Damage, Heal } = ISkillHurtType

/**
 * What the entries fall back on: an entry's own cid comes first, and the row's delay spaces out
 * the targets.
 */
interface DirectSkill {
  row: SkillEffectClientRow | null
  /** in the skin of the acting unit */
  id: number
  cid: number
}

/** The effects of the action itself: they begin when the acting unit strikes. */
export class CondShowActEffect extends ShowEffects {
  /** the acting unit has struck */
  shares_Act_com!: SharedBoolean

  private hasBegun = false
  /**
   * Holds effects of hidden records too, so a common effect stays hidden for the entries that
   * follow.
   */
  private readonly shownEffects = new Set<number>()
  private readonly effectOfKind = new Map<number, number>()
  private hasAskedForDamage = false

  override onStart(): boolean {
    this.begin(BattleBehaviorTime.ActHurtIng)
    // A true left from an earlier pass would end the node one update after the strike.
    this.shared_A_com.value = false
    this.hasBegun = false
    this.shownEffects.clear()
    this.effectOfKind.clear()
    this.hasAskedForDamage = false
    return this.getFightData() !== undefined
  }

  override onUpdate(): TaskStatus {
    const held = this.held()
    if (held !== undefined) {
      return held
    }
    if (!this.shares_Act_com.value) {
      return TaskStatus.Running
    }
    if (!this.hasBegun) {
      this.hasBegun = true
      return this.strike() ? TaskStatus.Running : TaskStatus.Failure
    }
    return this.shared_A_com.value ? TaskStatus.Success : TaskStatus.Running
  }

  private strike(): boolean {
    const fight = this.getFightData()
    const bout = fight?.getCurBoutInfo()
    if (!fight) {
      return false
    }
    this.showResisted(bout, RESIST_MOMENT.DURING_HITS)
    const action = bout?.actData
    const entries = action?.datas ?? []
    if (!action || entries.length === 0) {
      this.shared_A_com.value = true
      return true
    }
    this.share_hasHurt_done.value = true
    // When the bout names no direct hurt skill, the action's skill is taken with cid 0, and
    // entries without a cid are looked up with 0.
    const [skillId, cid] = bout?.getDirectHurtSkill() ?? [action.skillId, 0]
    const row = this.skillRow(skillId, action.idx)
    const skill: DirectSkill = { row, id: row?.id ?? skillId, cid }
    const attacker = this.unitAt(action.idx)
    if (attacker && this.isShown) {
      this.skillWords.show(action.idx, action.skillId, cid)
    }
    fight.actNumber++
    entries.forEach((entry, index) => {
      this.select(entry, index, action.idx, skill)
    })
    this.releaseAll()
    if (this.records.length === 0) {
      attacker?.setUiViewOpacity(255)
    }
    this.noteFlyTime(entries, action.idx)
    return true
  }

  private noteFlyTime(entries: readonly SkillEntry[], slot: number): void {
    const variable = this.share_hasHurt_ActFlyTime
    if (!variable) {
      return
    }
    const all = [...entries, ...entries.flatMap(({ actIngPassives = [] }) => actIngPassives)]
    const time = this.combo ? 0 : this.flyTime(all, slot)
    // A combo forces the time to 0; otherwise a time of 0 leaves the variable's old value
    // standing.
    if (this.combo || time > 0) {
      variable.value = time
    }
  }

  /** Plays the effect that carries the entry to its target; without an effect the entry lands at once. */
  private select(entry: SkillEntry, index: number, source: number, skill: DirectSkill): void {
    const cid = entry.cid || skill.cid
    const kind = getSkillEffectHurtType(entry)
    const found = this.findEffect(entry, cid, kind, skill.row)
    if (!found) {
      this.push(index)
      return
    }
    const { effect, isShown } = found
    this.checkEffect(effect)
    const isHide = !isShown || (this.shownEffects.has(effect) && isCommon(effect))
    this.shownEffects.add(effect)
    if (!isHide) {
      this.shownTargets.add(entry.idx)
    }
    const ownId = this.skillRow(entry.skillid, entry.actIdx)?.id ?? entry.skillid
    // A shown target is counted before its delay is worked out: from an empty set, a row delay of
    // 100 gives the first target 1 * 100 / 1000 = 0.1 and the second 0.2. A further entry for a
    // counted target adds no step.
    this.records.push({
      effect,
      index,
      target: entry.idx,
      source,
      skillId: skill.id,
      cid,
      kind,
      isHide,
      delay: (this.shownTargets.size * (skill.row?.delay ?? 0)) / 1000,
      isDirect: Boolean(entry.cid) && ownId === skill.id,
    })
  }

  /** Heals and statuses without an effect of their own take the time of the damage's. */
  private findEffect(
    entry: SkillEntry,
    cid: number,
    kind: number,
    row: SkillEffectClientRow | null,
  ): { effect: number; isShown: boolean } | undefined {
    const hasHits = Boolean(entry.hurt?.length)
    // The first effect found for a kind serves the later entries of that kind, whatever their cid.
    const own = this.effectOfKind.get(kind) ?? getSkillEffectByCid(row, cid, true, kind, true)
    if (own) {
      this.effectOfKind.set(kind, own)
      return { effect: own, isShown: kind !== Damage || hasHits }
    }
    let other = this.effectOfKind.get(Damage)
    if (!other && !this.hasAskedForDamage) {
      // Set before the lookup, so that a row without a damage effect is asked only once in a pass.
      this.hasAskedForDamage = true
      other = getSkillEffectByCid(row, cid, true, Damage)
      if (other) {
        this.effectOfKind.set(Damage, other)
      }
    }
    // A heal that borrows the damage's effect becomes a hidden record: it keeps the timing and is
    // not shown.
    return other ? { effect: other, isShown: kind !== Heal && hasHits } : undefined
  }

  override onEnd(): void {
    super.onEnd()
    takeStatuses(this, this.bout?.actData?.actIngRemoveStatus)
  }
}
