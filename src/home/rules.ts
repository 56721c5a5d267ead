// Rules of the idle store, torches, portions of spirit energy and quests that the client and the world share.
import type { ItemPair, TableOf } from '../app/cfg/rows'
import type { Tables } from '../app/registry'
import { HOUR } from '../app/spans'
import type { ExploreConfig } from './tables'

// the idle store

const STORE = 8 * HOUR
const STORE_STEP = 2 * HOUR
/** Returns the seconds for which the idle store gathers income, without the time that cards add. */
export const storeSeconds = ({ add_friend = 0 }: ExploreConfig, boughtSteps: number, friends: number): number =>
  STORE + STORE_STEP * boughtSteps + add_friend * friends

/** percent of the idle income that a servant loses to his overlord */
export const TRIBUTE = 10

// torches

/** the torch that can be made to burn forever */
export const FIRST_TORCH = 1
/** the kind of share that gives a torch */
export const TORCH_SHARE = 2
/** number of shares a day that give a torch */
export const MOST_SHARES = 3

// portions of spirit energy

/** the most portions that can be gathered at once */
export const MOST_PORTIONS = 10
/** the privilege of the hero's office that gives some percent more */
export const RICHER = 1

/** Returns one portion at a stage; undefined before the first stage that has any. */
export function portionAt(amass: TableOf<Tables['Amass']>, stage: number, morePercent: number): ItemPair | undefined {
  const pool = amass.get('AmassPool').values.find(({ pass: [first, last] }) => first <= stage && stage <= last)
  return pool && [pool.award[0], pool.award[1] * (1 + morePercent / 100)]
}

// quests

/** the id after the last quest of the chain */
export const ALL_DONE = 9999
