/*
 * Sells charges for things from the bag instead of money. Each request finds the row of the
 * charge, turns its price into one pair of a thing and a count, and hands that to buy, which takes
 * the payment and then has the world sell the charge. A charge without a fitting price is refused
 * before anything is paid.
 */
import type { ItemPair } from '../../src/app/cfg/rows'
import { DadoZarAr, ZhekouQuan } from '../../src/app/items/GlobalConst'
import { cfg } from '../config'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'

const VOUCHERS_A_COIN = 100
/** charges that only money buys */
const MONEY_ONLY = 3

function rowOf(player: Player, chargeId: number) {
  return cfg.get('Charge').get('ChargeConfig').get(chargeId) ?? player.refuse(Tip.unknownRequest)
}

function buy(player: Player, chargeId: number, amount: number, [code, count]: ItemPair): void {
  const times = wholeCount(player, amount)
  player.pay([[code, count * times]])
  for (let time = 0; time < times; time++) {
    if (!player.world.sell(player, chargeId)) {
      player.refuse(Tip.unknownRequest)
    }
  }
}

/** Charges whose price is a thing that the player holds. */
export const purchases = part({
  name: 'purchases',
  requests: {
    13101(player, { id, count }) {
      const { money } = rowOf(player, id)
      // A price of 6 costs 6 * 100 = 600 vouchers for each unit. Zero is refused like a missing
      // price.
      buy(player, id, count, [DadoZarAr, (money || player.refuse(Tip.unknownRequest)) * VOUCHERS_A_COIN])
    },
    13103(player, { id, count }) {
      const { money, currency, type } = rowOf(player, id)
      const price = currency ?? (money && type !== MONEY_ONLY ? ([ZhekouQuan, money] as const) : undefined)
      buy(player, id, count, price ?? player.refuse(Tip.unknownRequest))
    },
    14701(player, { recharge_id, amount }) {
      buy(player, recharge_id, amount, rowOf(player, recharge_id).currency ?? player.refuse(Tip.unknownRequest))
      player.push(34701, { recharge_id })
    },
  },
})
