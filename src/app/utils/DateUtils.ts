import { DAY, HOUR, MINUTE } from '../spans'
import { zq } from '../zq'

/** Smaller numbers are durations, larger ones instants. */
const FIRST_INSTANT = 1e9

const two = (value: number): string => String(value).padStart(2, '0')
const now = (): number => zq.timer.getServerTime()

interface Parts {
  days: number
  hours: number
  minutes: number
  seconds: number
}

function split(duration: number): Parts {
  const left = Math.max(Math.floor(duration), 0)
  return {
    days: Math.floor(left / DAY),
    hours: Math.floor((left % DAY) / HOUR),
    minutes: Math.floor((left % HOUR) / MINUTE),
    seconds: left % MINUTE,
  }
}

/** "3天4小时": from the largest unit that counts, that many units. */
function spell(duration: number, most: number): string {
  const { days, hours, minutes, seconds } = split(duration)
  const units = [`${days}天`, `${hours}小时`, `${minutes}分`, `${seconds}秒`]
  const first = [days, hours, minutes].findIndex((count) => count > 0)
  return units
    .slice(first < 0 ? 3 : first)
    .slice(0, most)
    .join('')
}

function clock(duration: number): string {
  const { days, hours, minutes, seconds } = split(duration)
  return [days * 24 + hours, minutes, seconds].map(two).join(':')
}

/** Takes an instant, or the time that has passed since then. */
const passedSince = (time: number): number => (time > FIRST_INSTANT ? now() - time : time)

const SATURDAY = 6

/** Texts of durations and moments; seconds unless named otherwise, in the device's time zone. */
export class DateUtils {
  /** Puts a moment in milliseconds, or now, into the pattern. */
  static formatTime(milliseconds = 0, pattern = 'YYYY-MM-DD hh:mm:ss'): string {
    const date = new Date(milliseconds || now() * 1000)
    return pattern
      .replace('YYYY', String(date.getFullYear()).padStart(4, '0'))
      .replace('MM', two(date.getMonth() + 1))
      .replace('DD', two(date.getDate()))
      .replace('hh', two(date.getHours()))
      .replace('mm', two(date.getMinutes()))
      .replace('ss', two(date.getSeconds()))
      .replace('ms', String(date.getMilliseconds()))
  }

  /** @public */
  static formatting(value: number): string {
    return two(value)
  }

  // durations

  /** "04:05", with the hours in front when there are any. */
  static getFormatBySecond(duration: number): string {
    const text = clock(duration)
    return text.startsWith('00:') ? text.slice(3) : text
  }

  /** "03:04:05"; days count as hours. */
  static getFormatBySecond1(duration: number): string {
    return clock(duration)
  }

  /** "2天3小时"; with the flag down to the last unit. */
  static getFormatBySecond3(duration: number, full = false): string {
    return spell(duration, full ? 4 : 2)
  }

  /** "2天3小时4分" */
  static getFormatBySecond3_1(duration: number): string {
    return spell(duration, 3)
  }

  /** "2天03:04:05": the countdown of most events. */
  static getFormatBySecond3_2(duration: number): string {
    const { days } = split(duration)
    return `${days > 0 ? `${days}天` : ''}${clock(duration - days * DAY)}`
  }

  static getFormatBySecond3_3(duration: number): string {
    return spell(duration, 4)
  }

  /** "刚刚", "5分钟前", "3小时前", "2天前" */
  static getFormatBySecond4(passed: number): string {
    const { days, hours, minutes } = split(passedSince(passed))
    if (days + hours + minutes === 0) {
      return '刚刚'
    }
    return days > 0 ? `${days}天前` : hours > 0 ? `${hours}小时前` : `${minutes}分钟前`
  }

  /** When someone was last seen. */
  static getFormatBySecond6(time: number): string {
    return DateUtils.getFormatBySecond4(time)
  }

  static getFormatBySecond10(duration: number): string {
    return spell(duration, duration % MINUTE === 0 ? 1 : 2).replace('分', duration % MINUTE === 0 ? '分钟' : '分')
  }

  /** "04:05": minutes go on past the hour. */
  static getFormatBySecond11(duration: number): string {
    const left = Math.max(Math.floor(duration), 0)
    return `${two(Math.floor(left / MINUTE))}:${two(left % MINUTE)}`
  }

  static getFormatBySecond14(duration: number): string {
    return DateUtils.getFormatBySecond3_2(duration)
  }

  /** How long a look lasts: "7天". */
  static getFormatBySecond19(duration: number): string {
    return spell(duration, 1)
  }

  /** Where there is no room for days and seconds: "7天", "03:04:05". */
  static briefly(duration: number): string {
    return duration < DAY ? DateUtils.getFormatBySecond22(duration) : DateUtils.getFormatBySecond19(duration)
  }

  static getFormatBySecond22(duration: number): string {
    return clock(duration)
  }

  static getFormatBySecond23(duration: number): string {
    return spell(duration, 2)
  }

  static getFormatBySecond24(duration: number): string {
    return DateUtils.getFormatBySecond3_2(duration)
  }

  // moments

  /** 1: "2026-01-02  03:04:05", 2: "01.02", 3: "2026-01-02  03:04" */
  static getFormatBySecond5(time: number, mode = 1): string | undefined {
    const pattern = ['YYYY-MM-DD  hh:mm:ss', 'MM.DD', 'YYYY-MM-DD  hh:mm'][mode - 1]
    return pattern && DateUtils.formatTime(time * 1000, pattern)
  }

  /** 1: "2026-01-02 03:04", 2: "1月2日 03:04", 3: "2026-01-02", the key of a day */
  static getFormatBySecond8(time: number, mode = 1): string {
    const pattern = ['YYYY-MM-DD hh:mm', 'MM月DD日 hh:mm', 'YYYY-MM-DD'][mode - 1]
    return DateUtils.formatTime(time * 1000, pattern)
  }

  static getFormatBySecond15(time: number): string {
    return DateUtils.formatTime(time * 1000, 'MM-DD hh:mm')
  }

  /** 1: fields between "." and ":" only, as a server command takes them; 2: "01.02 03:04" */
  static getFormatBySecond16(time: number, mode = 1): string {
    return DateUtils.formatTime(time * 1000, mode === 2 ? 'MM.DD hh:mm' : 'YYYY.MM.DD.hh:mm:ss')
  }

  /** A time of day, from the seconds since midnight. */
  static getFormatBySecond17(secondsOfDay: number): string {
    return clock(secondsOfDay).slice(0, -3)
  }

  /** Seconds since midnight of "03:04:05" or of the number 30405. */
  static getTimeByHHMMSS(time: string | number): number {
    const text = String(time)
    const digits = text.padStart(6, '0')
    const fields = text.includes(':') ? text.split(':') : [digits.slice(0, -4), digits.slice(-4, -2), digits.slice(-2)]
    const [hours = 0, minutes = 0, seconds = 0] = fields.map(Number)
    return hours * HOUR + minutes * MINUTE + seconds
  }

  /** The time of day written as in `getTimeByHHMMSS`; mode 1 leaves out the seconds. */
  static getTimeByLakh(time: string | number, mode = 0): string {
    const text = clock(DateUtils.getTimeByHHMMSS(time))
    return mode === 1 ? text.slice(0, -3) : text
  }

  /** A date given as an instant, as 20260102 or as text. @public */
  static getTimeByYearMonthDay(date: string | number): string {
    const value = Number(date)
    if (value > FIRST_INSTANT) {
      return DateUtils.formatTime(value * 1000, 'YYYY-MM-DD')
    }
    return String(date).replace(/^(\d{4})(\d\d)(\d\d)$/, '$1-$2-$3')
  }

  /** "1" is Monday, "7" Sunday. */
  static getWeekDate(time = now()): string {
    return String(new Date(time * 1000).getDay() || 7)
  }

  static isWeekend(time = now()): boolean {
    return Number(DateUtils.getWeekDate(time)) >= SATURDAY
  }

  /** The local midnight at or before that time. */
  static getDayZeroTime(time = now()): number {
    return Math.floor(new Date(time * 1000).setHours(0, 0, 0, 0) / 1000)
  }

  /** Seconds to the next local midnight. */
  static getDayLastTime(): number {
    return zq.timer.getTodayLeftTime()
  }

  /** Seconds since the local midnight of a moment in milliseconds, or of now. */
  static getDayPastTime(milliseconds = now() * 1000): number {
    return zq.timer.getTodayPassTime(Math.floor(milliseconds / 1000))
  }

  /** How long ago someone was online; mode 1 takes the instant, any other the seconds since. */
  static getOffTimeDownStr(time: number, mode = 1): string {
    if (time === 0) {
      return '在线'
    }
    const passed = mode === 1 ? now() - time : time
    if (passed < 0) {
      return ''
    }
    const { days, hours, minutes } = split(passed)
    const steps: readonly (readonly [least: number, text: string])[] = [
      [30, '1个月前'],
      [7, '7天前'],
      [3, '3天前'],
      [1, `${days}天前`],
    ]
    const step = steps.find(([least]) => days >= least)
    return step?.[1] ?? (hours >= 1 ? `${hours}小时前` : `${Math.max(minutes, 1)}分钟前`)
  }
}

Object.assign(globalThis, { DateUtils })
