// The snowball fights.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  things: [[/雪球/, 'snowman']],
}
