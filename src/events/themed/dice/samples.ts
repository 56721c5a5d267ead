/*
 * Supplies sample data for the board and its windows. Samples that depend on progress first write
 * a fixed state into the event's model and then return the data to open the view with.
 */
import { zq } from '../../../app/zq'
import type { Samples } from '../../../samples'
import { diceModel } from './DiceWin'
import { Incidents, LabaDiceVal } from './LabaDiceModel'

const actId = 501601
const TARGETS = 501401
const { Keys, Place } = LabaDiceVal

/** Opens the shop of the board, with some goods already bought. */
function underway(more: { readonly [key: number]: number } = {}): void {
  // The goods get 0, 1, 2, 0 and so on as bought counts. The shop opened 60 seconds ago, so 1740
  // of its 1800 seconds remain. `more` is spread last and can override any of these values.
  const model = diceModel(actId)
  const goods = model.incidents(Incidents.shop).map(({ product }, at) => [Place.product + (product ?? 0), at % 3])
  model.setDatas({
    [Keys.lat]: 8,
    [Keys.dice_num]: 36,
    [Keys.reset_time]: zq.timer.getServerTime() - 60,
    [Keys.juan_count]: 3,
    [Keys.big_award_num]: 3,
    ...Object.fromEntries(goods),
    ...more,
  })
}

/** Turns some of the cards. */
function turned(): void {
  // Cards 2 and 9 are open, and award 1 has been won three times, which agrees with the total of 3
  // set above.
  underway({ [Keys.big_award]: 7, [Place.won + 1]: 3, [Place.card + 2]: 4, [Place.card + 9]: 1 })
}

export const samples: Samples = {
  YunyingPage: () => {
    underway()
    return [actId, TARGETS].map((one) => ({ bigId: 5, actId: one }))
  },
  LabaDiceEventWin: () => [1, 6].map((cid) => ({ actId, event_id: 1, cid })),
  LabaDiceHighWin: () => [{ actId }],
  LabaDiceShopWin: () => {
    underway()
    return [{ actId, isPra: true }]
  },
  LabaDiceCardWin: () => {
    turned()
    return [{ actId, isPra: true }]
  },
  LabaDiceChooseWin: () => {
    turned()
    return [{ actId }]
  },
}
