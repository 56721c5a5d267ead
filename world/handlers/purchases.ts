import { cfg } from '../config'
import { Tip, wholeCount } from '../Player'
import { part } from '../part'

/** Charges whose price is a thing that the player holds. */
export const purchases = part({
  name: 'purchases',
  requests: {
    14701(player, { recharge_id, amount }) {
      const price = cfg.get('Charge').get('ChargeConfig').get(recharge_id)?.currency
      const [code, count] = price ?? player.refuse(Tip.unknownRequest)
      const times = wholeCount(player, amount)
      player.pay([[code, count * times]])
      for (let time = 0; time < times; time++) {
        if (!player.world.sell(player, recharge_id)) {
          player.refuse(Tip.unknownRequest)
        }
      }
      player.push(34701, { recharge_id })
    },
  },
})
