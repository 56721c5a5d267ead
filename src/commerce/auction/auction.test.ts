/*
 * Checks the auction from the price rule up to the opened windows. The first two tests call
 * functions and the model directly, while the others open pages in a simulated game and let time
 * pass so that drawing and answers can happen. All of them share one game and one `AuctionModel`,
 * so listings and sent messages carry over from test to test. Some tests therefore clear the model
 * or close all windows themselves.
 */
import { beforeAll, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { JADE } from '../../app/items/things'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RichText } from '../../engine'
import { named, tap } from '../../engine/testing'
import { CommonGainItem } from '../../items/gain/CommonGainItem'
import { inFront, open, type Playing, pass, play, sent } from '../../playing'
import { XList } from '../../ui'
import { AuctionModel, type AuctionTab, type Listing } from './AuctionModel'
import { offerOf } from './offer'

/**
 * A listing that is set with this status disappears from the model's lists.
 */
const GONE = 10
let playing: Playing
beforeAll(async () => {
  playing = await play()
})

/**
 * Builds a running listing, in which `values` replace single fields. `end_time` lies far ahead, so
 * a listing ends only if a test says so.
 */
const listing = (values: Partial<Listing>): Listing => ({
  uniq_id: 1,
  id: 2,
  price: 130,
  role_id: '77',
  status: 0,
  like: 0,
  start_time: 0,
  end_time: 9e9,
  ...values,
})

// With a step of 100 × 0.1 = 10, a bid of 130 is followed by 140. Without a bidder, or when the
// player leads, the price stays as it is. From 395 the next bid is 405, which reaches the fixed
// price of 400, so `isOne` is true.
test('the next bid depends on the present one', () => {
  const me = String(models.RoleModel.role_id)
  const cases = [
    // the goods begin at 100, rise by a tenth, and go at once for 400
    [{}, 140, false],
    [{ role_id: '', price: 100 }, 100, false],
    [{ role_id: me }, 130, false],
    [{ price: 395 }, 405, true],
  ] as const
  for (const [values, next, isOne] of cases) {
    expect(offerOf(listing(values))).toMatchObject({ nextPrice: next, isOne })
  }
})

test('ended listings are hidden, and do not replace running ones', () => {
  const model = AuctionModel.ins
  model.clearList()
  model.setList(listing({}))
  // It has the `uniq_id` of the running listing but ended long ago. Had it been taken, the price
  // of 130 expected below would be lost.
  model.setList(listing({ price: 999, end_time: 5 }))
  model.setList(listing({ uniq_id: 2, id: 4, like: 1 }))
  expect(model.getListById(0).map(({ price }) => price)).toEqual([130, 130])
  // The second listing counts as the player's because of its `like`, although someone else leads.
  expect(model.getListByMy().map(({ uniq_id }) => uniq_id)).toEqual([2])
  // Tab 0 stands for all kinds. The other two are the kinds of goods 2 and 4.
  expect(model.getIdTabList().map(({ id }) => id)).toEqual([0, 1, 2])
  model.setList(listing({ status: GONE }))
  expect(model.getListById(1)).toEqual([])
})

test('tabs follow the goods for sale; when the chosen kind is sold out, all kinds are shown', async () => {
  const page = await open('AuctionPage')
  const tabs = named('listTab', page)?.getComponent(XList)
  const goods = named('listGoods', page)?.getComponent(XList)
  const model = AuctionModel.ins
  const ofKind = (classify: number) => model.getListById(classify)
  const kinds = () => (tabs?.data ?? []).map((tab) => (tab as AuctionTab).id)
  const last = kinds().at(-1) as number
  // One listing is kept back, so that the kind first shrinks to a single listing and sells out
  // only in the second step.
  const [first, ...others] = ofKind(last)
  // Choosing a tab changes the goods at once, so no time has to pass before the next check.
  Object.assign(tabs ?? {}, { selectedId: kinds().length - 1 })
  expect(goods?.data).toEqual(ofKind(last))
  for (const one of others) {
    model.setList({ ...one, status: GONE })
  }
  await pass(0.2)
  expect([tabs?.selectedId, goods?.data]).toEqual([kinds().indexOf(last), [first]])
  model.setList({ ...(first as Listing), status: GONE })
  await pass(0.2)
  // The sold-out kind is no longer found among the tabs, which gives -1. The page raises that to 0
  // and so selects all kinds.
  expect([kinds().includes(last), tabs?.selectedId, goods?.data]).toEqual([false, 0, ofKind(0)])
})

test('the chosen kind stays selected after a lost connection', async () => {
  zq.module.clear(true)
  await pass(0.5)
  const page = await open('AuctionPage')
  const tabs = named('listTab', page)?.getComponent(XList) as XList<AuctionTab>
  tabs.pick(2)
  const kind = tabs.selectedItem?.id
  // Delayed answers leave the list empty for a while after the reconnect. In that gap only the tab
  // of all kinds exists, and the page must not give up the chosen one.
  playing.answersAfter = 0.3
  zq.gms.dispatchEvent('GameReconnectSuc')
  await pass(1)
  playing.answersAfter = 0
  const goods = named('listGoods', page)?.getComponent(XList)?.data
  expect([tabs.selectedItem?.id, goods]).toEqual([kind, AuctionModel.ins.getListById(kind ?? 0)])
  zq.module.clear(true)
  await pass(0.5)
})

test('a player opens the page and bids; the server is told when he leaves', async () => {
  await open('AuctionPage')
  expect(AuctionModel.ins.getListById(0).length).toBeGreaterThan(5)
  // The first tap only opens the question. The bid is sent by the tap on `btnSure`.
  const bid = inFront('btnBid')
  tap(bid ?? '')
  await pass(1)
  tap(inFront('btnSure') ?? '')
  await pass(0.5)
  // Counts the bids of the whole run, so a test that bids before this one would break it.
  expect(sent(Ask.bid)).toHaveLength(1)
  expect(AuctionModel.ins.getListByMy()).toHaveLength(1)
  zq.module.clear(true)
  await pass(0.5)
  // Closing the page disposes of it, which sends the request to leave.
  expect(sent(Ask.watchAuction).at(-1)).toEqual({ action: 2 })
  expect(playing.faults).toEqual([])
})

test('one window lists all bids that are lost while it is open', async () => {
  const lose = (id: number, value: string) =>
    playing.net.receive(Tell.outbid, { ids: [id], return_items: [{ key: JADE, value }] })
  // Both bids are lost before any window is open, so they are merged while waiting. The third
  // arrives with the window open and replaces it.
  lose(1, '160')
  lose(3, '40')
  await pass(1)
  lose(3, '50')
  await pass(1)
  const words = inFront('labContent')?.getComponent(RichText)?.text ?? ''
  const names = [1, 3].map((id) => CfgUtils.getCfgByCode(AuctionModel.ins.goodsOf({ id })?.item[0] ?? 0)?.name ?? '?')
  // Splitting by a name gives one part more than the name occurs. Goods 3 were lost twice but are
  // named once.
  expect(names.map((name) => words.split(name).length - 1)).toEqual([1, 1])
  // The refunds add up: 160 + 40 + 50 = 250.
  expect(inFront('thing')?.getComponent(CommonGainItem)?.data).toMatchObject({ count: 250 })
})
