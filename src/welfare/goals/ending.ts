import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import type { BaseWinComp } from '../../ui'
import type { GoalModel } from './GoalModel'

/** Writes the time that an event has left, and closes what belongs to it once that is over; the home page drops its icons. */
export function endsWith(event: GoalModel, view: BaseWinComp, label: string): void {
  const left = event.getTimer()
  view.updateLabel(label, DateUtils.getFormatBySecond14(Math.max(0, left)))
  if (left <= 0) {
    view.close()
    zq.gms.dispatchEvent('GlobalCrossDay')
  }
}
