/*
 * Draws one day of the calendar with its date, weekday and activities. dataChanged compares the
 * day with today and passes the difference to drawSlot, which only switches nodes that already
 * exist.
 */
import { DateUtils } from '../../../app/utils/DateUtils'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { XListItem } from '../../../ui'
import { COLOUR } from '../../../ui/theme'

export interface CalendarDay {
  /** midnight of the day, as a server time */
  readonly time: number
  /** names of the day's activities */
  readonly ActTitle: readonly string[]
}

const [SLOT, AROUND] = [60, 20]

/** A day of the week with its activities; today is highlighted. */
export class HeavenCalendarWinDateItem extends XListItem<CalendarDay> {
  override dataChanged(): void {
    const { time, ActTitle } = this.data
    // Subtracts weekday numbers, not dates: on a Wednesday, Monday gives -2 and Sunday 4. This
    // holds only for days of the same week, from Monday, 1, to Sunday, 7.
    const later = Number(DateUtils.getWeekDate(time)) - Number(DateUtils.getWeekDate())
    const colour = later === 0 ? COLOUR.power : COLOUR.ink
    this.updateLabel('TimeDay', { text: DateUtils.getFormatBySecond5(time, 2), colour })
    this.updateLabel('TimeWeek', { text: StringUtils.numberToWeek(DateUtils.getWeekDate(time)), colour })
    this.setShown('Select', later === 0)
    // Three activities make the highlight 200 high.
    zq.display.setNodeSize(this.setShown('SelectLongBg', later === 0), { height: SLOT * ActTitle.length + AROUND })
    // Goes through the labels rather than the names, so that labels beyond the last name are
    // emptied when the row gets another day. Names beyond the last label aren't shown.
    for (const [slot, label] of (this.get('ActTitle')?.children ?? []).entries()) {
      this.updateLabel(label, { text: ActTitle[slot] ?? '', colour })
      this.drawSlot(slot, slot < ActTitle.length, later)
    }
  }

  private drawSlot(slot: number, isUsed: boolean, later: number): void {
    const back = this.get('ActBg')?.children[slot]
    const chosen = this.get('SelectActBg')?.children[slot]
    // The first child of a background marks a past day and the second a coming one; today has
    // neither.
    const [past, coming] = back?.children ?? []
    for (const [node, isShown] of [
      [back, isUsed],
      [chosen, isUsed],
      [past, later < 0],
      [coming, later > 0],
    ] as const) {
      if (node) {
        node.active = isShown
      }
    }
  }
}

register('HeavenCalendarWinDateItem', HeavenCalendarWinDateItem)
