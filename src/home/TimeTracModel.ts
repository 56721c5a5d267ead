/*
 * Keeps the server's latest offers and derives the hours, the entry's visibility and a badge from
 * them. Until a response arrives the data is null, so the hour counts read 0 and the entry stays
 * hidden.
 */
import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import { GameUtils } from '../app/items/GameUtils'
import { Known } from '../app/reads'
import { zq } from '../app/zq'
import { isOpen } from './explore/openViews'

export const TimeTracVal = { Red: { news: 702019, affordable: 70201901 } } as const

type Offers = Message<'Res_Time_Trace'>

/** Sells hours of the idle battle, whose income the player gets at once. */
export class TimeTracModel extends BaseModel {
  declare static readonly ins: TimeTracModel

  private readonly offers = new Known<Offers | null>(null)

  onResData(data: Offers): void {
    this.offers.value = data
  }

  private get data(): Offers | null {
    return this.offers.value
  }

  get leftHours(): number {
    return this.data?.left_hour ?? 0
  }

  /** @public */
  get totalHours(): number {
    return this.leftHours + (this.data?.used_hour ?? 0)
  }

  /** The offers are for today. */
  getLeftTime(): number {
    return zq.timer.getTodayLeftTime()
  }

  /**
   * Where several offers have the same hour, the last one wins; undefined if none matches.
   */
  getAwardsInfoByHour(hour: number): Offers['awards'][number] | undefined {
    return this.data?.awards.filter((offer) => offer.hour === hour).at(-1)
  }

  /** Once all hours are used the entry stays until midnight. */
  isActOpen(): boolean {
    const { awards = [], used_hour = 0 } = this.data ?? {}
    // With hours left there must be something to sell; with 0 left, some must have been used and
    // no awards remain.
    return isOpen('TimeTracWin') && (this.leftHours > 0 ? awards.length > 0 : used_hour > 0 && awards.length === 0)
  }

  protected override checkRed(): void {
    const { cost_change } = zq.cfg.get('TimeBack').get('Common')
    // The badge needs both an hour left and enough of the cost item.
    const canTrade = this.leftHours > 0 && GameUtils.isEnoughItem([cost_change])
    zq.rd.setRdTimes(TimeTracVal.Red.affordable, canTrade ? 1 : 0)
  }
}
