import { BaseModel } from '../../app/BaseModel'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { BOUGHT, claimedKey, progressKey } from './rules'
import type { DayPushRow } from './tables'

export const SixGiftVal = { Keys: { bought: BOUGHT }, _default: {}, Red: { award: 70201801 } } as const

const SEEN = '1'

/** Holds a pack whose items are claimed one by one, for tasks of the day. */
export class SixGiftModel extends BaseModel {
  declare static readonly ins: SixGiftModel

  get rows(): readonly DayPushRow[] {
    return zq.cfg.get('DayPush')?.get('DayPush')?.values ?? []
  }

  get isBought(): boolean {
    return !!this.get(SixGiftVal.Keys.bought)
  }

  isClaimed({ id }: DayPushRow): boolean {
    return !!this.get(claimedKey(id))
  }

  /** How far the row's task is; a row without one asks only for the purchase. */
  getProgress({ task }: DayPushRow): number {
    return task ? this.getTask(task[0]) : Number(this.isBought)
  }

  getTask(id: number): number {
    return this.get(progressKey(id)) ?? 0
  }

  getNeeded({ task }: DayPushRow): number {
    return task?.[1] ?? 1
  }

  isReached(row: DayPushRow): boolean {
    return this.getProgress(row) >= this.getNeeded(row)
  }

  /** Something is still to be handed out. */
  isGotAll(): boolean {
    return this.rows.some((row) => !this.isClaimed(row))
  }

  /** Gives 1 until the player has opened the window, for its badge. */
  isShowNew(): number {
    return Number(storage.get(StorageKey.SixGiftRed) !== SEEN)
  }

  see(): void {
    storage.set(StorageKey.SixGiftRed, SEEN)
  }

  /** Something can be claimed now. */
  get isDue(): boolean {
    return this.isBought && this.rows.some((row) => !this.isClaimed(row) && this.isReached(row))
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(SixGiftVal.Red.award, Number(this.isDue))
  }
}
