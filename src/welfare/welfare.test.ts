/*
 * Plays the welfare pages in a simulated game. A new game begins before each test; most tests then
 * open a view by its id, find nodes by name and press them, and a few work on the models alone.
 * Results are read from the bodies of sent requests, the player's stored values, the models, or
 * the windows and toasts that were asked for. Time moves on through `pass` and the waits of
 * `press`, so a result that needs an animation or an answer is checked after one of them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { GlobalVar } from '../app/GlobalVar'
import { ModuleId, models, shared, UIID } from '../app/registry'
import { requests } from '../app/requests'
import { zq } from '../app/zq'
import { Label, type Node } from '../engine'
import { named, tap, textOf } from '../engine/testing'
import { storage } from '../framework'
import { type Playing, pass, play, press } from '../playing'
import { XList } from '../ui'
import { SevenGoalModel } from './goals/SevenGoalModel'
import { ResearchModel } from './research/ResearchModel'
import { SevenDayModel, SevenDayState, SevenDayVal } from './sevenDays/SevenDayModel'
import { isReached } from './tasks/TaskAchievementModel'

/** the achievement for days with a sign-in at the guild */
const GUILD_SIGNS = 802251

let playing: Playing

/**
 * The cast hides a missing list: the result is then undefined, and the test fails at the first use
 * of it.
 */
const list = (name: string) => named(name)?.getComponent(XList) as XList
const cell = (name: string, at: number) => list(name).getItemByListId(at) as Node
/**
 * The cast to `never` fits whatever type the view expects, so the compiler doesn't check `data`
 * against the view. The wait lets the window finish opening before nodes are looked up.
 */
const open = async (view: number, data?: unknown) => {
  zq.module.open(view, data as never)
  await pass(1.5)
}
const closeAwards = async () => {
  zq.module.remove(UIID.CommonGainWin, true)
  await pass(0.5)
}
/** Returns a list that collects the bodies of all further requests with this id. */
const heard = (id: number) => {
  const asked: unknown[] = []
  const { sendMsg } = playing.net
  // The former method is kept and called with its own `this`, so requests still go out and are
  // answered as before. The list is filled as they happen: a caller that holds it sees later
  // requests too, but none from before the call of `heard`.
  playing.net.sendMsg = (sent, body) => {
    if (sent === id) {
      asked.push(body)
    }
    sendMsg.call(playing.net, sent, body)
  }
  return asked
}

beforeEach(async () => {
  playing = await play()
})

test('a task is claimed once; its points count when their icon has arrived, and a chest opens', async () => {
  await open(UIID.TaskWin)
  const asked = heard(Ask.claimTask)
  // Looked up anew at each use, because a claimed task moves to the end of the list and another
  // one becomes the first.
  const first = () => named('btnGet', cell('listTask', 0)) as Node
  const claimed = list('listTask').data[0].key
  // Without an answer, both taps fall into the time in which the claim is still open. Only the
  // first may send a request.
  playing.isUnanswered = true
  tap(first())
  tap(first())
  expect(asked).toEqual([{ id: claimed, type: 1 }])
  playing.isUnanswered = false
  // Repeats the claim by hand, now with an answer. The wait covers the flight of the icon, which
  // lasts 0.65 seconds at the longest.
  playing.net.sendMsg(Ask.claimTask, { id: claimed, type: 1 })
  await pass(1.5)
  const { visitor } = playing
  expect(visitor.player.get(ModuleId.TaskDailyModel, 2)).toBe(10)
  expect(list('listTask').data.at(-1).key).toBe(claimed)
  // Each round reports a share and then claims whatever task is first, until the 20 points for the
  // first chest are there.
  while (visitor.player.get(ModuleId.TaskDailyModel, 2) < 20) {
    playing.net.sendMsg(Ask.noteShare, { type: 1 })
    await pass(0.1)
    await press(first(), 1.5)
  }
  await press(named('BaseItem', cell('listChest', 0)) as Node, 1)
  expect(visitor.player.text(ModuleId.TaskDailyModel, 10)).toBe('20')
})

test('only players with ads get the task to watch an ad', async () => {
  const sdk = shared.SdkUtils as NonNullable<typeof shared.SdkUtils>
  const asksForAds = async (areOffered: boolean) => {
    // The answer of the SDK must be replaced before the window opens, since the rows are taken
    // right after that. The rows stay readable once the spy is restored and the window is gone.
    const enabled = vi.spyOn(sdk, 'adEnable').mockReturnValue(areOffered)
    await open(UIID.TaskWin)
    const rows: { cfg: { dec: string } }[] = list('listTask').data
    enabled.mockRestore()
    zq.module.clear(true)
    await pass(0.5)
    return rows.some(({ cfg }) => cfg.dec.includes('广告'))
  }
  // The elements of the array are awaited one after the other, so the second window opens after
  // the first was cleared away.
  expect([await asksForAds(true), await asksForAds(false)]).toEqual([true, false])
})

// The columns are the title, whether ads are offered, whether vouchers are in use, and the words
// expected. The monthly card is named only in the first case; the other two name the lifetime card
// alone.
test.each([
  ['with money and ads', true, false, '持有月卡或至尊终身卡，'],
  ['with vouchers', true, true, '持有至尊终身卡，凡'],
  ['without ads', false, false, '持有至尊终身卡，每日'],
])('%s the help of the cards names those that spare the player the ads', async (_, areOffered, hasVouchers, words) => {
  const sdk = shared.SdkUtils as NonNullable<typeof shared.SdkUtils>
  const enabled = vi.spyOn(sdk, 'adEnable').mockReturnValue(areOffered)
  // The flag belongs to a global object that outlives the window. It is put back before the
  // expectation, so that a failure there can't carry it into the next case.
  const { discountFlag } = GlobalVar
  GlobalVar.discountFlag = hasVouchers
  await open(UIID.AdTequanWin)
  GlobalVar.discountFlag = discountFlag
  enabled.mockRestore()
  expect(textOf('labAbout')).toContain(words)
})

test('a quest of the guild leads a member to the hall, and a player without a guild to the list of guilds', async () => {
  const goes = vi.spyOn(zq.module, 'open')
  const places: unknown[] = []
  for (const guild of [models.GuildModel.guild_id, '']) {
    vi.spyOn(models.GuildModel, 'guild_id', 'get').mockReturnValue(guild)
    await open(UIID.TaskWin)
    list('listTab').selectedId = 2
    await pass(0.5)
    const rows = list('listTask')
    const sign = rows.data.findIndex(({ key }: { key: number }) => key === GUILD_SIGNS)
    // The row may lie outside the visible part of the list, so it is brought into view before its
    // cell is asked for.
    rows.scrollTo(sign)
    await pass(0.2)
    // `open` itself goes through the spied method. Without clearing, the first recorded call would
    // be the one for TaskWin, not the one that the tap causes.
    goes.mockClear()
    tap(named('btnGet', cell('listTask', sign)) as Node)
    places.push(goes.mock.calls[0]?.[0])
    zq.module.clear(true)
    await pass(0.5)
  }
  expect(places).toEqual([UIID.GuildHallWin, UIID.GuildEnterPage])
})

test('the latest day of the calendar is claimed, and claimed again for an ad', async () => {
  await open(UIID.WelfarePage, { tabIdx: 3 })
  const { visitor } = playing
  const day = () => named('BaseItem', cell('listDay', 0)) as Node
  await press(day(), 1)
  await closeAwards()
  // The same cell is pressed four times. again_state goes from 0 after the first claim to 1 and
  // then 2, and the fourth press must send nothing.
  expect(visitor.state.calendar).toMatchObject({ date: 1, again_state: 0 })
  await press(day(), 1)
  expect(visitor.state.calendar?.again_state).toBe(1)
  await press(day(), 1)
  await closeAwards()
  expect(visitor.state.calendar?.again_state).toBe(2)
  // Listens only from here on, so the requests of the earlier presses don't count.
  const asked = heard(Ask.signIn)
  await press(day(), 1)
  expect(asked).toEqual([])
})

test('tabs have the order of the tables, open each other, and disappear at their end', async () => {
  await open(UIID.WelfarePage, { tabIdx: 10 })
  const tabs = () => list('listTab').data.map(({ sort }: { sort: number }) => sort)
  const before = tabs()
  const order = zq.cfg.get('Welfare').get('Config').sort
  // Compares the order without demanding that every tab is there: if the table had 4, 2, 10 and
  // only 4 and 10 were shown, the tabs would have to be 4, 10.
  expect([before, named('panel10')?.active]).toEqual([order.filter((sort) => before.includes(sort)), true])
  // a player who has never recharged comes to the offer of the first recharge
  await press(named('btnGet', cell('listView', 0)) as Node, 0.6)
  expect(zq.module.has(UIID.FirstRechargePage)).toBe(true)
  zq.module.remove(UIID.FirstRechargePage, true)
  await pass(0.5)
  zq.gms.dispatchEvent('WelfareJump', 4)
  await pass(0.5)
  expect([named('panel10')?.active, named('panel4')?.active]).toEqual([undefined, true])
  playing.net.receive(Tell.moduleData, { type: 26, op: 0, data: [{ key: 104, value: 0 }], strings: [] })
  await pass(0.5)
  // The first value proves that tab 2 was there before; otherwise its absence afterwards would
  // mean nothing. The open panel must stay open when another tab goes.
  expect([before.includes(2), tabs(), named('panel4')?.active]).toEqual([
    true,
    before.filter((sort) => sort !== 2),
    true,
  ])
})

test('answers open further questions, a reset closes these again, and all answers are sent', async () => {
  const code = 'first-days'
  await open(UIID.ResearchWin, { code })
  const asked = heard(Ask.answerSurvey)
  const toast = vi.spyOn(zq.module, 'toast').mockImplementation(() => {})
  const choose = (option: number) => press(named('toggle', cell('listOption', option)) as Node, 0.6)
  const title = () => named('labTitleText')?.getComponent(Label)?.text
  await press('btnTitle', 0.6)
  await press('btnNext', 0.6)
  // Going on without an answer gives a toast and stays at question 1.
  expect([toast.mock.lastCall?.[0], title()]).toEqual(['operate.bidati', '1. (单选) 你从何处得知本游戏？'])
  await choose(0)
  await choose(2)
  // A single choice replaces the one before: after options 0 and 2 only the third place is 1.
  expect(ResearchModel.ins.getAnswertList(code, 1)).toEqual([0, 0, 1, 0])
  await press('btnNext', 0.6)
  // the fourth option opens question 7, the second one question 6; a third choice is too much
  await choose(3)
  await choose(1)
  await choose(0)
  // The opened questions come in the order of their numbers, although the option for 7 was chosen
  // before the one for 6.
  expect([toast.mock.lastCall?.[0], ResearchModel.ins.getAnswertListAdd(code, 2)]).toEqual([900115, [6, 7]])
  await press('btnNext', 0.6)
  expect(title()).toBe('2.1. (单选) 培养异兽的速度如何？')
  await choose(1)
  await press('btnPrevious', 0.6)
  // The reset is pressed at question 2, after its further question 2.1 has been answered. Neither
  // 6 nor 7 may then appear in what is sent.
  await press('btnReset', 0.6)
  expect([title(), ResearchModel.ins.getAnswertListAdd(code, 2)]).toEqual([
    '2. (多选) 你最喜欢哪些玩法？（至多两项）',
    [],
  ])
  await choose(0)
  await press('btnNext', 0.6)
  await press('btnSelect', 0.6)
  await press(named('btnPick', cell('listSelect', 3)) as Node, 0.6)
  await press('btnNext', 0.6)
  await press('btnNext', 0.6)
  await press('btnNext', 0.6)
  // Options are counted from 0 in the list but from 1 in the request: the choice of 2 is sent as
  // '3', and the pick of 3 as '4'.
  expect(asked).toEqual([
    {
      code,
      answer: [
        { key: 1, value: '3' },
        { key: 2, value: '1' },
        { key: 3, value: '4' },
        { key: 5, value: '' },
      ],
    },
  ])
  await press('btnTitle', 1)
  expect(ResearchModel.ins.getQuestionnaireInfo(code)).toBeUndefined()
})

test('a questionnaire begins after its questions have arrived', async () => {
  playing.isUnanswered = true
  await open(UIID.ResearchWin, { code: 'first-days' })
  await press('btnTitle', 0.6)
  // The box may be missing or merely inactive; both count as not begun.
  expect(named('boxQuestion')?.active ?? false).toBe(false)
  playing.isUnanswered = false
  requests.lost()
  await press('btnTitle', 0.6)
  expect(named('boxQuestion')?.active).toBe(true)
})

test('a question that two options open stays while one of these options is chosen', () => {
  const model = ResearchModel.ins
  const code = 'shared'
  // The list in add_qs is itself a text of JSON within the JSON, with one place for each option:
  // the first two open question 9, the third opens none.
  const poblem_data = JSON.stringify({ qs_type: 2, qs_title: '', content: ['', '', ''], add_qs: '[9,9,null]' })
  model.setQuestionnaireProblem({ code, q_index: 1, poblem_data })
  model.choose(code, 1, 0)
  model.choose(code, 1, 1)
  model.clearOption(code, 1, 0)
  // Option 1 still holds question 9, so clearing option 0 must not remove it. It is also listed
  // once, not once for each option.
  expect(model.getAnswertListAdd(code, 1)).toEqual([9])
  model.clearOption(code, 1, 1)
  expect(model.getAnswertListAdd(code, 1)).toEqual([])
})

test('only the next goal of a chain is visible; future days stay closed', async () => {
  const model = SevenGoalModel.ins
  const stages = () => model.entriesOf(0).filter(({ cfg }) => cfg.dec.startsWith('通关'))
  expect(stages().map(({ cfg }) => cfg.target)).toEqual([5])
  // No time passes between the claim and the next check, so the model must have the answer as soon
  // as the request is sent.
  playing.net.sendMsg(Ask.claimSevenGoal, { id: stages()[0]?.cfg.id ?? 0 })
  expect(stages().map(({ cfg }) => cfg.target)).toEqual([15])
  await closeAwards()
  const toast = vi.spyOn(zq.module, 'toast').mockImplementation(() => {})
  // marks the pass as offered today, because the offer would cover the page
  storage.set('SevenGoalBuyShow', 1)
  await open(UIID.SevenGoalPage)
  await press(cell('listLeft', 3), 0.6)
  expect([toast.mock.lastCall?.[0], list('listLeft').selectedId]).toEqual([900205, 0])
  // The values fit a bar whose three sections are equally long: 10 lies at 1/3 and 30 at 2/3, so
  // 20 is at 0.5, whereas 20 / 90 would be about 0.22.
  expect(model.getBarRateByVals([10, 30, 90], 20)).toBeCloseTo(0.5)
  expect(model.getBarRateByVals([10, 30, 90], 90)).toBeCloseTo(1)
})

test('the page offers the pass once a day, but not to newcomers', async () => {
  storage.set('SevenGoalBuyShow', 0)
  const isOfferedIn = async (seconds: number) => {
    // Sets the age of the account around one hour: 60 gives 3540 seconds, still a newcomer, and
    // -60 gives 3660. The third call has the same age as the second, but the offer of the day is
    // used up by then.
    models.RoleModel.registTime = zq.timer.getServerTime() + seconds - 3600
    await open(UIID.SevenGoalPage)
    const isOffered = zq.module.has(UIID.SevenGoalOrderBuyWin)
    zq.module.clear(true)
    return isOffered
  }
  expect([await isOfferedIn(60), await isOfferedIn(-60), await isOfferedIn(-60)]).toEqual([false, true, false])
})

test('no award is ready before the server has told when the first day began', () => {
  const model = SevenDayModel.ins
  const ready = () => model.awards.filter(({ status }) => status === SevenDayState.ready).length
  // Makes sure that there is something to lose; otherwise the 0 below would prove nothing.
  expect(ready()).toBeGreaterThan(0)
  model.setModuleDefaultDatas()
  expect(ready()).toBe(0)
})

test('the dot for time online appears at the same second as the award', async () => {
  const model = SevenDayModel.ins
  const { start_time, get_day, get_time, online_time } = SevenDayVal.Keys
  const now = zq.timer.getServerTime()
  const [first] = zq.cfg.get('Signing').get('Time').values
  // Puts the start of the time online so that the first award is due in 5 seconds: with a time of
  // 300 it would be now - 295. The checks after 3 and 7 seconds lie 2 seconds to either side.
  model.setDatas({
    [start_time]: now,
    [get_day]: 99,
    [get_time]: 0,
    [online_time]: now + 5 - (first?.time ?? 0),
  })
  const isLit = () => zq.rd.checkRedTimes(702007) > 0
  await pass(3)
  expect(isLit()).toBe(false)
  await pass(4)
  expect(isLit()).toBe(true)
})

// With `reverse` a lower number is better, as with a rank: 7 and 10 reach the goal of 10, and 11
// doesn't. 0 doesn't either, although it is below 10. Without it, 10 or more is needed.
test.each([
  [1, 0, false],
  [1, 7, true],
  [1, 10, true],
  [1, 11, false],
  [undefined, 9, false],
  [undefined, 10, true],
])('achievement for 10, reverse %s, with %s done: %s', (reverse, progress, expected) => {
  // Spreading undefined adds nothing, so the stage has no `reverse` field at all in the last two
  // cases.
  const stage = { id: 1, cid: 1, target: 10, dec: '', award: [1, 1] as const, ...(reverse && { reverse }) }
  expect(isReached(stage, progress)).toBe(expected)
})

test('a pushed gift waits for the right moment, and is dropped when its offer ends', async () => {
  // No window really opens; the number of calls is what counts, and it adds up through the whole
  // test.
  const openWin = vi.spyOn(zq.module, 'open').mockImplementation(() => true)
  const gift = { id: 3, type: 3, cid: 0, left_time: zq.timer.getServerTime(), buy_state: [], handle_type: 0 }
  const model = models.WelfareModel
  playing.net.receive(Tell.pushedGift, gift)
  await pass(0.3)
  expect([model.isHasPushGift(), openWin.mock.calls.length]).toEqual([true, 0])
  // The same gift with handle_type 1 takes back the offer, so the check that follows finds nothing
  // to open.
  playing.net.receive(Tell.pushedGift, { ...gift, handle_type: 1 })
  model.checkPushGift(3)
  expect([model.pushGiftData[3]?.[3], openWin.mock.calls.length]).toEqual([undefined, 0])
  // after a tap that closed a window, the gift waits for the next check
  models.MsgModel.isSucLogin = true
  const mayOffer = vi.spyOn(zq.guide.logic, 'mayOffer').mockReturnValue(false)
  playing.net.receive(Tell.pushedGift, gift)
  await pass(0.3)
  // Three checks in a row: the first comes at a bad moment and opens nothing, the second opens the
  // gift, and the third must not open it again, hence 0, 1, 1.
  const shown = [false, true, true].map((isQuiet) => {
    mayOffer.mockReturnValue(isQuiet)
    model.checkPushGift(3)
    return openWin.mock.calls.length
  })
  expect(shown).toEqual([0, 1, 1])
})

test('a tap anywhere on the cell claims the award for a day of recharging, once', async () => {
  const claims = heard(Ask.claimChargeDay)
  playing.visitor.player.set(ModuleId.WelfareModel, { 1: 1, 2: 0 })
  await open(UIID.WelfarePage, { tabIdx: 4 })
  for (const day of [0, 1]) {
    // Presses a label inside the cell rather than the award, since the whole cell should react. Of
    // the two days only the first can be claimed, and the cell at 0 is day 1 in the request.
    await press(cell('listTrack', day).getChild('labDay') as Node, 0.1)
  }
  await closeAwards()
  tap(cell('listTrack', 0).find('BaseItem') as Node)
  await pass(0.5)
  expect(claims).toEqual([{ day: 1 }])
})
