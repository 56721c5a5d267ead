import { vi } from 'vitest'

/** Every spy is remembered for good, and with it the whole game that it watched; the list shows itself only here. */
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
