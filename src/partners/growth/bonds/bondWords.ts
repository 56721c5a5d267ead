import { GameUtils } from '../../../app/items/GameUtils'
import { asWords, coloured, type Rich, rich } from '../../../ui'
import type { Change } from '../changes'

/** The fields that a cell shows for both fetters and yokes. */
export interface BondView {
  /** those of all members together */
  readonly stars: number
  /** stars that the next level takes */
  readonly star_num: number
  readonly texts: readonly string[]
  /** the next level gives more */
  readonly diff: boolean
  readonly starText: string
  /** the player has all members */
  readonly isRelative: boolean
}

/** colours of a sum of stars, on paper and on glass */
export const Stars = {
  paper: { enough: '188D1C', missing: 'CC332F' },
  glass: { enough: '8AFF92', missing: 'CC332F' },
} as const

const COLOURED = /^[0-9a-f]{6}$/i

/** Words in a colour, if there is one. */
export const tinted = (text: string | number | Rich, colour: string): Rich =>
  COLOURED.test(colour) ? coloured(text, colour) : rich(asWords(text))

/** One line for each attribute: two values where it changes, one where it doesn't. */
export const changeWords = (
  changes: readonly Change[],
  who: string | Rich,
  keys: readonly [one: string, two: string],
) =>
  changes.map(({ name, before, after }) =>
    before === after
      ? GameUtils.localized(keys[0], [who, name, after])
      : GameUtils.localized(keys[1], [who, name, before, after]),
  )

/** The same without the values before. */
export const valueWords = (changes: readonly Change[], who: string | Rich, key: string) =>
  changes.map(({ name, after }) => GameUtils.localized(key, [who, name, after]))
