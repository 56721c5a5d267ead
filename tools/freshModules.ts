// Runs before each test file: it gets modules of its own, so nothing that others left behind is there. A thread for each
// file would do the same, and take most of the time for its start.
import { vi } from 'vitest'

vi.resetModules()
vi.useRealTimers()
vi.unstubAllGlobals()
// what a host brings the game
for (const name of ['veVedo', 'nativeBridge']) {
  Reflect.deleteProperty(globalThis, name)
}
