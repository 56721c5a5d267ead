/*
 * Checks the group buying event by playing it against the simulated world from the testing
 * helpers. The first test is plain arithmetic on the bar, the second follows one buyer through
 * purchase, claim and badge, and the third asks the server data directly whether the purchase
 * counts reach every threshold. The second depends on its order, since each step uses the storage
 * and state that the previous one left.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../../proto'
import { roundOf } from '../../../../world/eventRounds'
import { eventTable } from '../../../../world/events'
import { visit } from '../../../../world/testing'
import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { storage } from '../../../framework'
import { dot, open, pass, play } from '../../../playing'
import {
  GroupGiftState,
  GroupPlace,
  type GroupRow,
  type SuperValGroupBuyingModel,
  thresholdsOf,
} from './SuperValGroupBuyingModel'
import { shareOf } from './SuperValGroupBuyingWin'

const [GROUP, FIRST] = [405101, 250011] as const
/** purchases of the first pack for its first gift */
const FEWEST = 21

test('all gifts have equal distances on the bar', () => {
  // With three gifts each takes a third of the bar: 5 of 10 is half of the first third, so 1/6,
  // and 15 is halfway from 10 to 20, so 0.5. 900 stays at 1.
  const shares = [0, 5, 10, 15, 40, 900].map((count) => shareOf([10, 20, 40], count))
  const expected = [0, 1 / 6, 1 / 3, 0.5, 1, 1]
  expect(shares.every((share, at) => Math.abs(share - (expected[at] ?? 0)) < 1e-9)).toBe(true)
})

test('buyers of a pack claim the gifts for the purchases of all players; each new day has a badge', async () => {
  const playing = await play({ hasAllEvents: true })
  const model = models.YunModel.getModel<SuperValGroupBuyingModel>(GROUP)
  const lit = () => dot(model.getRedID(1))
  // a day that was kept in an earlier round
  storage.set(StorageKey.superValGroupBuying, '6')
  // The stored day 6 is higher than the present day 3, yet the badge must light.
  model.openedWinState = 0
  model.checkTime()
  expect([model.tabData.map(({ openState }) => Number(openState)).join(''), model.defaultIdx, lit()]).toEqual([
    '1110000',
    2,
    1,
  ])
  await open('YunyingPage', { bigId: 4, actId: GROUP })
  expect([storage.getNumber(StorageKey.superValGroupBuying), lit()]).toEqual([3, 0])
  expect(model.getCaluGiftState(1, FEWEST)).toBe(GroupGiftState.notBought)
  playing.net.sendMsg(Ask.gmCharge, { id: FIRST } as never)
  await pass(0.6)
  expect([model.hasBuy(1), model.getCaluGiftState(1, FEWEST), model.defaultIdx, lit()]).toEqual([
    true,
    GroupGiftState.ready,
    0,
    1,
  ])
  const jade = models.BagModel.getItemCount(20001002)
  model.getGiftById(1)
  // The second call comes before any answer to the first, and the jade must still grow by only 10
  // in total.
  model.getGiftById(1)
  await pass(0.6)
  expect(models.BagModel.getItemCount(20001002)).toBe(jade + 10)
  expect([model.getCaluGiftState(1, FEWEST), lit()]).toEqual([GroupGiftState.claimed, 0])
  expect(playing.faults).toEqual([])
})

test('all gifts of every pack can be reached, also those of the last one', () => {
  const { world, player } = visit({ event: GROUP })
  const { end } = roundOf(world, player.state.nid, { id: GROUP, days: 7, since: 2 })
  const visitor = visit({ world, uid: 'late' })
  visitor.wait(end - world.now() - 3600)
  const counts =
    visitor.reconnect().find(({ id, body }) => id === Tell.moduleData && body.type === GROUP)?.body.data ?? []
  const rows: readonly GroupRow[] = eventTable(GROUP, 'Group').values
  const short = rows.filter((row) => {
    // A pack without a count is taken as 0 and so ends up in the short list.
    const count = counts.find(({ key }: { key: number }) => key === GroupPlace.all + row.id)?.value ?? 0
    return thresholdsOf(row).some((threshold) => threshold > count)
  })
  // The number of rows is checked too, because an empty table would also give an empty short list.
  expect([rows.length, short]).toEqual([7, []])
})
