import { DAY } from '../../../app/spans'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { BaseWinComp, XList } from '../../../ui'
import { activitiesOn } from './activities'
import './HeavenCalendarWinActItem'
import type { CalendarDay } from './HeavenCalendarWinDateItem'
import './HeavenCalendarWinDateItem'

const HELP = '4504'
const DAYS = [1, 2, 3, 4, 5, 6, 7] as const

/** The week of the heaven city: what takes place on each day, and the way to today's activities. */
export class HeavenCalendarWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.showClock)
    this.addEvent('GlobalCrossDay', this.doDelay(this.redraw, 1))
    this.setOnClickButton('TipBtn', () => zq.module.showHelpWin(HELP))
    this.setOnClickButton('BtnTopClose', this.onClickClose)
    this.setOnClickButton('BtnDownClose', this.onClickClose)
  }

  override initView(): void {
    this.redraw()
  }

  private get today(): number {
    return Number(DateUtils.getWeekDate())
  }

  private redraw(): void {
    this.updateRichText('TipLabel', zq.cfg.get('City').get('Config').week_text)
    this.updateXList('CalendarScrollView', this.week)
    this.updateXList('ActScrollView', activitiesOn(this.today))
    this.get('CalendarScrollView', XList)?.scrollTo(this.today - 1)
    this.showClock()
  }

  private get week(): CalendarDay[] {
    const monday = DateUtils.getDayZeroTime() - (this.today - 1) * DAY
    return DAYS.map((day) => ({
      time: monday + (day - 1) * DAY,
      ActTitle: activitiesOn(day).map(({ name = '' }) => name),
    }))
  }

  /** The label's own letters say "month", "day" and the colon. */
  private showClock(): void {
    const now = new Date(zq.timer.getServerTime() * 1000)
    const minutes = String(now.getMinutes()).padStart(2, '0')
    this.updateLabel('Time', `${now.getMonth() + 1}y${now.getDate()}r ${now.getHours()}m${minutes}`)
  }
}
