import { expect, test, vi } from 'vitest'
import { forgetSpies } from './forgetSpies'

test('the runner knows no spy of the test files before: what it clears leaves theirs alone', () => {
  const spy = vi.fn()
  forgetSpies()
  spy()
  vi.clearAllMocks()
  expect(spy).toHaveBeenCalledTimes(1)
})
