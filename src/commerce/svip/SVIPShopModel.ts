import { BaseModel } from '../../app/BaseModel'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { uiidOf } from '../../ui/names'
import { WelfareEnum } from '../../welfare/WelfareVal'
import type { LimitRow } from '../tables'

export const SVIPShopVal = { Keys: {}, _default: {}, Red: { free: 70200310, new: 70200311 } } as const

const { Red } = SVIPShopVal
/** conditions that make a pack news */
const CONDITIONS = ['adventure_limit', 'open_day', 'open_module', 'vip_limit'] as const
/** the number of days has to be known first */
const AFTER_DAY = 1

const tab = (): string => `${uiidOf('WelfarePage')}#${WelfareEnum.ID.SVIPShopView}`
const isOpen = (): boolean => GameUtils.checkOpenLimit(tab(), false)
const chargeOf = ({ id }: LimitRow): ChargeConfigRow | null => models.ChargeModel.getChargeCfg(id)

/** Holds the packs for VIP levels: charge id -> number of purchases. */
export class SVIPShopModel extends BaseModel {
  declare static readonly ins: SVIPShopModel

  get rows(): readonly LimitRow[] {
    return zq.cfg.get('Welfare')?.get('VIPLimit')?.values ?? []
  }

  private get isNew(): boolean {
    return storage.getNumber(StorageKey.SVIPShopNewRed) > 0
  }

  protected override checkRed(): void {
    if (isOpen()) {
      zq.rd.setRdTimes(Red.free, this.rows.filter((row) => this.isWaiting(row)).length)
      if (this.isNew) {
        zq.rd.setRdTimes(Red.new, 1)
      }
    }
  }

  /** Free, within the player's reach and not taken yet. */
  private isWaiting(row: LimitRow): boolean {
    const { money = 0, currency, vip_limit = 0 } = chargeOf(row) ?? { money: 1 }
    return money <= 0 && !currency && vip_limit <= models.RoleModel.vip && !this.get(row.id)
  }

  checkRedVIPChange(): void {
    if (isOpen()) {
      const { vip } = models.RoleModel
      const count = this.rows.filter((row) => chargeOf(row)?.vip_limit === vip && vip > 0).length
      zq.rd.setRdTimes(Red.new, count)
      if (count > 0) {
        storage.set(StorageKey.SVIPShopNewRed, 1)
      }
    }
  }

  /** The day on which the shop opens is news, once. */
  checkRedDayChange(): void {
    zq.timer.scheduleOnce(() => {
      const [first] = zq.cfg.get('Systemopen')?.get('SystemOpen')?.get(tab())?.open_day ?? []
      const isFirst = isOpen() && first === models.ServerModel.open_days
      if (isFirst && !storage.getNumber(StorageKey.SVIPShopNewRedByDay8)) {
        storage.set(StorageKey.SVIPShopNewRedByDay8, 1)
        this.checkRedVIPChange()
      }
    }, AFTER_DAY)
  }

  /** Tells whether the badge was lit for the pack. */
  checkNewRed2(row: LimitRow): boolean {
    const charge = chargeOf(row)
    return (
      isOpen() &&
      this.isNew &&
      !!charge &&
      CONDITIONS.some((field) => charge[field]) &&
      charge.vip_limit === models.RoleModel.vip &&
      models.ChargeModel.checkChargeOpen(row.id, false)
    )
  }

  /** Removes the badge of new packs, once the player has seen them. */
  seeNew(): void {
    if (zq.rd.checkRedTimes(Red.new) > 0) {
      zq.rd.setRdTimes(Red.new, 0)
      storage.set(StorageKey.SVIPShopNewRed, 0)
    }
  }
}
