// When the season runs; the server reckons the same way.
import { DAY, WEEK } from '../../app/spans'
import type { TierMatchConfig } from './tables'

export type Span = readonly [start: number, end: number]

/** The season at that time, or else the next one; null when the tables know none. `midnight`: the day's beginning. */
export function seasonAt(openTime: TierMatchConfig['open_time'], now: number, midnight: number): Span | null {
  // 1 Monday to 7 Sunday
  const weekday = new Date(midnight * 1000).getDay() || 7
  const spans = Object.entries(openTime ?? {})
    .filter(([, [, duration]]) => duration > 0)
    .map(([day, [offset, duration]]): Span => {
      const start = midnight - ((weekday - Number(day) + 7) % 7) * DAY + offset
      return [start, start + duration]
    })
  const next = spans
    // one that begins later today is no week away
    .map(([start, end]): Span => (start > now ? [start, end] : [start + WEEK, end + WEEK]))
    .sort(([a], [b]) => a - b)[0]
  return spans.find(([start, end]) => start <= now && now < end) ?? next ?? null
}
