// The walk over the board.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  things: [[/骰/, 'dice']],
  doors: [
    [/行棋豪礼/, 'gift'],
    [/棋/, 'dice'],
  ],
}
