import { Ask } from '../../proto'
import { OnceAward } from '../../src/welfare/once/OnceAwardModel'
import { cfg } from '../config'
import { sell } from '../ledger'
import { ModuleId } from '../modules'
import { Tip } from '../Player'
import { part } from '../part'
import { Period } from './counts'

const ONCE = ModuleId.OnceAwardModel

/** Awards for using the platform's side bar and for rating the game, and the daily gift of the club. */
export const onceAwards = part({
  name: 'onceAwards',
  requests: {
    [Ask.claimOnceTask](player, { id }) {
      const award = cfg.get('Share').get('Config').get(id)?.award ?? player.refuse(Tip.unknownRequest)
      sell(player, { counts: [[ONCE, id]], limit: 1, period: id === OnceAward.club ? Period.day : Period.ever })
      player.award(0, award)
    },
  },
})
