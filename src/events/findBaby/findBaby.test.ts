/*
 * Plays the bonds tab from a free draw to a paid one, an empty purse and the next free draw. It
 * checks the requests sent, the items held and the windows opened. The steps build on each other,
 * so their order matters.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { bondRules, KNOT } from '../../../world/tables/findBaby/rules'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { named, tap } from '../../engine/testing'
import { storage } from '../../framework'
import { open, type Playing, pass, play, sent } from '../../playing'

const DRAW = Ask.findBaby
let playing: Playing

beforeAll(async () => {
  playing = await play()
})
afterEach(() => {
  zq.module.clear(true)
  expect(playing.faults).toEqual([])
})

const view = () => named('FindBabyView') ?? undefined
const press = async (name: string, seconds = 0.7) => {
  tap(named(name, view()) ?? '')
  await pass(seconds)
}
async function openBonds(): Promise<void> {
  await open('FindBabyPage', { tabIdx: 1 })
}
function hold(count: number): void {
  const { player } = playing.visitor
  // Gives only the difference, so a player with 3 who shall hold 10 gets 7, and one with too many
  // gets a negative amount.
  player.give([[KNOT, count - player.count(KNOT)]])
  playing.wait(0)
}

test('the lotus opens before a draw; the free draw returns after its time, and the guaranteed prize comes nearer', async () => {
  const { cd_time, first_guaranteed } = bondRules
  hold(10)
  await openBonds()
  await press('btnRecruit0')
  expect(sent(DRAW)).toEqual([])
  await pass(2)
  // The request goes out only after the further wait, and the count stays at 10 because this draw
  // is free.
  expect([sent(DRAW), models.BagModel.getItemCount(KNOT)]).toEqual([[{ cnt: 1 }], 10])
  zq.module.remove(UIID.CommonGainWin, true)
  // This is the skipKey of FindBabyView; with it set, the next draw is sent within a second.
  storage.set('findbaby_check', '1')
  await press('btnRecruit1', 1)
  zq.module.remove(UIID.CommonGainWin, true)
  expect([sent(DRAW).length, models.BagModel.getItemCount(KNOT)]).toEqual([2, 0])
  // One free draw and ten paid ones make the 11 that are taken off.
  expect(named('labBigscore', view())?.getComponent('Label')).toMatchObject({
    text: String((first_guaranteed[0] ?? 0) - 11),
  })
  // nothing is left: he is shown where to buy it
  await press('btnRecruit0', 1)
  expect([sent(DRAW).length, zq.module.has(UIID.ShopBuyWin)]).toEqual([2, true])
  zq.module.remove(UIID.ShopBuyWin, true)
  playing.wait(cd_time)
  await pass(1)
  await press('btnRecruit0', 1)
  expect(sent(DRAW).length).toBe(3)
})
