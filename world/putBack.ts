// A clock that was ahead and has been put right: what is kept of later moments goes back with it.
import { DAY } from '../src/app/spans'
import { dayOf, midnightOf } from './days'
import type { Player } from './Player'

/** fields that hold days, counted since 1970; all others that mean a moment hold seconds */
const DAYS = new Set(['cardAwards', 'day', 'extra', 'greeted', 'laid', 'monday', 'paid', 'renewals', 'since', 'until'])
/** what is given for so many days isn't over sooner, whenever it was given */
const TERMS: { readonly [field: string]: number } = { cards: 30 * DAY, looks: 7 * DAY }
/** All that is kept ends within that time. Other numbers are not as large as a moment, but for counts of things. */
const LONGEST = 400 * DAY
/** the same for days */
const MONTH = 31

type Fields = { [key: string]: unknown }

/**
 * What was an hour ago is an hour ago again, what ends in an hour still does, and midnights stay midnights. `ahead`: by how
 * many seconds the clock was; `left`: names of fields that stay as they are.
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

/** Unless it is still the same day, his begins anew. */
export function putPlayerBack({ facts, state, isOnline }: Player, now: number, ahead: number): void {
  const { day, seen } = facts
  // who was away has begun nothing since: what his values name is still to come
  putBack(state, now, ahead, isOnline || seen > now ? ['items'] : ['items', 'modules'])
  state.day = day
}
