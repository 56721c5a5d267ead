/*
 * Plays visitors against a test world and checks what the shop requests answer, what they cost and
 * what they leave in the player's state. Most tests start from shopper, whose buy function turns
 * an answer into a tip code or 'bought', so that whole lists of purchases can be compared at once.
 * Several tests take their goods from the config instead of fixed ids, and so check the tables as
 * well as the handlers. The state of a shopper carries over between the steps of one test, so the
 * order of purchases, stage changes and waits matters.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { CfgUtils } from '../../src/app/cfg/CfgUtils'
import { ShopEnum } from '../../src/app/items/ShopEnum'
import { JADE } from '../../src/app/items/things'
import { ExploreVal } from '../../src/home/ExploreVal'
import { cfg } from '../config'
import { plans } from '../eventKinds'
import { ModuleId } from '../modules'
import { Tip } from '../Player'
import { visit } from '../testing'

const { Common, Yunyou } = ShopEnum.ID

function shopper(jade = 5000) {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmThings, { items: [{ key: JADE, value: jade }] })
  const { player } = visitor
  // Without a shop id the purchase goes to the Common shop. The result is the first tip among the
  // answers, so 'bought' means that no tip came back.
  const buy = (goods_id: number, num = 1, shop_id: number = Common) => {
    const told = visitor.ask(Ask.buyInShop, { shop_id, goods_id, num })
    return told.find(({ id }) => id === Tell.tip)?.body.tip_id ?? 'bought'
  }
  return {
    visitor,
    player,
    buy,
    jade: () => player.count(JADE),
    gm: (command: string) => visitor.ask(Ask.gmCommand, { command }),
  }
}

test('shops sell within their limits, which begin again each day', () => {
  const { visitor, buy, jade, gm } = shopper(1000)
  gm('stage 30')
  // Read after the stage command, so that nothing the jump itself may change in the balance counts
  // as a price.
  const before = jade()
  expect([buy(9002015), buy(9002015), buy(9002004, 5), buy(9002004)]).toEqual([
    'bought',
    Tip.soldOut,
    'bought',
    Tip.soldOut,
  ])
  // Only the first and the third purchase are paid for; the two that were sold out must not add to
  // the 300.
  expect(before - jade()).toBe(300)
  // 100 pieces exceed what one request may buy, while 99 pass that check and fail only at the
  // payment. The third request names shop 9006 for goods of another shop.
  const refused = [buy(9002901, 100), buy(9002901, 99), buy(9002002, 1, 9006), buy(9002013), buy(9002014)]
  expect(refused).toEqual([Tip.unknownRequest, Tip.lacksItem, Tip.unknownRequest, Tip.unknownRequest, Tip.notOpen])
  const told = visitor.wait(86400).map(({ id }) => id)
  // The reset has to come before the new list, since the list holds the counts that are valid
  // after it.
  expect(told.indexOf(Tell.shopList)).toBeGreaterThan(told.indexOf(Tell.shopReset))
  expect(buy(9002015)).toBe('bought')
})

test('things are sold only while they are of use to the player', () => {
  const { player, buy } = shopper(100_000)
  const { Keys } = ExploreVal
  const goods = cfg
    .get('Shop')
    .get('Goods')
    .values.flatMap((shop) => shop.values)
  const buyThing = (name: string) => {
    const item = cfg
      .get('Prop')
      .get('Prop')
      .values.find((row) => row.name === name)?.id
    // The first row that sells the item decides. If the name is unknown, the request goes out with
    // goods id 0 and can't end as 'bought' by accident.
    const row = goods.find((one) => one.item === item)
    // The player gets plenty of the currency first, so that a refusal comes from the stage or the
    // event and not from an empty purse.
    player.give([[row?.cost?.[0] ?? JADE, 1000]])
    return buy(row?.cid ?? 0, 1, row?.id)
  }
  const cases: readonly (readonly [stage: number, thing: string, answer: number | 'bought'])[] = [
    [20, '唤灵符', Tip.notOpen],
    [300, '唤灵符', 'bought'],
    [20, '寻敌罗盘', Tip.notOpen],
    [300, '寻敌罗盘', 'bought'],
    [300, '圣魂石', Tip.notOpen],
    [300, '神格碎片', Tip.notOpen],
    [720, '烛龙·九幽', Tip.notOpen],
    [721, '烛龙·九幽', 'bought'],
    // points of events that don't run, and tokens for their draws
    [900, '玉斧', Tip.eventIsOver],
    [900, '云游令', Tip.eventIsOver],
    [900, '灵猿令', Tip.eventIsOver],
    [900, '五色神石', Tip.eventIsOver],
  ]
  const answers = cases.map(([stage, thing]) => {
    // Sets the stage directly, which lets the cases go up and down between 20 and 900 with the
    // same player.
    player.set(ModuleId.ExploreModel, { [Keys.guanka]: stage, [Keys.isVisit]: 0 })
    return [stage, thing, buyThing(thing)]
  })
  expect(answers).toEqual(cases)
  // an egg has brought the partner before his stage
  player.set(ModuleId.ExploreModel, { [Keys.guanka]: 100 })
  const early = buyThing('凤皇·涅槃')
  // With the thing in hand, the take function replaces the stage condition by 0, and the purchase
  // that failed at stage 100 goes through.
  player.give([[12055300, 1]])
  expect([early, buyThing('凤皇·涅槃')]).toEqual([Tip.notOpen, 'bought'])
  // the first week is over
  const { visitor } = shopper()
  // Eight days lie beyond the opening week, so the purchase that follows must not be confirmed.
  visitor.wait(8 * 86400)
  expect(
    visitor.ask(Ask.buyInShop, { shop_id: 902, goods_id: 902002, num: 1 }).some(({ id }) => id === Tell.done),
  ).toBe(false)
})

test("goods of events and of traders in dungeons can't be bought in shops", () => {
  const { buy, gm, player } = shopper(100_000)
  gm('stage 420')
  const goods = cfg
    .get('Shop')
    .get('Goods')
    .values.flatMap((shop) => shop.values)
    .filter(({ id }) => !cfg.get('Shop').get('Shop').has(id))
  // Gives 1000 of each currency once; the set removes repeated currencies. Lack of money then
  // can't hide a missing refusal.
  player.give([...new Set(goods.map(({ cost }) => cost?.[0] ?? JADE))].map((code) => [code, 1000]))
  // Guards the next check, which an empty list would pass without testing anything.
  expect(goods.length).toBeGreaterThan(20)
  expect(goods.filter(({ id, cid }) => buy(cid, 1, id) !== Tip.unknownRequest).map(({ cid }) => cid)).toEqual([])
})

test('points of passes are sold only as long as they raise a level', () => {
  const { buy, player } = shopper(100_000)
  const modules = [...Object.values(ModuleId), ...plans.map(({ id }) => id)]
  // Asks the world's parts what they owe for each module and plan, and collects the items that
  // count as points there. Parts without owes add nothing.
  const points = player.world.parts.flatMap(({ owes }) => modules.flatMap((id) => owes?.(player, id)?.points ?? []))
  const goods = cfg
    .get('Shop')
    .get('Goods')
    .values.flatMap((shop) => shop.values)
  const sold = goods.filter(({ item, enough }) => enough || points.includes(item))
  expect(sold.length).toBeGreaterThan(4)
  // Hands out as many of each item as its row calls enough, so that one more purchase has no level
  // left to raise.
  player.attempt(() => player.give(sold.map(({ item, enough = 0 }) => [item, enough])))
  expect(sold.filter(({ cid, id }) => buy(cid, 1, id) !== Tip.trackIsTop)).toEqual([])
})

test('the shop of each mode has things of its own, and sells only few of them for jade', () => {
  const { PeakDuel, Competitive, Welfare, Pavilion, Ruins, NineTrials, Divinity, Realms, ZiroDuv } = ShopEnum.ID
  const modes = [PeakDuel, Competitive, Welfare, Pavilion, Ruins, NineTrials, Divinity, Realms, ZiroDuv]
  const { Shop, Goods } = { Shop: cfg.get('Shop').get('Shop'), Goods: cfg.get('Shop').get('Goods') }
  const goods = Goods.values.flatMap((shop) => shop.values).filter(({ id }) => Shop.has(id))
  // Counts the goods of a shop whose item appears in no other shop.
  const own = (shop: number) => {
    const elsewhere = new Set(goods.flatMap(({ id, item }) => (id === shop ? [] : item)))
    return goods.filter(({ id, item }) => id === shop && !elsewhere.has(item)).length
  }
  expect(modes.filter((shop) => own(shop) < 2)).toEqual([])
  // The currency of a mode is read from the last row of its shop, so the order of rows in the
  // config matters here.
  const coins = new Set(modes.map((shop) => Goods.get(shop)?.values.at(-1)?.cost?.[0]))
  // Keeps the rows that sell such a currency for jade. There must be more than one, and each needs
  // a limit.
  const forJade = goods.filter(({ item, cost }) => cost?.[0] === JADE && coins.has(item))
  expect([forJade.length > 1, forJade.filter(({ limit }) => !limit)]).toEqual([true, []])
})

test('the merchant sells the chosen goods automatically from VIP 3 on, with every new offer', () => {
  const { visitor, player, buy, gm, jade } = shopper()
  const offer = () => player.state.merchant?.offer ?? []
  const [first = 0] = offer()
  // Looks for one of the first four merchant goods that is not on offer. If the first is offered
  // and the second isn't, findIndex gives 1 and the id ends in 002.
  const other = Yunyou * 1000 + 1 + [0, 1, 2, 3].findIndex((at) => !offer().includes(Yunyou * 1000 + 1 + at))
  expect([buy(first, 1, Yunyou), buy(first, 1, Yunyou), buy(other, 1, Yunyou)]).toEqual([
    'bought',
    Tip.soldOut,
    Tip.unknownRequest,
  ])
  const all = Array.from({ length: 41 }, (_, at) => ({ key: Yunyou * 1000 + at + 1, value: 1 }))
  // The save counts as accepted only if Tell.done comes back, so the same call shows the refusal
  // below VIP 3 and the success after the command.
  const choose = () => visitor.ask(Ask.saveAutoBuy, { goods_id: all, msg: 1 }).some(({ id }) => id === Tell.done)
  expect(choose()).toBe(false)
  gm('setmodule 13 data 101 3')
  expect([
    choose(),
    visitor.ask(Ask.toggleAutoBuy, { is_auto_buy: true }).some(({ id }) => id === Tell.autoBuy),
  ]).toEqual([true, true])
  const before = jade()
  visitor.ask(Ask.autoBuyNow, { msg_id: 1 })
  // The goods bought by hand above are sold out, so the automatic purchase passes over them and
  // their count stays 1 like the others.
  expect(offer().every((id) => player.get(ModuleId.ShopModel, id) === 1)).toBe(true)
  // A new offer clears the merchant's counts. Counts of 1 afterwards therefore prove that the new
  // goods were bought within the same request.
  visitor.ask(Ask.refreshShop, { shop_id: Yunyou })
  expect([jade() < before, offer().every((id) => player.get(ModuleId.ShopModel, id) === 1)]).toEqual([true, true])
})

test('new offers of the merchant are free at first, then they cost jade', () => {
  const { visitor, jade, gm } = shopper()
  gm('setmodule 13 data 101 3')
  const { reset_num_free: free, reset_cost } = cfg.get('Shop').get('Yunyou')
  // One refresh more than the free ones: with two free, the prices would be 0, 0 and then the
  // first reset cost.
  const prices = Array.from({ length: free + 1 }, () => {
    const before = jade()
    visitor.ask(Ask.refreshShop, { shop_id: Yunyou })
    return before - jade()
  })
  expect(prices).toEqual([...Array(free).fill(0), reset_cost[0]?.[1]])
})

test('names of goods have at most the five characters that fit into a cell', () => {
  const shops = cfg.get('Shop').get('Goods').values
  const names = shops.flatMap(({ values }) => values.map(({ item }) => CfgUtils.getCfgByCode(item)?.name ?? ''))
  expect(names.length).toBeGreaterThan(100)
  expect([...new Set(names)].filter((name) => name.length > 5)).toEqual([])
})
