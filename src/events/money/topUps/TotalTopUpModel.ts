/*
 * Keeps the player's paid total and works out which tiers of awards can be claimed. The total and
 * the claim marks arrive through the same `setData`, and `getState` combines them with the
 * config's rows. The badge and the view's target list both rest on that one method.
 */
import type { ItemPair } from '../../../app/cfg/rows'
import { Claim, RecordedClaim } from '../../../app/claims'
import { CENTS } from '../../../app/items/things'
import { models } from '../../../app/registry'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

/**
 * The total shares one store with the claim marks, which are kept under the tiers' ids, so no tier
 * may have the id 10000.
 */
export const TotalTopUpVal = { Keys: { total: 10000 }, _default: { 10000: 0 }, Red: { gain: 1 } } as const
const { Keys, Red, _default } = TotalTopUpVal
/**
 * Indexed by the number of a `RecordedClaim`, so the order must match that enum.
 */
const STATES = [Claim.pending, Claim.claimed, Claim.ready] as const

export interface TopUpRow {
  readonly id: number
  readonly name: string
  /** in yuan */
  readonly total: number
  /** award by phase */
  readonly [reward: `reward${number}`]: readonly ItemPair[] | undefined
}
export interface TopUpConfig extends EventConfig {
  readonly [show: `show_${number}`]: ItemPair | undefined
}

/** Holds awards for the player's payments during the event. */
export class TotalTopUpModel extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  /** Stores a value. The server sends the payments in cents. */
  override setData(key: number, value: number | string, notify = true): void {
    // Only the total is converted. Claim marks pass through unchanged, or the test for 1 in
    // `getState` would fail.
    super.setData(key, key === Keys.total ? Number(value) / CENTS : value, notify)
  }

  get rows(): readonly TopUpRow[] {
    return this.getCfg()?.get('Tota')?.values ?? []
  }

  get total(): number {
    return this.get(Keys.total) ?? 0
  }

  /**
   * Selects the award fields: phase 2 reads `reward2` and `show_2`. Without a known phase it is 1.
   */
  private get phase(): number {
    return models.YunModel.getKeyByFly({ actId: this.type }) ?? 1
  }

  rewardOf(row: TopUpRow): readonly ItemPair[] {
    return row[`reward${this.phase}`] ?? []
  }

  /** The best award of the event. */
  get shown(): ItemPair | undefined {
    return (this.getCfg()?.get('Config') as TopUpConfig | undefined)?.[`show_${this.phase}`]
  }

  getState(tier: number): RecordedClaim {
    if (this.get(tier) === 1) {
      return RecordedClaim.claimed
    }
    // The claim mark is tested first, since a claimed tier also has its total reached. An unknown
    // tier needs an infinite total and so stays pending. With 100 paid, a tier of 68 is ready and
    // one of 128 is pending.
    const { total = Number.POSITIVE_INFINITY } = this.rows.find(({ id }) => id === tier) ?? {}
    return this.total >= total ? RecordedClaim.ready : RecordedClaim.pending
  }

  targetStateOf(tier: number): Claim {
    return STATES[this.getState(tier)] ?? Claim.pending
  }

  checkGainById(tier: number): boolean {
    return this.getState(tier) === RecordedClaim.ready
  }

  protected override checkRed(): void {
    this.showRed(
      Red.gain,
      this.rows.some(({ id }) => this.checkGainById(id)),
    )
  }
}
