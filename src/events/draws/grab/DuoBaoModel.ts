import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { DrawModel } from '../DrawModel'
import type { DrawConfig, PrizeRow } from '../tables'

export const DuoBaoVal = { Keys: { luck: 2 }, _default: {}, Red: { item1: 1, item10: 2 } } as const

export interface GrabConfig extends DrawConfig {
  /** hours of the draws, as HHMMSS; undefined for the whole day */
  readonly time?: readonly number[]
  readonly time_name?: string
  /** milliseconds between two draws, and between two requests for the luck */
  readonly cooling?: number
  readonly refresh?: number
  /** ranking of the event, and event whose targets count the draws */
  readonly skip_1?: number
  readonly skip_2?: number
}

/** Tells whether players can draw at this time of day. */
export const isWithin = (hours: readonly number[] = [], seconds: number): boolean =>
  hours.length === 0 ||
  (DateUtils.getTimeByHHMMSS(hours[0] as number) <= seconds && seconds <= DateUtils.getTimeByHHMMSS(hours[1] as number))

/** Holds a draw whose luck grows until a draw is guaranteed to bring the big prize. */
export class DuoBaoModel extends DrawModel<GrabConfig> {
  get luckVal(): number {
    return this.get(DuoBaoVal.Keys.luck) ?? 0
  }

  /** The prizes of today's phase. */
  get getTreause(): readonly PrizeRow[] {
    return this.getCfg()?.get(`Treasure${this.getKeyByDay}`)?.values ?? []
  }

  checkTimeLimit(): boolean {
    return isWithin(this.config.time, zq.timer.getTodayPassTime())
  }

  /** Lights the badges, but only during the hours of the draws. */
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
