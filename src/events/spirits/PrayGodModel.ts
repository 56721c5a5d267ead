import { zq } from '../../app/zq'
import { DailyDrawModel, DailyDrawVal } from './DailyDrawModel'
import type { DrawPrice } from './tables'

/** @public */
export const PrayGodVal = DailyDrawVal

/** Holds the draws of lots before the gods. */
export class PrayGodModel extends DailyDrawModel {
  declare static readonly ins: PrayGodModel
  protected override readonly view = 'PrayGodWin'
  override readonly reds = { free: 70160102, ten: 70160202 }
  /** number of draws in the last request */
  times = 1

  protected get config(): DrawPrice | undefined {
    return zq.cfg.get('PrayGod')?.get('Config')
  }
}
