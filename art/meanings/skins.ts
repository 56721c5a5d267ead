// Skins: what they do, and where they are sold.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  skills: [[/常羊/, 'axe']],
  doors: [
    [/华裳/, 'robe'],
    [/新颜/, 'robe'],
  ],
}
