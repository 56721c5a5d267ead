/*
 * Plays the equipment rows and the stone windows by tapping their nodes, then checks the requests
 * sent and the state of the cards. The game is started once for all tests, so what one test wears,
 * forges or takes off is still so in the next, and their order can matter. Before each test the
 * open windows, the recorded requests and the faults are cleared. Counts from `sent` therefore
 * begin at the start of the test, and a tap that sends nothing leaves them unchanged.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, Node } from '../../engine'
import { named } from '../../engine/testing'
import type { CardVO } from '../../partners/CardVO'
import { inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import type { PlaidVO } from '../PlaidVO'
import { PieceBagItem } from '../pieces/PieceBag'
import { PieceChoiceItem } from '../pieces/PieceForge'
import { PartnerPlaidPanel } from '../plaids/PartnerPlaidPanel'

const [WEAR_ALL, TAKE_OFF_ALL, WEAR, FORGE_WORN, FORGE_LOOSE] = [
  Ask.wearPlaids,
  Ask.takeOffPlaids,
  Ask.wearPlaid,
  Ask.forgeWornPlaid,
  Ask.raisePlaid,
]
const [UNLOCK, RAISE, WEAR_BEASTS, TAKE_OFF_BEASTS] = [
  Ask.unlockLifeCase,
  Ask.raiseLifeCase,
  Ask.wearBeastSouls,
  Ask.takeOffBeastSouls,
]
/** two for the same hole */
const [GROWN, FINER] = [38051140, 38061100]
let player: Playing

beforeAll(async () => {
  player = await play()
})
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  // A length of 0 empties the array in place, so everything that holds it sees the same empty
  // record.
  player.net.sent.length = 0
  player.faults.length = 0
})

const team = (): CardVO[] => models.FormModel.getMain().getMembers(true) as CardVO[]

/** The row of the page for one partner; the list is scrolled so that the row can be tapped. */
async function row(member: number, name: string): Promise<Node> {
  models.CardModel.setEquipTab(member)
  const page = await open('EquipPage', { scrollToBottom: true })
  return named(name, page) as Node
}

test('one tap puts on all higher stones, and another one takes all off', async () => {
  const [, card] = team() as [CardVO, CardVO]
  const before = card.getPlaids().map(({ level }) => level)
  const stones = await row(1, 'item9')
  await press(named('btnWear', stones), 1)
  const [{ list }] = sent(WEAR_ALL) as [{ list: { key: number }[] }]
  const after = card.getPlaids().map(({ level }) => level)
  // Slots count from 1 and the arrays from 0, hence `slot - 1`. With levels 3, 0, 5, 2 before and
  // 4, 0, 5, 3 after, the request must list exactly slots 1 and 4, in this order.
  expect(list.map(({ key }) => key)).toEqual(
    [1, 2, 3, 4].filter((slot) => (after[slot - 1] ?? 0) > (before[slot - 1] ?? 0)),
  )
  expect(list.length).toBeGreaterThan(0)
  await press(named('btnWear', stones), 1)
  // nothing higher is left, and that is said
  expect(sent(WEAR_ALL).length).toBe(1)
  await press(named('btnTakeOff', stones), 1)
  expect([sent(TAKE_OFF_ALL).length, card.getPlaids().some((plaid) => plaid.isReal)]).toEqual([1, false])
  expect(player.faults).toEqual([])
})

test('a stone of another partner moves after a question only', async () => {
  const [theirs] = models.CardModel.getWearedPlaids() as [PlaidVO]
  const to = team().find((card) => card.code !== theirs.owner?.code) as CardVO
  const window = await open('PlaidBagWin', { vo: to, other: { type: theirs.slot } })
  await press(named('listTabs', window)?.getChild('view')?.children[0]?.children[1], 1)
  // Compares by identity: the cell must hold the very stone that the other partner wears, not just
  // one like it.
  const cell = window.getComponentsInChildren(PieceBagItem).find(({ data }) => data?.piece === theirs)
  await press(cell && named('btnWear', cell.node), 1)
  expect(sent(WEAR)).toEqual([])
  // Read before the move is confirmed, so the checks below don't depend on what the move does to
  // `theirs`.
  const { plaid_id, slot } = theirs
  await press(inFront('btnSure'), 1)
  expect(sent(WEAR)).toEqual([{ code: to.code, cid: plaid_id, pos: slot }])
  expect(to.getPlaid(slot)?.plaid_id).toBe(plaid_id)
})

test('a stone is forged with the chosen material, worn or not', async () => {
  const ripe = (stones: readonly PlaidVO[]) => stones.find((plaid) => models.BagModel.checkPlaidCanUp(plaid)) as PlaidVO
  const worn = ripe(models.CardModel.getWearedPlaids())
  const loose = ripe([1, 2, 3, 4].flatMap((slot) => models.BagModel.getPlaidsInBagBySlot(slot)))
  for (const [plaid, request] of [
    [loose, FORGE_LOOSE],
    [worn, FORGE_WORN],
  ] as const) {
    // Kept as a number, because forging raises `plaid` itself and the last check compares it with
    // `level + 1`.
    const { level } = plaid
    const window = await open('PlaidForgeWin', plaid)
    // Without a material this tap must send nothing; the same button sends the request once a
    // material is chosen.
    await press(named('btnForge', window), 1)
    expect(sent(request)).toEqual([])
    await press(named('btnMaterial', window), 1)
    await press(game.root.getComponentsInChildren(PieceChoiceItem)[0]?.node, 1)
    await press(named('btnForge', window), 1)
    expect([sent(request).length, plaid.level]).toEqual([1, level + 1])
    // The choices are searched from the root, so the windows of the loose stone have to go before
    // the worn one has its turn.
    zq.module.clear(true)
    await pass(0.5)
  }
  expect(player.faults).toEqual([])
})

test('an inner core begins on the page and rises after a question', async () => {
  const third = team()[2] as CardVO
  const begun = await row(2, 'item11')
  await press(named('btnUnlock', begun), 1)
  // A core that has just begun stands at level 0, which differs from having no core at all.
  expect([sent(UNLOCK), third.getLifeCase()?.level]).toEqual([[{ uid: third.code }], 0])
  await press(named('btnUp', begun), 1)
  // The window opened by the row has a button of the same name, so this one is looked up in front.
  await press(inFront('btnUp'), 1)
  expect(sent(RAISE)).toEqual([])
  await press(inFront('btnSure'), 1)
  expect([sent(RAISE), third.getLifeCase()?.level]).toEqual([[{ uid: third.code }], 1])
  expect(player.faults).toEqual([])
})

test('beast souls come off with one tap, and the best go on again', async () => {
  const [card] = team() as [CardVO]
  models.CardModel.getCard(card.code)
  const beasts = await row(0, 'item10')
  const worn = () => card.getBeastSouls().filter(({ isReal }) => isReal).length
  await press(named('btnTakeOff', beasts), 1)
  expect([sent(TAKE_OFF_BEASTS).length, worn()]).toEqual([1, 0])
  await press(named('btnWear', beasts), 1)
  expect([sent(WEAR_BEASTS).length, worn()]).toEqual([1, 4])
  // With the best souls on, a third tap finds nothing better, and the count stays at one.
  await press(named('btnWear', beasts), 1)
  expect(sent(WEAR_BEASTS)).toHaveLength(1)
})

test('a grown beast soul stays on if a finer one in the bag has no levels', async () => {
  const [card] = team() as [CardVO]
  player.net.sendMsg(Ask.gmThings, { items: [GROWN, FINER].map((key) => ({ key, value: 1 })) })
  await pass(1)
  zq.module.clear(true)
  const beasts = await row(0, 'item10')
  await press(named('btnTakeOff', beasts), 1)
  await press(named('btnWear', beasts), 1)
  // The hole was emptied first, so both new souls could have gone in. The one at level 40 must
  // win, which shows that the choice doesn't rest on quality alone.
  expect(card.getBeastSoul(1)).toMatchObject({ quality: 5, level: 40 })
  await press(named('btnWear', beasts), 1)
  expect(sent(WEAR_BEASTS)).toHaveLength(1)
})

test('the panel of a partner has buttons for the selected stone', async () => {
  // All four places have to be filled, since place 2 is selected, forged and emptied below.
  const vo = models.CardModel.getAllCards().find((card) => card.getPlaids().every((plaid) => plaid.isReal)) as CardVO
  const page = await open('EquipPage')
  // The component sits on a plain node of 680 by 300 within the page, so its nodes must come from
  // the component and not from a window.
  const panel = page.addChild(new Node('panel')).setSize(680, 300).addComponent(PartnerPlaidPanel)
  panel.setData({ vo })
  await pass(1)
  await press(panel.get('item2'), 1)
  await press(panel.get('btnForge'), 1)
  expect(zq.module.has(UIID.PlaidForgeWin)).toBe(true)
  zq.module.remove(UIID.PlaidForgeWin)
  await pass(0.5)
  zq.proxy.partner.reqPlaidTakeOff(vo.code, 2)
  await pass(0.5)
  // Once place 2 is empty there is no stone for the buttons to act on, and a tap there leads to
  // the bag.
  expect(panel.get('boxButtons')?.active).toBe(false)
  await press(panel.get('item2'), 1)
  expect(zq.module.has(UIID.PlaidBagWin)).toBe(true)
  expect(player.faults).toEqual([])
})
