import { BaseModel } from '../../app/BaseModel'
import { models } from '../../app/registry'
import { DAY, WEEK_DAYS } from '../../app/spans'
import { zq } from '../../app/zq'
import { isFree, needsVip } from '../PackCell'
import { placeKey } from './rules'

export const ActCailiaoVal = { Keys: { reset_week: 1 }, _default: {}, Red: { free: 702022 } } as const

/** Holds the weekly packs, with the items that the player has chosen for them: charge id -> number of purchases. */
export class ActCailiaoModel extends BaseModel {
  declare static readonly ins: ActCailiaoModel

  getBuyCount(chargeId: number): number {
    return this.get(chargeId) ?? 0
  }

  /** Gives the number of the chosen item for a place; -1 for none. */
  getItemIndex(pack: number, place: number): number {
    return (this.get(placeKey(pack, place)) ?? 0) - 1
  }

  /** Seconds until next Monday begins. */
  getLeftTime(): number {
    const now = new Date(zq.timer.getServerTime() * 1000)
    const gone = (now.getHours() * 60 + now.getMinutes()) * 60 + now.getSeconds()
    const weekday = now.getDay() || WEEK_DAYS
    return DAY * (WEEK_DAYS + 1 - weekday) - gone
  }

  /** Lights the badge while a free pack can be claimed. */
  protected override checkRed(): void {
    const packs = zq.cfg.get('ActiPush').get('Materials')?.values ?? []
    const isWaiting = packs.some(({ recharge_id }) => {
      const cfg = models.ChargeModel.getChargeCfg(recharge_id)
      return cfg && !needsVip(cfg) && isFree(cfg) && this.getBuyCount(cfg.id) < (cfg.buy_time ?? 0)
    })
    zq.rd.setRdTimes(ActCailiaoVal.Red.free, Number(isWaiting))
  }
}
