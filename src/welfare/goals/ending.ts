import { zq } from '../../app/zq'
import type { BaseWinComp } from '../../ui'
import type { GoalModel } from './GoalModel'

/** What time an event has left; what belongs to it closes with it, and the home page drops its icons. */
export function endsWith(event: GoalModel, view: BaseWinComp, label: string): void {
  view.tellTimeLeft(label, () => event.getTimer(), {
    ended: () => {
      view.close()
      zq.gms.dispatchEvent('GlobalCrossDay')
    },
  })
}
