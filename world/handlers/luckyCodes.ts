import { goOnWithCodes, tellRounds } from '../luckyCodes'
import { part } from '../part'

/** Codes that were bought with packs, and those that win. */
export const luckyCodes = part({
  name: 'luckyCodes',
  commons: { luckyCodes: () => ({ day: 0, rounds: {} }) },
  clock: { minute: goOnWithCodes },
  login: tellRounds,
})
