import { cfg } from '../config'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'

/** Whoever sells it gives it away; nobody does when it can't be bought now. */
function sell(player: Player, chargeId: number): void {
  if (!player.world.parts.some((one) => one.paid?.(player, chargeId))) {
    player.refuse(Tip.unknownRequest)
  }
}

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
        sell(player, recharge_id)
      }
      player.push(34701, { recharge_id })
    },
  },
})
