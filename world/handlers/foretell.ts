import { Ask } from '../../proto'
import { cfg } from '../config'
import { sell } from '../ledger'
import { isOpen } from '../openings'
import { type Reward, Tip } from '../Player'
import { part } from '../part'

const FORETELL = 95

/** Each function that opens gives something, once. */
export const foretell = part({
  name: 'foretell',
  requests: {
    [Ask.claimForetell](player, { id }) {
      const { system, currency = [] } =
        cfg.get('Systemopen').get('Foretell').get(id) ?? player.refuse(Tip.unknownRequest)
      if (!isOpen(player, system)) {
        player.refuse(Tip.notOpen)
      }
      sell(player, { counts: [[FORETELL, id]], limit: 1 })
      player.award(0, currency.slice(0, 1) as Reward[])
    },
  },
})
