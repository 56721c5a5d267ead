import { cfg } from '../config'
import { part } from '../part'

/** module of what was bought by the day, week and month */
const BOUGHT = 48
const FAMILIES: readonly number[] = [2015, 2016, 2017]

/** Gifts for money that can be bought a few times. */
export const gifts = part({
  name: 'gifts',
  paid(player, chargeId) {
    const row = cfg.get('Charge').get('ChargeConfig').get(chargeId)
    const count = player.get(BOUGHT, chargeId)
    if (!row || !FAMILIES.includes(Math.floor(chargeId / 100)) || count >= (row.buy_time ?? 0)) {
      return false
    }
    player.set(BOUGHT, { [chargeId]: count + 1 })
    player.award(0, row.props ?? [])
    return true
  },
})
