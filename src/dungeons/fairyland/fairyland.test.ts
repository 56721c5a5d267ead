/*
 * Plays the dungeon through its real windows against a simulated server, and checks the model, the
 * sent messages and what is on the screen. The command `fairyland n` puts the player behind node
 * n, which spares a test the fights before it. Changes of day are made by moving the clock
 * forward.
 */
import { expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { ModuleId } from '../../../world/modules'
import { dice } from '../../../world/testing'
import type { GoodsRow } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { monstersOf } from '../../battle/monsters'
import { Label, type Node, ScrollView } from '../../engine'
import { named } from '../../engine/testing'
import { dot, open, pass, sent } from '../../playing'
import { XList } from '../../ui'
import { isOpen, press, setOut, skipTo } from '../testing'
import { FairylandModel, pathOf } from './FairylandModel'
import { goodsOfKey, Keys } from './keys'
import { type NodeRow, NodeType } from './tables'

const traveller = setOut()
/**
 * Taken out once for all tests, so it must be emptied in place between them: the shop's test
 * expects a single toast although the first test has caused several.
 */
const { toasts } = traveller

test('a node after the other is fought for, and wounds stay', async () => {
  await open('FairylandMainView')
  // Node 1 isn't passed yet, so node 2 only answers with a toast.
  await press('item2')
  expect(toasts).toEqual(['fairyland.lock'])
  await press('item1')
  // the line-up is still empty
  await press('btnGo')
  expect(isOpen('PartnerFormatPage') || isOpen('PartnerFormatFairyPage')).toBe(true)
  // Saving the line-up leads on into the fight, without another press on the challenge button.
  await press('btnSave')
  await skipTo('ComSucWin')
  await press('btnBlank')
  expect([isOpen('FairylandMainView'), FairylandModel.ins.newLevel, sent(Ask.endFairylandFight).length]).toEqual([
    true,
    2,
    1,
  ])
  // Hit points of the partners are kept after the fight, for the next one to start from.
  expect(FairylandModel.ins.getPartnerHps().size).toBeGreaterThan(0)
  await press('item1')
  expect([toasts.at(-1), traveller.player.faults]).toEqual(['fairyland.passed', []])
})

test('purchases at a node reduce the number that is offered next time', async () => {
  zq.net.sendMsg(Ask.gmCommand, { command: 'fairyland 4' })
  await open('FairylandMainView')
  await press('item4')
  // meanwhile the player scrolls to the end of the path
  const path = named('scrollView')?.getComponent(ScrollView)
  // An offset of 0 is the top of the path. The check of `maxOffset` below proves that there is
  // something to scroll, as otherwise 0 would say nothing about the page keeping its place.
  path?.scrollToTop()
  await press('btnBuy')
  await press('btnMax')
  await press('btnBuy')
  expect([path?.offset.y, Number(path?.maxOffset.y) > 0]).toEqual([0, true])
  // If nothing was sent, the defaults give `num` 0 and the check below fails instead of the
  // destructuring.
  const [{ goods_id_key = 0, num = 0 } = {}] = sent(Ask.buyInFairyland) as { goods_id_key: number; num: number }[]
  // The remainder drops the node from the key: 43,000,123 is goods 3,000,123 at node 4.
  const bought = FairylandModel.ins.getShopLstById(4).get(goods_id_key % 10_000_000)
  expect([num > 0, bought, traveller.player.faults]).toEqual([true, num, []])
  await press('btnBlank')
  // The largest number was bought before, so nothing is left and only the toast appears.
  await press('btnBuy')
  expect([toasts, isOpen('ShopBuyWin')]).toEqual([['shop.cont_limit'], false])
})

test('the path has a badge while a partner can still fight', () => {
  const model = FairylandModel.ins
  const partners = models.CardModel.getAllCards().map(({ code }) => code)
  const badge = (hps: { readonly [partner: number]: number }) => {
    model.setDatas({ [Keys.passed]: 3, ...hps })
    return dot(70051501)
  }
  const fallen = Object.fromEntries(partners.map((code) => [code, 0]))
  // A partner without an entry counts as unhurt, so no entries at all give a badge. It goes out
  // when everyone is at 0, and a single hit point brings it back.
  expect([badge({}), badge(fallen), badge({ ...fallen, [partners[0] ?? 0]: 1 })]).toEqual([1, 0, 1])
})

test('the end of the path is celebrated once at each visit, and a new day begins anew', async () => {
  const last = pathOf().length
  zq.net.sendMsg(Ask.gmCommand, { command: `fairyland ${last}` })
  expect(FairylandModel.ins.isOpenOver()).toBe(true)
  await open('FairylandMainView')
  expect(isOpen('FairylandOverWin')).toBe(true)
  await press('imgBg')
  // 86,400 seconds, one whole day.
  traveller.player.wait(86_400)
  expect([FairylandModel.ins.isOpenOver(), FairylandModel.ins.newLevel]).toEqual([false, 1])
  await pass(0.5)
  // on a new day a window about the war may lie above the page
  const page = named('FairylandMainView') as Node
  expect(named('labProgress', page)?.getComponent(Label)?.text).toBe(`0/${last}`)
})

test.each(['item4', 'item5'])(
  "a new day closes what the last one has opened at %s, and begins at the path's foot",
  async (node) => {
    zq.net.sendMsg(Ask.gmCommand, { command: 'fairyland 4' })
    await open('FairylandMainView')
    await press(node)
    // Node 4 is a shop and node 5 the next fight. Noting which window has opened keeps the last
    // check from passing when the press did nothing.
    const opened = (['FairylandShopWin', 'FairylandChallegeWin'] as const).filter(isOpen)
    traveller.player.wait(86_400)
    await pass(0.5)
    expect([opened.length, opened.filter(isOpen), FairylandModel.ins.newLevel]).toEqual([1, [], 1])
  },
)

test("a shop shows today's goods only", async () => {
  const { visitor, wait } = traveller.player
  // each day the shop has other goods
  vi.spyOn(visitor.world, 'random').mockImplementation(dice(5))
  const cfg = pathOf().find(({ type }) => type === NodeType.shop) as NodeRow
  const shown = async () => {
    zq.net.sendMsg(Ask.gmCommand, { command: `fairyland ${cfg.cid}` })
    const list = named('listGoods', await open('FairylandShopWin', { cfg }))
    const goods = list?.getComponent(XList)?.data as readonly { readonly conf: GoodsRow }[]
    return goods.map(({ conf }) => conf.cid)
  }
  await shown()
  wait(86_400)
  const today = await shown()
  // Reads the goods from the server's own state. Keys of partners and the small keys give null and
  // drop out, and six remain only if yesterday's goods are gone.
  const offered = Object.keys(visitor.state.modules[ModuleId.FairylandModel] ?? {}).flatMap(
    (key) => goodsOfKey(Number(key))?.goods ?? [],
  )
  expect([today, offered.length]).toEqual([offered.sort((a, b) => a - b), 6])
})

test('monsters without a message of the server fight with the attributes of their row', () => {
  const { stance = [] } = monstersOf(pathOf()[0]?.fight ?? 0)
  const hp = stance.map(({ attribute = [] }) => Number(attribute.find(({ key }) => key === 1001)?.value))
  // `Math.min` of an empty list is Infinity and would pass the next check, so the list must be
  // proved to have entries first.
  expect(hp.length).toBeGreaterThan(0)
  expect(Math.min(...hp)).toBeGreaterThan(100)
})
