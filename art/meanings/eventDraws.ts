// Events with prize draws.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  doors: [
    [/探宝/, 'pickaxe'],
    [/求签/, 'lotCup'],
  ],
}
