/*
 * Plays the wearing of treasures through the windows and checks the requests sent, the state of
 * the cards and which windows stay open. One `player` is started for the whole suite, so what a
 * test puts on or takes off remains for the next ones, and the tests search for a fitting partner
 * or treasure instead of naming one. They cover wearing, moving, taking off, jumping from the bag
 * and lending within a line-up.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, type Node } from '../../engine'
import { named } from '../../engine/testing'
import type { FormationVibesVO } from '../../formations/FormationVibesVO'
import type { CardVO } from '../../partners/CardVO'
import { inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import type { TreasureVO } from '../TreasureVO'
import { PartnerFbSelectedItem, PartnerFbTopItem } from './PartnerFbSelectedWin'

const [WEAR, TAKE_OFF, MOVE, WEAR_RELIC, TAKE_OFF_RELIC, MOVE_RELIC] = [
  Ask.wearArtifact,
  Ask.takeOffArtifact,
  Ask.moveArtifact,
  Ask.wearRelic,
  Ask.takeOffRelic,
  Ask.moveRelic,
]
const RACE_TEAM = 31
let player: Playing

beforeAll(async () => {
  player = await play()
})
// The logs are emptied after the pause, so what closing the windows causes is not counted in the
// next test.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
})

const team = (): CardVO[] => models.FormModel.getMain().getMembers(true) as CardVO[]
/**
 * Searches the given cards but returns the model's card of that code, so later checks read the
 * model and not the object held by the list.
 */
const bare = (cards: readonly CardVO[]): CardVO => {
  const found = cards.find((card) => !card.getTreasured() && !card.getRelic())
  expect(found, 'a partner without treasures').toBeDefined()
  return models.CardModel.getCard(found?.code ?? 0) as CardVO
}
const wordsIn = (name: string, place: Node | null) => named(name, place as Node)?.getComponent(Label)?.text
const words = (button: string) => wordsIn('xtxt', inFront(button))
/**
 * The top item extends the row class and is found by the same search, so it is filtered out.
 */
const choices = (window: Node) =>
  window.getComponentsInChildren(PartnerFbSelectedItem).filter((one) => !(one instanceof PartnerFbTopItem))
/**
 * The row that leads to more has no treasure and is skipped.
 */
const wearButton = (window: Node, isRight: (one: TreasureVO) => boolean): Node | null => {
  const cell = choices(window).find(({ data }) => data?.treasure && isRight(data.treasure))
  return cell ? named('btnWear', cell.node) : null
}

test('the empty row of a partner leads to a choice, and shows what was chosen', async () => {
  const card = bare(team())
  // The position is found by code, because `bare` returns the card of `CardModel`, not necessarily
  // the line-up's object.
  models.CardModel.setEquipTab(team().findIndex(({ code }) => code === card.code))
  const page = await open('EquipPage')
  const row = named('item5', page) as Node
  expect([wordsIn('lbName', row), named('btnList', row)]).toEqual(['暂无装配神器', null])
  await press(named('btnWear', row), 1)
  const [first] = choices(inFront('listChoices')?.parent?.parent as Node)
  const { uid, name } = (first as PartnerFbSelectedItem).data.treasure as TreasureVO
  await press(named('btnWear', first?.node as Node), 1)
  expect(sent(WEAR)).toEqual([{ pos: 0, code: card.code, cid: uid }])
  expect([card.getTreasured()?.uid, zq.module.has(UIID.PartnerFbSelectedWin)]).toEqual([uid, false])
  // The row was drawn before the choice; after the pause the same node must show the new name.
  await pass(1)
  expect([wordsIn('lbName', row), named('btnList', row) !== null]).toEqual([name, true])
  expect(player.faults).toEqual([])
})

test('a treasure leaves another partner only after a question; plain material is no choice', async () => {
  const card = bare(models.CardModel.getAllCards())
  // Both passes use the same card; `worn` is a function so that it is read after the move.
  for (const [view, request, worn] of [
    ['PartnerFbSelectedWin', MOVE, () => card.getTreasured()],
    ['EquipRelicSelectedWin', MOVE_RELIC, () => card.getRelic()],
  ] as const) {
    const window = await open(view, card)
    expect(choices(window).some(({ data }) => data.treasure?.isCost)).toBe(false)
    window
      .getComponentsInChildren(XList)
      .find(({ node }) => node.name === 'listTabs')
      ?.pick(1)
    await pass(0.5)
    const theirs = choices(window)[0]?.data.treasure as TreasureVO
    // Read before the move, which changes the owner; the request must name the old one.
    const from = theirs.owner?.code
    const { uid } = theirs
    await press(
      wearButton(window, (one) => one.uid === uid),
      1,
    )
    // For a piece with an owner the press only opens the question; the request follows `btnSure`.
    expect(sent(request)).toEqual([])
    await press(inFront('btnSure'), 1)
    expect([sent(request), worn()?.uid]).toEqual([[{ old_code: from, code: card.code }], uid])
    // `beforeEach` does not run between the two passes, so the windows are cleared here.
    zq.module.clear(true)
    await pass(0.5)
  }
})

test('tips take a treasure off, and those of the bag lead to the equipment page', async () => {
  const wearer = models.CardModel.getAllCards().find((one) => one.getTreasured() && one.getRelic()) as CardVO
  const relic = wearer.getRelic() as TreasureVO
  await open('EquipRelicTipsWin', { vo: relic, other: { btnVisible: true, curPartner: wearer } })
  expect(words('btnWearNode')).toBe('卸下')
  await press(inFront('btnWearNode'), 1)
  expect([sent(TAKE_OFF_RELIC), wearer.getRelic()]).toEqual([[{ code: wearer.code, pos: 0 }], null])
  expect(zq.module.has(UIID.EquipRelicTipsWin)).toBe(false)
  await open('EquipFbTipsWin', {
    vo: wearer.getTreasured(),
    other: { btnVisible: true, btnWearJump: true, openType: 2 },
  })
  expect(words('btnWearNode')).toBe('去装配')
  await press(inFront('btnWearNode'), 1)
  // From the bag the button only jumps: no request goes out and the artifact stays on.
  expect([sent(TAKE_OFF).length, wearer.getTreasured() !== null, zq.module.has(UIID.EquipPage)]).toEqual([
    0,
    true,
    true,
  ])
  const loose = models.BagModel.getAllTreasure().find(({ owner, isCost }) => !owner && !isCost)
  zq.module.clear(true)
  await open('EquipFbTipsWin', { vo: loose, other: { btnVisible: true, btnWearJump: true, openType: 2 } })
  expect(inFront('btnExchange')).toBeNull()
  await press(inFront('btnWearNode'), 1)
  expect([sent(WEAR), zq.module.has(UIID.EquipPage)]).toEqual([[], true])
  expect([sent(WEAR_RELIC), player.faults]).toEqual([[], []])
})

test('a race line-up lends artifacts to its members, without a word to the server, and no relics', async () => {
  const { BagModel, CardModel, FormModel } = models
  const team = FormModel.getOneVibes(RACE_TEAM) as FormationVibesVO
  const [first, second] = team.getOptionalCards() as [CardVO, CardVO]
  const [lender, other] = team.getVibableCards() as [CardVO, CardVO]
  expect([team.joinMember(first.code, 1, lender.code), team.joinMember(second.code, 2, other.code)]).toEqual([
    true,
    true,
  ])
  const artifact = BagModel.getAllTreasure().find(({ owner, isCost }) => !owner && !isCost) as TreasureVO
  const lend = async (place: number) => {
    const curPartner = team.getMember(place) as CardVO
    await open('EquipFbTipsWin', { vo: artifact, other: { btnVisible: true, curPartner } })
    expect(inFront('btnUpNode')).toBeNull()
    await press(inFront('btnWearNode'), 1)
    return team.getTreasureOwner(artifact.uid)?.code
  }
  // The first loan goes to member 1, the second takes the artifact over without a question, and
  // the third finds member 2 wearing it, so `toggleWear` takes it off and no owner is left.
  expect([await lend(1), await lend(2), await lend(2)]).toEqual([first.code, second.code, undefined])
  const relic = CardModel.getWearedRelics()[0] ?? BagModel.getBagRelic()[0]
  await open('EquipRelicTipsWin', { vo: relic, other: { btnVisible: true, curPartner: team.getMember(1) } })
  // A lending line-up makes `isWearable` false for a relic, so no wear button is expected.
  expect(inFront('btnWearNode')).toBeNull()
  // The whole log is checked here, not one kind of request, since a loan stays within the line-up.
  expect([player.net.sent, player.faults]).toEqual([[], []])
})
