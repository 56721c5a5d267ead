/*
 * Checks what a merged server offers and how the message about a merger is paid. The first two
 * tests use a visitor whose server counts as merged and whose stage is raised by command. The last
 * one lets several visitors share one world, so that the same passing days affect each of them
 * differently.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { ShopEnum } from '../../src/app/items/ShopEnum'
import { CHIP, JADE, SAND } from '../../src/app/items/things'
import { DAY } from '../../src/app/spans'
import { BoardVal } from '../../src/events/draws/wishBoard/BoardModel'
import { cfg } from '../config'
import { tokenOf } from '../tables/events/draws/pools'
import { MERGED, WISHES } from '../tables/events/draws/wishBoard'
import { isRefused, type VisitOptions, type Visitor, visit } from '../testing'

const FIRST = 1
const [POWER, FAIRY] = [12100100, cfg.get('Fairy').get('Fairy').keys.map(Number)[0] ?? 0]

/** A player on a server that was merged. */
function merged(options: VisitOptions = {}): Visitor {
  const visitor = visit({ gm: true, nid: FIRST, age: 3, ...options })
  expect(visitor.reconnect().find(({ id }) => id === Tell.server)?.body).toMatchObject({ is_combine: 1 })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  return visitor
}

test('a merged server sells the higher stars, the goods and the pack that it offers', () => {
  const visitor = merged()
  const things = [JADE, SAND, POWER, FAIRY, POWER + CHIP, FAIRY + CHIP]
  visitor.ask(Ask.gmThings, { items: things.map((key) => ({ key, value: 5000 })) })
  for (const [ask, code] of [
    [Ask.starPower, POWER],
    [Ask.starFairy, FAIRY],
  ] as const) {
    // Thirteen attempts are more than the stars allow: eleven succeed and the other two must be
    // refused.
    const raised = Array.from({ length: 13 }, () => !isRefused(visitor.ask(ask, { code })))
    expect(raised.filter(Boolean).length).toBe(11)
  }
  const shop_id = ShopEnum.ID.Common
  const goods = cfg
    .get('Shop')
    .get('Goods')
    .get(shop_id)
    ?.values.find((row) => row.open_fly)
  expect(isRefused(visitor.ask(Ask.buyInShop, { shop_id, goods_id: goods?.cid, num: 1 }))).toBe(false)
  const pack = cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.find((row) => row.open_merge)
  expect(isRefused(visitor.ask(Ask.gmCharge, { id: pack?.id }))).toBe(false)
})

test('the wish on the board of a merged server is guaranteed after the shown number of draws', () => {
  // with these random numbers only the guarantee grants the wish
  const visitor = merged({ event: WISHES, random: () => 0.99 })
  const [draw, choose] = [1, 3]
  // Tokens for thirty draws on behalf of the board, so that the draws below can't fail for lack of
  // them.
  visitor.player.give([[tokenOf(30), MERGED]])
  visitor.ask(Ask.eventAction, { id: WISHES, action: choose, key: 1 })
  const wishes = () => visitor.player.get(WISHES, BoardVal.Place.wish + 1)
  visitor.ask(Ask.eventAction, { id: WISHES, action: draw, key: MERGED - 1 })
  // MERGED - 1 draws have been made here, so the count is still 0; the single draw that follows is
  // number MERGED and must grant the wish.
  const before = wishes()
  visitor.ask(Ask.eventAction, { id: WISHES, action: draw, key: 1 })
  expect([before, wishes()]).toEqual([0, 1])
})

test("an unopened message about a merger is paid by mail, once; a later player didn't get it", () => {
  const reader = visit({ nid: FIRST })
  const { world } = reader
  const absent = visit({ nid: FIRST, world, uid: '远游人' })
  const read = () => [1, 2].map((cid) => isRefused(reader.ask(Ask.claimMergeAward, { cid })))
  expect([read(), read()]).toEqual([
    [false, false],
    [true, true],
  ])
  // This visitor has no nid of the merging server, so even the first claim is refused.
  const stranger = visit({ world, uid: '邻人' })
  expect(isRefused(stranger.ask(Ask.claimMergeAward, { cid: 1 }))).toBe(true)
  absent.close()
  reader.wait(4 * DAY)
  absent.reconnect()
  const late = visit({ nid: FIRST, world, uid: '后来人' })
  reader.wait(DAY)
  const gifts = ({ state }: Visitor) =>
    state.mailbox?.mails.filter(({ title_placeholder: [title = ''] = [] }) => title.includes('合服来信')).length ?? 0
  // The reader has claimed both awards himself, the absent player gets one mail for both, the late
  // one began after the merger, and the stranger belongs to another server.
  expect([reader, absent, late, stranger].map(gifts)).toEqual([0, 1, 0, 0])
  // The mail has used up the claim, so it can't be repeated by hand.
  expect(isRefused(absent.ask(Ask.claimMergeAward, { cid: 1 }))).toBe(true)
})
