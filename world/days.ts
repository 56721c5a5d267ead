// Days begin at midnight in the time zone of the world, and are counted since 1970.
import { DAY } from '../src/app/spans'

export function dayOf(time: number): number {
  return Math.floor((time - new Date(time * 1000).getTimezoneOffset() * 60) / DAY)
}

/** The time at which a day begins. */
export function midnightOf(day: number): number {
  return new Date(1970, 0, 1 + day).getTime() / 1000
}

/** The hour of the day, from 0 to 23. */
export const hourOf = (time: number): number => new Date(time * 1000).getHours()

/** The next moment at which it is this time of the day. */
export function nextTime(now: number, hours: number, minutes: number): number {
  const date = new Date(now * 1000)
  date.setHours(hours, minutes, 0, 0)
  if (date.getTime() <= now * 1000) {
    date.setDate(date.getDate() + 1)
  }
  return date.getTime() / 1000
}
