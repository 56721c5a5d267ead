import { part } from '../part'

/** module of what was bought by the day, week and month */
const BOUGHT = 48
const FAMILIES: readonly number[] = [2015, 2016, 2017]

/** Gifts for money that can be bought a few times. */
export const gifts = part({
  name: 'gifts',
  sells: (_, { id }) => (FAMILIES.includes(Math.floor(id / 100)) ? { counts: [[BOUGHT, id]] } : undefined),
})
