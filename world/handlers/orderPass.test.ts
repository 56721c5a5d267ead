import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { shopOf } from '../../src/app/items/ShopEnum'
import { JADE } from '../../src/app/items/things'
import { DAY } from '../../src/app/spans'
import { cfg } from '../config'
import { Tip } from '../Player'
import { ORDER_PASS, PASS_TOKEN, passTasks } from '../tables/events/orderPass'
import { visit } from '../testing'

const SIX_WEEKS = 42 * DAY
const idOf = (measure: string, day: number): number =>
  passTasks.find((task) => task.measure === measure && task.day === day)?.id ?? 0

test('tasks wait for their day and for the one before; a new round begins without tokens', () => {
  const visitor = visit({ event: ORDER_PASS })
  const { player } = visitor
  const claim = (key: number) => {
    visitor.ask(Ask.eventAction, { id: ORDER_PASS, action: 1, key })
    return player.count(PASS_TOKEN)
  }
  expect(claim(idOf('logins', 1))).toBe(10)
  expect(claim(idOf('logins', 1))).toBe(10)
  expect(claim(idOf('logins', 4))).toBe(10)
  player.attempt(() => player.set(ORDER_PASS, { 10501: 99 }))
  const chain = passTasks.filter((task) => 'quest' in task && task.quest === 501).map(({ id }) => id)
  expect(claim(chain[1] ?? 0)).toBe(10)
  expect(claim(chain[0] ?? 0)).toBe(25)
  visitor.wait(3 * DAY)
  expect(claim(idOf('logins', 4))).toBe(35)
  visitor.wait(DAY)
  expect(player.get(ORDER_PASS, 1003)).toBe(5)
  visitor.wait(SIX_WEEKS - 4 * DAY)
  expect([player.count(PASS_TOKEN), player.get(ORDER_PASS, 1), player.get(ORDER_PASS, 1003)]).toEqual([0, 0, 1])
})

test("tokens are sold only during the round, also if the client's window is still open", () => {
  const visitor = visit({ event: ORDER_PASS, gm: true })
  const { player } = visitor
  player.give([[JADE, 600]])
  const { shop_id: goods_id = 0 } = cfg.get('Prop').get('Prop').get(PASS_TOKEN) ?? {}
  const buy = () => {
    const before = player.count(PASS_TOKEN)
    const told = visitor.ask(Ask.buyInShop, { shop_id: shopOf(goods_id), goods_id, num: 1 })
    return [player.count(PASS_TOKEN) > before, told.find(({ id }) => id === Tell.tip)?.body.tip_id]
  }
  expect(buy()).toEqual([true, undefined])
  visitor.ask(Ask.gmCommand, { command: `event ${ORDER_PASS} end` })
  const jade = player.count(JADE)
  expect([...buy(), player.count(JADE)]).toEqual([false, Tip.eventIsOver, jade])
})
