import { expect, test, vi } from 'vitest'
import { forgetSpies } from './forgetSpies'

test("the runner doesn't clear the spies of earlier test files", () => {
  const spy = vi.fn()
  forgetSpies()
  spy()
  vi.clearAllMocks()
  expect(spy).toHaveBeenCalledTimes(1)
})
