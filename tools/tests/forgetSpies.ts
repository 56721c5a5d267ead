import { vi } from 'vitest'

/**
 * Removes all spies: the test runner keeps every spy, and with it the whole game that it has watched. This is the only way to
 * its list of them.
 */
export function forgetSpies(): void {
  vi.restoreAllMocks()
  const { forEach } = Set.prototype
  Set.prototype.forEach = function (...visitor) {
    forEach.apply(this, visitor)
    this.clear()
  }
  vi.clearAllMocks()
  Set.prototype.forEach = forEach
}
