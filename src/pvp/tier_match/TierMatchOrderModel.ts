/*
 * Adapts the shared order logic to this season's pass by supplying its keys, level rows, price id
 * and score. The score is simply the number of matches played, so the levels are reached by
 * playing.
 */
import { zq } from '../../app/zq'
import { type OrderLevelRow, OrderModel } from '../orders'
import { TierMatchOrderVar } from './TierMatchVal'

const { Keys, Red, _default } = TierMatchOrderVar

/** The season's pass: awards for matches, won or lost, some of them only for buyers. */
export class TierMatchOrderModel extends OrderModel {
  declare static readonly ins: TierMatchOrderModel

  protected readonly places = { bought: Keys.BuyOrder, free: Keys.Tap_pos_free, pay: Keys.Tap_pos_pay }

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  get levels(): readonly OrderLevelRow[] {
    return zq.cfg.get('Privilege').get('TierWelfare').values
  }

  protected get charge(): number {
    // Falls back to 0 when the config has no entry.
    return zq.cfg.get('Privilege').get('Config').tier_unlock ?? 0
  }

  getMatchCount(): number {
    return this.get(Keys.MatchNum) ?? 0
  }

  getScore(): number {
    return this.getMatchCount()
  }

  protected override checkRed(): void {
    // The mark takes a number, so the flag becomes 1 or 0.
    zq.rd.setRdTimes(Red.order, Number(this.hasReady))
  }
}
