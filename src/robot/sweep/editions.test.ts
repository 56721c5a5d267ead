// The sweep goes through all windows that sell something; here it goes through one of them in each edition.

import { afterEach, expect, test } from 'vitest'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { inGame } from '../home'
import { checkPrice, editions, enter, makePoor } from './editions'
import { Market } from './market'

/**
 * Holds the function that restores the globals, so that they come back even when an expectation
 * fails.
 */
let leave = (): void => {}
afterEach(() => leave())

test.each(Object.entries(editions))('%s: the price on a button is that of the order', async (_, edition) => {
  leave = enter(edition)
  const robot = await inGame()
  makePoor()
  const market = new Market(robot)
  zq.module.open(UIID.SixGiftWin)
  await robot.wait(1)
  await market.look('a shop')
  const offers = [...market.offers.values()]
  // The count is compared too, because a market without offers would also yield an empty list of
  // faults.
  expect([offers.length, offers.flatMap((offer) => checkPrice(edition, offer))]).toEqual([1, []])
})

test('a price of another edition is found', () => {
  const offer = { place: 'a shop', id: 0, lists: [], words: '6元', body: { id: 2, price: 6 } }
  const { ordinary, vouchers } = editions
  // The button's 6 times 100 makes 600, which equals this order; below, the order stays at 6,
  // differs from 600 and is reported.
  expect(ordinary && checkPrice(ordinary, { ...offer, body: { id: 2, price: 600 } })).toEqual([])
  expect(vouchers && checkPrice(vouchers, offer)).toEqual([expect.stringContaining('the order 6')])
})
