import { expect, test, vi } from 'vitest'
import { collected } from './collected'

test('thirty changes cause one run, and changes during the run cause one more', async () => {
  vi.useFakeTimers()
  const ends: (() => void)[] = []
  const run = vi.fn(() => new Promise<void>((end) => ends.push(end)))
  const follow = collected(run, 100)
  for (let i = 0; i < 30; i++) {
    follow()
    await vi.advanceTimersByTimeAsync(10)
  }
  await vi.advanceTimersByTimeAsync(100)
  expect(run).toHaveBeenCalledTimes(1)
  follow()
  await vi.advanceTimersByTimeAsync(1000)
  expect(run).toHaveBeenCalledTimes(1)
  ends[0]?.()
  await vi.advanceTimersByTimeAsync(0)
  expect(run).toHaveBeenCalledTimes(2)
  vi.useRealTimers()
})
