/*
 * Plays through the halls as a player would: it opens pages, presses buttons, lets time pass, and
 * then checks the models, the windows and the messages sent. A single game is started for all
 * tests and keeps its state between them, so their order matters. The wish made in the second
 * test, for example, is what lets the later ones draw and find the wished partner.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask, Tell } from '../../../../proto'
import { MONKEY_TOKEN, SURE_AFTER } from '../../../../world/tables/events/halls/prizes'
import { ModuleId, models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { Label, RichText } from '../../../engine'
import { named, tap } from '../../../engine/testing'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../../playing'
import { XList } from '../../../ui'
import { DemonMonkeyFallModel } from './DemonMonkeyFallModel'
import { FairyDemonModel } from './FairyDemonModel'

/**
 * Seconds until a draw with its animation is over and the window of the award is open. Checks
 * after a shorter wait would come too early.
 */
const OPENS = 2.2
/** the chips of a partner have his number, and this */
const CHIPS = 10_000_000
let playing: Playing
// 231 is also the number under which `feature.ts` registers `DemonMonkeyFallModel`.
beforeAll(async () => {
  playing = await play({ event: 231 })
})
// Closes the windows but leaves the game and the player's data as they are.
afterEach(() => zq.module.clear(true))

const hall = () => DemonMonkeyFallModel.ins
/**
 * `HallPage` names a loaded view after the last part of its prefab path, so these names tell which
 * views are active.
 */
const shown = () =>
  inFront('viewNode')
    ?.children.filter(({ active }) => active)
    .map(({ name }) => name)

test('the page opens the tab of a link, and shows one view at a time', async () => {
  await open('DemonMonkeyPage', { tabIdx: UIID.DemonMonkeyLimitBuyView })
  expect(shown()).toEqual(['DemonMonkeyLimitBuyView'])
  // the second tab stays closed without a wish
  const tabs = inFront('listTab')?.getComponent(XList)
  tap(tabs?.getItemByListId(1) ?? '')
  await pass(0.5)
  expect(shown()).toEqual(['DemonMonkeyLimitBuyView'])
  // The links come without a pause, so views may still be loading when the next one arrives. The
  // page's own id leads to the draws, and only the view of the last link may stay active.
  zq.gms.dispatchEvent('GlobalOpenUI', [UIID.DemonMonkeyPage, null])
  zq.gms.dispatchEvent('GlobalOpenUI', [UIID.DemonMonkeyAscendView, null])
  zq.gms.dispatchEvent('GlobalOpenUI', [UIID.DemonMonkeyPage, null])
  await pass(0.5)
  expect(shown()).toEqual(['DemonMonkeyFallView'])
})

test('the player wishes, draws, and draws again from the window of the award', async () => {
  await open('DemonMonkeyPage')
  await press('btnOne', OPENS)
  // Without a wish the press sends nothing, and `img_tubiao` is still there. It goes once a wish
  // is made.
  expect([sent(Ask.drawFromMonkey), inFront('img_tubiao') === null]).toEqual([[], false])
  await press('wishNode', 0.7)
  await press('btnSure', 0.7)
  expect([hall().bigAward, inFront('img_tubiao')]).toEqual([hall().wishes[0], null])
  await press('btnOne', OPENS)
  // One draw takes 1 off the number of draws until the guaranteed prize.
  expect([sent(Ask.drawFromMonkey), hall().count, hall().untilSure]).toEqual([[{ cnt: 1 }], 1, SURE_AFTER - 1])
  expect(zq.module.has(UIID.PrayTreeGainWin)).toBe(true)
  await press('btnSure', OPENS)
  expect([hall().count, zq.module.has(UIID.PrayTreeGainWin)]).toEqual([2, true])
  expect(models.Xunbao2Model.againItemId).toBe(MONKEY_TOKEN)
  expect(playing.faults).toEqual([])
})

test('once all big prizes are won, no guaranteed prize is promised', async () => {
  await open('DemonMonkeyPage')
  expect(inFront('boxBar')).not.toBeNull()
  const { player } = playing.visitor
  const [big] = hall().prizes.filter(({ left_num }) => left_num)
  // The number won of a prize is stored under 100 plus its id, so 103 for id 3. Setting it to
  // `left_num` uses the prize up.
  player.attempt(() => player.set(ModuleId.DemonMonkeyFallModel, { [100 + (big?.id ?? 0)]: big?.left_num ?? 0 }))
  playing.wait(0)
  await pass(0.5)
  expect(inFront('boxBar')).toBeNull()
  // Sets the number back to 0, because the following tests go on with the same player.
  player.attempt(() => player.set(ModuleId.DemonMonkeyFallModel, { [100 + (big?.id ?? 0)]: 0 }))
  playing.wait(0)
})

test('two fast taps draw once, and the seal breaks first', async () => {
  await open('DemonMonkeyPage')
  const before = hall().count
  // After 0.7 seconds the animation of the first draw is still running, so the second press must
  // not add a draw.
  await press('btnOne', 0.7)
  await press('btnOne', OPENS)
  expect([hall().count, zq.module.has(UIID.PrayTreeGainWin)]).toEqual([before + 1, true])
  await press('btnCancle', 0.7)
  expect(zq.module.has(UIID.PrayTreeGainWin)).toBe(false)
})

test('without the animation the prize is shown at once, also the next time', async () => {
  const AT_ONCE = 0.7
  await open('DemonMonkeyPage')
  await press('checkBox', 0.7)
  // The box is ticked once, before the loop. The second round opens the page anew and so proves
  // that the choice outlives the page.
  for (const _ of ['now', 'after a look elsewhere']) {
    const before = hall().count
    await press('btnOne', AT_ONCE)
    expect(hall().count).toBe(before + 1)
    zq.module.clear(true)
    await open('DemonMonkeyPage')
  }
  // Turns the animation on again. The count is then unchanged after 0.7 seconds, as the draw waits
  // for the animation.
  await press('checkBox', 0.7)
  const before = hall().count
  await press('btnOne', AT_ONCE)
  expect(hall().count).toBe(before)
  // Lets the draw finish, so that it doesn't reach into the next test.
  await pass(OPENS)
})

test('gifts for growth can be claimed as soon as the partner has grown elsewhere', async () => {
  await open('DemonMonkeyPage', { tabIdx: UIID.DemonMonkeyAscendView })
  // The wish is for chips, so taking off `CHIPS` gives the partner: 10000123 leads to partner 123.
  const card = models.CardModel.getCard((hall().bigAward ?? 0) - CHIPS)
  const grow = async (star: number) => {
    // Changes the card directly and then sends the event by hand. The open view has to notice the
    // growth from this event alone.
    card?.update({ code: card.code, star })
    zq.gms.dispatchEvent('PartnerLvUpdate', { code: card?.code ?? 0 })
    await pass(0.2)
    return inFront('btnFree')?.getComponentInChildren(Label)?.text
  }
  // The button says "go" at star 0 and "claim" at star 7.
  expect([await grow(0), await grow(7)]).toEqual(['前往', '领取'])
  // the artifact grows where gear is worn
  tap(inFront('listTab')?.getComponent(XList)?.getItemByListId(1) ?? '')
  await pass(0.5)
  const steps = inFront('listView')?.getComponent(XList)
  // Brings the fifth step into view, so that its cell is there to be pressed.
  steps?.scrollTo(4)
  await pass(0.5)
  await press(named('btnFree', steps?.getItemByListId(4) ?? undefined), 1)
  expect(zq.module.has(UIID.EquipPage)).toBe(true)
})

test('a new period is announced once, to a player at the idle battle', async () => {
  await open('ExplorePage')
  zq.module.clear(true)
  await pass(0.5)
  const announced = () => zq.module.has(UIID.FairyDemonAdvWin)
  const model = FairyDemonModel.ins
  // The time is passed as a string to check that it becomes a number. It lies 900 seconds ahead,
  // and the check for more than 800 leaves room for the time the test takes.
  model.setEndTime({ end_time: String(zq.timer.getServerTime() + 900) })
  model.checkPop()
  await pass(1)
  expect([model.endTime - zq.timer.getServerTime() > 800, announced()]).toEqual([true, true])
  await press('btnJump', 1)
  expect([announced(), zq.module.has(UIID.FairyDemonPage)]).toEqual([false, true])
  zq.module.clear(true)
  await pass(0.5)
  // The period is still the same, so this second check must not announce it again.
  model.checkPop()
  await pass(0.5)
  expect(announced()).toBe(false)
})

test('badges are lit for free packs, for possible draws, and for gifts of the presented partners', async () => {
  playing.net.sendMsg(Ask.gmCommand, { command: 'hall fairy next' })
  playing.net.sendMsg(Ask.gmCommand, { command: 'hall monkey next' })
  await pass(1)
  const lit = (...ids: number[]) => ids.map(dot)
  // the free packs and their tabs, draws from the bag, and no badges for targets that are not reached
  expect(lit(7020240201, 70202402, 7020260201, 7020240101, 7020240103, 7020260101)).toEqual([1, 1, 1, 1, 0, 0])
  const isLit = (code: number) => lit(FairyDemonModel.ins.getAscendRedByCycle(code))[0] === 1
  const presented = FairyDemonModel.ins.cycleCfg?.present ?? []
  const others = zq.cfg.get('Shrine').get('Ascend').keys.map(Number)
  // At least one presented partner has a badge, and none of the other partners in the table has
  // one.
  expect([presented.some(isLit), others.filter((code) => !presented.includes(code)).some(isLit)]).toEqual([true, false])
})

test('records of one draw have the same order in an open view and in one that opens later', async () => {
  // Reads the rows from top to bottom. The larger `y` is higher up, so the order on screen counts
  // and not the order of the children.
  const news = () =>
    [...(inFront('nodeContent')?.children ?? [])]
      .sort((one, other) => other.y - one.y)
      .flatMap((row) => row.getComponentInChildren(RichText)?.text.match(/第.件/) ?? [])
  await open('FairyDemonPage')
  for (const name of ['第一件', '第二件', '第三件', '第四件']) {
    // The four wins get practically the same time, so the time can't tell their order.
    const win = { id: 1, server_id: 10, created_at: zq.timer.getServerTime(), params: [name, MONKEY_TOKEN, 1] }
    playing.net.receive(Tell.eventRecord, win as never)
  }
  await pass(0.5)
  expect(news()).toEqual(['第二件'])
  // Gives the ticker time to bring in the remaining rows.
  await pass(8)
  const seen = news()
  zq.module.clear(true)
  await open('FairyDemonPage')
  await pass(1)
  // The view that was open and the one opened later must both show the second to the fourth win,
  // in this order.
  expect([seen, news()]).toEqual(Array(2).fill(['第二件', '第三件', '第四件']))
})

test('the page of a hall closes with its event', async () => {
  await open('FairyDemonPage')
  // An end time equal to the present leaves 0 seconds. The event for the passing second is sent by
  // hand, so the view checks the time without a wait.
  playing.net.receive(Tell.fairyHall, { end_time: zq.timer.getServerTime() })
  zq.gms.dispatchEvent('GlobalPerSecond')
  await pass(0.1)
  expect(zq.module.has(UIID.FairyDemonPage)).toBe(false)
})

test('a token opens its hall while that is open, and has no broken link afterwards', async () => {
  // Opens the tips of the token and tells whether its button for use is active.
  const use = async () => {
    await open('ItemTipsWin', models.BagModel.getItemInfo(MONKEY_TOKEN))
    return inFront('btnUse')?.active ?? false
  }
  expect(await use()).toBe(true)
  zq.module.clear(true)
  playing.net.sendMsg(Ask.gmCommand, { command: 'hall monkey end' })
  await pass(1)
  expect(await use()).toBe(false)
})
