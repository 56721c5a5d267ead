// The walk over the board.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  things: [[/骰/, 'dice']],
}
