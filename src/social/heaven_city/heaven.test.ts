/*
 * Tests the heaven city through a client that plays against a simulated world. Before each test a
 * new client starts; the tests then move the clock, touch nodes or deliver server messages, and
 * read nodes, the model and the requests sent. playing.wait jumps ahead in time, whereas pass lets
 * the client run, so timers act during pass. Walls, heights of bubbles and resting places are
 * tested as plain functions and classes, without a window.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { midnightOf } from '../../../world/days'
import { collector, stranger } from '../../../world/testing'
import { ModuleId, UIID } from '../../app/registry'
import { HOUR } from '../../app/spans'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { game, Label, type Node, RichText } from '../../engine'
import { drag, named, tap } from '../../engine/testing'
import { SysTipsMgr } from '../../home/frame/notices/SysTipsMgr'
import { inFront, open, type Playing, pass, play, sent } from '../../playing'
import { ClassTypeEnum } from '../chat/channels'
import { HeavenCityModel } from './HeavenCityModel'
import { HeavenCityVal } from './HeavenCityVal'
import { WAYPOINTS } from './scene/map'
import { Places } from './scene/Places'
import { heights } from './scene/stack'
import { slide } from './scene/walls'

const CITY = ModuleId.HeavenCityModel
let playing: Playing
const model = () => HeavenCityModel.ins
const config = () => zq.cfg.get('City').get('Config')

beforeEach(async () => {
  playing = await play()
})

/** Lets the time pass until this time of the day. */
const goTo = (time: number): void => playing.wait(DateUtils.getTimeByHHMMSS(time) - zq.timer.getTodayPassTime())
/**
 * The names above all figures now in the city, the player's own included.
 */
const figures = () =>
  (named('groud')?.children ?? []).filter(({ name }) => name === 'HeavenSceneItem').map((one) => textOf('labName', one))
const textOf = (name: string, root?: Node) => named(name, root)?.getComponent(Label)?.text
/**
 * A made-up visitor. The name contains the number, 客99 for 99, so that figures() can tell who is
 * shown.
 */
const player = (id: number) => ({
  role_id: String(900_000_000 + id),
  role_name: `客${id}`,
  code: 0,
  sex: 1,
  title: 0,
  role_skin: 60110010,
  mount: 0,
  back_decoration: 0,
})
/**
 * Delivers a message to the client as if the server had sent it.
 */
const hear = (id: number, body: object): void => playing.net.receive(id as never, body as never)
/**
 * Lets the client run second by second, and dispatches GlobalPerSecond after each one for the
 * views that work by this event.
 */
async function seconds(count: number): Promise<void> {
  for (let second = 0; second < count; second++) {
    await pass(1)
    zq.gms.dispatchEvent('GlobalPerSecond')
  }
}
const isSeen = (name: string) => !!named(name)?.activeInHierarchy

test('a visitor who runs into a wall goes on along it', () => {
  const walls = [
    { x: 10, y: 0, width: 10, height: 100 },
    { x: 0, y: 10, width: 100, height: 10 },
  ]
  // The last argument is the place wished for, not a distance. From (4, 0), the way to (6, 2) is
  // blocked in x alone and ends at (4, 2), and the way to (3, 6) in y alone and ends at (3, 0). In
  // the corner both are blocked.
  const step = (x: number, y: number) => Object.values(slide(walls, { x: 4, y: 0 }, { x, y }))
  expect([step(3, 1), step(6, 2), step(3, 6), step(6, 6)]).toEqual([
    [3, 1],
    [4, 2],
    [3, 0],
    [4, 0],
  ])
})

test('the newest line is the lowest bubble, and big emotes keep their distance', () => {
  const words = { isGuKG: false, boxHeight: 98 }
  const emote = { isGuKG: true, boxHeight: 170 }
  // Heights go from the lowest bubble upwards. Boxes of 98 overlap by 40, so they are 58 apart,
  // and the first is at 100 + 58 = 158.
  expect(heights([words, words, words])).toEqual([158, 216, 274])
  // Two big emotes are 150 apart, far more than two lines of words.
  expect(heights([emote, emote, words])).toEqual([200, 350, 448])
})

test('the fire burns for an hour', () => {
  const [from, to] = config().bonfire_time.map((time) => DateUtils.getTimeByHHMMSS(time)) as [number, number]
  const state = () => [model().checkFireOpen(), model().getActLeftTime(), model().getActLeftTime(true)]
  goTo(config().bonfire_time[0])
  const [start, end] = model().fireTimes
  // The first second doesn't count yet, as checkFireOpen asks for start < now.
  // getActLeftTime(true) returns the present time, which here equals the start.
  expect(state()).toEqual([false, 0, start])
  playing.wait(1)
  expect(state()).toEqual([true, to - from - 1, end])
  playing.wait(to - from)
  // With the second from before, this is one second after the end, hence -1.
  expect(state()).toEqual([false, -1, end])
})

test('an activity is announced at its beginning, on its days, to players who can take part', async () => {
  // The replaced addTips shows nothing and only records its calls, from which names() reads what
  // was announced.
  const tips = vi.spyOn(SysTipsMgr.ins, 'addTips').mockImplementation(() => {})
  // other notices have no name
  const names = () => tips.mock.calls.flatMap(([{ data }]) => (data as { name?: string }).name ?? [])
  goTo(121500)
  await pass(1)
  expect(names()).toEqual([])
  // Times are HHMMSS numbers: this is 12:29:59, so the quiz at 12:30 begins within the three
  // seconds that follow.
  goTo(122959)
  await pass(3)
  expect(names()).toEqual(['福利答题'])
  // the timer has skipped the second of the beginning
  goTo(193001)
  // Hours have gone by since the timer last ran. The model looks back five seconds at most, which
  // still covers the beginning at 19:30:00.
  await pass(2)
  expect(names()).toEqual(['福利答题', '天阙篝火'])
  // the application was suspended when the duels began
  goTo(200010)
  // Ten seconds after the beginning is beyond those five, so an announcement that late is left
  // out.
  await pass(2)
  expect(names()).not.toContain('巅峰对决')
  tips.mockRestore()
})

test('twenty other visitors are shown; one who leaves frees the place, also while the figure loads', async () => {
  await open('HeavenSceneWin')
  const { visitor } = playing
  expect(figures()).toContain(visitor.state.name)
  const before = figures().length
  // The limit of 21 figures is the player and twenty others, so these visitors fill exactly the
  // places that are left.
  const [first, ...others] = Array.from({ length: 21 - before }, (_, at) => player(at))
  const late = player(99)
  // The first visitor is reported twice but must take only one place. The late one comes when all
  // places are taken.
  for (const one of [first, first, ...others, late]) {
    hear(Tell.cityVisitor, one as object)
  }
  await pass(0.2)
  expect([figures().length, figures().includes(late.role_name)]).toEqual([21, false])
  hear(Tell.cityVisitorGone, { role_id: first?.role_id })
  // The player's own id is reported as gone, too, yet the own figure has to stay: it is one of the
  // 21 expected below.
  hear(Tell.cityVisitorGone, { role_id: String(visitor.state.role_id) })
  hear(Tell.cityVisitor, late)
  await pass(0.2)
  expect([figures().length, figures().includes(late.role_name)]).toEqual([21, true])
  const asked = sent(Ask.enterCity).length
  zq.gms.dispatchEvent('GameReconnectSuc')
  await pass(0.2)
  // after a time without a connection the client enters the city again
  expect([sent(Ask.enterCity).length - asked, figures().includes(visitor.state.name)]).toEqual([1, true])
})

test('a touch on the joystick before the city has loaded also works', async () => {
  await zq.module.openAsync(UIID.HeavenSceneWin)
  await pass(0.2)
  // curPos marks the player's own figure, and its parent is the node that moves.
  const x = () => named('curPos')?.parent?.x ?? 0
  const before = x()
  // `hold` keeps the finger down, so the figure goes on walking until touch.end lifts it a second
  // later.
  drag({ x: 300, y: 300 }, { x: 400, y: 300 }, { hold: true })
  await pass(1)
  game.touch.end(1, 400, 300)
  expect(x()).toBeGreaterThan(before + 20)
})

test('the joystick moves the player, whom walls stop; leaving removes all visitors', async () => {
  await open('HeavenSceneWin')
  const own = () => named('curPos')?.parent as Node
  // Dispatches the joystick's event directly, so the distance depends on the number of steps and
  // not on time.
  const walk = (x: number, y: number, steps: number) => {
    for (let step = 0; step < steps; step++) {
      zq.gms.dispatchEvent('RockerMove', { x, y })
    }
    return [Math.round(own().x), Math.round(own().y)]
  }
  // A step is 2 long: ten make 20, and a hundred downwards would reach -200 if nothing were in the
  // way.
  expect(walk(1, 0, 10)).toEqual([20, 0])
  expect(walk(-1, 0, 10)).toEqual([0, 0])
  // the fire blocks the way
  expect(walk(0, -1, 100)[1]).toBeGreaterThan(-112)
  tap(inFront('btnClose') as Node)
  await pass(0.5)
  expect([sent(Ask.leaveCity).length, model().getPlayers()]).toEqual([1, []])
})

test("a leader can be worshipped once; after that a tap opens the leader's card", async () => {
  // Row 5 of the table belongs to the statue in node item5, and its rank_type is the ranking whose
  // leader stands there.
  const { rank_type } = zq.cfg.get('City').get('ShowModle').get(5) ?? { rank_type: 0 }
  const badge = vi.spyOn(zq.rd, 'setRdTimes')
  // The value last set for the worship badge, or undefined if it was never set.
  const lit = () => badge.mock.calls.filter(([id]) => id === HeavenCityVal.Red.worship).at(-1)?.[1]
  await open('HeavenSceneWin')
  const statue = named('item5') as Node
  expect([textOf('labName', statue), lit()]).toEqual([model().getRankDataByType(rank_type)?.role_name, 1])
  tap(statue)
  await pass(1)
  // The badge stays at 1 after this worship, because checkRed looks at all rankings and other
  // leaders still wait.
  expect([zq.module.has(UIID.HeavenAwardWin), model().getWorshipCntByType(rank_type), lit()]).toEqual([true, 1, 1])
  // Closing the award window opens CommonGainWin, which has to go before the statue can be tapped
  // again.
  tap(inFront('btnClose') as Node)
  await pass(1)
  expect(zq.module.has(UIID.CommonGainWin)).toBe(true)
  zq.module.remove(UIID.CommonGainWin, true)
  await pass(0.5)
  tap(statue)
  await pass(1)
  // the leader may be a friend
  const isTold = [UIID.PlayerInfoWin, UIID.FriendDetailsView].some((view) => zq.module.has(view))
  expect([sent(Ask.worshipLeader).length, isTold]).toEqual([1, true])
  // Asks the world directly, past the client: a second worship on the same day is refused with a
  // tip there, too.
  expect(playing.visitor.ask(Ask.worshipLeader, { rank_type }).some(({ id }) => id === Tell.tip)).toBe(true)
  playing.wait(24 * HOUR)
  expect(model().getWorshipCntByType(rank_type)).toBe(0)
})

test("the fire gives awards at its pace, up to the day's limit", async () => {
  const [pace] = config().bonfire_award
  // Takes digits off an HHMMSS number, not seconds: 200000 would become 194500, a quarter of an
  // hour earlier. The time only has to lie before the fire.
  goTo(config().bonfire_time[0] - 5500)
  await open('HeavenSceneWin')
  expect([isSeen('boxTime'), isSeen('fire'), isSeen('btnReward'), sent(Ask.warmAtBonfire).length]).toEqual([
    false,
    false,
    false,
    0,
  ])
  goTo(config().bonfire_time[0])
  await seconds(2)
  expect([isSeen('boxTime'), isSeen('fire'), isSeen('btnReward'), model().fireCnt]).toEqual([true, true, true, 1])
  // One second more than the pace, so that exactly one further award falls due.
  await pass(pace + 1)
  expect(model().fireCnt).toBe(2)
  // the war is announced at the same hour
  zq.module.remove(UIID.ZiroDuvTipBattleView, true)
  await pass(0.5)
  tap(named('btnReward') as Node)
  await pass(1)
  expect([isSeen('listAward'), isSeen('labNoReward')]).toEqual([true, false])
  // a request that comes too early gives no award, and shows no message
  const refused = playing.visitor.ask(Ask.warmAtBonfire, {}).find(({ id }) => id === Tell.tip)
  // The count is still 2, and the tip of the refusal has no tips_type, which keeps it from being
  // displayed.
  expect([model().fireCnt, zq.cfg.get('Tips').get('Tips').get(Number(refused?.body.tip_id))]).toMatchObject([
    2,
    { tips_type: [] },
  ])
  // Raises today's count, key 2, to the limit on both sides: in the world's record here, and in
  // the client's model by the message that follows.
  playing.visitor.player.set(CITY, { 2: config().bonfire_award_num })
  hear(Tell.moduleData, { type: CITY, op: 0, data: [{ key: 2, value: config().bonfire_award_num }], strings: [] })
  const asked = sent(Ask.warmAtBonfire).length
  // Time enough for further awards, but at the limit the client must not even ask.
  await pass(2 * pace)
  expect(sent(Ask.warmAtBonfire)).toHaveLength(asked)
})

test('a client that was started after the first awards of a day gets those of the next day, too', async () => {
  const { rank_type } = zq.cfg.get('City').get('ShowModle').get(5) ?? { rank_type: 0 }
  const counts = () => [model().getWorshipCntByType(rank_type), model().fireCnt]
  const [time] = config().bonfire_time
  // Replaces the client from beforeEach by one whose player already has counts at the login.
  playing = await play(() => {
    const { visitor: earlier } = collector()
    const { world } = earlier
    // Moves the world to one second after the start of the fire, when an award can be had.
    earlier.wait(midnightOf(world.today()) + DateUtils.getTimeByHHMMSS(time) + 1 - world.now())
    earlier.ask(Ask.enterCity, {})
    earlier.ask(Ask.worshipLeader, { rank_type })
    earlier.ask(Ask.warmAtBonfire, {})
    // Uses the same world, so the login brings the counts that the earlier session has left there.
    const visitor = stranger({ world })
    return { visitor, told: visitor.login() }
  })
  expect(counts()).toEqual([1, 1])
  playing.wait(24 * HOUR)
  // The counts fall back to 0 and not to the 1 of the login, because the model has defaults of its
  // own in HeavenCityVal and doesn't take them from its first record.
  expect(counts()).toEqual([0, 0])
  await open('HeavenSceneWin')
  await seconds(2)
  // the war is announced at the same hour
  zq.module.remove(UIID.ZiroDuvTipBattleView, true)
  await pass(0.5)
  tap(named('item5') as Node)
  await pass(1)
  expect(counts()).toEqual([1, 1])
})

test('words rise over their speaker as plain words, three at a time, and fade', async () => {
  await open('HeavenSceneWin')
  const [who] = model()
    .getPlayers()
    .filter(({ role_id }) => role_id !== String(playing.visitor.state.role_id))
  // Passing undefined as role_id also selects the default speaker, as the calls with a kind do
  // below.
  const say = (content: string, role_id = who?.role_id, class_type = 0) =>
    zq.gms.dispatchEvent('ChatCrossData', { content, role_id, class_type })
  const bubbles = () =>
    game.root
      .getComponentsInChildren(RichText)
      .filter(({ node }) => node.parent?.name === 'boxContnet')
      .map(({ text }) => text)
  say('<size=90>大</size>#1#')
  // No figure in the city has this id, so the line must not appear.
  say('别处', '1')
  await pass(0.3)
  // The word joiner U+2060 after "<" keeps a tag typed by a player from working as markup, while
  // #1# does become the picture of an emote.
  expect(bubbles()).toEqual([expect.stringMatching(/^<\u2060size=90>大.*<img src='emoji_1'/)])
  // Shared line-ups and battle reports carry data as their content; the bubble shows a fixed
  // sentence instead.
  const lines = [['二'], ['10,8,18,2', ClassTypeEnum.lineUp], ['8f2c-41', ClassTypeEnum.battle]] as const
  for (const [content, kind] of lines) {
    say(content, undefined, kind)
    await pass(0.3)
  }
  // This was the fourth line, so the oldest bubble has gone and three remain.
  expect(bubbles()).toEqual(['二', '分享了自己的阵容', '分享了战报'])
  await pass(config().show_chat[1])
  expect(bubbles()).toEqual([])
})

test("the bubbles of long lines don't cover each other, also when they arrive together", async () => {
  await open('HeavenSceneWin')
  const own = String(playing.visitor.state.role_id)
  // Both lines are dispatched without a pause, so the second arrives before the client has run on.
  for (const content of ['一'.repeat(30), '二'.repeat(30)]) {
    zq.gms.dispatchEvent('ChatCrossData', { content, role_id: own, class_type: 0 })
  }
  await pass(1)
  const boxes = game.root.getComponentsInChildren(RichText).map(({ node }) => node.parent as Node)
  const [first, second] = boxes.filter(({ name }) => name === 'boxContnet').map((box) => box.parent?.y ?? 0)
  const [height = 0] = boxes.filter(({ name }) => name === 'boxContnet').map((box) => box.height)
  // The older line stands above the newer one by the height of a box less the overlap of 40. The
  // newer is at 100 plus the same amount, as in the test of the heights.
  expect([Number(first) - Number(second), second]).toEqual([height - 40, 100 + height - 40])
  // Makes sure that the texts have wrapped into tall boxes; with low ones the distances would
  // prove little.
  expect(height).toBeGreaterThan(130)
})

test('the calendar shows the week, and opens activities through the city', async () => {
  // Sunday
  playing.wait(5 * 24 * HOUR)
  await open('HeavenCalendarWin')
  await pass(0.5)
  const days = inFront('CalendarScrollView') as Node
  expect(days.getComponentsInChildren(Label).some(({ text }) => text === '周日')).toBe(true)
  expect(textOf('Time', named('ActScrollView') as Node)).toBe('12:30~12:40')
  const contest = (named('ActScrollView') as Node)
    .getComponentsInChildren(Label)
    .find(({ text }) => text === '12:00~21:00')
  // Climbs from the label with the hours to the row, to find the button of this very activity.
  const cell = contest?.node.parent?.parent?.parent as Node
  // the activity is lower in the list
  drag(cell, named('ActScrollView') as Node)
  await pass(1)
  tap(named('GoBtn', cell) as Node)
  await pass(1.5)
  const { HeavenSceneWin, HeavenActivityPage, PeakDuelPage, HeavenCalendarWin } = UIID
  // The city, the page of activities and the contest are open together, and the calendar has
  // removed itself.
  expect([HeavenSceneWin, HeavenActivityPage, PeakDuelPage, HeavenCalendarWin].map((id) => zq.module.has(id))).toEqual([
    true,
    true,
    true,
    false,
  ])
})

test('activities of other days tell their days', async () => {
  const rows = zq.cfg.get('City').get('WeeklyCalendar').values
  const calendar = vi.spyOn(zq.cfg.get('City').get('WeeklyCalendar'), 'values', 'get')
  // Gives the activities of kind 2 fixed days. The clock starts on a Tuesday, five days before the
  // Sunday of the calendar test, so none of these days is today.
  calendar.mockReturnValue(rows.map((row) => ({ ...row, day: row.type === 2 ? [1, 3, 7] : row.day })))
  await open('HeavenActivityPage', { tabIdx: 2 })
  // Sunday, 7, has to appear as 日 and not as a number.
  const words = '每周一、每周三、每周日开启'
  expect([isSeen('noOpen'), textOf('labOpenTime')]).toEqual([true, words])
  const toast = vi.spyOn(zq.module, 'toast')
  tap(named('bg', named('list') as Node) as Node)
  expect(toast).toHaveBeenCalledWith(words)
  vi.restoreAllMocks()
  expect(playing.faults).toEqual([])
})

test('visitors rest at places of their own', () => {
  const places = new Places(WAYPOINTS.map(([x, y]) => ({ x, y })))
  const visitors = Array.from({ length: 20 }, () => ({}))
  const seen = new Set<string>()
  for (let round = 0; round < 10; round++) {
    const spots = visitors.map((one) => places.next(one))
    // Compares each pair of visitors once: 190 distances for twenty visitors.
    const gaps = spots.flatMap((a, at) => spots.slice(at + 1).map((b) => Math.hypot(a.x - b.x, a.y - b.y)))
    expect(Math.min(...gaps)).toBeGreaterThan(50)
    // Rounds to steps of 20, so that small differences in position hardly count as another place.
    seen.add(`${Math.round((spots[0]?.x ?? 0) / 20)} ${Math.round((spots[0]?.y ?? 0) / 20)}`)
  }
  // the visitor uses several places
  expect(seen.size).toBeGreaterThan(2)
})
