import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { BaseViewComp } from '../../../ui'
import type { Hall } from './halls'

const [WORDS, TIME] = ['ebeae7', 'c2ff87'] as const

/** Base of the views behind the tabs of a hall. */
export abstract class HallView<Data = unknown> extends BaseViewComp<Data> {
  protected abstract readonly hall: Hall
  protected readonly timeLabel: string = 'labelTime'

  /** Shows the remaining time. When the hall ends, its page and windows close. */
  protected showTimeLeft(): void {
    const { page, targets, wishes, purchase, time } = this.hall
    this.tellTimeLeft(this.timeLabel, () => time.left, {
      words: 'welfare.huodongshengyushijian',
      colours: [WORDS, TIME],
      ended: () => {
        for (const view of [targets, wishes, purchase, page]) {
          zq.module.remove(UIID[view], true)
        }
      },
    })
  }
}
