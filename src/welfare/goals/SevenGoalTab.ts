/*
 * Draws a tab's icon and red dot. New data redraws the icon too, because its picture depends on
 * both the data and the selection.
 */
import { register } from '../../engine'
import { XListItem } from '../../ui'

const BADGE = [2, 2] as const

export interface GoalTab {
  readonly icon: string
  readonly red: number
}

export class SevenGoalTab extends XListItem<GoalTab> {
  override dataChanged(): void {
    this.bindRed(this.data.red, BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    // The selection may change while the cell has no data.
    if (this.data) {
      this.updateImg('imgIcon', `sevengoal5#${this.data.icon}${this.selected ? 1 : 2}`)
    }
  }
}

register('SevenGoalTab', SevenGoalTab)
