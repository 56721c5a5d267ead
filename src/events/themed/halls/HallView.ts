import { UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { BaseViewComp } from '../../../ui'
import type { Hall } from './halls'

const [WORDS, TIME] = ['ebeae7', 'c2ff87'] as const

/** Base of what stands behind the tabs of a hall. */
export abstract class HallView<Data = unknown> extends BaseViewComp<Data> {
  protected abstract readonly hall: Hall
  protected readonly timeLabel: string = 'labelTime'

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', () => this.showTimeLeft())
  }

  /** The page goes with its hall, and so do the windows over it. */
  protected showTimeLeft(): void {
    const { page, targets, wishes, purchase, time } = this.hall
    const { left } = time
    if (left > 0) {
      this.updateRichText(this.timeLabel, [
        { text: this.localized('welfare.huodongshengyushijian'), textColor: WORDS },
        { text: DateUtils.getFormatBySecond3_2(left), textColor: TIME },
      ])
    } else {
      for (const view of [targets, wishes, purchase, page]) {
        zq.module.remove(UIID[view], true)
      }
    }
  }
}
