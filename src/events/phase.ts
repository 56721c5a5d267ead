import { models } from '../app/registry'
import type { EventConfig } from './tables'

/**
 * Gives ten times the server's number of merges, or of the next lower number in the table; 0 for a server that was never
 * merged.
 */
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

/** Gives the number of the contents that are valid on a day of the server; undefined outside of all ranges. */
export function phaseOf(config: EventConfig, day: number): number | undefined {
  const merges = mergesOf(config)
  const ranges = config.all_phase?.[merges] ?? config.phase ?? []
  const at = ranges.findIndex(([from, to]) => from <= day && day <= to)
  return at < 0 ? undefined : merges + at + 1
}
