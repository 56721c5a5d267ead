// The fishing contest.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  things: [
    [/面饵/, 'rice'],
    [/蚯蚓/, 'knot'],
    [/虾饵/, 'feather'],
    [/龙涎/, 'dragonPearl'],
  ],
}
