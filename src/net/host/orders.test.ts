/*
 * Taps purchases through `pay` against a fake host and compares the orders that reach it with what
 * the world's `charge` still accepts. Goods come when a test calls `takePaid`, so the time between
 * order and delivery is in the test's hands. pkgType 2 and a bag that never holds enough vouchers
 * or coupons steer `payFor` towards the host; `afterEach` takes back the host and the pkgType.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { charge, takePaid } from '../../../world/handlers/charges'
import { Refusal } from '../../../world/Player'
import type { Visitor } from '../../../world/testing'
import { GlobalVar } from '../../app/GlobalVar'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { DAY } from '../../app/spans'
import { zq } from '../../app/zq'
import { settled } from '../../engine/testing'
import { pass, play } from '../../playing'
import { pay } from './pay'

const TAPS = 4
const PASS = 210_712
const DAY_PACK = 201_501

beforeEach(() => vi.spyOn(GameUtils, 'isEnoughItem').mockReturnValue(false))
afterEach(() => {
  Object.assign(globalThis, { veVedo: undefined })
  GlobalVar.pkgType = 1
})

/** How many of it the world would still hand out. */
function leftOf({ player }: Visitor, id: number): number {
  let count = 0
  const take = () => {
    for (; count < TAPS; count++) {
      charge(player, id, 'money')
    }
    // Ends the trial with a refusal even when all four charges went through. If `charge` throws
    // earlier, `count` stays at the number that succeeded, so a result of 4 means four or more.
    player.refuse(0)
  }
  try {
    player.attempt(take)
  } catch (error) {
    expect(error).toBeInstanceOf(Refusal)
  }
  return count
}

test('no goods are ordered beyond their limit without a question, also when a delivery is late', async () => {
  const { visitor, wait } = await play({ hasAllEvents: true })
  let ordered = 0
  // this host accepts orders before the payment
  Object.assign(globalThis, { veVedo: { pay: async () => void ordered++ } })
  GlobalVar.pkgType = 2
  vi.spyOn(zq.module, 'open').mockReturnValue(true)
  const tapOnAndOn = async (id: number): Promise<number> => {
    ordered = 0
    for (let tap = 0; tap < TAPS; tap++) {
      pay(id)
      await settled()
    }
    return ordered
  }
  const faults: unknown[] = []
  const sold = zq.cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.filter(({ money }) => money)
  for (const { id, name, buy_time = 1 } of sold) {
    // With 0 here, the first order that the check below demands would itself be a fault, so the
    // row's limit stands in.
    const most = leftOf(visitor, id) || buy_time
    const orders = await tapOnAndOn(id)
    for (let one = 0; one < orders; one++) {
      takePaid(visitor.player, id)
    }
    wait(1)
    const left = leftOf(visitor, id)
    const more = await tapOnAndOn(id)
    // With a limit of 1, the first tap orders and the next three meet the question: orders is 1.
    // After delivery left is 0, and one more order would be a fault.
    if (orders < 1 || orders > most || more > left || (left > 0 && more === 0)) {
      faults.push({ id, name, most, orders, left, more })
    }
  }
  // An empty list would pass the next check without testing anything.
  expect(sold.length).toBeGreaterThan(200)
  expect(faults).toEqual([])
})

test.each([
  ['have come', PASS, 60],
  ["have come for yesterday's order", DAY_PACK, DAY],
])('the question about an order on its way closes when the goods %s', async (_, charge, seconds) => {
  const { visitor, wait } = await play()
  Object.assign(globalThis, { veVedo: { pay: async () => {} } })
  GlobalVar.pkgType = 2
  const ordered = visitor.world.now()
  wait(seconds)
  await pass(1)
  zq.module.clear(true)
  pay(charge)
  await pass(1)
  pay(charge)
  await pass(1)
  expect(zq.module.has(UIID.AlertWin)).toBe(true)
  // `ordered` was read before `wait(seconds)`, so the delivery carries a time one minute or one
  // day back.
  takePaid(visitor.player, charge, ordered)
  wait(1)
  await pass(1)
  expect(zq.module.has(UIID.AlertWin)).toBe(false)
})
