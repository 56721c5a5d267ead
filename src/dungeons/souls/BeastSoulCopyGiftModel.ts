/*
 * Keeps the number of purchases for each charge and lights the red dot while a free pack can still
 * be taken.
 */
import { BaseModel } from '../../app/BaseModel'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { zq } from '../../app/zq'

export const BeastSoulCopyGiftVar = { Red: { Gift: 70051902 } } as const

/** 1 is paid with things */
export const COINS = 1
export const isFreePack = ({ type, money = 0 }: ChargeConfigRow): boolean => type !== COINS && money <= 0

/** Packs of the soul area: charge -> number of purchases. */
export class BeastSoulCopyGiftModel extends BaseModel {
  declare static readonly ins: BeastSoulCopyGiftModel

  protected override checkRed(): void {
    const charges = zq.cfg.get('Charge').get('ChargeConfig')
    const waits = zq.cfg
      .get('SoulArea')
      .get('ChargeShop')
      .values.some(({ id }) => {
        const row = charges.get(id)
        // A pack without buy_time counts as 0 here and never lights the dot; with a limit of 1 and
        // no purchase, 1 > 0 does.
        return !!row && isFreePack(row) && (row.buy_time ?? 0) > (this.get(id) ?? 0)
      })
    zq.rd.setRdTimes(BeastSoulCopyGiftVar.Red.Gift, waits ? 1 : 0)
  }
}
