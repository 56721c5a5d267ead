import { BaseModel } from '../../../app/BaseModel'
import type { ChargeConfigRow } from '../../../app/cfg/rows'
import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework'
import type { StarRow } from './tables'

export const FuXingLaiLinVal = { Keys: {}, _default: {}, Red: { free: 70201201 } } as const

const [END, LEVEL] = [1, 2]

/** A pack of the shop, and how the player stands with it. */
export interface StarPack {
  readonly row: StarRow
  readonly cfg: ChargeConfigRow
  readonly bought: number
}

export const isSoldOut = ({ cfg: { buy_time = 0 }, bought }: StarPack): boolean => bought >= buy_time

/** A shop for a few days, whose packs go with its level. */
export class FuXingLaiLinModel extends BaseModel {
  declare static readonly ins: FuXingLaiLinModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(FuXingLaiLinVal._default, notify)
  }

  override onSetMetaDatas(): void {
    this.followLevel()
  }

  /** Whatever hangs on the day looks again when the shop has other packs. */
  private followLevel(): void {
    const level = this.getLevel()
    if (storage.getNumber(StorageKey.FuXingLaiLinLevel) !== level) {
      // first: who hears of the new day may bring new values
      storage.set(StorageKey.FuXingLaiLinLevel, String(level))
      zq.gms.dispatchEvent('GlobalCrossDay')
    }
  }

  getLevel(): number {
    return this.get(LEVEL) || 1
  }

  /** Seconds that are left. */
  getTimer(): number {
    return (this.get(END) ?? 0) - zq.timer.getServerTime()
  }

  getBuyTime(chargeId: number): number {
    return this.get(chargeId) ?? 0
  }

  get packs(): readonly StarPack[] {
    const rows = zq.cfg.get('Rankingact')?.get('GoodStarShop')?.get(this.getLevel())?.values ?? []
    return rows.flatMap((row) => {
      const cfg = models.ChargeModel.getChargeCfg(row.recharge_id)
      return cfg ? { row, cfg, bought: this.getBuyTime(row.recharge_id) } : []
    })
  }

  protected override checkRed(): void {
    const isFree = this.packs.some((pack) => !pack.cfg.money && !pack.cfg.currency && !isSoldOut(pack))
    zq.rd.setRdTimes(FuXingLaiLinVal.Red.free, Number(isFree && this.getTimer() > 0))
  }
}
