/*
 * Gives the result window a won and a lost example.
 */
import type { Samples } from '../../samples'

export const samples: Samples = {
  QuestionResultWin: () => [
    [true, 11, 5],
    [false, 7, 2],
  ],
}
