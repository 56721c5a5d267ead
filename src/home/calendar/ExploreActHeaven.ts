import type { HomeIconRow } from '../../app/homeEntries'
import { GameUtils } from '../../app/items/GameUtils'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp, openView, type XList } from '../../ui'
import { shine } from '../../ui/display/shine'
import { Fold } from '../entries/Fold'
import { CELL } from '../entries/grid'
import { iconRows, Place } from '../entries/rows'
import type { CityActivityRow } from '../frame/notices/tables'
import './MainActHeavenItem'

/** the heaven city's number in the tables of openings */
const CITY = 4504
const GLOW = 51050401
/** height of one activity; the list scrolls to the others */
const MOST = CELL.height

interface Today {
  readonly row: CityActivityRow
  readonly icon: HomeIconRow | undefined
}

const startOf = ({ time }: CityActivityRow): number => DateUtils.getTimeByHHMMSS(time[0])

/** The activities of the heaven city today, in the order of the table. */
export function activitiesOfToday(): Today[] {
  const today = Number(DateUtils.getWeekDate())
  const icons = iconRows(Place.city)
  return zq.cfg
    .get('City')
    .get('WeeklyCalendar')
    .values.filter(({ module, day }) => day.includes(today) && GameUtils.checkOpenLimit(module, false))
    .map((row) => ({ row, icon: icons.find(({ open }) => String(open) === String(row.module)) }))
}

/** Today's activities of the heaven city on the home page: unfolds by itself when one begins. */
export class ExploreActHeaven extends BaseViewComp {
  private fold: Fold | null = null
  private today: Today[] = []
  /** activities that have begun since the player last saw the list */
  private readonly announced = new Set<CityActivityRow>()
  private isRunning = false
  /** in the order of the list */
  private listed: readonly Today[] = []
  private listedIds: string | undefined
  private inSight: Today | undefined

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.check)
    this.setOnClickButton('btnExpand', () => this.toggle())
    this.setOnClickButton('DowmBg', () => openView('HeavenCalendarWin'))
  }

  override initShow(): void {
    const list = this.partAt<XList>('ScrollView', 'XList')
    if (list) {
      this.fold = new Fold(list, this.get('btnExpand.xbg'), { folded: 0, room: () => MOST })
    }
    this.keepDrawn(this.drawToday)
  }

  override onDispose(): void {
    this.fold?.stop()
  }

  private drawToday(): void {
    const isOpen = GameUtils.checkOpenLimit(CITY, false)
    this.today = isOpen ? activitiesOfToday() : []
    const [calendar] = iconRows(Place.calendar)
    this.setShown('DowmBg', isOpen)
    this.setShown('btnExpand', this.today.length > 0)
    this.setShown('hd_di', this.today.length > 0)
    if (isOpen) {
      this.updateImg('imgIcon', `picture@functionicon/${calendar?.id ?? ''}`)
      this.updateImg('weekImg', `picture@functionicon/rili_${DateUtils.getWeekDate()}`)
    }
    this.list(this.today.filter(({ icon }) => icon).sort((a, b) => startOf(b.row) - startOf(a.row)))
    this.check()
  }

  /** Fills the list only when the activities have changed, because the player may have scrolled. */
  private list(activities: readonly Today[]): void {
    const ids = activities.map(({ row }) => row.id).join()
    if (ids !== this.listedIds) {
      this.listedIds = ids
      this.listed = activities
      this.inSight = undefined
      this.updateXList(
        'ScrollView',
        activities.flatMap(({ icon }) => icon ?? []),
      )
      this.fold?.fit()
    }
  }

  /** The first activity that runs counts; the player may fold it away again. */
  private check(): void {
    const now = zq.timer.getTodayPassTime()
    const isNow = ({ time: [start, end] }: CityActivityRow) =>
      DateUtils.getTimeByHHMMSS(start) <= now && now <= DateUtils.getTimeByHHMMSS(end)
    // the list doesn't unfold for an activity that it doesn't show
    const running = this.today.find(({ row, icon }) => icon && isNow(row))?.row
    for (const { row } of this.today) {
      if (row === running) {
        break
      }
      this.announced.delete(row)
    }
    this.isRunning = running !== undefined
    this.bringIntoSight(this.listed.find(({ row }) => row === running) ?? this.nextAfter(now))
    if (running && !this.announced.has(running)) {
      this.announced.add(running)
      this.fold?.toggle(true)
    }
    this.glow()
  }

  private nextAfter(now: number): Today | undefined {
    return this.listed.filter(({ row }) => startOf(row) > now).at(-1) ?? this.listed[0]
  }

  /** The folded list has room for one activity: the running one, or the next. The player may scroll on from there. */
  private bringIntoSight(one: Today | undefined): void {
    if (one && one !== this.inSight) {
      this.inSight = one
      this.partAt<XList>('ScrollView', 'XList')?.scrollTo(this.listed.indexOf(one))
    }
  }

  private toggle(): void {
    this.fold?.toggle()
    this.glow()
  }

  private glow(): void {
    shine(this.get('glow'), this.isRunning && !this.fold?.isOpen ? GLOW : 0)
  }
}

register('ExploreActHeaven', ExploreActHeaven)
