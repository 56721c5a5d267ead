/*
 * Plays the fairy screens in a running game: the tests tap and drag real nodes, then compare the
 * requests sent, the open windows and the state of the model. One game serves all tests, and what
 * they do to the fairies stays done for the tests after them. Between tests only the windows, the
 * recorded requests and the recorded faults are cleared. Time moves on through pass, so each wait
 * must be long enough for the answer or animation it covers.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { LING_QI, SAND } from '../../app/items/things'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { drag, named, tap } from '../../engine/testing'
import { dot, inFront, open, type Playing, pass, play, sent } from '../../playing'
import { XList } from '../../ui'
import { RdComp } from '../../ui/red/RdComp'
import { RdMgr } from '../../ui/red/RdMgr'
import { FairyModel, FairyVal } from '../FairyModel'
import type { FairyVO } from '../FairyVO'
import { FairyBaseItem } from './FairyInfoPage'

/**
 * Names and requests are matched by position, so both lists must stay in the same order.
 */
const [COMPOSE, LEVELS, BREAK, JOIN, LEAVE, SWAP, ORDER, TALENT, TALENTS] = [
  Ask.composeThing,
  Ask.levelFairy,
  Ask.breakFairy,
  Ask.addFairy,
  Ask.removeFairy,
  Ask.swapFairies,
  Ask.orderFairySkills,
  Ask.raiseFairyTalent,
  Ask.raiseFairyTalents,
]
let player: Playing

// Runs once for the whole file. The 10,000,000 of each item is meant to last through all tests,
// since nothing refills the bag.
beforeAll(async () => {
  player = await play()
  RdMgr.init()
  const items = [LING_QI, SAND].map((key) => ({ key, value: 10_000_000 }))
  // The answers of the visitor are fed in as if they had come over the net, so the bag is filled
  // through the usual handlers.
  for (const { id, body } of player.visitor.ask(Ask.gmThings, { items })) {
    player.net.receive(id, body)
  }
  // badges look at the bag a moment later
  await pass(2)
})
// The windows get half a second to close before the records are emptied; otherwise a request or
// fault from closing would count against the next test.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
})

const own = () => FairyModel.ins.getAllFairies()
const lit = (red: number) => (dot(red) ?? 0) > 0
const isOpen = (view: 'FairyUnLockSucWin' | 'FairyBreakLvWin' | 'FairyBreakUpLvWin' | 'ItemGetWayWin') =>
  zq.layerMgr.openList.includes(UIID[view])
/**
 * Checks first that the node is there and visible, so a missing or hidden control fails under its
 * own name and is not tapped in vain.
 */
const press = async (target: Node | null | undefined, seconds = 0.5): Promise<void> => {
  expect(target?.activeInHierarchy, target?.name ?? 'a control').toBe(true)
  tap(target as Node)
  await pass(seconds)
}
/** The page, with this fairy chosen in its strip. */
async function pageOf(isRight: (fairy: FairyVO) => boolean): Promise<{ page: Node; fairy: FairyVO }> {
  const page = await open('FairyInfoPage')
  const strip = named('tab', named('FairyInfoPanel', page) as Node)?.getComponent(XList) as XList<FairyVO>
  const place = strip.data.findIndex(isRight)
  // findIndex gives -1 when no fairy fits, and the test must stop here before that is used as a
  // place in the strip.
  expect(place, 'such a fairy').toBeGreaterThan(-1)
  strip.setClickIndex(place)
  await pass(0.5)
  return { page, fairy: strip.data[place] as FairyVO }
}
const button = (page: Node, name: string) => named(name, named('FairyInfoPanel', page) as Node)

test('chips are composed into a fairy, which is presented after the effect; after a refusal the button works again', async () => {
  // Picks a fairy that is not owned yet but whose chips suffice.
  const { page, fairy } = await pageOf((vo) => !FairyModel.ins.getVoByCode(vo.code) && vo.isCanUpStar(true))
  // The first request is left without an answer, so that the refusal can be sent by hand. The tip
  // carries the id of the request, which ties it to the composing. Answers are switched on again
  // before the second tap.
  player.isUnanswered = true
  await press(button(page, 'btnUnlock'))
  player.net.receive(Tell.tip, { tip_id: 900002, req_id: COMPOSE, params: [] })
  player.isUnanswered = false
  // Waits only 0.1 seconds, so that the next checks fall while the effect still runs and the page
  // does not yet show the fairy as owned.
  await press(button(page, 'btnUnlock'), 0.1)
  // Two equal requests prove that the button was released after the refusal.
  expect(sent(COMPOSE)).toEqual([{ code: fairy.chip }, { code: fairy.chip }])
  expect(button(page, 'btnUp')).toBeNull()
  await pass(4)
  expect(isOpen('FairyUnLockSucWin')).toBe(true)
  expect(button(page, 'btnUp')).not.toBeNull()
  expect(player.faults).toEqual([])
})

test('the chosen fairy stays selected and in sight when the order changes', async () => {
  const { page, fairy } = await pageOf(({ code }) => FairyModel.ins.getVoByCode(code) !== null)
  // The true order is fetched before the spy replaces it; swapping the two arguments turns it
  // round.
  const order = FairyModel.ins.getSortFn()
  const turned = vi.spyOn(FairyModel.ins, 'getSortFn').mockReturnValue((a, b) => order(b, a))
  // Going to another window and back is what makes the strip sort again, this time by the reversed
  // order.
  await open('BagWin')
  zq.module.remove(UIID.BagWin)
  await pass(0.5)
  turned.mockRestore()
  const strip = named('tab', named('FairyInfoPanel', page) as Node)?.getComponent(XList) as XList<FairyVO>
  // A place beyond 6 shows that the fairy has really moved back. The check on displayData then
  // shows that the strip has scrolled after it, not just kept the selection.
  expect(strip.selectedId).toBeGreaterThan(6)
  expect([strip.selectedItem?.code, strip.displayData.some(({ id }) => id === strip.selectedId)]).toEqual([
    fairy.code,
    true,
  ])
})

test('levels rise in batches up to a break, which needs a confirmation and is announced once', async () => {
  const { page, fairy } = await pageOf(({ code }) => {
    const plan = FairyModel.ins.getCanUpLvByCode(code)
    return plan.upLevel > 0 && !plan.isBreak
  })
  const { code } = fairy
  // The plan is asked again on each round because each answer changes it. The count has to be read
  // before the tap, as afterwards the model already plans the next batch.
  while (!FairyModel.ins.getCanUpLvByCode(code).isBreak) {
    const { upLevel: count } = FairyModel.ins.getCanUpLvByCode(code)
    await press(button(page, 'btnUp'))
    expect(sent(LEVELS).at(-1)).toEqual({ code, count })
  }
  // With a break due, the same button opens the question and sends nothing yet; the request
  // follows only from btnBreak.
  await press(button(page, 'btnUp'), 1)
  expect(isOpen('FairyBreakUpLvWin')).toBe(true)
  await press(inFront('btnBreak'), 1)
  expect(sent(BREAK)).toEqual([{ code }])
  expect([isOpen('FairyBreakUpLvWin'), isOpen('FairyBreakLvWin')]).toEqual([false, true])
})

test('talents rise one by one or all at once, and their badge goes out with the last that can be paid', async () => {
  expect(lit(FairyVal.Red.talent)).toBe(true)
  const { page, fairy } = await pageOf(
    (vo) => vo.quality > 4 && !!FairyModel.ins.getVoByCode(vo.code) && FairyModel.ins.getTalentUpByCode(vo.code).canUp,
  )
  // This button switches the page to its second panel, the talents.
  await press(button(page, 'btnRule'))
  const tree = named('FairyTalentPanel', page) as Node
  await press(named('btnUp', tree))
  expect(sent(TALENT)).toHaveLength(1)
  await press(named('btnOneKey', tree))
  expect(sent(TALENTS)).toEqual([{ code: fairy.code }])
  // Raises whatever the other owned fairies can still pay for, since one badge stands for all of
  // them.
  for (const { code } of own()) {
    zq.proxy.fairy.reqFairyTalentAllUpgrade(code)
  }
  await pass(0.5)
  // The expected state is worked out from the model and not fixed to false, so the test also holds
  // if some talent can still be paid for.
  expect(lit(FairyVal.Red.talent)).toBe(own().some(({ code }) => FairyModel.ins.getTalentUpByCode(code).canUp))
})

test('figures change places, leave by a tap and join by another; skills change their order', async () => {
  const window = await open('FairyBattleWin')
  const middle = (name: string) => (named(name, window) as Node).worldPosition
  drag(middle('ske2'), middle('ske1'))
  await pass(0.5)
  expect(sent(SWAP)).toEqual([{ first_index: 2, second_index: 1, formation_id: 1 }])
  // Nodes count from 0 and requests from 1, so dragging skill0 onto skill2 is sent as 1 to 3.
  drag(middle('skill0'), middle('skill2'))
  await pass(0.5)
  expect(sent(ORDER)).toEqual([{ code: FairyModel.ins.getBattleByIdx(1), first_index: 1, second_index: 3 }])
  // Must be read before the tap, because the place gives -1 once the fairy has left.
  const leaver = FairyModel.ins.getBattleByIdx(3)
  tap(middle('ske3'))
  await pass(0.5)
  expect([sent(LEAVE), FairyModel.ins.getBattleByIdx(3)]).toEqual([[{ index: 3, formation_id: 1 }], -1])
  // the empty place gives no help now
  expect(['skillAss1', 'skillAss2'].map((name) => !!named(name, window)?.activeInHierarchy)).toEqual([true, false])
  const list = named('listBeauty', window)?.getComponent(XList) as XList<{ vo: FairyVO }>
  // Entries of the list stand in the order of its data, so the index of the fairy's data also
  // finds its node.
  await press(list.content.children[list.data.findIndex(({ vo }) => vo.code === leaver)])
  // Place 3 is the only empty one, so the fairy returns to where it was.
  expect(sent(JOIN)).toEqual([{ code: leaver, index: 3, formation_id: 1 }])
  expect(player.faults).toEqual([])
})

test('fast taps on the line-up are all handled, one after the other', async () => {
  const window = await open('FairyBattleWin')
  const middle = (name: string) => (named(name, window) as Node).worldPosition
  const places = () => [1, 2, 3].map((place) => FairyModel.ins.getBattleByIdx(place))
  const before = places()
  for (const place of [1, 2, 3]) {
    tap(middle(`ske${place}`))
    await pass(0.5)
  }
  expect(places()).toEqual([-1, -1, -1])
  // Answers are now delayed while the taps follow each other every 0.3 seconds, so later taps come
  // while an earlier join is still waiting for its answer.
  player.answersAfter = 1
  const list = named('listBeauty', window)?.getComponent(XList) as XList<{ vo: FairyVO }>
  for (const code of before) {
    tap(list.content.children[list.data.findIndex(({ vo }) => vo.code === code)] as Node)
    await pass(0.3)
  }
  // Leaves time for all three joins to be answered in turn.
  await pass(4)
  player.answersAfter = 0
  // The fairies were tapped in the order of their old places, so handling the taps in sequence
  // must restore the same line-up. A lost or overtaking tap would show as a difference.
  expect([places(), player.faults]).toEqual([before, []])
})

test('the strip marks fairies of the line-up, and those that can be unlocked', async () => {
  const page = await open('FairyInfoPage')
  const cells = page.getComponentsInChildren(FairyBaseItem)
  expect(cells.length).toBeGreaterThan(5)
  for (const { data, node } of cells) {
    const isFighting = FairyModel.ins.getBattleByCode(data.code) > 0
    expect(named('imgChuZhan', node) !== null).toBe(isFighting)
  }
})

test('the tab has a badge only together with one of its buttons', async () => {
  // A badge counts only if its target is visible; a button that is missing counts as having none.
  const isCalling = (page: Node, name: string): boolean =>
    button(page, name)
      ?.getComponentsInChildren(RdComp)
      .some(({ target }) => target?.activeInHierarchy) ?? false
  // Collects both outcomes. Without this the test would also pass if no badge were ever lit.
  const seen = new Set<boolean>()
  for (const { code } of own().filter(({ quality }) => quality > 4)) {
    const { page } = await pageOf((fairy) => fairy.code === code)
    const calls = isCalling(page, 'btnLevel')
    // The code is part of the compared pair only so that a failure names the fairy.
    expect([code, calls]).toEqual([code, isCalling(page, 'btnUp') || isCalling(page, 'btnStar')])
    seen.add(calls)
    zq.module.clear(true)
    await pass(0.5)
  }
  expect(seen).toEqual(new Set([true, false]))
})

test('a new fairy is presented alone until the player closes the window; its chips lead to the page', async () => {
  const { chip } = own()[0] as FairyVO
  // An award made by hand, using the chip of a fairy that is already owned; the window is opened
  // by the message alone.
  const told = { type: 16, data: [{ key: chip, value: '5' }], show: [{ key: chip, value: 1 }], trans: [], others: [] }
  player.net.receive(Tell.award, { ...told, params: [], wish: [] })
  await pass(2)
  expect(zq.layerMgr.openList).toContain(UIID.FairyUnLockNewWin)
  await press(inFront('boxMask'), 1)
  expect(zq.layerMgr.openList).not.toContain(UIID.FairyUnLockNewWin)
  zq.module.clear(true)
  await pass(0.5)
  const [bagItem] = models.BagModel.getItemByMark(2003)
  zq.display.openTips(bagItem as never)
  await pass(1)
  await press(inFront('btnUse'), 1)
  // Only the page may be left, so the tips must have closed on the way.
  expect(zq.layerMgr.openList).toEqual([UIID.FairyInfoPage])
})
