import { afterEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { GuideType } from '../../app/items/GameEnum'
import { PushGiftType } from '../../app/items/pushGifts'
import { ModuleId, models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { FightCtr } from '../../battle/FightCtr'
import type { PlaybackTree } from '../../battle/stage'
import { game, Node } from '../../engine'
import { advance, named, tap } from '../../engine/testing'
import type { Award } from '../../items/gain/award'
import { showAward } from '../../items/gain/awardQueue'
import { pass } from '../../playing'
import { samplesOf } from '../../samples'
import { BaseButton } from '../../ui'
import { ExpEnterMgr } from '../awards/ExpEnterMgr'
import { ExploreVal } from '../ExploreVal'
import { ExplorePage } from '../explore/ExplorePage'
import { Controls } from './Controls'
import type { GuideStepRow } from './tables'
import { control, guided } from './testing'

const { fight, finger, weak, event, lock } = GuideType
const isShown = (name: string) => named(name) !== null
const cover = () => isShown('imgBlackBg')
const running = () => zq.guide.currGuideId

afterEach(() => vi.restoreAllMocks())

const CONDITIONS: readonly [what: string, step: Partial<GuideStepRow>, begins: boolean][] = [
  ['above its least stage', { explore_min: 0 }, true],
  ['at its least stage', { explore_min: 1 }, false],
  ['below its highest stage', { explore_max: 2 }, true],
  ['at its highest stage', { explore_max: 1 }, false],
  ['that the hero is old enough for', { hero_min: 1 }, true],
  ['that the hero is too young for', { hero_min: 2 }, false],
  ['on its last day', { open_day: [0, 1] }, true],
  ['before its first day', { open_day: [900, 999] }, false],
  ['before the step that has to come first', { end_id: -2000 }, false],
  ['after the step that has to come first', { end_id: -2001 }, true],
  ['after the one that makes it obsolete', { end_id: 2001 }, false],
]

test.each(CONDITIONS)('a step %s', async (_, step, begins) => {
  const steps = [2000, 2001].map((id) => ({ id, type: event }))
  await guided({ steps: [...steps, { id: 1500, type: event, ...step }] })
  vi.spyOn(models.ServerModel, 'open_days', 'get').mockReturnValue(1)
  zq.guide.triggerGuide(2001)
  expect([zq.guide.triggerGuide(1500), running()]).toEqual([begins, begins ? 1500 : 2001])
})

test('a control that disappears before it was visible is forgotten', () => {
  const controls = new Controls(() => {})
  const button = new Node('hidden')
  button.addComponent(BaseButton)
  button.active = false
  game.root.addChild(button)
  controls.register('Some.button', button, false, { regDelay: -1 })
  expect(controls.find('Some.button')).toHaveLength(1)
  button.destroy()
  advance(0.1)
  expect(controls.find('Some.button')).toEqual([])
})

test('a step waits for its control; only a tap on this control continues, and the server stores the step', async () => {
  const { net, visitor } = await guided({
    steps: [
      { id: 1500, type: finger, control: 'Some.button', follow_id: 1501 },
      { id: 1501, type: finger, control: 'Other.button' },
    ],
  })
  const other = await control('Other.button', -100)
  zq.guide.triggerGuide(1500)
  await pass(0.5)
  expect([isShown('finger'), zq.guide.IsDone(1500)]).toEqual([false, false])
  const button = await control('Some.button')
  await pass(0.5)
  expect([isShown('finger'), zq.guide.IsDone(1500)]).toEqual([true, true])
  expect(net.sent.filter(([id]) => id === Ask.endGuide || id === Ask.saveGuide)).toEqual([
    [Ask.endGuide, { id: 1500 }],
    [Ask.saveGuide, { last_id: 1500, jump: 0 }],
  ])
  tap(other)
  expect(running()).toBe(1500)
  tap(button)
  expect(running()).toBe(1501)
  await pass(0.5)
  expect(visitor.state.guide).toEqual({ done: [1500, 1501], last: 1501, isSkipped: false })
})

test('a pointer disappears and returns with its control; views above it can be tapped', async () => {
  await guided({
    steps: [{ id: 1500, type: finger, control: 'Some.button', dark: 0.5 }],
    words: [{ id: 'plot_1500', guide_dialogue: ['!'], guide_name: ['?'], guide_image: [[999, -1, 0]] }],
  })
  const button = await control('Some.button')
  zq.guide.triggerGuide(1500)
  await pass(0.5)
  const seen = () => [isShown('finger'), isShown('labWords'), isShown('nodeBtns')]
  expect(seen()).toEqual([true, true, true])
  await zq.module.openAsync(UIID.AlertWin, { content: '?', sureObj: {} })
  await pass(0.5)
  expect(seen()).toEqual([false, false, false])
  zq.module.remove(UIID.AlertWin)
  await pass(0.5)
  expect(seen()).toEqual([true, true, true])
  button.destroy()
  await pass(0.1)
  expect([isShown('finger'), cover()]).toEqual([false, false])
  await control('Some.button')
  await pass(0.5)
  expect([isShown('finger'), running()]).toEqual([true, 1500])
})

test('the screen of a new player never stays locked: for three seconds at most, and never under a system window', async () => {
  await guided({ steps: [{ id: 1, type: finger, control: 'Nowhere.button' }] })
  expect(cover()).toBe(true)
  await pass(3)
  expect(cover()).toBe(false)
  zq.guide.lockView()
  await pass(0.1)
  expect(cover()).toBe(true)
  await zq.module.openAsync(UIID.NetErrorWin)
  await pass(0.1)
  expect(cover()).toBe(false)
})

test('skipped steps for new players never return, also when a login within four seconds sends them', async () => {
  const { net, visitor } = await guided({
    steps: [
      { id: 1, type: lock, follow_id: 2 },
      { id: 2, type: lock },
      { id: 1500, type: lock },
    ],
  })
  zq.guide.triggerGuide(1)
  await pass(3.2)
  expect(isShown('btnJump2')).toBe(false)
  await pass(1)
  tap('btnJump')
  expect([running(), zq.guide.triggerGuide(2), zq.guide.isNewGuide, cover()]).toEqual([null, false, false, false])
  expect([zq.guide.triggerGuide(1500), cover()]).toEqual([true, true])
  expect(visitor.state.guide).toMatchObject({ done: [1, 1500], isSkipped: true })
  zq.gms.dispatchEvent('GameReconnectSuc')
  net.receive(Tell.guide, { last_id: 0, list: [], jump: 0 })
  expect(zq.guide.superJump).toBe(true)
  await pass(4.1)
  net.receive(Tell.guide, { last_id: 0, list: [], jump: 0 })
  expect(zq.guide.superJump).toBe(false)
})

test('while only taps on the battle count, a window above it can still be closed', async () => {
  await guided({ steps: [{ id: 1500, type: fight, control: 'FightQuickClick.btn', open_window: 'clickCloseGuide' }] })
  let top: number = UIID.ExplorePage
  vi.spyOn(zq.layerMgr, 'getTopUI').mockImplementation(() => top)
  await control('FightQuickClick.btn')
  zq.guide.triggerGuide(1500)
  await pass(0.5)
  const { logic } = zq.guide
  expect(logic.isFightQuickClick).toBe(true)
  top = UIID.GainPartnerWin
  expect(logic.isFightQuickClick).toBe(false)
  zq.gms.dispatchEvent('ClickFightGJ')
  await pass(0.7)
  expect(running()).toBe(1500)
  await pass(0.2)
  expect(running()).toBe(null)
})

test('a hint blocks nothing, and goes when a window opens', async () => {
  await guided({ steps: [{ id: 1500, type: weak, control: 'Some.button', repeatable: 1 }] })
  const button = await control('Some.button')
  for (const _ of [1, 2]) {
    expect(zq.guide.triggerGuide(1500)).toBe(true)
    await pass(0.5)
    expect([button.getChild('GuideWeak') !== null, cover(), isShown('btnJump')]).toEqual([true, false, false])
    await zq.module.openAsync(UIID.BagWin)
    await pass(0.2)
    expect([button.getChild('GuideWeak'), running()]).toEqual([null, null])
    zq.module.remove(UIID.BagWin)
    await pass(0.2)
  }
})

test('actions open windows and send events; a held fight continues at the end', async () => {
  await guided({
    steps: [
      { id: 1500, type: event, open_window: 'event#AutoClickMainTask#x', delay: 500, follow_id: 1501 },
      { id: 1501, type: event, open_window: `window#${UIID.BagWin}` },
    ],
  })
  const told = vi.fn()
  zq.gms.on('AutoClickMainTask', (_, data) => told(data))
  const goesOn = vi.fn()
  const tree = { eventDispatcher: { dispatchEvent: goesOn }, blackboard: { read() {} } } as unknown as PlaybackTree
  vi.spyOn(FightCtr.ins, 'guaJiBattleTree', 'get').mockReturnValue(tree)
  zq.guide.triggerGuide(1500)
  await pass(0.4)
  expect(told).not.toHaveBeenCalled()
  await pass(0.2)
  expect(told).toHaveBeenCalledWith({ lastGuideId: null, currGuideId: 1500, param2: 'x' })
  zq.guide.triggerNext()
  expect(goesOn).not.toHaveBeenCalled()
  await pass(0.5)
  expect([zq.module.has(UIID.BagWin), running()]).toEqual([true, null])
  expect(goesOn).toHaveBeenCalledWith('BattlePoltCom')
})

test('a new login goes on where the last one has ended', async () => {
  const { net } = await guided({
    steps: [
      { id: 1500, type: event, follow_id: 1501 },
      { id: 1501, type: event, resume_id: 1500 },
    ],
  })
  net.receive(Tell.guide, { last_id: 1501, list: [1500, 1501], jump: 0 })
  zq.gms.dispatchEvent('ResumeLoginGuide')
  await pass(1.3)
  expect([running(), zq.guide.IsDone(1501)]).toEqual([1500, false])
})

test('of the steps of all stages up to the present one, one begins and the others wait for the idle battle', async () => {
  const step = (id: number, more: Partial<GuideStepRow> = {}) => ({ id, type: event, ...more })
  await guided({
    steps: [step(1500, { explore_max: 1 }), step(1501), step(1502), step(1503), step(1504)],
    stages: { 5: [1500, 1501], 10: [1502, 1503], 13: [1504] },
  })
  let top: number = UIID.ExplorePage
  vi.spyOn(zq.layerMgr, 'getTopUI').mockImplementation(() => top)
  const stage = vi.spyOn(models.ExploreModel, 'guanka', 'get').mockReturnValue(4)
  const { logic } = zq.guide
  logic.checkGuideByGuanka()
  expect(running()).toBe(null)
  stage.mockReturnValue(12)
  logic.checkGuideByGuanka()
  expect([running(), logic.inGuajiIds]).toEqual([1501, [1502, 1503]])
  top = UIID.BagWin
  zq.guide.clearGuide()
  await pass(0.1)
  logic.triggerInGuajiGuide()
  expect(running()).toBe(null)
  top = UIID.ExplorePage
  logic.triggerInGuajiGuide()
  expect([running(), logic.inGuajiIds]).toEqual([1502, [1503]])
})

test('awards for a new stage are shown before the tutorial speaks about the stage', async () => {
  const { visitor } = await guided({ steps: [{ id: 1500, type: event }], stages: { 2: [1500] } })
  ExplorePage.ins = null
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(2)
  visitor.player.attempt(() => {
    visitor.player.set(ModuleId.ExploreModel, { [ExploreVal.Keys.guanka]: 2 })
    visitor.player.award(0, [[20001002, 5]])
  })
  await pass(2)
  expect([zq.module.has(UIID.CommonGainWin), running()]).toEqual([true, null])
  zq.module.remove(UIID.CommonGainWin)
  await pass(1)
  expect(running()).toBe(1500)
})

test("a new player's awards are shown after the step of the finger, or at once without such a step", async () => {
  const step = { type: finger, control: 'Some.button' }
  const { player } = (
    await guided({
      steps: [
        { id: 1, ...step, follow_id: 2 },
        { id: 2, type: finger, control: 'Nowhere' },
      ],
    })
  ).visitor
  const win = () => player.attempt(() => player.award(0, [[20001002, 5]]))
  const isTold = () => zq.module.has(UIID.CommonGainWin)
  const button = await control('Some.button')
  zq.guide.triggerGuide(1)
  await pass(0.5)
  win()
  await pass(5)
  expect(isTold()).toBe(false)
  tap(button)
  await pass(2)
  expect([running(), isTold()]).toEqual([2, false])
  await pass(2)
  zq.gms.dispatchEvent('GlobalPerSecond')
  await pass(0.5)
  expect(isTold()).toBe(true)
})

test('an award waits until the banner of a new feature is gone', async () => {
  const { visitor } = await guided({ steps: [{ id: 1500, type: lock }] })
  const isTold = () => zq.module.has(UIID.CommonGainWin)
  zq.guide.triggerGuide(1500)
  visitor.player.attempt(() => visitor.player.award(0, [[20001002, 5]]))
  await pass(3)
  expect([running(), isTold()]).toEqual([1500, false])
  zq.guide.clearGuide()
  await pass(1)
  expect(isTold()).toBe(true)
})

test('awards at the end of a chapter wait until the hint was read', async () => {
  await guided({ steps: [{ id: 1500, type: weak, control: 'Some.tab' }] })
  await control('Some.tab')
  zq.guide.triggerGuide(1500)
  const [award] = samplesOf('ExpChapterSucWin')
  showAward(award as Award, 'ExpChapterSucWin')
  await pass(4)
  expect([running(), zq.module.has(UIID.ExpChapterSucWin)]).toEqual([1500, false])
  await pass(3)
  zq.gms.dispatchEvent('GlobalPerSecond')
  await pass(0.5)
  expect(zq.module.has(UIID.ExpChapterSucWin)).toBe(true)
})

test('a finger at the way home is gone when the player has come home by another', async () => {
  const HOMEWARD = 99001031
  await guided({ steps: [{ id: HOMEWARD, type: weak, control: 'Some.tab' }] })
  await control('Some.tab')
  const page = vi.spyOn(zq.layerMgr, 'topPage', 'get').mockReturnValue(UIID.PartnerPage)
  zq.guide.triggerGuide(HOMEWARD)
  zq.guide.logic.onCloseUI()
  await pass(1)
  expect(running()).toBe(HOMEWARD)
  page.mockReturnValue(UIID.ExplorePage)
  zq.guide.logic.onCloseUI()
  await pass(1)
  expect(running()).toBeNull()
})

test('gifts may open their windows after another one has closed, once those of the login have been seen', async () => {
  await guided({ steps: [] })
  const asked = vi.fn()
  Object.assign(models.WelfareModel, { checkPushGift: asked })
  ExpEnterMgr.ins.isAllPopDone = false
  zq.gms.dispatchEvent('GlobalCloseUI', 0)
  await pass(0.5)
  expect(asked).not.toHaveBeenCalled()
  ExpEnterMgr.ins.isAllPopDone = true
  zq.gms.dispatchEvent('GlobalCloseUI', 0)
  await pass(0.5)
  const { level, jinjie, egg } = PushGiftType
  expect(asked.mock.calls).toEqual([[level], [jinjie], [egg]])
})

test('of two features that open at once, the second is announced after the hint at the first was read', async () => {
  await guided({
    steps: [
      { id: 1500, type: weak, control: 'Some.tab' },
      { id: 1501, type: event },
    ],
    stages: { 2: [1500], 3: [1501] },
  })
  await control('Some.tab')
  vi.spyOn(zq.layerMgr, 'getTopUI').mockReturnValue(UIID.ExplorePage)
  vi.spyOn(models.ExploreModel, 'guanka', 'get').mockReturnValue(3)
  zq.guide.logic.checkGuideByGuanka()
  await pass(3)
  expect(running()).toBe(1500)
  await pass(4)
  expect(running()).toBe(1501)
})
