// The snowball fights.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  things: [[/雪球/, 'snowman']],
  doors: [
    [/玉雪/, 'snowman'],
    [/瑞雪/, 'snowman'],
  ],
}
