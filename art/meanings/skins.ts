// Skins: what they do, and where they are sold.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  skills: [[/常羊/, 'axe']],
}
