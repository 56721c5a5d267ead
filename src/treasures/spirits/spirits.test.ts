/*
 * Plays through the spirit screens against a running game: filling and emptying all holes, moving
 * a single spirit, going on from the tips to both forges, and tapping a shut hole. Each test finds
 * fitting pieces in the player's bag, presses buttons by node name, and then checks the requests
 * sent and the state of the bag. The player is shared by all tests, so what one test changes is
 * still there for the next.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { named } from '../../engine/testing'
import { PieceBagItem } from '../../equipment/pieces/PieceBag'
import { PieceChoiceItem } from '../../equipment/pieces/PieceForge'
import { inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import type { SpiritVO } from '../SpiritVO'
import type { TreasureVO } from '../TreasureVO'

const [PUT_IN, TAKE_OUT, RELIC_PUT_IN, ALL_IN, ALL_OUT, RAISE] = [
  Ask.setArtifactSpirit,
  Ask.takeOutArtifactSpirit,
  Ask.setRelicSpirit,
  Ask.setArtifactSpirits,
  Ask.takeOutArtifactSpirits,
  Ask.raiseSpirit,
]
/**
 * The place of the spirit tab among the tabs of the treasure window.
 */
const SPIRITS = 2
let player: Playing

beforeAll(async () => {
  player = await play()
})
// Windows are closed and some time passes before the lists are emptied, so late requests of the
// previous test don't count in the next one.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
})

const bag = () => models.BagModel
/**
 * Fails with a readable message when the player has nothing suitable, instead of passing undefined
 * on.
 */
const find = <T>(list: readonly T[], isRight: (one: T) => unknown): T => {
  const found = list.find(isRight)
  expect(found, 'one that fits').toBeDefined()
  return found as T
}
const filledOnes = (one: TreasureVO) => one.getSpirits(false, false)
/**
 * Hole 2 stands for the rest here: a treasure that has it open is far enough for these tests.
 */
const hasOpenHoles = (one: TreasureVO) => bag().checkSpiritOpen(one, 2)
const rowOf = (window: Node, spirit: SpiritVO): Node =>
  find(
    window.getComponentsInChildren(PieceBagItem),
    ({ data }) => (data?.piece as SpiritVO | null)?.spirit_id === spirit.spirit_id,
  ).node

test('one button fills the open holes with the best spirits, and another button empties them', async () => {
  const vo = find(bag().getAllTreasure(), (one) => !one.owner && hasOpenHoles(one) && filledOnes(one).length === 0)
  const page = await open('EquipArtifactMainWin', { vo, tabIdx: SPIRITS })
  await press(named('btnCast', page), 1)
  // The treasure was chosen empty, so taking all out must send nothing.
  expect(sent(ALL_OUT)).toEqual([])
  await press(named('btnWear', page), 1)
  const [{ uid, list }] = sent(ALL_IN) as [{ uid: number; list: { key: number; value: number }[] }]
  const isOpen = (hole: number) => bag().checkSpiritOpen(vo, hole)
  // Expects an entry for each open hole, in rising order, so the bag must have a spirit for every
  // one of them.
  expect([uid, list.map(({ key }) => key)]).toEqual([vo.uid, [1, 2, 3, 4].filter(isOpen)])
  // Fetched from the bag on each call, so the check sees the state after the answer and not the
  // object found at the start.
  const own = () => filledOnes(bag().getTreasure(vo.uid) as TreasureVO)
  expect(own()).toHaveLength(list.length)
  // nothing better is left
  await press(named('btnWear', page), 1)
  // Still one request in all, so the second press sent none.
  expect(sent(ALL_IN)).toHaveLength(1)
  await press(named('btnCast', page), 1)
  expect([sent(ALL_OUT).length, own().length]).toEqual([1, 0])
  expect(player.faults).toEqual([])
})

test('a spirit goes into the chosen hole, out of it, and after a question from one treasure to another', async () => {
  const relic = find(bag().getAllRelics(), (one) => hasOpenHoles(one) && !one.getSpirit(2))
  const window = await open('EquipRelicSpiritFitWin', { vo: relic, other: { type: 2 } })
  const inside = () => (bag().getRelic(relic.uid) as TreasureVO).getSpirit(2)
  const free = bag().getSpiritsInBagBySlot(2)[0] as SpiritVO
  await press(named('btnWear', rowOf(window, free)), 1)
  expect([sent(RELIC_PUT_IN).length, inside()?.spirit_id]).toEqual([1, free.spirit_id])
  // The same button now belongs to the row of the spirit inside, and pressing it takes that spirit
  // out.
  await press(named('btnWear', rowOf(window, inside() as SpiritVO)), 1)
  expect(inside()).toBeNull()

  const theirs = find(bag().getMountedSpiritsByHole(1, 2), ({ owner }) => owner?.uid !== relic.uid)
  const { spirit_id } = theirs
  await press(named('listTabs', window)?.getChild('view')?.children[0]?.children[1], 1)
  await press(named('btnWear', rowOf(window, theirs)), 1)
  // The count stays at 1 until the question is answered; sure then makes it 2.
  expect(sent(RELIC_PUT_IN)).toHaveLength(1)
  await press(inFront('btnSure'), 1)
  expect([sent(RELIC_PUT_IN).length, inside()?.spirit_id]).toEqual([2, spirit_id])
  expect(player.faults).toEqual([])
})

test('tips lead to the hole, empty it, and forge by one or by many', async () => {
  const vo = find(bag().getAllSpirits(1), (one) => one.hole === 1 && one.level < 4)
  const tips = async () => await open('EquipSpiritTipsWin', { vo })
  await press(named('btnForge', await tips()), 1)
  expect(zq.module.has(UIID.SpiritForgeWin)).toBe(true)
  zq.module.clear(true)
  await press(named('btnTaskOff', await tips()), 1)
  // The owner may be an artifact or a relic, so either request counts, but only one of them.
  expect(sent(TAKE_OUT).length + sent(Ask.takeOutRelicSpirit).length).toBe(1)

  // The comparison with 1 is made before the one with `many`: a cost of 3 gives true, which fits
  // ripe(true), and a cost of 1 fits ripe(false).
  const ripe = (many: boolean) =>
    find(
      bag().getAllSpiritsInBag(),
      (one) => (one.getLevelCfg(1)?.upgrade_cost ?? 0) > 1 === many && bag().checkSpiritCanUp(one),
    )
  const one = ripe(false)
  const { level, spirit_id } = one
  await press(named('btnForge', await open('EquipSpiritTipsWin', { vo: one })), 1)
  await press(inFront('btnForge'), 1)
  // No material has been chosen yet, so the forge button sends nothing.
  expect(sent(RAISE)).toEqual([])
  await press(inFront('btnMaterial'), 1)
  await press(inFront('listPieces')?.getComponentsInChildren(PieceChoiceItem)[0]?.node, 1)
  await press(inFront('btnForge'), 1)
  expect(bag().getSpirit(spirit_id)?.level).toBe(level + 1)

  zq.module.clear(true)
  const big = ripe(true)
  // Noted beforehand, since the spirit's level is about to change.
  const before = [big.level, big.getLevelCfg(1)?.upgrade_cost] as const
  await press(named('btnForge', await open('EquipSpiritTipsWin', { vo: big })), 1)
  await press(inFront('btnUp'), 3)
  // This one request is from the single forge above; without material put in, the second window
  // has added none.
  expect(sent(RAISE)).toHaveLength(1)
  await press(inFront('btnPut'), 1)
  await press(inFront('btnUp'), 3)
  const [, { cost_list }] = sent(RAISE) as [unknown, { cost_list: { key: number }[] }]
  // One level is gained, and as many materials are sent as the level asked for.
  expect([bag().getSpirit(big.spirit_id)?.level, cost_list.length]).toEqual([before[0] + 1, before[1]])
  expect(player.faults).toEqual([])
})

test('a hole that is shut is not chosen', async () => {
  const vo = find(bag().getAllTreasure(), (one) => hasOpenHoles(one) && !bag().checkSpiritOpen(one, 4))
  const window = await open('EquipArtifactSpiritFitWin', { vo, other: { type: 1 } })
  // Children count from 0, so holes[3] is hole 4, the shut one.
  const holes = named('listSlots', window)?.getChild('view')?.children[0]?.children ?? []
  const chosen = () => holes.findIndex((hole) => named('imgSelect', hole))
  await press(holes[3], 1)
  // The choice stays on hole 1, with which the window was opened.
  expect(chosen()).toBe(0)
  await press(holes[1], 1)
  expect(chosen()).toBe(1)
  // Choosing a hole only selects it and sets nothing in.
  expect(sent(PUT_IN)).toEqual([])
})
