// The seasons that the player can look at, with their dates.
import { DAY, WEEK_DAYS } from '../../../app/spans'
import { DateUtils } from '../../../app/utils/DateUtils'
import { type TdhwMatchState, TdhwMathStage } from '../state'

export interface SeasonStrip {
  /** oldest first; the last one has not begun */
  readonly searList: readonly number[]
  readonly searTimeList: readonly string[]
  /** day of the season after the present one */
  readonly nextOpenStr: string
}

const MOST = 10

/** A day of the war: its time, and its place among the war's days of the week. */
interface WarDay {
  readonly time: number
  readonly at: number
}

/** "12月24" */
const dateOf = (time: number): string => DateUtils.getFormatBySecond8(time, 2).split('日')[0] ?? ''
const monthOf = (time: number): number => new Date(time * 1000).getMonth()
const weekdayOf = (time: number): number => Number(DateUtils.getWeekDate(time))

function presentDay({ stage, start_time = 0 }: TdhwMatchState, days: readonly number[], now: number): WarDay {
  if (stage === TdhwMathStage.EndMath && start_time > 0) {
    // the present season was fought today
    return { time: start_time, at: Math.max(0, days.indexOf(weekdayOf(start_time))) }
  }
  const today = weekdayOf(now)
  const at = stage === TdhwMathStage.EndMath ? -1 : days.findIndex((day) => day >= today)
  const ahead = (at < 0 ? WEEK_DAYS + (days[0] ?? 0) : (days[at] ?? 0)) - today
  const time = now + ahead * DAY
  return time < start_time
    ? { time: start_time, at: Math.max(0, days.indexOf(weekdayOf(start_time))) }
    : { time, at: Math.max(0, at) }
}

function dayBefore({ time, at }: WarDay, days: readonly number[]): WarDay {
  const last = days.length - 1
  const [own = 0, before = 0] = [days[at], days[at === 0 ? last : at - 1]]
  return at === 0
    ? { time: time - (own + WEEK_DAYS - before) * DAY, at: last }
    : { time: time - (own - before) * DAY, at: at - 1 }
}

/** `days`: weekdays of the war, 1 is Monday. Seasons of last year are left out. */
export function seasonStrip(match: TdhwMatchState, days: readonly number[], now: number): SeasonStrip {
  const { season = 0, start_time } = match
  const present = presentDay(match, days, now)
  const earlier: string[] = []
  let day = dayBefore(present, days)
  while (start_time && earlier.length < Math.min(MOST, season - 1) && monthOf(day.time) <= monthOf(present.time)) {
    earlier.unshift(dateOf(day.time))
    day = dayBefore(day, days)
  }
  const first = season - earlier.length
  return {
    searList: Array.from({ length: earlier.length + 2 }, (_, at) => first + at),
    searTimeList: [...earlier, dateOf(present.time)],
    nextOpenStr: `周${days[present.at + 1] ?? days[0]}`,
  }
}
