/*
 * Builds the seven days of the current week and the list of today's activities from the weekly
 * table and the server's time. Redrawing the week is left to keepDrawn, while the clock label
 * follows GlobalPerSecond on its own. The bare imports register the components of the two kinds of
 * items.
 */
import { DAY, WEEKDAYS } from '../../../app/spans'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { BaseWinComp } from '../../../ui'
import { activitiesOn } from './activities'
import './HeavenCalendarWinActItem'
import type { CalendarDay } from './HeavenCalendarWinDateItem'
import './HeavenCalendarWinDateItem'

const HELP = '4504'

/** The week of the heaven city: the activities of each day, with buttons for today's. */
export class HeavenCalendarWin extends BaseWinComp<undefined> {
  /** the day that the list has scrolled to */
  private seen = 0

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.showClock)
    this.setOnClickButton('TipBtn', () => zq.module.showHelpWin(HELP))
    this.setOnClickButton('BtnTopClose', this.onClickClose)
    this.setOnClickButton('BtnDownClose', this.onClickClose)
  }

  override initView(): void {
    this.updateRichText('TipLabel', zq.cfg.get('City').get('Config').week_text)
    this.showClock()
    this.keepDrawn(this.drawWeek)
  }

  private get today(): number {
    return Number(DateUtils.getWeekDate())
  }

  private drawWeek(): void {
    const { today } = this
    const days = this.updateXList('CalendarScrollView', this.week)
    this.updateXList('ActScrollView', activitiesOn(today))
    // Scrolls only when the day has changed, so a redraw on the same day leaves the player's own
    // scrolling alone. `seen` starts at 0, which is no weekday, so the first drawing scrolls too.
    if (today !== this.seen) {
      days.scrollTo(today - 1)
    }
    this.seen = today
  }

  private get week(): CalendarDay[] {
    // On a Wednesday, today is 3, so Monday's midnight lies two days before today's.
    const monday = DateUtils.getDayZeroTime() - (this.today - 1) * DAY
    return WEEKDAYS.map((day) => ({
      time: monday + (day - 1) * DAY,
      ActTitle: activitiesOn(day).map(({ name = '' }) => name),
    }))
  }

  /** The label's own letters say "month", "day" and the colon. */
  private showClock(): void {
    // Server time is in seconds, but Date takes milliseconds. Its months count from 0; five past
    // eight on 9 March gives "3y9r 8m05".
    const now = new Date(zq.timer.getServerTime() * 1000)
    const minutes = String(now.getMinutes()).padStart(2, '0')
    this.updateLabel('Time', `${now.getMonth() + 1}y${now.getDate()}r ${now.getHours()}m${minutes}`)
  }
}
