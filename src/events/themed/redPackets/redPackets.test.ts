/*
 * Plays the red packet events in a running game and checks their hours, the course of a round, the
 * limit on packets, the daily opening and the greeting that starts the rain. The tests set hours
 * relative to the present with setHours, open the window with inWindow, tap packets with openOne
 * and let time run with pass. Requests to the server are read back with sent.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../../proto'
import type { CfgTable } from '../../../app/cfg/CfgTable'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { game } from '../../../engine'
import { named, tap, textOf } from '../../../engine/testing'
import { storage } from '../../../framework/storage'
import { ExpEnterMgr } from '../../../home/awards/ExpEnterMgr'
import { inFront, open, type Playing, pass, play, sent } from '../../../playing'
import { ClassTypeEnum } from '../../../social/chat/channels'
import { BaseButton } from '../../../ui'
import { RedPackRainModel } from './RedPackRainModel'
import { RedPaperItem } from './RedPaperItem'
import { GRACE, RedPaperModel } from './RedPaperModel'

/**
 * PAPER and OTHER are two events with the same model, needed to compare their reset times; RAIN is
 * the one that a greeting starts.
 */
const [PAPER, OTHER, RAIN] = [100901, 100902, 102501]
let playing: Playing
beforeEach(async () => {
  playing = await play({ hasAllEvents: true })
})
// isAllPopDone is set directly and not through a spy, so restoreAllMocks doesn't reset it.
afterEach(() => {
  vi.restoreAllMocks()
  ExpEnterMgr.ins.isAllPopDone = false
})

const now = () => zq.timer.getTodayPassTime()
const model = <T>(id: number, _: new () => T) => models.YunModel.getModel<T>(id)

/** The hours of an event, in seconds from now; the world goes by the same table. */
function setHours(id: number, from: number, to: number): void {
  const table = zq.cfg.getAct(id) as CfgTable
  // Taken before the spy is set, or the mock would call itself for the other keys.
  const { get } = table
  // Inherits from the real config, so open_time alone differs and the table's own object stays
  // unchanged.
  const config = Object.create(table.get('Config'), { open_time: { value: [now() + from, now() + to] } })
  vi.spyOn(table, 'get').mockImplementation((key, ...how) => (key === 'Config' ? config : get.call(table, key, ...how)))
}

const packets = () => named('nodeSnow')?.getComponentsInChildren(RedPaperItem) ?? []
/**
 * Packets start beyond the edges, and an opened one is no longer tappable, so being in the list
 * isn't enough for a tap.
 */
const isSeen = ({ node }: RedPaperItem) =>
  Math.abs(node.x) < 300 && Math.abs(node.y) < 500 && named('nodeEff', node)?.getComponent(BaseButton)?.interactable
/** once one is there that a finger can reach */
const openOne = async () => {
  while (!packets().some(isSeen)) {
    await pass(0.1)
  }
  tap(named('nodeEff', packets().find(isSeen)?.node) ?? 'nodeEff')
  await pass(0.2)
}
const inWindow = async (actId: number, isKnown = true) => {
  storage.set(`${StorageKey.RedPaperGuide}#${actId}`, isKnown ? '1' : '')
  await open('RedPaperWin', { actId })
}

// The rows test the edges. With a start of 0 the time equals the beginning, which the paper's
// check, time <= from, still counts as shut, while the rain is open. With an end of 0 the hours
// are just over, and both are shut.
test.each([
  [2, 9, 'act.timetip1', false, false],
  [0, 9, 'act.timetip1', false, true],
  [-1, 9, null, true, true],
  [-9, 0, 'act.timetip2', false, false],
])('hours from %i to %i seconds from now: only the rain has their first second', (from, to, why, paper, rain) => {
  const toast = vi.spyOn(zq.module, 'toast').mockImplementation(() => {})
  setHours(PAPER, from, to)
  setHours(RAIN, from, to)
  expect([model(PAPER, RedPaperModel).isOpen(PAPER, true), model(RAIN, RedPackRainModel).isOpen()]).toEqual([
    paper,
    rain,
  ])
  const hours = model(PAPER, RedPaperModel).getTimeDec()
  expect(toast.mock.calls).toEqual(why ? [[GameUtils.localized(why, [hours])]] : [])
})

test('the first packet stops alone in the middle; the others fall after it is opened', async () => {
  setHours(PAPER, -60, 60)
  await inWindow(PAPER, false)
  // The guide packet's way takes 3 seconds, so after 4 it has arrived at 0, 0 and is waiting
  // there.
  await pass(4)
  expect([packets().length, packets()[0]?.node.position]).toEqual([1, { x: 0, y: 0 }])
  await openOne()
  // There are three packets 0.2 seconds after the tap: the opened one, still in its animation, and
  // the two that begin releases at once. The next step of the rain comes only after 0.5 seconds.
  expect([sent(Ask.eventAction), packets().length]).toEqual([[{ id: PAPER, key: 1 }], 3])
  expect(textOf('labCount')).toBe('今日可抽取：1/10')
  expect(storage.get(`${StorageKey.RedPaperGuide}#${PAPER}`)).toBe('1')
})

test('the last packet of the day closes the window, and all awards are shown together', async () => {
  setHours(PAPER, -60, 60)
  await inWindow(PAPER)
  const asked = vi.spyOn(zq.module, 'open')
  for (let left = 10; left > 0; left--) {
    await openOne()
    await pass(1)
  }
  const [uiid, award] = asked.mock.lastCall as unknown as [number, { data: unknown[] }]
  expect([zq.module.has(UIID.RedPaperWin), uiid, award.data.length]).toEqual([false, UIID.CommonGainWin, 10])
})

test('a player who leaves early is asked; at the end of the event the window closes without a question', async () => {
  setHours(PAPER, -60, 60)
  await inWindow(PAPER)
  await pass(1)
  await openOne()
  const has = () => [zq.module.has(UIID.RedPaperWin), zq.module.has(UIID.CommonGainWin)]
  tap('btnClose')
  await pass(0.5)
  tap(inFront('btnCancel') ?? 'btnCancel')
  await pass(0.5)
  expect(has()).toEqual([true, false])
  tap('btnClose')
  await pass(0.5)
  playing.net.sendMsg(Ask.gmCommand, { command: `event ${PAPER} end` })
  await pass(1)
  // the question before leaving is closed, too
  expect([...has(), zq.module.has(UIID.AlertWin)]).toEqual([false, true, false])
})

test('packets fall only as long as they can be opened, until shortly after their hours', async () => {
  // GRACE is 300, so the hours ended 298 seconds ago and the rain has 2 seconds left. It still
  // runs at the first check and is over at the second, 3 seconds later.
  setHours(PAPER, -60, 2 - GRACE)
  await inWindow(PAPER)
  const isOpen = () => {
    zq.gms.dispatchEvent('GlobalPerSecond')
    return zq.module.has(UIID.RedPaperWin)
  }
  expect(isOpen()).toBe(true)
  await pass(3)
  expect(isOpen()).toBe(false)
})

test('no more than thirty packets fall at the same time', async () => {
  setHours(PAPER, -60, 60)
  // A fixed 0.9 isn't below 0.5, so two packets come every half second. With ways of 7 seconds
  // that makes about 28 at once, close to the limit of 30.
  game.chance = () => 0.9
  await inWindow(PAPER)
  let most = 0
  const made = new Set<unknown>()
  for (let seconds = 0; seconds < 30; seconds += 0.5) {
    await pass(0.5)
    most = Math.max(most, packets().length)
    // The set counts nodes by identity. About 120 packets are due in 30 seconds, so no more than
    // 30 nodes means that they are reused.
    packets().forEach(({ node }) => void made.add(node))
  }
  expect([most > 20, made.size <= 30, packets().some(isSeen)]).toEqual([true, true, true])
})

test('the game opens the packets once a day, but not during the tutorial', async () => {
  const day = model(PAPER, RedPaperModel)
  setHours(PAPER, -60, 60)
  // get(1) is the reset time, which forms the end of the mark's key. Clearing the mark makes
  // today's opening due again.
  storage.set(`${StorageKey.RedPaperAutoPop}#${day.get(1)}`, '')
  zq.module.clear(true)
  // he looks around by himself as well
  const opened = vi.spyOn(zq.module, 'openModule').mockReturnValue(true)
  zq.guide.currGuideId = 1
  await open('ExplorePage')
  ExpEnterMgr.ins.isAllPopDone = true
  const led = () => opened.mock.calls.filter(([id]) => id === PAPER).length
  await day.checkPop()
  expect(led()).toBe(0)
  zq.guide.currGuideId = null
  // This call passes its first check and waits for the files; the page opened meanwhile makes the
  // second check fail.
  const late = day.checkPop()
  await open('ActLoopPage')
  await late
  expect(led()).toBe(0)
  zq.module.remove(UIID.ActLoopPage)
  await pass(0.5)
  // Both calls pass the first check before either has set the mark. The one that resumes later
  // finds the mark and stops, so the window opens once.
  await Promise.all([day.checkPop(), day.checkPop()])
  expect([led(), model(OTHER, RedPaperModel).get(1)]).not.toContain(day.get(1))
  expect(led()).toBe(1)
  // another day's packets come, but not right after these
  day.setDatas({ 1: Number(day.get(1)) + 24 * 3600 }, true, 0)
  await day.checkPop()
  expect(led()).toBe(1)
  await pass(960, 60)
  // The earlier hours ended 60 seconds after they were set, well within the 960 that have passed,
  // so they are set anew.
  setHours(PAPER, -60, 60)
  await day.checkPop()
  expect(led()).toBe(2)
})

test('a greeting to other servers starts the rain, and the last packet ends it', async () => {
  setHours(RAIN, -60, 60)
  const rain = model(RAIN, RedPackRainModel)
  await open('YunyingWin', { actId: RAIN })
  const greeting = textOf('xtxt') ?? ''
  storage.set(`${StorageKey.RedPaperGuide}#${RAIN}`, '1')
  const say = (content: string) =>
    playing.net.sendMsg(Ask.sayAcrossServers, { content, class_type: ClassTypeEnum.text, partner_code: 0, use_id: '' })
  say('大家好')
  await pass(1)
  expect([rain.isActive, zq.module.has(UIID.RedPaperWin)]).toEqual([false, false])
  say(Object.values(rain.getConfig().text ?? {})[1] ?? greeting)
  await pass(1)
  expect([rain.isActive, zq.module.has(UIID.RedPaperWin)]).toEqual([true, true])
  await pass(1)
  await openOne()
  expect([sent(Ask.eventAction).at(-1), rain.getCount()]).toEqual([{ id: RAIN, action: 1 }, 1])
  zq.module.remove(UIID.RedPaperWin, true)
  await pass(0.5)
  // Removing the window disposes of it, and onDispose calls endRain on the model; the request with
  // action 2 is the trace of that.
  expect([sent(Ask.eventAction).at(-1), rain.isActive]).toEqual([{ id: RAIN, action: 2 }, false])
})

test('the rain ends with its event, without a refused request', async () => {
  setHours(RAIN, -60, 60)
  storage.set(`${StorageKey.RedPaperGuide}#${RAIN}`, '1')
  const [content = ''] = Object.values(model(RAIN, RedPackRainModel).getConfig().text ?? {})
  playing.net.sendMsg(Ask.sayAcrossServers, { content, class_type: ClassTypeEnum.text, partner_code: 0, use_id: '' })
  await pass(2)
  expect(zq.module.has(UIID.RedPaperWin)).toBe(true)
  await openOne()
  const tips = vi.spyOn(zq.module, 'toast')
  playing.net.sendMsg(Ask.gmCommand, { command: `event ${RAIN} end` })
  await pass(2)
  expect([zq.module.has(UIID.RedPaperWin), zq.module.has(UIID.CommonGainWin)]).toEqual([false, true])
  expect([tips.mock.calls, playing.faults]).toEqual([[], []])
})

test.each([
  [true, 1, 0],
  [false, 0, 1],
])(
  'when the hours begin, a player at home (%s) is led to the rain, and another player sees a tip',
  async (isHome, led, told) => {
    vi.spyOn(zq.guide.logic, 'isInGuajiView').mockReturnValue(isHome)
    const opened = vi.spyOn(zq.module, 'open').mockReturnValue(true)
    const tips = vi.spyOn(zq.sysTipsMgr, 'addTips').mockImplementation(() => {})
    // The start lies 3 seconds ahead and the loop runs for 6, so the hours begin while the game is
    // being watched.
    setHours(RAIN, 3, 60)
    for (let left = 6; left > 0; left--) {
      await pass(1)
      zq.gms.dispatchEvent('GlobalPerSecond')
    }
    expect(opened.mock.calls.filter(([id]) => id === RAIN)).toHaveLength(led)
    expect(tips.mock.calls.filter(([{ data }]) => (data as { id?: number }).id === RAIN)).toHaveLength(told)
  },
)
