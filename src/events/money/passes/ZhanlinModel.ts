import type { ItemPair } from '../../../app/cfg/rows'
import { Claim } from '../../../app/claims'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

export const ZhanlinVal = {
  /** day of the pass */
  Keys: { day: 1 },
  _default: { 1: 1 },
  Red: { gain: 1 },
} as const
const { Keys, Red, _default } = ZhanlinVal

/** Bases of the keys for the last claimed day of a track; the number of the tier is added. */
export const ClaimedKey = { free: 10, paid: 20 } as const
/** base of the badges; the number of the tier is added */
const TIER_RED = 10

export interface TokenRow {
  /** number of the tier */
  readonly id: number
  /** day */
  readonly cid: number
  readonly award: readonly ItemPair[]
  readonly award_g: readonly ItemPair[]
}

/** Lists with an entry for each tier. */
export interface PassConfig extends EventConfig {
  readonly recharge_id: readonly number[]
  /** icon on the home page until the tier is bought */
  readonly show: readonly number[]
  /** figure of the look, and item that brings the look */
  readonly move: readonly number[]
  readonly move1: readonly number[]
  /** kind of look -> its name */
  readonly system: { readonly [kind: number]: string | undefined }
  readonly fight_id?: readonly (number | undefined)[]
  /** text during the fight that shows the look of a tier, from 0 */
  readonly [words: `preview${number}`]: string | undefined
}

/** Holds a pass for looks. It has tiers of days, each with a free track and a paid one. */
export class ZhanlinModel extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  get config(): Partial<PassConfig> {
    return this.getCfg()?.get('Config') ?? {}
  }

  get day(): number {
    return this.get(Keys.day) ?? 1
  }

  /** Numbers of the tiers, from 1. */
  get tiers(): readonly number[] {
    return this.getCfg()?.get('SkinToken')?.keys.map(Number) ?? []
  }

  rowsOf(tier: number): readonly TokenRow[] {
    return this.getCfg()?.get('SkinToken')?.get(tier)?.values ?? []
  }

  chargeOf(tier: number): number {
    return this.config.recharge_id?.[tier - 1] ?? 0
  }

  isBuy(tier: number): boolean {
    return !!this.get(this.chargeOf(tier))
  }

  getState(tier: number, day: number, isPaid = false): Claim {
    if (isPaid && !this.isBuy(tier)) {
      return Claim.pending
    }
    const claimed = this.get((isPaid ? ClaimedKey.paid : ClaimedKey.free) + tier) ?? 0
    return claimed >= day ? Claim.claimed : day > this.day ? Claim.pending : Claim.ready
  }

  hasState(tier: number, state: Claim): boolean {
    return this.rowsOf(tier).some(({ cid }) =>
      [false, true].some((isPaid) => this.getState(tier, cid, isPaid) === state),
    )
  }

  canGetAward(tier: number): boolean {
    return this.hasState(tier, Claim.ready)
  }

  /** Gives the icon: the look of the first tier that is still for sale. */
  override get effId(): number {
    const { show = [], recharge_id = [] } = this.config
    const open = recharge_id.findIndex((_, at) => !this.isBuy(at + 1))
    return show[open] ?? show.at(-1) ?? 0
  }

  redOf(tier: number): number {
    return this.getRedID(TIER_RED + tier)
  }

  protected override checkRed(): void {
    const due = this.tiers.filter((tier) => this.canGetAward(tier))
    for (const tier of this.tiers) {
      this.showRed(TIER_RED + tier, due.includes(tier))
    }
    this.showRed(Red.gain, due.length > 0)
  }
}
