/*
 * Plays through the gathering window and the window that trades idle hours, by tapping their real
 * nodes against a simulated game. Each test starts a new game, changes the player's state directly
 * or by messages, lets time pass, and then compares counts, holdings and open windows. Toasts are
 * caught in a list instead of being shown, so a refusal can be checked by its words.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { ModuleId, models, shared, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, type Node, RichText, type Vec2 } from '../../engine'
import { named, tap } from '../../engine/testing'
import { storage } from '../../framework'
import { type Playing, pass, play, press } from '../../playing'
import { ExploreModel } from '../ExploreModel'
import { JulingModel } from '../JulingModel'

const [LING_QI, JADE, HOURGLASS] = [20001003, 20001002, 20120004]
let playing: Playing
let toasts: unknown[]

const held = (code: number) => models.BagModel.getItemCount(code)
/**
 * Keeps a place rather than a node, so a test can later tap the same spot and hit whatever lies
 * there by then.
 */
function middleOf(name: string): Vec2 {
  const { x, y, width, height } = (named(name) as Node).worldBox()
  return { x: x + width / 2, y: y + height / 2 }
}
/**
 * Searches inside one window only, since another open window may have a control of the same name.
 * The cast hides a possible null.
 */
const inWindow = (view: string, name: string) => named(name, named(view) as Node) as Node

beforeEach(async () => {
  playing = await play()
  // Skips the gathering animation, so a request leaves at the tap; a test that needs the animation
  // sets this back to '0'.
  storage.set('GatherContinue', '1')
  toasts = []
  vi.spyOn(zq.module, 'toast').mockImplementation((words) => void toasts.push(words))
})

test('portions are free at first, then cost something, until the day has no more', async () => {
  await zq.module.openAsync(UIID.JulingWin)
  await pass(0.5)
  const [energy, jade] = [held(LING_QI), held(JADE)]
  const free = middleOf('btnFree')
  await press('btnFree', 2)
  expect([JulingModel.ins.times, held(LING_QI) > energy, held(JADE), zq.module.has(UIID.GatherGainWin)]).toEqual([
    1,
    true,
    jade,
    true,
  ])
  // two more from the window of the result itself
  const again = middleOf('btnSure')
  await press('btnSure', 2)
  await press('btnSure', 2)
  expect([JulingModel.ins.times, held(JADE)]).toEqual([3, jade])
  // no button with a price appears where the player has just tapped for a free portion
  for (const place of [again, again, again, free, free]) {
    tap(place)
    await pass(0.8)
  }
  // The third portion was the last free one, so the result offers no paid button, and the taps
  // neither spend jade nor gather.
  expect([JulingModel.ins.times, held(JADE), zq.module.has(UIID.GatherGainWin)]).toEqual([3, jade, false])
  const price = JulingModel.ins.getCost(1)[1]
  playing.visitor.player.set(ModuleId.RoleModel, { 101: 6 })
  playing.wait(0)
  await press(inWindow('JulingWin', 'btnTen'), 2)
  // Ten portions at once: 3 + 10 = 13 uses, for ten times the single price.
  expect([JulingModel.ins.times, held(JADE)]).toEqual([13, jade - 10 * price])
  expect(named('btnSure')).not.toBeNull()
  zq.module.remove(UIID.GatherGainWin, true)
  await pass(0.5)
  await press(inWindow('JulingWin', 'btnTen'), 2)
  // The day's limit is 16 at this level, so the same button gathers only the remaining 3, and 13
  // portions have been paid for in all.
  expect([JulingModel.ins.times, held(JADE)]).toEqual([16, jade - 13 * price])
  // With nothing left the result has no button to go on.
  expect(named('btnSure')).toBeNull()
})

test('a higher VIP level, come by beside the open window, brings more portions, and their price is shown', async () => {
  // The day starts used up, so the free row shows in its role of leading to more portions, and the
  // paid row is hidden.
  playing.visitor.player.set(ModuleId.JulingModel, { 2: JulingModel.ins.topTimes })
  playing.wait(0)
  await zq.module.openAsync(UIID.JulingWin)
  await pass(0.5)
  const isOffered = () => ['btnFree', 'btnTen'].map((name) => inWindow('JulingWin', name)?.activeInHierarchy ?? false)
  expect(isOffered()).toEqual([true, false])
  playing.visitor.player.set(ModuleId.RoleModel, { 101: 9 })
  playing.wait(0)
  await pass(0.5)
  expect(isOffered()).toEqual([false, true])
})

test('a refused portion leaves the window alive; an ad brings one beyond the count', async () => {
  await zq.module.openAsync(UIID.JulingWin)
  await pass(0.5)
  playing.isUnanswered = true
  await press('btnFree', 0.6)
  // The refusal arrives as a tip that names the request. The next press must work after it, or the
  // window would be stuck waiting.
  playing.net.receive(Tell.tip, { id: 900002, params: [], req_id: Ask.gatherSpirit })
  playing.isUnanswered = false
  await press('btnFree', 1)
  playing.net.sendMsg(Ask.noteWatchedAd, { type: 6, params: [] })
  // One gathered portion and one from the ad make 1 use, not 2, so the label shows the limit less
  // 1.
  expect([JulingModel.ins.times, inWindow('JulingWin', 'labTips').getComponent(RichText)?.text]).toEqual([
    1,
    expect.stringContaining(`>${JulingModel.ins.topTimes - 1}<`),
  ])
})

test('of two gains at once each is shown', async () => {
  // The animation has to play here, so that the ad's gain can arrive between the tap and the end
  // of the gathering.
  storage.set('GatherContinue', '0')
  await zq.module.openAsync(UIID.JulingWin)
  await pass(0.5)
  const opened = vi.spyOn(zq.module, 'open')
  await press('btnFree', 0.3)
  playing.net.sendMsg(Ask.noteWatchedAd, { type: 6, params: [] })
  await pass(2)
  // Closing the first result makes room for the second; if it replaced or dropped one, fewer
  // windows would be opened or none would remain.
  zq.module.remove(UIID.GatherGainWin, true)
  await pass(1)
  expect([JulingModel.ins.times, zq.module.has(UIID.GatherGainWin)]).toEqual([1, true])
  expect(opened).toHaveBeenCalledTimes(2)
})

test("a tap on an ad that isn't available yet tells the time", async () => {
  const { SdkUtils } = shared
  vi.spyOn(SdkUtils as NonNullable<typeof SdkUtils>, 'adEnable').mockReturnValue(true)
  // Watching one ad beforehand starts the waiting time, of which between four and six minutes must
  // remain at the tap.
  playing.net.sendMsg(Ask.noteWatchedAd, { type: 6, params: [] })
  await zq.module.openAsync(UIID.JulingWin)
  await pass(0.5)
  tap('btnAd')
  expect(zq.module.toast).toHaveBeenCalledWith('common.ad_cool_time', true, [expect.stringMatching(/^0[45]:\d\d$/)])
})

test('hours are traded for stages and things, as long as the day has some', async () => {
  await zq.module.openAsync(UIID.TimeTracWin)
  await pass(0.5)
  const [sand, energy] = [held(HOURGLASS), held(LING_QI)]
  for (let i = 0; i < 3; i++) {
    await press('btnAdd', 0.6)
  }
  const text = (name: string) => inWindow('TimeTracWin', name).getComponent(Label)?.text
  // Three taps raise the count from 1 to 4 hours, which here bring 8 stages, from 30 to 38.
  expect([text('labCount'), text('labNow'), text('labThen')]).toEqual(['4', '30g', '38g'])
  await press('btnBuy', 1)
  expect([ExploreModel.ins.guanka, held(HOURGLASS), held(LING_QI) > energy]).toEqual([38, sand - 4, true])
  // Adding 1 less the present holding leaves exactly one hourglass, too few for the next trade of
  // 2 hours.
  playing.net.sendMsg(Ask.gmThings, { items: [{ key: HOURGLASS, value: 1 - held(HOURGLASS) }] })
  for (let awards = 2; awards > 0; awards--) {
    await pass(0.5)
    zq.module.remove(UIID.CommonGainWin, true)
  }
  await pass(0.5)
  // the number for the next trade begins at 1 again
  expect(text('labCount')).toBe('1')
  await press('btnAdd', 0.6)
  expect(text('labCount')).toBe('2')
  await press('btnBuy', 0.6)
  // The second trade is refused with a toast, and the stage stays at 38.
  expect([toasts, ExploreModel.ins.guanka]).toEqual([[900133], 38])
})

test('a player who makes no progress can buy hours of the present income', async () => {
  playing.net.sendMsg(Ask.gmCommand, { command: 'stage 900' })
  await zq.module.openAsync(UIID.TimeTracWin)
  await pass(0.5)
  const [sand, energy] = [held(HOURGLASS), held(LING_QI)]
  expect(inWindow('TimeTracWin', 'labTips').getComponent(Label)?.text).toBe('前路暂难推进，仍可得')
  await press('btnBuy', 1)
  // The stage stays at 900, yet one hourglass is spent and energy is gained.
  expect([toasts, ExploreModel.ins.guanka, held(HOURGLASS), held(LING_QI) > energy]).toEqual([[], 900, sand - 1, true])
})
