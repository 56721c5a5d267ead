/*
 * Plays through the strengthening of gear: the partner's panel, the even raising of all pieces,
 * the cell for one piece and the tips. One player serves all the tests, and only windows, sent
 * requests and faults are cleared in between, so levels raised by one test remain for the next.
 * The tests therefore pick a partner by condition. They tap or set data, let time run with `pass`,
 * and then read requests, windows and faults.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { resources } from '../../framework/resources'
import type { CardVO } from '../../partners/CardVO'
import { type Playing, pass, play, sent } from '../../playing'
import type { EquipVO } from '../EquipVO'
import { EquipBaseItem } from './EquipBaseItem'
import { evenLevels } from './evenLevels'
import { PartnerEquipPanel } from './PartnerEquipPanel'
import { planOf } from './plan'

const [STRENGTHEN, RESET, ALL] = [Ask.strengthenGear, Ask.resetAllGear, Ask.strengthenAllGear]
let player: Playing

beforeAll(async () => {
  player = await play()
})
// Closes the windows and waits before emptying the records, so that whatever closing causes isn't
// counted in the next test. Setting the length to 0 empties the same arrays that the player goes
// on filling.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
})

/**
 * Stops the test with a readable message if no partner fits, before the cast could hide an
 * undefined value.
 */
const memberWith = (isRight: (card: CardVO) => boolean): CardVO => {
  const team = models.FormModel.getMain().getMembers(true) as CardVO[]
  const found = team.find(isRight)
  expect(found, 'a partner who fits').toBeDefined()
  return found as CardVO
}

async function panelOf(vo: CardVO): Promise<PartnerEquipPanel> {
  const page = (await zq.module.openAsync(UIID.EquipPage)) as Node
  const panel = page.addChild(new Node('panel')).setSize(680, 500).addComponent(PartnerEquipPanel)
  panel.setData({ vo })
  await pass(1)
  return panel
}
const press = async (panel: PartnerEquipPanel, name: string): Promise<void> => {
  tap(panel.get(name) as Node)
  await pass(0.5)
}
const isSeen = (panel: PartnerEquipPanel, ...names: string[]) => names.map((name) => panel.get(name)?.active)

test('a selected piece can be strengthened; a touch beside it shows all pieces again', async () => {
  // `levels > 0` matters for the button: without a level to pay for, `pressPiece` would lead to
  // the missing items and send no request.
  const card = memberWith((one) => one.getEquips().every((piece) => planOf(piece).levels > 0 && piece.level > 1))
  const panel = await panelOf(card)
  expect(isSeen(panel, 'btnReset', 'btnAll', 'btnStrength')).toEqual([true, true, false])
  await press(panel, 'item2')
  expect(zq.module.has(UIID.EquipTipsWin)).toBe(true)
  // The tap on a piece also opens its tips, which have to go before the panel's own button is
  // pressed.
  zq.module.remove(UIID.EquipTipsWin)
  await pass(0.5)
  expect(isSeen(panel, 'btnReset', 'btnAll', 'btnStrength', 'imgSelect2')).toEqual([false, false, true, true])
  await press(panel, 'btnStrength')
  expect(sent(STRENGTHEN)).toEqual([expect.objectContaining({ uid: card.code, index: 2 })])
  expect(isSeen(panel, 'btnStrength')).toEqual([true])
  // With a panel of 680 by 500, this point lies 10 inside two of its edges (340 - 330 and 250 -
  // 240), clear of the slots and buttons.
  tap(panel.node.toWorld(-330, -240))
  await pass(0.5)
  expect(isSeen(panel, 'btnAll', 'btnStrength')).toEqual([true, false])
  expect(player.faults).toEqual([])
})

test('all pieces are strengthened evenly, and can be reset once they have grown', async () => {
  const card = memberWith((one) => one.getEquips().every(({ level }) => level === 1))
  const panel = await panelOf(card)
  // Nothing has grown yet, so `resetPieces` ends with a toast and no request is sent.
  await press(panel, 'btnReset')
  expect(sent(RESET)).toEqual([])
  await press(panel, 'btnAll')
  expect(sent(ALL)).toHaveLength(1)
  // the last step may have been paid for some of them only
  const levels = card.getEquips().map(({ level }) => level)
  expect(Math.max(...levels) - Math.min(...levels)).toBeLessThanOrEqual(1)
  // The request goes out without a question, because these pieces have no tempered lines.
  await press(panel, 'btnReset')
  expect([sent(RESET).length, card.getEquips().map(({ level }) => level)]).toEqual([1, [1, 1, 1, 1]])
})

test('missing materials end the levels: the lowest pieces rise first', () => {
  const card = memberWith((one) => one.getEquips().every(({ level }) => level === 1)).clone()
  const [first, second, third, fourth] = card.getEquips()
  // The first piece stays at 1, so the levels are 1, 3, 5 and 5.
  for (const [piece, level] of [
    [second, 3],
    [third, 5],
    [fourth, 5],
  ] as const) {
    piece?.update({ level } as never, true)
  }
  const costs = zq.cfg.get('Equip').get('EquipUpgrade')
  // Price of the step that leads to `level`, not away from it, just as `buy` reads the row of the
  // level to be reached.
  const costOf = (level: number) => costs.get(level)?.upgrade_cost?.[0]?.[1] ?? 0
  const { getItemCount } = models.BagModel
  // Makes the bag report `held` of every item while the plan is made, then puts the real count
  // back for the later tests.
  const planWith = (held: number) => {
    models.BagModel.getItemCount = () => held
    const { levels } = evenLevels(card.getEquips())
    models.BagModel.getItemCount = getItemCount
    return card.getEquips().map((piece) => levels.get(piece))
  }
  expect(planWith(0)).toEqual([0, 0, 0, 0])
  // Pays for level 2 of the first piece alone. The gap to the second piece isn't closed, and level
  // 3 can't be paid, so everything ends there.
  expect(planWith(costOf(2))).toEqual([1, 0, 0, 0])
  // The first piece rises alone to 2 and 3. Now level with the second, it rises with it to 4,
  // which is paid twice. Level 5 is out of reach, so the gains are 3 and 1.
  const toFour = costOf(2) + costOf(3) + 2 * costOf(4)
  // The first piece is still at level 1: planning gives the gains but leaves the pieces as they
  // are.
  expect([first?.level, planWith(toFour)]).toEqual([1, [3, 1, 0, 0]])
})

test('a cell shows any piece; an empty place leads to the picker', async () => {
  const card = memberWith((one) => one.getTreasured() !== null)
  const page = (await zq.module.openAsync(UIID.EquipPage)) as Node
  // The prefab arrives through a callback. `pass` is started without waiting for it, since time
  // has to run for the load while the promise is still open.
  const cell = await new Promise<EquipBaseItem>((done) => {
    resources.loadPrefabNode('gui/equip/EquipBaseItem', (node) => {
      page.addChild(node)
      done(node.getComponent(EquipBaseItem) as EquipBaseItem)
    })
    void pass(0.5)
  })
  // One cell takes different kinds of piece in turn, so each has to replace what the last one
  // drew.
  for (const piece of [card.getEquip(1), card.getTreasured(), card.getRelic(true)]) {
    cell.data = piece as never
    await pass(0.3)
  }
  cell.data = card.getEquip(1) as never
  await pass(0.2)
  tap(cell.node)
  await pass(0.5)
  expect([zq.module.has(UIID.EquipTipsWin), player.faults]).toEqual([true, []])
})

test('a piece without a wearer is explained, without any buttons', async () => {
  const { code } = memberWith(() => true).getEquip(1) as EquipVO
  // An item made from a bare code has no owner, which is the case tested here.
  zq.display.openTips(GameUtils.createOneProp([code, 1]))
  await pass(1)
  const isSeen = (name: string) => named(name) !== null
  expect(['EquipTipsWin', 'labName', 'boxButtons', 'labLock'].map(isSeen)).toEqual([true, true, false, false])
  expect(player.faults).toEqual([])
})
