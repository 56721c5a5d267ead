// The war of guilds.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  doors: [[/天道大会/, 'map']],
}
