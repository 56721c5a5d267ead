import { zq } from '../../app/zq'
import type { BaseWinComp } from '../../ui'
import type { GoalModel } from './GoalModel'

/**
 * Shows the remaining time of an event. At the end of the event the view closes, and the home page removes the event's
 * icons.
 */
export function endsWith(event: GoalModel, view: BaseWinComp, label: string): void {
  view.tellTimeLeft(label, () => event.getTimer(), {
    ended: () => {
      view.close()
      zq.gms.dispatchEvent('GlobalCrossDay')
    },
  })
}
