import { models } from '../../../app/registry'
import type { PrizeRow } from '../../draws/tables'
import { YunActModel } from '../../YunActModel'

export const XueZhaoGiftVal = {
  Keys: {},
  _default: {},
  Red: { red1: 1, red2: 2, red3: 3, red4: 4, redFree: 9 },
} as const
const { Red } = XueZhaoGiftVal

/** the action that opens the chest of a pack */
export const DRAW = 1

export interface GiftPackRow {
  /** charge */
  readonly id: number
  /** group of its prizes, and key for the number of its draws */
  readonly prize: number
}

/** Holds packs that also bring a draw. */
export class XueZhaoGiftModel extends YunActModel {
  get packs(): readonly GiftPackRow[] {
    return this.getCfg()?.get('TergigaPack')?.values ?? []
  }

  /** Gives the possible prizes of a pack. */
  prizesOf({ prize }: GiftPackRow): readonly PrizeRow[] {
    return this.getCfg()?.get('Prize')?.get(prize)?.values ?? []
  }

  get freeId(): number {
    return this.getCfg()?.get('Config')?.recharge ?? 0
  }

  getLeftChouCount(prize: number): number {
    return this.get(prize) ?? 0
  }

  getBuyCount(chargeId = this.freeId): number {
    return this.get(chargeId) ?? 0
  }

  /** Gives how often a pack can still be bought. */
  leftOf({ id }: GiftPackRow): number {
    const { buy_time = 0 } = models.ChargeModel.getChargeCfg(id) ?? {}
    return Math.max(0, buy_time - (models.ChargeModel.getChargeData(id) ?? 0))
  }

  override get badgeChecks(): readonly (() => void)[] {
    return [this.checkCanGetRed]
  }

  private checkCanGetRed(): void {
    for (const [at, { prize }] of this.packs.entries()) {
      this.showRed(at + 1, this.getLeftChouCount(prize) > 0)
    }
    this.showRed(Red.redFree, this.getBuyCount() === 0)
  }
}
