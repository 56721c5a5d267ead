/*
 * Drives the growth and reset windows in a running game: the tests pick treasures from the bag by
 * their traits, open windows, press buttons by name, and look at what is shown, what was sent and
 * what became of the treasure. One game serves the whole run, and stars gained or taken back are
 * not restored between tests, so a pick must fit what earlier tests leave behind. The stepping of
 * Browser is tested by itself, without a window.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { named, textOf } from '../../engine/testing'
import { storage } from '../../framework'
import { inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { TabBarCom } from '../../ui'
import type { TreasureVO } from '../TreasureVO'
import { twinOf } from '../twins'
import { Browser } from './Browser'

const [RISE, ROLL_BACK, RISE_RELIC, ROLL_BACK_RELIC] = [
  Ask.starArtifact,
  Ask.resetArtifact,
  Ask.starRelic,
  Ask.resetRelic,
]
let player: Playing

beforeAll(async () => {
  player = await play()
})
// Windows of the last test are closed and get half a second to go before the logs are emptied, so
// that nothing they still send counts for the next test.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
  player.isUnanswered = false
})

/**
 * Fails with a message of its own when no treasure fits, so that a gap in the bag isn't taken for
 * a fault of the window.
 */
const some = (list: readonly TreasureVO[], isRight: (one: TreasureVO) => unknown): TreasureVO => {
  const found = list.find(isRight)
  expect(found, 'a treasure that fits').toBeDefined()
  return found as TreasureVO
}
const artifacts = (): TreasureVO[] => models.BagModel.getAllTreasure()
const relics = (): TreasureVO[] => models.BagModel.getAllRelics()
const isLoose = ({ owner }: TreasureVO): boolean => owner === null
const isShown = (page: Node, name: string): boolean => named(name, page) !== null
const growth = (vo: TreasureVO, tabIdx = 0): Promise<Node> => open(twinOf(vo).views.growth, { vo, tabIdx })

// The list is one single piece and a stack of three, so there are four places. The step onto the
// stack returns true, as the current treasure changes; the next two stay on it and return false,
// and only after them is hasNext false. Going back takes two false steps and a true one.
test('an entry that stands for equal treasures takes as many steps, and the last one ends the way', () => {
  const [first, second] = artifacts().filter((one) => isLoose(one) && one.count === 1) as [TreasureVO, TreasureVO]
  // The stack is a clone, so the count of 3 doesn't reach the treasure in the bag.
  const three = second.clone().update({ count: 3 } as never, true)
  const browser = new Browser(first, () => [first, three])
  expect([browser.hasPrevious, browser.hasNext]).toEqual([false, true])
  expect([browser.step(1), browser.current === three]).toEqual([true, true])
  expect([browser.step(1), browser.hasNext, browser.hasPrevious]).toEqual([false, true, true])
  browser.step(1)
  expect([browser.hasNext, browser.current === three]).toEqual([false, true])
  expect([browser.step(-1), browser.step(-1), browser.step(-1), browser.current === first]).toEqual([
    false,
    false,
    true,
    true,
  ])
})

test('a treasure of low quality has stars only', async () => {
  const tabs = (page: Node) => page.getComponentInChildren(TabBarCom)?.tab.childLength
  const low = await growth(some(artifacts(), ({ quality, isCost }) => quality === 3 && !isCost))
  expect(tabs(low)).toBe(1)
  // The first window must be gone before the second opens, or its tab bar could still be there to
  // be counted.
  zq.module.clear(true)
  await pass(0.5)
  expect(tabs(await growth(some(artifacts(), ({ quality }) => quality > 4)))).toBe(3)
})

test('a star takes copies and is celebrated; the window goes on with the same treasure', async () => {
  // The star is copied out as a number here, before the press, so the later check for star + 1
  // compares with the old value.
  const { code, star, uid } = some(artifacts(), (one) => isLoose(one) && one.star === 1 && one.count > 3)
  const page = await growth(models.BagModel.getTreasure(uid) as TreasureVO)
  await press(named('btnUpStar', page), 1)
  expect(sent(RISE)).toEqual([{ uid, cost_first: [], cost_second: [], cost_third: [] }])
  expect(models.BagModel.getTreasure(uid)?.star).toBe(star + 1)
  expect(zq.module.has(UIID.EquipArtifactRefineSuccWin)).toBe(true)
  // The window of success is taken away to see that the growth page beneath it is still alive.
  zq.module.remove(UIID.EquipArtifactRefineSuccWin, true)
  await pass(0.5)
  const raised = page.getComponentInChildren(TabBarCom)
  expect([raised !== null, code]).toEqual([true, models.BagModel.getTreasure(uid)?.code])
  expect(player.faults).toEqual([])
})

test('at the last star nothing is said of a next one', async () => {
  // A clone is put at the last star by the id of the last row, so the relic in the bag keeps its
  // own star.
  const relic = some(relics(), ({ cfg }) => cfg?.partner_id).clone()
  const last = zq.cfg.get('Equip').get('EquipRelicStar').getLast()?.id
  const page = await growth(relic.update({ star: last } as never, true))
  expect([isShown(page, 'imgMax'), isShown(page, 'nextNode')]).toEqual([true, false])
})

test('an awakening waits for its effect, blocks taps meanwhile, and lets go when the server refuses', async () => {
  const ripe = some(artifacts(), (one) => one.awake && !one.isFullStar && one.owner)
  const before = ripe.code
  const gains = (one: TreasureVO) => [one.getAttributes().toJSON(), one.getSkills(true)]
  // What the next star promises is worked out on a temporary copy before anything is sent, and
  // compared with the real gains after the awakening.
  const promised = gains(ripe.getTempByStar(1))
  const page = await growth(ripe)
  expect(textOf('labName')).toBe('升至下一星即可觉醒')
  player.isUnanswered = true
  // No time passes after this press: taps are already blocked, but the request isn't out yet. It
  // has gone once the five seconds below are over.
  await press(named('btnUpStar', page), 0)
  expect([sent(RISE).length, isShown(page, 'unClickNode')]).toEqual([0, true])
  await pass(5)
  expect(sent(RISE)).toEqual([expect.objectContaining({ uid: ripe.owner?.code })])
  // The refusal names the request it answers by req_id; without an answer of either kind the block
  // would stay.
  player.net.receive(Tell.tip, { tip_id: 900002, req_id: RISE, params: [] })
  await pass(0.2)
  expect(isShown(page, 'unClickNode')).toBe(false)
  player.isUnanswered = false
  await press(named('btnUpStar', page), 5)
  // An awakening changes the code, and the new row points back to the old code by its public
  // column. The star goes from 5 to 6.
  expect([ripe.code === before, ripe.cfg?.public === before, ripe.star]).toEqual([false, true, 6])
  expect(gains(ripe)).toEqual(promised)
  expect(zq.module.has(UIID.EquipArtifactRefineSuccWin)).toBe(true)
  zq.module.remove(UIID.EquipArtifactRefineSuccWin, true)
  await pass(0.5)
  expect(isShown(page, 'unClickNode')).toBe(false)
})

test('without copies the button leads to where there are more', async () => {
  const counts = models.BagModel.checkRelicCanUpStarWithCost
  const relic = some(relics(), (one) => !one.isFullStar && one.owner)
  await growth(relic)
  // The check is replaced on the shared model for a single press and put back right after it, so
  // that later tests meet the real one.
  models.BagModel.checkRelicCanUpStarWithCost = () => relic as never
  await press(inFront('btnUpStar'), 1)
  models.BagModel.checkRelicCanUpStarWithCost = counts
  expect([sent(RISE_RELIC), zq.module.has(UIID.AllItemGetWayWin)]).toEqual([[], true])
})

test('stars go back after a look at what they give; the award shows the treasure with its wearer', async () => {
  for (const [list, request, key] of [
    [artifacts, ROLL_BACK, StorageKey.TreasureReset],
    [relics, ROLL_BACK_RELIC, StorageKey.RelicReset],
  ] as const) {
    // Above star 5 the treasure may have awakened, so its family code is noted now: the reset must
    // bring it back to that code and to star 1.
    const worn = some(list(), (one) => one.owner && one.star > 5)
    const family = worn.cfg?.public
    const page = await growth(worn)
    await press(named('btnReset', page), 1)
    // The first press only opens the window with the refund; the request goes out with btnSure.
    // For a worn treasure it carries the wearer's code, while the storage keeps the treasure's own
    // uid.
    expect(sent(request)).toEqual([])
    await press(inFront('btnSure'), 1)
    expect([sent(request), storage.getNumber(key)]).toEqual([[{ uid: worn.owner?.code }], worn.uid])
    expect([worn.star, worn.code, worn.getEssence(), worn.getSpirits(false, false)]).toEqual([1, family, null, []])
    expect([zq.module.has(UIID.CommonGainWin), page.isValid]).toEqual([true, false])
    zq.module.clear(true)
    await pass(0.5)
  }
  expect(player.faults).toEqual([])
})
