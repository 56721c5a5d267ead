import { BaseModel } from '../../../app/BaseModel'
import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import type { TargetRow } from '../../draws/tables'
import { type HallPrize, HallPrizeClass, type HallSpeed } from './tables'

export const HallVal = {
  /** number of draws, draws since the last guaranteed prize, last claimed target, and wish */
  Keys: { leiji_count: 1, promise: 2, targetId: 3, wish: 4 },
  _default: { 1: 0, 2: 0 },
  /** base of the keys for the number of wins of each prize */
  Won: 100,
} as const
const { Keys, Won } = HallVal

const [MANY, FEW] = [100, 10] as const
/** factor of the group in keys of rows */
const GROUP = 1000

interface HallReds {
  readonly target: number
}

/** Holds the draws of a hall. */
export abstract class HallDrawModel extends BaseModel {
  abstract readonly reds: HallReds
  /** codes of possible wishes */
  abstract get wishes(): readonly number[]
  /** item that pays for a draw */
  abstract get token(): number
  /** draws until a big prize is guaranteed */
  abstract get sureAfter(): number
  abstract get speed(): HallSpeed
  abstract get prizes(): readonly HallPrize[]
  abstract get targets(): readonly TargetRow[]
  /** gives the value that the last claimed target is stored as */
  abstract targetKey(row: TargetRow): number

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(HallVal._default, notify)
  }

  // ---------------------------------------------------------------- wish and prizes

  /** The prize of the draws; undefined until the player has chosen one. */
  get bigAward(): number | undefined {
    const { wishes } = this
    return wishes.length > 1 ? this.get(Keys.wish) || undefined : wishes[0]
  }

  get count(): number {
    return this.get(Keys.leiji_count) ?? 0
  }

  /** Draws until a big prize is guaranteed. */
  get untilSure(): number {
    const { sureAfter } = this
    return sureAfter - ((this.get(Keys.promise) ?? 0) % (sureAfter || 1))
  }

  get multMark(): number {
    return this.checkDrawRed(MANY) ? MANY : FEW
  }

  get gainCount(): number {
    return (this.big && this.get(Won + this.big.id)) ?? 0
  }

  private get big() {
    return this.prizes.find(({ radio }) => radio === HallPrizeClass.big)
  }

  /** Tells whether the big prize can still be won. */
  get isBigLeft(): boolean {
    const { big } = this
    return !!big && !(big.left_num && this.gainCount >= big.left_num)
  }

  // ---------------------------------------------------------------- targets and badges

  getTargetState(row: TargetRow): Claim {
    if ((this.get(Keys.targetId) ?? 0) >= this.targetKey(row)) {
      return Claim.claimed
    }
    return row.schedule <= this.count ? Claim.ready : Claim.pending
  }

  checkTargetRed(): boolean {
    const isDue = this.targets.some((row) => this.getTargetState(row) === Claim.ready)
    zq.rd.setRdTimes(this.reds.target, Number(isDue))
    return isDue
  }

  checkDrawRed(count: number): boolean {
    return GameUtils.isEnoughItem(this.token, count)
  }

  protected override checkRed(): void {
    this.checkTargetRed()
  }

  // ---------------------------------------------------------------- rounds and counts

  /** Round of the event that belongs to the hall. */
  get getCycle(): number | undefined {
    return models.YunModel.getActOpenData(this.type)?.cycle
  }

  getExplain(): 'explain' | 'explain_1' {
    return this.getCycle === 1 ? 'explain' : 'explain_1'
  }

  getCount(id: number, cid: number): number {
    return this.get(GROUP * id + cid) ?? 0
  }

  getIdCid(key: number): { id: number; cid: number } {
    return { id: Math.floor(key / GROUP), cid: key % GROUP }
  }
}
