import { expect, test } from 'vitest'
import { UIID } from '../../app/registry'
import { enterGame } from '../testing'
import { allGifts, giftShelf } from './gifts'
import { closedReason, goTo, orderWays } from './places'

/**
 * Lies below both conditions in `Systemopen`, 120 and 300, so the two places that have one are
 * still closed.
 */
const STAGE = 100
const place = (id: string, open_explore: number) => ({ id, open_explore })
const bought: { [charge: number]: number } = {}
const firstCharge = { isLeft: true }
/**
 * `buy_time` is how often the gift can be bought: with 3 and one purchase, 2 are left.
 */
const gift = (id: number, buy_time: number, more: object = {}) => ({ id, buy_time, ...more })

/**
 * Way 4 has no module and way 5 names a view that doesn't exist; these are the edge cases for
 * `closedReason`.
 */
const enter = () => {
  const view = String(UIID.CommonGainWin)
  return enterGame(
    {
      Prop: {
        Prop: [],
        GetWay: [
          { id: 1, module: `${view}#3` },
          { id: 2, module: view },
          { id: 3, module: `${view}#1` },
          { id: 4 },
          { id: 5, module: '77777' },
          { id: 6, module: String(UIID.FirstRechargePage) },
        ],
      },
      Systemopen: { SystemOpen: [place(`${view}#3`, 300), place(`${view}#1`, 120)], Icon: [] },
      Charge: {
        ChargeConfig: [
          gift(201501, 3),
          gift(201502, 1),
          gift(201503, 5, { vip_limit: 2 }),
          gift(201601, 2),
          gift(201602, 2),
          gift(201603, 2, { vip_limit: 2 }),
        ],
      },
    },
    {
      ExploreModel: { guanka: STAGE, passed: STAGE },
      ForetellModel: { get: () => 0 },
      RoleModel: { vip: 0 },
      BuyShopModel: { get: (charge: number) => bought[charge] ?? 0 },
      ChargeModel: { checkChargeOpen: () => true, checkFirstShow: () => ({ showBtn: firstCharge.isLeft }) },
      WelfareModel: { getPushGifts: () => [] },
      YunModel: { checkOpen: (id: number) => id === 200302 },
      ServerModel: { isFly: false },
    },
  )
}

test('open ways come first, then later ones in the order of their conditions; unknown ways stay closed', () => {
  enter()
  // Ways 2 and 4 are open and keep their given order. Way 3 opens at 120 and so precedes way 1 at
  // 300, and way 5 comes after them.
  expect(orderWays([1, 2, 3, 4, 5])).toEqual([2, 4, 3, 1, 5])
})

test('the way to the first charge goes with the last of its offers', () => {
  enter()
  const ways = [true, false].map((isLeft) => {
    firstCharge.isLeft = isLeft
    // Way 6 is filtered out, not moved to the end, once `showBtn` is false.
    return orderWays([2, 6])
  })
  expect(ways).toEqual([[2, 6], [2]])
})

test('a way to a past event leads to the event that replaced it', () => {
  const { opened } = enter()
  // The events are tried in turn: 200301, 200303, then 200302, the only one that the model reports
  // as open. The second call finds none and does nothing, hence a single opened entry.
  goTo({ module: '200301', module1: [200303, 200302] })
  goTo({ module: '200301', module1: [200303] })
  expect(opened).toHaveLength(1)
  // nor does its row offer the way
  expect(closedReason({ module: '200301', module1: [200303, 200302] })).toBe('')
  expect(closedReason({ module: '200301', module1: [200303] })).not.toBe('')
})

test('the shelf shows the packs for sale, one pack of materials, and then the sold-out packs', () => {
  enter()
  // An entry of the shelf is either a plain number or a tuple that begins with the id; both are
  // reduced to the number.
  const ids = (row: object) => giftShelf({ id: 1, ...row }).list.map((one) => (typeof one === 'number' ? one : one[0]))
  expect(ids({ pack_id: [201502, 201501], pack_id2: [201601, 201602] })).toEqual([201501, 201502, 201601])
  // Pack 201602 finds no room on the shelf, so there is more to see; with a single pack of
  // materials nothing is left out.
  expect(giftShelf({ id: 1, pack_id: [201502, 201501], pack_id2: [201601, 201602] }).hasMore).toBe(true)
  expect(giftShelf({ id: 1, pack_id: [201501], pack_id2: [201601] }).hasMore).toBe(false)
  // Uses up both limits, 3 of 3 and 2 of 2. Pack 201501 therefore sinks behind 201502 and the 7 in
  // the next line.
  Object.assign(bought, { 201501: 3, 201601: 2 })
  expect(ids({ pack_id: [201501, 201502], get_charge: [7] })).toEqual([201502, 7, 201501])
  // nothing is left: the last pack that is open to the player is named once more
  expect(ids({ pack_id: [201501], pack_id2: [201601] })).toEqual([201501, 201601, 201601])
  // Without `pack_id2` the sold-out pack is not repeated.
  expect(ids({ pack_id: [201501] })).toEqual([201501])
})

test('the list of all gifts has each gift with the number left', () => {
  enter()
  // Takes back the purchases of 201501 from the test before. Pack 201502 has 1 of 1 bought and
  // keeps its place with 0 left, while 201503 is listed although its `vip_limit` of 2 is above the
  // player's 0.
  Object.assign(bought, { 201501: 0, 201502: 1 })
  expect(allGifts({ id: 1, pack_id: [201503, 201502, 201501] }).map(([id, left]) => [id, left])).toEqual([
    [201501, 3],
    [201502, 0],
    [201503, 5],
  ])
})
