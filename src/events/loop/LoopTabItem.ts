/*
 * Draws a tab with its group's badge and icon, whose name ends in 1 when selected and in 2
 * otherwise.
 */
import { register } from '../../engine'
import { XListItem } from '../../ui'
import type { LoopTab } from './ActLoopModel'

const BADGE = [2, 2] as const

/** Shows the picture of a recurring event's group. */
export class LoopTabItem extends XListItem<LoopTab> {
  override dataChanged(): void {
    this.bindRed(this.data.redId, BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    // The selection may change before the item has been given a tab.
    if (this.data) {
      this.updateImg('imgIcon', `welfare_zh#${this.data.iconRes}${this.selected ? 1 : 2}`)
    }
  }
}

register('LoopTabItem', LoopTabItem)
