import { BaseModel } from '../../app/BaseModel'
import { type Stamina, staminaNow, untilNext } from '../../app/items/stamina'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import type { Climb } from './climbs'
import { LAYER } from './rules'
import { secondsAt } from './stamina'

export const ClimbKeys = {
  /** the highest floor that the player has won */
  level: 1,
  /** stamina at `recovery_time` */
  power: 2,
  recovery_time: 3,
  rank: 4,
  /** the highest floor whose box was claimed */
  awardState: 5,
} as const

const Keys = ClimbKeys
/** from this stamina on there is a badge, for every limit */
const MUCH = 10

/** The player's progress in a climb, and the stamina for it. */
export abstract class ClimbModel extends BaseModel {
  protected abstract readonly climb: Climb
  /** stamina of the last purchase; 0 once the player has been told about it */
  buyNum = 0

  override setModuleDefaultDatas(notify = false): void {
    const now = Math.floor(zq.timer.getLocalTime() / 1000)
    this.setDatas({ [Keys.level]: 0, [Keys.power]: 0, [Keys.recovery_time]: now, [Keys.rank]: 0 }, notify)
  }

  getLevel(): number {
    return this.get(Keys.level) ?? 0
  }

  getRank(): number {
    return this.get(Keys.rank) ?? 0
  }

  /** @public */
  getTowerNum(): number {
    return LAYER
  }

  /** 1 when the box of this floor was claimed. */
  getBoxIsAward(floor: number): 0 | 1 {
    return (this.get(Keys.awardState) ?? 0) >= floor ? 1 : 0
  }

  /** The number of floors to the next one that gives stamina. */
  getNextAwardOffset(): number {
    const floors = this.climb.floors()
    const level = this.getLevel()
    const steps = Array.from({ length: LAYER }, (_, at) => at + 1)
    return (floors.has(level) && steps.find((step) => floors.get(level, step)?.award_1)) || LAYER
  }

  // ---------------------------------------------------------------- stamina

  getUpperLimit(): number {
    return zq.cfg.get('Tower').get('Config').upper_limit
  }

  /** Seconds for a point. */
  getRecover(): number {
    return secondsAt(zq.cfg.get('Tower').get('Config').recover, this.getLevel(), this.sooner)
  }

  /** percent */
  protected get sooner(): number {
    return 0
  }

  getRecoveryTime(): number {
    const since = this.get(Keys.recovery_time)
    return since ? zq.timer.getServerTime() - since : 0
  }

  private get stamina(): Stamina {
    return {
      stored: this.get(Keys.power) ?? 0,
      elapsed: this.getRecoveryTime(),
      limit: this.getUpperLimit(),
      interval: this.getRecover(),
    }
  }

  getCurrentPower(): number {
    return staminaNow(this.stamina)
  }

  getCoolDownTime(): number {
    return untilNext(this.stamina)
  }

  // ---------------------------------------------------------------- badges

  /** 0 lets the badge that appears once a day appear again. */
  setFisrtRedState(state: number): void {
    storage.set(this.climb.keys.seen, state)
  }

  /** No floor is left for which the player would need stamina. */
  isOnTop(): boolean {
    const level = this.getLevel()
    return level > 0 && !this.climb.floors().has(level, 1)
  }

  /** Whether gathered stamina is worth a badge. */
  protected isRested(): boolean {
    return !this.isOnTop() && storage.getNumber(this.climb.keys.seen) === 0 && this.getCurrentPower() >= MUCH
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(this.climb.badge, Number(this.isRested()))
  }
}
