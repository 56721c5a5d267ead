// Skins: their effects and their shops.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  skills: [[/常羊/, 'axe']],
}
