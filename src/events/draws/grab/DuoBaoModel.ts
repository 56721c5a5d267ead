import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { DrawModel } from '../DrawModel'
import type { DrawConfig, PrizeRow } from '../tables'

export const DuoBaoVal = { Keys: { luck: 2 }, _default: {}, Red: { item1: 1, item10: 2 } } as const

export interface GrabConfig extends DrawConfig {
  /** hours of draws, written as HHMMSS; none for the whole day */
  readonly time?: readonly number[]
  readonly time_name?: string
  /** milliseconds between two draws, and between two looks at the luck */
  readonly cooling?: number
  readonly refresh?: number
  /** its ranking, and the event whose targets its draws reach */
  readonly skip_1?: number
  readonly skip_2?: number
}

/** Whether draws are allowed at this time of the day. */
export const isWithin = (hours: readonly number[] = [], seconds: number): boolean =>
  hours.length === 0 ||
  (DateUtils.getTimeByHHMMSS(hours[0] as number) <= seconds && seconds <= DateUtils.getTimeByHHMMSS(hours[1] as number))

/** The grab for treasure: the luck of all grows until a draw surely brings the big prize. */
export class DuoBaoModel extends DrawModel<GrabConfig> {
  get luckVal(): number {
    return this.get(DuoBaoVal.Keys.luck) ?? 0
  }

  /** Prizes of today's phase. */
  get getTreause(): readonly PrizeRow[] {
    return this.getCfg()?.get(`Treasure${this.getKeyByDay}`)?.values ?? []
  }

  checkTimeLimit(): boolean {
    return isWithin(this.config.time, zq.timer.getTodayPassTime())
  }

  /** Only in its hours. */
  protected override checkRed(): void {
    const { item1, item10 } = DuoBaoVal.Red
    if (this.checkTimeLimit()) {
      this.showDrawReds(item1, item10)
    } else {
      this.showRed(item1, false)
      this.showRed(item10, false)
    }
  }
}
