// Moves stored times back when the clock was ahead and has been put right.
import { DAY } from '../src/app/spans'
import { dayOf, midnightOf } from './days'
import type { Player } from './Player'

/** fields that hold days, counted since 1970; all other times are in seconds */
const DAYS = new Set(['cardAwards', 'day', 'extra', 'greeted', 'laid', 'monday', 'paid', 'renewals', 'since', 'until'])
/** field -> its longest term: things that are given for so many days never end sooner */
const TERMS: { readonly [field: string]: number } = { cards: 30 * DAY, looks: 7 * DAY }
/** all stored times end within this span; other numbers are smaller than a time, except for counts of things */
const LONGEST = 400 * DAY
/** the same for fields that hold days */
const MONTH = 31

type Fields = { [key: string]: unknown }

/**
 * Moves the times of a record back: spans of time stay the same, and midnights stay midnights. `ahead`: by how many seconds
 * the clock was ahead; `left`: names of fields that stay as they are.
 */
export function putBack(thing: object, now: number, ahead: number, left: readonly string[] = []): void {
  const today = dayOf(now)
  const days = dayOf(now + ahead) - today
  const before = (time: number, term = 0): number => {
    const day = dayOf(time)
    const moved = time === midnightOf(day) ? midnightOf(day - days) : time - ahead
    return term ? Math.max(moved, Math.min(time, now + term)) : moved
  }
  const go = (record: Fields, owner: string): void => {
    for (const [key, value] of Object.entries(record).filter(([one]) => !left.includes(one))) {
      const name = Number.isNaN(Number(key)) ? key : owner
      if (typeof value === 'object' && value !== null) {
        go(value as Fields, name)
      } else if (typeof value === 'number' && value > now && value <= now + ahead + LONGEST) {
        record[key] = before(value, TERMS[name])
      } else if (typeof value === 'number' && DAYS.has(name) && value > today && value <= today + days + MONTH) {
        record[key] = value - days
      }
    }
  }
  go(thing as Fields, '')
}

/** Moves a player's times back. If that changes the date, his day begins anew. */
export function putPlayerBack({ facts, state, isOnline }: Player, now: number, ahead: number): void {
  const { day, seen } = facts
  // the modules of a player who was away have only times from before the mistake, and these are right
  putBack(state, now, ahead, isOnline || seen > now ? ['items'] : ['items', 'modules'])
  state.day = day
}
