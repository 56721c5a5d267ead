import { models } from '../app/registry'
import type { EventConfig } from './tables'

/** The configured number of merges that comes nearest from below, times ten; 0 on a server that was never merged. */
function mergesOf({ all_phase = {} }: EventConfig): number {
  const { isFly, flyCnt } = models.ServerModel
  const merges = isFly ? 10 * flyCnt : 0
  return Math.max(
    0,
    ...Object.keys(all_phase)
      .map(Number)
      .filter((key) => merges > 0 && key <= merges),
  )
}

/** Which of the event's contents hold on a day of the server; undefined outside of all ranges. */
export function phaseOf(config: EventConfig, day: number): number | undefined {
  const merges = mergesOf(config)
  const ranges = config.all_phase?.[merges] ?? config.phase ?? []
  const at = ranges.findIndex(([from, to]) => from <= day && day <= to)
  return at < 0 ? undefined : merges + at + 1
}
