// Events for money, and passes.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  doors: [[/累充/, 'coin']],
}
