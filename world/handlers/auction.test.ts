/*
 * Plays auctions from the client's side: visitors send requests to a test world, and the checks
 * read their jade, messages and mail as well as the house that their server shares. Watching the
 * auction fills the house, so it comes before a sale can be picked and bid on at prices from the
 * tables. Two visitors compete only if the second is given the first one's world. Bids win through
 * `wait`, since sales end by the world's clock.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { JADE } from '../../src/app/items/things'
import { cfg } from '../config'
import { AuctionTip } from '../tables/auction'
import { type Visitor, visit } from '../testing'

const VOUCHER = 20001099

const houseOf = ({ world, player }: Visitor) => world.common('auction', player.state.nid)
function guest(world?: Visitor['world'], uid = 'first') {
  // The cast bids only on a random number below 0.25, so 0.99 keeps it out and prices move by the
  // test's own requests alone.
  const visitor = visit({ uid, ...(world && { world }), random: () => 0.99 })
  visitor.player.give([[JADE, 10_000]])
  // The house starts with no sales; this request opens them and also subscribes the visitor to
  // later changes.
  visitor.ask(Ask.watchAuction, { action: 1 })
  return visitor
}
/**
 * Every fourth sale begins three minutes late, hence the check of the start. The result is the
 * live object of the house, not a copy.
 */
const openSale = (visitor: Visitor) =>
  houseOf(visitor).sales.find(({ start_time }) => start_time <= visitor.world.now()) as { uniq_id: number; id: number }

test('bids rise in fixed steps, and an outbid player gets the money back with a message', () => {
  const first = guest()
  const second = guest(first.world, 'second')
  const { uniq_id, id } = openSale(first)
  const [, begin = 0] = cfg.get('Auction').get('Commodity').get(id)?.price ?? []
  // The house accepts only the exact next price: after a first bid of 100 that is 110.
  const next = Math.floor(begin * 1.1)
  const held = ({ player }: Visitor) => player.count(JADE)
  const [before, other] = [held(first), held(second)]
  first.ask(Ask.bid, { uniq_id, price: begin, is_one: 0 })
  // Refused although the price is right, because the leader can't outbid himself; only `begin`
  // stays held.
  first.ask(Ask.bid, { uniq_id, price: next, is_one: 0 })
  expect(held(first)).toBe(before - begin)
  // the price that the player saw is no longer enough
  const refusal = second.ask(Ask.bid, { uniq_id, price: begin, is_one: 0 })
  expect([held(second), refusal.some(({ body }) => 'tip_id' in body && body.tip_id === 901291)]).toEqual([other, true])
  second.ask(Ask.bid, { uniq_id, price: next, is_one: 0 })
  expect([held(first), held(second)]).toEqual([before, other - next])
  expect(first.take().find((one) => one.id === Tell.outbid)?.body).toMatchObject({ ids: [id] })
})

test('goods that were bought out are in the bag and in the log; vouchers are worth less than jade and buy nothing', () => {
  const visitor = guest()
  const { uniq_id, id } = openSale(visitor)
  const { item = [0, 0], fixed_price = [0, 0] } = cfg.get('Auction').get('Commodity').get(id) ?? {}
  // The vouchers match the full price, so the purchase would succeed if they counted as jade.
  visitor.player.give([
    [JADE, -visitor.player.count(JADE)],
    [VOUCHER, fixed_price[1]],
  ])
  const before = visitor.player.count(item[0])
  const buy = () => visitor.ask(Ask.bid, { uniq_id, price: fixed_price[1], is_one: 1 })
  buy()
  expect([visitor.player.count(item[0]), visitor.player.count(VOUCHER)]).toEqual([before, fixed_price[1]])
  // With a price of 500 this gives 1000: the second purchase would be affordable, so the 500 left
  // over show that it was refused.
  visitor.player.give([[JADE, 2 * fixed_price[1]]])
  buy()
  buy()
  expect([visitor.player.count(item[0]), visitor.player.count(JADE)]).toEqual([before + item[1], fixed_price[1]])
  expect(houseOf(visitor).sales.some((sale) => sale.uniq_id === uniq_id)).toBe(false)
  const log = visitor.ask(Ask.auctionLog, { msg: 1 }).filter((one) => one.id === Tell.auctionLog)
  expect(log.map(({ body }) => body.id)).toEqual([id])
})

test('a bid counts as spent only after it has won', () => {
  const first = guest()
  const second = guest(first.world, 'second')
  const { uniq_id, id } = openSale(first)
  const [, begin = 0] = cfg.get('Auction').get('Commodity').get(id)?.price ?? []
  const spent = ({ player }: Visitor) => player.state.deeds?.jade ?? 0
  first.ask(Ask.bid, { uniq_id, price: begin, is_one: 0 })
  second.ask(Ask.bid, { uniq_id, price: Math.floor(begin * 1.1), is_one: 0 })
  expect([spent(first), spent(second)]).toEqual([0, 0])
  // the winner is away at the end of the sale
  second.close()
  // Two hours outlast every sale opened at the start: the longest takes 80 minutes and may begin 3
  // minutes late.
  first.wait(2 * 3600)
  // The won price waits in the player's state until this login books it as spent.
  second.reconnect()
  expect([spent(first), spent(second)]).toEqual([0, Math.floor(begin * 1.1)])
})

test('the highest bidder pays only the rest of the fixed price; after that the sale is gone for all players', () => {
  const first = guest()
  const other = guest(first.world, 'second')
  const { uniq_id, id } = openSale(first)
  const { price = [0, 0], fixed_price = [0, 0] } = cfg.get('Auction').get('Commodity').get(id) ?? {}
  first.ask(Ask.bid, { uniq_id, price: price[1], is_one: 0 })
  // Leaves exactly the difference: with a fixed price of 1000 and a bid of 100, 900 remain. The
  // purchase first returns the 100, then takes 1000.
  first.player.give([[JADE, fixed_price[1] - price[1] - first.player.count(JADE)]])
  const buy = (visitor: Visitor) => visitor.ask(Ask.bid, { uniq_id, price: fixed_price[1], is_one: 1 })
  buy(first)
  expect([first.player.count(JADE), first.state.deeds?.jade]).toEqual([0, fixed_price[1]])
  expect(buy(other).find((one) => one.id === Tell.tip)?.body.tip_id).toBe(AuctionTip.gone)
})

test('a player gets each of the goods once a day: other players see the next sale at once, and this one tomorrow', () => {
  const visitor = guest()
  const other = guest(visitor.world, 'second')
  const { uniq_id: bought, id } = openSale(visitor)
  const row = (one: number) => cfg.get('Auction').get('Commodity').get(one)
  visitor.ask(Ask.bid, { uniq_id: bought, price: row(id)?.fixed_price[1] ?? 0, is_one: 1 })
  // The bought sale has left the house, so this finds other goods.
  const { uniq_id: bid, id: won } = openSale(visitor)
  visitor.ask(Ask.bid, { uniq_id: bid, price: row(won)?.price[1] ?? 0, is_one: 0 })
  visitor.wait(2 * 3600)
  const seen = (one: Visitor) =>
    one.ask(Ask.watchAuction, { action: 1 }).flatMap((told) => (told.id === Tell.lot ? [told.body.id] : []))
  const had = [id, won]
  expect([seen(visitor).filter((one) => had.includes(one)), had.every((one) => seen(other).includes(one))]).toEqual([
    [],
    true,
  ])
  // The goods are on sale again under a new number; the old one would be refused as gone, not
  // because of the daily limit.
  const { uniq_id = 0 } = houseOf(visitor).sales.find((sale) => sale.id === id) ?? {}
  const refusal = visitor.ask(Ask.bid, { uniq_id, price: row(id)?.fixed_price[1] ?? 0, is_one: 1 })
  expect(refusal.find((one) => one.id === Tell.tip)?.body.tip_id).toBe(AuctionTip.enough)
  visitor.wait(86_400)
  const today = seen(visitor)
  expect(had.filter((one) => !today.includes(one))).toEqual([])
})

const lastLetter = ({ state }: Visitor) => state.mailbox?.mails.at(-1)
const bringing = ([key, value]: readonly [number, number]) => ({
  title_placeholder: ['竞拍所得'],
  attachments: [{ key, value }],
})

test('the highest bid wins at the end, and new goods follow', () => {
  const visitor = guest()
  const { uniq_id, id } = openSale(visitor)
  const { item = [0, 0], price = [0, 0] } = cfg.get('Auction').get('Commodity').get(id) ?? {}
  visitor.ask(Ask.bid, { uniq_id, price: price[1], is_one: 0 })
  const told = visitor.wait(2 * 3600)
  // Only buying at once awards goods directly; a won bid goes through the mail.
  expect(told.filter((one) => one.id === Tell.award)).toEqual([])
  expect(lastLetter(visitor), 'the goods come by mail, also to a player who is online').toMatchObject(bringing(item))
  // The default sort compares ids as text, which is harmless here since both lists are sorted
  // alike.
  expect(
    houseOf(visitor)
      .sales.map((sale) => sale.id)
      .sort(),
  ).toEqual(
    cfg
      .get('Auction')
      .get('Commodity')
      .values.map((row) => row.id)
      .sort(),
  )
})

test('a player who wins while away gets the goods by mail', () => {
  const visitor = guest()
  const { uniq_id, id } = openSale(visitor)
  const { item = [0, 0], price = [0, 0] } = cfg.get('Auction').get('Commodity').get(id) ?? {}
  visitor.ask(Ask.bid, { uniq_id, price: price[1], is_one: 0 })
  visitor.close()
  visitor.wait(2 * 3600)
  visitor.reconnect()
  expect(lastLetter(visitor)).toMatchObject(bringing(item))
})

test('a bid for goods that an update has removed is paid back', () => {
  const visitor = guest()
  const { uniq_id, id } = openSale(visitor)
  const before = visitor.player.count(JADE)
  visitor.ask(Ask.bid, { uniq_id, price: cfg.get('Auction').get('Commodity').get(id)?.price[1] ?? 0, is_one: 0 })
  expect(visitor.player.count(JADE)).toBeLessThan(before)
  const removed = 9999
  // Changing the live sale imitates the update: its id no longer has a row, so at the next minute
  // nobody wins it and `renew` refunds the bid.
  Object.assign(openSale(visitor), { id: removed })
  visitor.wait(2 * 3600)
  expect(visitor.player.count(JADE)).toBe(before)
  expect(houseOf(visitor).sales.some((sale) => sale.id === removed)).toBe(false)
})
