import { tellGroupBuying } from '../eventKinds/groupBuying'
import { part } from '../part'

/** What a server has bought together. */
export const groupBuying = part({
  name: 'groupBuying',
  commons: { groupBuying: () => ({ cycle: 0, bought: {} }) },
  clock: { minute: tellGroupBuying },
})
