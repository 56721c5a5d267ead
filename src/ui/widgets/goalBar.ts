import { ProgressBar } from '../../engine'
import type { BaseViewComp } from '../views/BaseViewComp'

/** How far a goal is, from 0 to 1: golden on the way, green once it is reached. */
export function showGoal(view: BaseViewComp, bar: string, share: number): void {
  const progress = Math.min(1, share)
  view.get(bar, ProgressBar, { progress })
  view.updateImg(`${bar}.the bar`, progress < 1 ? 'skin#fillGold' : 'skin#fillGreen', false)
}
