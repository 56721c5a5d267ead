import { register } from '../../engine'
import { BaseViewComp } from '../../ui'

/** number of steps up (above 0) or down; true and false: up and down by an unknown number; null: no change to show */
export type Change = number | boolean | null

/** The number of places by which a rank has improved; 0 means no rank. */
export function orderChange(before: number, after: number): Change {
  if (before > 0 && after > 0) {
    return before - after
  }
  return before === after ? null : after > 0
}

/** pictures for a value that rose, fell or stayed */
type Marks = readonly [up: string, down: string, same: string]
export const RANK_MARKS: Marks = ['common1#img_shengjiang01', 'common1#img_shengjiang02', 'common1#img_shengjiang03']
export const HUNT_MARKS: Marks = ['explore1#img_pmts', 'explore1#img_pmjd', 'explore1#img_pmcp']
const [GOOD, BAD] = ['#1d7a52', '#c1281f']

/** An arrow and a number behind a value that may have changed. */
export class ExploreHookChange extends BaseViewComp {
  show(change: Change, [up, down, same]: Marks, write: (steps: number) => string = String): void {
    const isUp = change === true || Number(change) > 0
    const steps = typeof change === 'number' ? Math.abs(change) : 0
    this.node.active = change !== null
    this.updateImg('imgChange', change === 0 ? same : isUp ? up : down)
    this.setShown('labChange', steps > 0)
    this.updateLabel('labChange', { text: steps > 0 ? write(steps) : '', colour: isUp ? GOOD : BAD })
  }
}

register('ExploreHookChange', ExploreHookChange)
