/*
 * Steps the bars by hand and compares the drawn widths and labels. `turns` runs a TierBar for many
 * more frames than its segments need and keeps the widths where a fill ended, so one call checks
 * several fills in order.
 */
import { expect, test } from 'vitest'
import { StepBar } from './StepBar'
import { TIER_FULL, TierBar } from './TierBar'

const FRAME = 1 / 60

test('a bar goes to its goal in steps, and at once when a frame took long', () => {
  const bar = new StepBar(() => {})
  bar.snap(100)
  bar.run(50, 10)
  bar.step(FRAME)
  expect(bar.width).toBe(95)
  // 0.05 seconds is over the limit of 0.04, so the nine steps that are left are dropped.
  bar.step(0.05)
  expect([bar.width, bar.num]).toEqual([50, 0])
})

/** lets the bar run out; the widths at which it stood still or began anew */
function turns(bar: TierBar, widths: number[]): number[] {
  const from = widths.length
  for (let i = 0; i < 300; i++) {
    bar.step(FRAME)
  }
  const seen = widths.slice(from)
  // A width counts when the next one is lower, as the bar then began anew, or when it is the last.
  return seen.filter((width, at) => at === seen.length - 1 || (seen[at + 1] ?? 0) < width).map(Math.round)
}

test('damage fills the bar once for each award on its way', () => {
  const widths: number[] = []
  const labels: string[] = []
  const bar = new TierBar(
    (width) => widths.push(width),
    (shown, goal) => labels.push(`${shown}/${goal}`),
  )
  const awards = [100, 200, 400]
  bar.show(0, awards, 1)
  bar.show(50, awards, 1)
  expect(turns(bar, widths)).toEqual([TIER_FULL / 2].map(Math.round))
  expect(labels.at(-1)).toBe('50/100')
  bar.show(300, awards, 1)
  // First 100 gets full, then 200, then 300 of 400 fills three quarters.
  expect(turns(bar, widths)).toEqual([TIER_FULL, TIER_FULL, TIER_FULL * 0.75].map(Math.round))
  expect(labels.at(-1)).toBe('300/400')
  // past the last award the bar stays full
  bar.show(900, awards, 1)
  expect(turns(bar, widths)).toEqual([TIER_FULL])
  expect(labels.at(-1)).toBe('400/400')
})
