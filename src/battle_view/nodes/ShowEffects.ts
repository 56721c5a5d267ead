import { Assert } from '../../battle/battleLog'
import type { SkillEntry } from '../../battle/report/BattleRecord'
import type { FightBoutVO } from '../../battle/report/FightBoutVO'
import type { SharedBoolean, SharedNumber, SharedNumberArray } from '../bt/shared'
import { effectRow } from '../scene/effectRows'
import { lianActTimeScale } from '../scene/skillLooks'
import { FightBaseBeHavior } from './FightBaseBeHavior'
import { hurtTimes } from './HitTiming'
import { SkillWords } from './SkillWords'
import { isPresence } from './shownHp'
import { showWords } from './statuses'
import { playUntilHit } from './untilHit'

/** An effect that brings one entry of the report to its target. */
export interface EffectRecord {
  effect: number
  /** place of the entry in its list */
  index: number
  target: number
  source: number
  skillId: number
  cid: number
  kind: number
  /** takes its time without being seen */
  isHide: boolean
  /** seconds */
  delay: number
  /** a direct hit of the action */
  isDirect?: boolean
}

/** A number on a unit leaves this many milliseconds after the one before. */
const NUMBER_GAP = 120

/** Plays the effects of one moment of a bout. Each entry goes on to its hit when its effect strikes. */
export abstract class ShowEffects extends FightBaseBeHavior {
  shared_A_H_indexs!: SharedNumberArray
  /** the last entry is on its way */
  shared_A_com!: SharedBoolean
  /** `BattleBehaviorTime` */
  shares_Back_com!: SharedNumber
  /** the moment has something to show */
  share_hasHurt_done!: SharedBoolean
  /** milliseconds that the acting unit's own numbers need */
  share_hasHurt_ActFlyTime: SharedNumber | null = null

  protected combo = false
  protected records: EffectRecord[] = []
  protected readonly shownTargets = new Set<number>()
  private outstanding = 0
  /** number of the bout: late reports of earlier ones are ignored */
  protected run = 0
  protected readonly skillWords = new SkillWords(this)

  protected begin(moment: number): void {
    this.run++
    this.share_hasHurt_done.value = false
    this.shares_Back_com.value = moment
    this.shared_A_H_indexs.value = []
    this.records = []
    this.shownTargets.clear()
    this.skillWords.begin()
    this.combo = this.isCombo
  }

  protected push(index: number): void {
    this.shared_A_H_indexs.value?.push(index)
  }

  /** Words of statuses that did not take hold; a chance that only missed says nothing. */
  protected showResisted(bout: FightBoutVO | undefined, moment: number): void {
    for (const { aimId, dec, isMiss } of bout?.resistedImmunized.get(moment) ?? []) {
      if (!isMiss) {
        showWords(this, aimId, dec)
      }
    }
  }

  protected checkEffect(effect: number): void {
    Assert(2, effectRow(effect), 'EffectConfig has no effect %$', effect)
  }

  // ---------------------------------------------------------------- releasing

  protected releaseAll(): void {
    this.outstanding = this.records.length
    this.shared_A_com.value = this.outstanding === 0
    const { run } = this
    for (const record of this.records) {
      this.later(() => {
        if (this.run === run) {
          this.release(record)
        }
      }, record.delay / this.timeScale)
    }
  }

  protected release(record: EffectRecord): void {
    const { timeScale, run } = this
    const times = hurtTimes(this.skillRow(record.skillId, record.source), record.cid, record.kind)
    const land = () => {
      if (this.run === run) {
        this.land(record.index)
      }
    }
    if (!this.isShown || this.guaJiSetVaule) {
      this.later(land, (times[0] ?? 0) / (1000 * timeScale))
      return
    }
    const options = {
      atkIdx: record.source,
      aimIdx: record.target,
      timeScale: lianActTimeScale(this.senceType, this.combo, timeScale),
      callDelays: times.length > 0 ? times : [0],
      isHide: record.isHide,
      isNorHurt: record.isDirect,
    }
    playUntilHit(this, record.effect, options, land)
  }

  private land(index: number): void {
    this.push(index)
    this.outstanding--
    if (this.outstanding <= 0) {
      this.shared_A_com.value = true
    }
  }

  // ---------------------------------------------------------------- the acting unit's own numbers

  protected flyTime(entries: readonly SkillEntry[], slot: number | undefined): number {
    const count = entries
      .filter(({ idx }) => idx === slot)
      .reduce((sum, { hurt = [] }) => sum + hurt.filter((hit) => !isPresence(hit)).length, 0)
    return count * Math.min(NUMBER_GAP, 250 / this.timeScale)
  }

  override onEnd(): void {
    super.onEnd()
    this.records = []
  }
}
