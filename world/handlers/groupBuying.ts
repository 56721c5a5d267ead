import { tellGroupBuying } from '../eventKinds/groupBuying'
import { part } from '../part'

/** The purchases that players of a server make together. */
export const groupBuying = part({
  name: 'groupBuying',
  commons: { groupBuying: () => ({ cycle: 0, bought: {} }) },
  clock: { minute: tellGroupBuying },
})
