import { BaseModel } from '../../../app/BaseModel'
import type { ChargeConfigRow } from '../../../app/cfg/rows'
import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework'
import type { StarRow } from './tables'

export const FuXingLaiLinVal = { Keys: {}, _default: {}, Red: { free: 70201201 } } as const

const [END, LEVEL] = [1, 2]

/** A pack of the shop, with its number of purchases. */
export interface StarPack {
  readonly row: StarRow
  readonly cfg: ChargeConfigRow
  readonly bought: number
}

export const isSoldOut = ({ cfg: { buy_time = 0 }, bought }: StarPack): boolean => bought >= buy_time

/** Holds a shop that is open for a few days. Its packs depend on its level. */
export class FuXingLaiLinModel extends BaseModel {
  declare static readonly ins: FuXingLaiLinModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(FuXingLaiLinVal._default, notify)
  }

  override onSetMetaDatas(): void {
    this.followLevel()
  }

  /** Updates everything that depends on the day when the level of the shop, and so its packs, have changed. */
  private followLevel(): void {
    const level = this.getLevel()
    if (storage.getNumber(StorageKey.FuXingLaiLinLevel) !== level) {
      // stored before the event, since its handlers can bring new values
      storage.set(StorageKey.FuXingLaiLinLevel, String(level))
      zq.gms.dispatchEvent('GlobalCrossDay')
    }
  }

  getLevel(): number {
    return this.get(LEVEL) || 1
  }

  /** Gives the remaining seconds. */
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
