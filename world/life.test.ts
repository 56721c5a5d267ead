import { EventEmitter } from 'node:events'
import { expect, onTestFinished, test, vi } from 'vitest'
import { BEAT, SILENCE, watchLife } from './life'

/** enough for each busy machine */
const LONG = SILENCE * 100

test('a running world that hangs is told once, until it goes on or ends', () => {
  vi.useFakeTimers()
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  onTestFinished(() => error.mockRestore())
  const shown = new Set<string>()
  const world = new EventEmitter()
  watchLife(world, { tellOfWorld: (fault) => void shown.add(fault), forget: (fault) => void shown.delete(fault) })
  const passAlive = (): void => {
    vi.advanceTimersByTime(SILENCE - 1)
    world.emit('message', 'lives')
  }
  passAlive()
  passAlive()
  expect([...shown]).toEqual([])
  vi.advanceTimersByTime(LONG)
  expect([...shown]).toEqual([expect.stringMatching(/no sign of life.*loop without an end/)])
  // a save of another file clears the message
  shown.clear()
  vi.advanceTimersByTime(BEAT)
  expect(shown.size).toBe(1)
  expect(error).toHaveBeenCalledTimes(1)

  world.emit('message', 'lives')
  expect([...shown]).toEqual([])
  world.emit('exit')
  vi.advanceTimersByTime(LONG)
  expect([...shown]).toEqual([])
  vi.useRealTimers()
})
