// Events of luck.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  doors: [[/镇魔/, 'skull']],
}
