import { goOnWithCodes, tellRounds } from '../luckyCodes'
import { part } from '../part'

/** Lucky codes that come with packs, and the winning codes. */
export const luckyCodes = part({
  name: 'luckyCodes',
  commons: { luckyCodes: () => ({ day: 0, rounds: {} }) },
  clock: { minute: goOnWithCodes },
  login: tellRounds,
})
