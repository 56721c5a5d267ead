/*
 * Shows what each entry of a moment does to its target: shakes, numbers, health, shields, effects,
 * death and the way back. Indexes arrive in shared_A_H_indexs as hits land; onUpdate() takes one,
 * passes it to showEntry() and hands it on in shared_H_D_indexs for the statuses. Much of the
 * display runs later through timers, so the callbacks check again that the unit still carries the
 * same data. Health is changed even when the fight is not shown, while numbers and effects are
 * left out.
 */
import { IHurtSign, StatusType } from '../../battle/BattleUtils'
import { BlackBoardEnum } from '../../battle/blackboard'
import { ACT_TYPE, BattleBehaviorTime, HURT_TYPE } from '../../battle/FightConst'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { HurtEntry, SkillEntry } from '../../battle/report/BattleRecord'
import type { FightBoutVO } from '../../battle/report/FightBoutVO'
import { isRivalSlot } from '../../battle/slots'
import { tween } from '../../engine'
import { TaskStatus } from '../bt/constants'
import type { SharedBoolean, SharedNumber, SharedNumberArray } from '../bt/shared'
import { FightFlyLabeCtr } from '../numbers/FightFlyLabeCtr'
import { SceneKind } from '../scene/BattleScene'
import { checkDeath } from '../scene/deaths'
import { EFFECT_CONST } from '../scene/EFFECT_CONST'
import { effectRow } from '../scene/effectRows'
import { FightSpCtr } from '../scene/FightSpCtr'
import type { PartnerUnit } from '../scene/PartnerUnit'
import { getIdxPos } from '../scene/positions'
import { openFightShake, playShakeByShakeType } from '../scene/shake'
import { getSkillEffectByCid, getSkillEffectHurtType, lianActTimeScale } from '../scene/skillLooks'
import { FightBaseBeHavior } from './FightBaseBeHavior'
import { HitTiming } from './HitTiming'
import { PassivesInHit } from './PassivesInHit'
import { applyHit, applyParts, isPresence, isSpareHp } from './shownHp'

/**
 * The signs that count as damage by an attacker; self-inflicted damage is handled apart in
 * count().
 */
const DAMAGE: readonly number[] = [IHurtSign.Damage, IHurtSign.Damage2]
/** effects in the middle of several targets are seen once */
const COMMON_PLACES: readonly (number | undefined)[] = [EFFECT_CONST.POS.AIM_MIDDLE, EFFECT_CONST.POS.SCENE_CENTER]

/**
 * show_smitten_effect() plays such an effect once per moment, however many targets share it.
 */
export const isCommon = (effect: number): boolean => COMMON_PLACES.includes(effectRow(effect)?.pos)

/** The entries of one moment of a bout, target by target. */
export function entriesAt(bout: FightBoutVO | undefined, moment: number | undefined): readonly SkillEntry[] {
  // UnitBuffsBehavior uses the same lookup, so that an index names the same entry in both nodes. A
  // list that is absent counts as empty, and a moment not named here, even undefined, means the
  // end of the round.
  const action = bout?.actData
  switch (moment) {
    case BattleBehaviorTime.RounStart:
      return bout?.startRoundPassiveSkills ?? []
    case BattleBehaviorTime.ActHurtStart:
      return action?.startActPassiveSkill ?? []
    case BattleBehaviorTime.ActHurtIng:
      return action?.datas ?? []
    case BattleBehaviorTime.ActHurtAfter:
      return action?.endActPassiveSkill ?? []
    default:
      return bout?.endRoundPassiveSkills ?? []
  }
}

/** Shows the effects of hits on their targets, one entry an update, in the order in which they land. */
export class UnitHurtBehavior extends FightBaseBeHavior {
  /** entries that have landed, and those that have been shown */
  shared_A_H_indexs!: SharedNumberArray
  /**
   * This node fills the queue and UnitBuffsBehavior empties it.
   */
  shared_H_D_indexs!: SharedNumberArray
  /** the last entry has landed */
  shared_A_com!: SharedBoolean
  shares_H_com!: SharedBoolean
  /** `BattleBehaviorTime` */
  shares_Back_com!: SharedNumber

  /**
   * Kept from the start of the moment, because isCombo can change while timed effects are still to
   * come.
   */
  combo = false
  /**
   * Effects seen during the whole moment, against those of the current entry below, which are
   * forgotten with each new target.
   */
  private readonly playedEffects = new Set<number>()
  private readonly entryEffects = new Set<number>()
  private readonly passives = new PassivesInHit(this)

  override onStart(): boolean {
    if (!this.getFightData()) {
      return false
    }
    // The queue and the flag are reset together: an old true would tell the statuses that nothing
    // more will come.
    this.shared_H_D_indexs.value = []
    this.shares_H_com.value = false
    this.playedEffects.clear()
    this.entryEffects.clear()
    this.passives.begin()
    this.combo = this.isCombo
    return true
  }

  get isAct(): boolean {
    return this.shares_Back_com.value === BattleBehaviorTime.ActHurtIng
  }

  get comboScale(): number {
    return lianActTimeScale(this.senceType, this.combo, this.timeScale)
  }

  override onUpdate(): TaskStatus {
    if (this.guaJIEmyIsAllDie()) {
      return TaskStatus.Failure
    }
    const index = this.shared_A_H_indexs.value?.shift()
    if (index !== undefined) {
      const fight = this.getFightData()
      if (fight) {
        this.showEntry(fight, entriesAt(fight.getCurBoutInfo(), this.shares_Back_com.value)[index])
      }
      // Passed on even if nothing could be shown, so the statuses do not lose an entry.
      this.shared_H_D_indexs.value?.push(index)
      if (!fight) {
        return this.shares_H_com.value ? TaskStatus.Success : TaskStatus.Failure
      }
    }
    // The last hit may have landed while earlier ones still wait, hence both conditions.
    if (!this.shared_A_H_indexs.value?.length && this.shared_A_com.value) {
      this.shares_H_com.value = true
    }
    return this.shares_H_com.value ? TaskStatus.Success : TaskStatus.Running
  }

  override onEnd(): void {
    super.onEnd()
    this.shared_A_H_indexs.value = []
    this.playedEffects.clear()
    this.entryEffects.clear()
  }

  // ---------------------------------------------------------------- one target

  private showEntry(fight: FightDataVO, entry: SkillEntry | undefined): void {
    if (!entry) {
      return
    }
    const unit = this.unitAt(entry.idx)
    if (unit?.vo) {
      if (this.isAct && !this.idle) {
        this.shake(fight, entry)
      }
      this.entryEffects.clear()
      if (entry.hurt?.length) {
        this.updateUnitHp(unit, entry, fight.getCurBoutInfo()?.atkIndex ?? 0)
      } else {
        this.showUnhurt(unit, entry)
      }
    }
    // Outside the check for the unit: passives inside a hit are shown even when the target's
    // figure is missing.
    if (this.isAct) {
      this.passives.show(entry.actIngPassives)
    }
  }

  private shake(fight: FightDataVO, entry: SkillEntry): void {
    const { battleSence: scene, timeScale } = this
    const timing = this.timingOf(entry)
    // A skill without shakes of its own gets the general shake of the bout.
    if (!timing.row || timing.shakes.length === 0) {
      openFightShake(scene, fight.getCurBoutInfo(), timeScale)
      return
    }
    // Parts without a shake are skipped inside the loop, not filtered out, because the position
    // also gives the time of the part.
    timing.shakes.forEach((kind, part) => {
      if (kind) {
        this.later(() => playShakeByShakeType(scene, kind, timeScale), timing.shakeAt(part))
      }
    })
  }

  timingOf(entry: SkillEntry): HitTiming {
    return new HitTiming(this.skillRow(entry.skillid, entry.actIdx), entry, this.timeScale)
  }

  /**
   * Goes through the hits in order, then settles shields at once and leaves death or revival until
   * the last number is out. With changesHp false the numbers appear and the totals are counted,
   * but health stays as it is.
   */
  updateUnitHp(unit: PartnerUnit, entry: SkillEntry, attacker = 0, changesHp = true): void {
    const fight = this.getFightData()
    const { vo } = unit
    if (!vo || !fight) {
      return
    }
    const timing = this.timingOf(entry)
    // In the idle fight these slots have been burnt already, so their health must not change a
    // second time.
    const burnt = this.idle ? (this.blackboard.read<number[]>(BlackBoardEnum.CurBoundDieIdxs) ?? []) : []
    let seconds = 0
    for (const hit of entry.hurt ?? []) {
      // Such a hit only takes the unit off the field or puts it back; it has no number and no
      // health to apply.
      if (isPresence(hit)) {
        vo.isBack = hit.hurtSign === IHurtSign.Swallow
        unit.node.active = !vo.isBack
        // a missing figure never reports the end of its animation
        unit.completePending()
        continue
      }
      if (changesHp && !burnt.includes(vo.idx)) {
        this.changeHp(fight, unit, hit, timing)
      }
      if (this.isShown) {
        // Hits overlap, so the longest one decides: with 0.4 and 0.9 seconds the aftermath waits
        // 0.9. When nothing is shown it stays 0.
        seconds = Math.max(seconds, this.showHpView(unit, hit, entry, attacker))
      }
      this.count(fight, vo.idx, hit, attacker)
    }
    this.showShields(unit, entry)
    this.later(() => this.showAftermath(unit, entry, attacker), seconds)
    // A dead unit's outstanding actions are dropped, otherwise the idle fight would go on counting
    // them.
    if (this.idle && vo.hp <= 0) {
      const actions = this.blackboard.read<{ [slot: string]: number }>(BlackBoardEnum.ActIdxs)
      delete actions?.[vo.idx]
    }
  }

  private changeHp(fight: FightDataVO, unit: PartnerUnit, hit: HurtEntry, timing: HitTiming): void {
    // A hit with a single part, or one on spare health, is applied in one go; with two or more
    // parts the loss is spread over their times.
    if (isSpareHp(hit) || timing.rates.length < 2) {
      applyHit(this, fight, unit, hit)
    } else {
      applyParts(this, fight, unit, hit, timing)
    }
  }

  private count(fight: FightDataVO, slot: number, { hurt = 0, hurtSign, hpData }: HurtEntry, attacker: number): void {
    const isSpare = hpData?.maxBackupHp !== undefined
    // Only losses of the rival side are counted, and hits on spare health are left out.
    if (!isRivalSlot(slot) || isSpare) {
      return
    }
    if (DAMAGE.includes(hurtSign) || hurtSign === IHurtSign.SelfDamage) {
      fight.addHurtAll(hurt)
    }
    // If slot 2 hits a rival for 300 and the rival then loses 50 by itself, the total grows by
    // 350, but slot 2 is credited with a hit of 300. An attacker of 0 or from the rival side is
    // credited with nothing.
    if (DAMAGE.includes(hurtSign) && attacker > 0 && !isRivalSlot(attacker)) {
      fight.updateMaxHurt(attacker, hurt)
    }
  }

  /** Shows a status, or the damage that a shield has absorbed from a hit of another entry. */
  showUnhurt(unit: PartnerUnit, entry: SkillEntry): void {
    this.showShields(unit, entry)
    if (this.isShown) {
      this.show_smitten_effect(entry.idx, entry)
    }
  }

  /**
   * The numbers need a visible fight, but the stored values are updated in any case.
   */
  private showShields(unit: PartnerUnit, { clearHurts = [] }: SkillEntry): void {
    if (clearHurts.length === 0) {
      return
    }
    if (this.isShown) {
      for (const { type, value } of clearHurts) {
        if (type === StatusType.Shile && value > 0) {
          this.showNumber(unit, { hurt: value, hurt_type: HURT_TYPE.Shield, hurtSign: IHurtSign.Damage })
        }
      }
    }
    unit.vo?.updatebuffValue(clearHurts)
    // A loss of zero refreshes the display after the shield values have changed.
    unit.updateHp({ hurt: 0 })
  }

  private showNumber(unit: PartnerUnit, hit: Parameters<FightFlyLabeCtr['showHurtLabel']>[2]): void {
    FightFlyLabeCtr.ins.showHurtLabel(this.senceType, unit, hit, this.timeScale)
  }

  /** After the last number the unit falls, comes back to life, or walks home if it has covered another one. */
  private showAftermath(unit: PartnerUnit, entry: SkillEntry, attacker: number): void {
    const { vo } = unit
    // Runs on a timer, and by then the figure may carry another unit's data.
    if (!vo || vo.idx !== entry.idx) {
      return
    }
    // Marked dead but with health again: the unit is revived before checkDeath() looks at it, and
    // its slot leaves the list of burnt ones.
    if (vo.isDead && vo.hp > 0) {
      unit.rebirth()
      const burnt = this.blackboard.read<number[]>(BlackBoardEnum.FireDieEmyIdxs)
      const at = burnt?.indexOf(vo.idx) ?? -1
      if (at >= 0) {
        burnt?.splice(at, 1)
      }
    }
    const hasDied = checkDeath(unit, entry.actIdx, this.senceType, this.timeScale)
    const hasCovered = entry.hurt?.some(({ hurtSign }) => hurtSign === IHurtSign.Intervene)
    // A unit that covered another stands on a foreign place. The attacker is left out during its
    // own action, since UnitBackBehavior takes care of its return.
    if (!hasDied && hasCovered && !(this.isAct && vo.idx === attacker)) {
      this.later(() => this.walkHome(unit, vo.idx), 0.2 / this.timeScale)
    }
  }

  private walkHome(unit: PartnerUnit, slot: number): void {
    // Asked again after the pause, in which the unit may have died or been replaced.
    if (unit.vo?.idx === slot && !unit.isDie) {
      const [x, y] = getIdxPos(slot, this.idle)
      const seconds = 0.25 / this.timeScale
      // setOut() and arrive() enclose the tween, so the unit counts as on its way for exactly that
      // time.
      unit.setOut(seconds)
      tween(unit.node)
        .to(seconds, { x, y })
        .call(() => unit.arrive())
        .start()
    }
  }

  // ---------------------------------------------------------------- numbers, effects, the body

  /** Answers how many seconds it takes until the last number is out. */
  showHpView(unit: PartnerUnit, hit: HurtEntry, entry: SkillEntry, attacker: number): number {
    if (isSpareHp(hit)) {
      return 0
    }
    const { vo } = unit
    const timing = this.timingOf(entry)
    const isOwnHit = this.isAct && vo?.idx === attacker
    // An attacker who is hurt in its own action does not flinch, as it is still busy with its
    // skill.
    const flinches = (hit.hurtSign === IHurtSign.Damage || hit.hurtSign === IHurtSign.Intervene) && !isOwnHit
    timing.rates.forEach((_rate, part) => {
      this.later(() => {
        // Each part fires on its own timer; those left over after a change of unit or view must
        // draw nothing.
        if (!vo || unit.vo !== vo || !this.isShown) {
          return
        }
        this.show_smitten_effect(vo.idx, entry, false)
        const { hurtSign, hurt_type } = hit
        // One number per part: a hit in three parts shows three shares of the damage at three
        // times.
        this.showNumber(unit, { hurt: timing.share(hit.hurt ?? 0, part), hurtSign, hurt_type })
        if (flinches && !unit.isDie && vo.hp > 0) {
          unit.onDateAction(ACT_TYPE.HURT, false, true)
        }
      }, timing.at(part))
    })
    return timing.at(timing.rates.length - 1)
  }

  show_smitten_effect(slot: number, entry: SkillEntry, oncePerEntry = true): void {
    // An entry that merely removes statuses or uses up a shield has no effect of its own.
    if (!entry.hurt && !entry.addStatus) {
      return
    }
    const row = this.skillRow(entry.skillid, entry.actIdx)
    const effect = getSkillEffectByCid(row, entry.cid, false, getSkillEffectHurtType(entry), this.isAct)
    // With three targets, an effect in their middle plays once, while one placed on the target
    // plays three times. The limit per entry comes on top, and showHpView() lifts it so that each
    // part of a hit can repeat the effect.
    const isPlayed = effect !== undefined && this.playedEffects.has(effect) && isCommon(effect)
    if (!effect || isPlayed || (oncePerEntry && this.entryEffects.has(effect))) {
      return
    }
    this.entryEffects.add(effect)
    this.playedEffects.add(effect)
    FightSpCtr.ins.playEffect(this.battleSence, effect, {
      aimIdx: slot,
      atkIdx: entry.actIdx,
      timeScale: this.comboScale,
      isGuaji: this.senceType === SceneKind.IDLE,
    })
  }
}
