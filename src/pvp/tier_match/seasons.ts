// The times of the season, for the client and the world.
import { DAY, WEEK } from '../../app/spans'
import type { TierMatchConfig } from './tables'

export type Span = readonly [start: number, end: number]

/** The season at this time, or the next one; null when the tables have none. `midnight` is the beginning of the day. */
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
    // a season that begins later today isn't moved to the next week
    .map(([start, end]): Span => (start > now ? [start, end] : [start + WEEK, end + WEEK]))
    .sort(([a], [b]) => a - b)[0]
  return spans.find(([start, end]) => start <= now && now < end) ?? next ?? null
}
