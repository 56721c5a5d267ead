/*
 * Supplies sample arguments for opening the event windows, after sending requests that give the
 * events some progress. Samples for the page and the extra window both call played first, which
 * sends its requests once.
 */
import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import type { Samples } from '../../samples'
import { BoatAction } from './boat/actions'

const [BOAT, LAYERS, SPENT, WEEK] = [1205701, 1205801, 1205901, 2503701]
const [PEARLS, SPENT_ALREADY] = [938_002, 40]

const act = (id: number, action: number, key: number, value = ''): void =>
  zq.net.sendMsg(Ask.eventAction, { id, action, key, value, verify_data: undefined } as never)

const [TOKENS, DRUMSTICKS] = [940, 940_057]
const buy = (num: number): void =>
  zq.net.sendMsg(Ask.buyInShop, { shop_id: TOKENS, goods_id: DRUMSTICKS, num } as never)

/**
 * Set before the first request, so a second sample adds no further spending or purchases.
 */
let hasPlayed = false
/** Takes part in the events: some awards are claimed, others can be claimed. */
function played(): void {
  if (!hasPlayed) {
    hasPlayed = true
    // The claim stands between two halves of 20. Moving it to the end would also claim what the
    // second half reaches, and no award would be left to show as claimable.
    act(BOAT, BoatAction.spend, SPENT_ALREADY / 2)
    act(BOAT, BoatAction.claim, 0)
    act(BOAT, BoatAction.spend, SPENT_ALREADY / 2)
    act(LAYERS, 0, PEARLS, '12')
    buy(3)
    act(SPENT, 0, 0)
    buy(6)
  }
}

export const samples: Samples = {
  YunyingPage: () => {
    played()
    return [...[BOAT, LAYERS, SPENT].map((actId) => ({ bigId: 12, actId })), { bigId: 25, actId: WEEK }]
  },
  YunyingExtraWin: () => {
    played()
    return [
      { actId: BOAT, extraId: 1 },
      { actId: WEEK, extraId: 1, args: { id: 937_002, actId: WEEK, cid: 2 } },
    ]
  },
  Yunying57SelectedCostWin: () => [{ actId: BOAT }],
}
