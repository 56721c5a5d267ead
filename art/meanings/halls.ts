// The halls of summoning.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  doors: [
    [/仙魔/, 'yinYang'],
    [/灵猿/, 'summon'],
    [/唤灵/, 'spirit'],
  ],
}
