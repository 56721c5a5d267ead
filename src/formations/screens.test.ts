import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../proto'
import { UIID, type ViewName } from '../app/registry'
import { zq } from '../app/zq'
import { Label, type Node } from '../engine'
import { drag, named, tap } from '../engine/testing'
import { CardModel } from '../partners/CardModel'
import { CardVO } from '../partners/CardVO'
import { PartnerFormatItem } from '../partners/cells/PartnerFormatItem'
import { open, type Playing, pass, play, press, sent } from '../playing'
import { FormModel } from './FormModel'

let player: Playing

beforeAll(async () => {
  player = await play()
})

beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
})

const isOpen = (view: ViewName): boolean => zq.module.has(UIID[view])
const cells = (page: Node) => page.getComponentsInChildren(PartnerFormatItem)
const cellOf = (page: Node, code: number) => cells(page).find(({ data }) => data?.vo?.code === code)?.node
type Cell = PartnerFormatItem
const words = (page: Node, name: string) => named(name, page)?.getComponent(Label)?.text
const main = () => FormModel.ins.getMain()

const place = (code: number): number => main().getMemberIndex(code)
const grown = (card: CardVO) => [card.level, card.getEquips().length]
const spare = () => CardModel.ins.getAllCards().find(({ code }) => place(code) < 0) as CardVO
const figures = () => main().getMembersAndRole()

test('a trained member is exchanged or leaves after a question, and a tap adds another partner', async () => {
  const page = await open('PartnerFormatPage', {})
  const order = cells(page).map(({ data }) => data?.vo?.code)
  const [member] = main().getMembers(true) as [CardVO]
  const { code } = member
  await press(cellOf(page, code), 1)
  expect(isOpen('PartnerExchangeWin')).toBe(true)
  await press('btnDump', 1)
  await press('btnCancal', 1)
  expect([sent(Ask.removePartner), place(code), isOpen('PartnerExchangeWin')]).toEqual([
    [{ formation_id: 1, index: 1 }],
    -1,
    false,
  ])
  const power = words(page, 'labPower')
  const next = spare()
  await press(cellOf(page, next.code), 1)
  expect([sent(Ask.addPartner), place(next.code)]).toEqual([[{ formation_id: 1, index: 1, code: next.code }], 1])
  expect(words(page, 'labPower')).not.toBe(power)
  // partners keep their places in the list when they join or leave
  expect(cells(page).map(({ data }) => data?.vo?.code)).toEqual(order)
  expect(player.faults).toEqual([])
})

test('fast taps are all handled, but two taps on one unit count once', async () => {
  for (const at of [2, 3]) {
    zq.proxy.partner.reqExitBattle(1, at)
    await pass(1)
  }
  const page = await open('PartnerFormatPage', {})
  const isSpare = ({ data }: Cell) => data?.vo instanceof CardVO && place(data.vo.code) < 0
  const [first, second] = cells(page).filter(isSpare) as [Cell, Cell]
  const codes = [first, second].map(({ data }) => data?.vo?.code)
  for (const { node } of [first, second, second]) {
    tap(node)
  }
  await pass(2)
  expect([sent(Ask.addPartner).length, codes.map((code) => place(code ?? 0))]).toEqual([2, [2, 3]])
})

test('an exchange also exchanges the growth', async () => {
  const [member] = main().getMembers(true) as [CardVO]
  const before = grown(member)
  const { code } = member
  const next = spare()
  const window = await open('PartnerExchangeWin', { formation: main(), index: place(code) })
  await press('btnCarry', 1)
  expect(sent(Ask.replacePartner)).toEqual([])
  await press(named('itemPrev', window), 1)
  expect([isOpen('PartnerMainWin'), player.faults]).toEqual([true, []])
  zq.module.remove(UIID.PartnerMainWin)
  await press(cellOf(window, next.code), 1)
  await press('btnCarry', 1)
  expect([sent(Ask.replacePartner).length, place(code), place(next.code) > 0, isOpen('PartnerExchangeWin')]).toEqual([
    1,
    -1,
    true,
    false,
  ])
  expect(grown(CardModel.ins.getCard(next.code) as CardVO)).toEqual(before)
})

test('a drag moves a figure to another place; a short movement is a tap', async () => {
  const page = await open('PartnerFormatPage', {})
  const figure = (at: number) => named('nodeFormat', page)?.getChild(String(at)) as Node
  const [first, fourth] = [main().getMember(1)?.code, main().getMember(4)?.code]
  drag(figure(1), figure(4))
  await pass(0.5)
  expect(sent(Ask.swapPartners)).toEqual([{ formation_id: 1, first_index: 1, second_index: 4 }])
  expect([main().getMember(1)?.code, main().getMember(4)?.code]).toEqual([fourth, first])
  const { x, y } = figure(2).worldPosition
  drag({ x, y: y + 40 }, { x: x + 30, y: y + 50 })
  await pass(0.5)
  expect([sent(Ask.swapPartners).length, isOpen('PartnerExchangeWin')]).toEqual([1, false])
  drag({ x, y: y + 40 }, { x: x + 4, y: y + 40 })
  await pass(0.5)
  expect(isOpen('PartnerExchangeWin')).toBe(true)
  expect(figures().size).toBe(6)
})

test('the action of the opener runs when the player confirms', async () => {
  const done: unknown[] = []
  await open('PartnerFormatPage', { succession: (id: number) => done.push(id), sureText: '开战', enemies: main() })
  expect([named('compMine') !== null, named('compEnemy') !== null, named('compAlone')]).toEqual([true, true, null])
  await press('btnSave', 1)
  expect([done, isOpen('PartnerFormatPage')]).toEqual([[1], false])
})
