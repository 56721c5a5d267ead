// The halls of summoning.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  doors: [[/唤灵/, 'spirit']],
}
