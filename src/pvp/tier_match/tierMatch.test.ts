/*
 * Checks the rules for season times and hidden teams as plain functions, then plays the tier match
 * against a simulated server. The tests of the match start from a new player, feed in server
 * messages or press buttons, and read the result from the model, the badges or the open windows.
 * Messages to the server are answered without a pause, whereas windows need some time to pass
 * before they show or close.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { Claim } from '../../app/claims'
import { JADE } from '../../app/items/things'
import { ModuleId, UIID } from '../../app/registry'
import { DAY, HOUR } from '../../app/spans'
import { zq } from '../../app/zq'
import { Label, RichText } from '../../engine'
import { named } from '../../engine/testing'
import { FormModel } from '../../formations/FormModel'
import { ExpEnterMgr } from '../../home/awards/ExpEnterMgr'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { hideCode, isHidden } from './hiding'
import { seasonAt } from './seasons'
import { TierMatchModel } from './TierMatchModel'
import { TierMatchOrderModel } from './TierMatchOrderModel'
import { TierMatchOrderVar, TierMatchVal } from './TierMatchVal'

const { Keys, Red } = TierMatchVal

/**
 * Replaced before each test of the match; the tests of the rules run without it.
 */
let player: Playing
/**
 * A function, so that each use reads the instance of that moment and not the one at import.
 */
const model = () => TierMatchModel.ins
const command = (text: string) => zq.net.sendMsg(Ask.gmCommand, { command: text })
const text = (name: string) => inFront(name)?.getComponent(Label)?.text

/** Places the player's partners in three teams. */
function lineUp(): void {
  const codes = [...FormModel.ins.getMain().getOptionalCards()].map(({ code }) => code)
  // Three codes go to each team: 104 takes the codes at 0 to 2, 105 those at 3 to 5, and 106 those
  // at 6 to 8. The slices don't overlap, so no entry is placed twice. Places count from 1.
  for (const [at, formation_id] of [104, 105, 106].entries()) {
    const formation_data = codes.slice(at * 3, at * 3 + 3).map((value, place) => ({ key: place + 1, value }))
    zq.net.sendMsg(Ask.saveWonderFormation, {
      formation_id,
      role: 6,
      formation_data,
      beauties_data: [],
      fairies_data: [],
      matrixs_data: [],
    })
  }
}

describe('rules', () => {
  // Months count from 0 in Date, and the result is divided by 1000 because the rules work in
  // seconds.
  const monday = new Date(2025, 5, 23).getTime() / 1000
  // Weekday 3 has a season that begins at 10 o'clock and lasts two hours.
  const wednesdays = { 3: [10 * HOUR, 2 * HOUR] } as const
  // The columns are the days after Monday, the seconds into that day, and the expected start
  // counted from Monday. On Wednesday at 20 o'clock the season that ended at 12 is over, so the
  // next one starts 2 + 7 = 9 days after Monday.
  test.each([
    ['Monday: two days ahead', 0, 12 * HOUR, 2 * DAY + 10 * HOUR],
    ['Wednesday morning: later today', 2, 9 * HOUR, 2 * DAY + 10 * HOUR],
    ['Wednesday: it runs', 2, 11 * HOUR, 2 * DAY + 10 * HOUR],
    ['Wednesday evening: next week', 2, 20 * HOUR, 9 * DAY + 10 * HOUR],
    ['Friday: next week', 4, HOUR, 9 * DAY + 10 * HOUR],
  ])('the season on %s', (_, day, seconds, start) => {
    const midnight = monday + day * DAY
    expect(seasonAt(wednesdays, midnight + seconds, midnight)).toEqual([monday + start, monday + start + 2 * HOUR])
  })

  test('hidden teams are digits from the right', () => {
    // hideCode counts places from 1 at the right and fills a gap with 0: place 3 set in '1' gives
    // '101', and place 1 cleared in '101' gives '100'.
    expect([hideCode('', 1, 1), hideCode('1', 3, 1), hideCode('101', 1, 0)]).toEqual(['1', '101', '100'])
    // isHidden counts from 0 instead, so place 0 is the rightmost digit. Without a place, one
    // hidden team is enough for true.
    expect([0, 1, 2, undefined].map((place) => isHidden('101', place))).toEqual([true, false, true, true])
    expect(isHidden('')).toBe(false)
  })
})

describe('the match', () => {
  beforeEach(async () => {
    player = await play()
  })

  test('the model counts the remaining matches, and shows badges', () => {
    expect(model().getFormationId(Keys.Form1)).toBe(104)
    // The values travel as a server message, so the model's own handling updates the counts and
    // badges under test.
    const set = (values: object) =>
      player.net.receive(Tell.moduleData, { type: 243, op: 0, data: values, strings: [] } as never)
    // The numbers in these tests fit five free matches a day: 5 + 0 bought - 7 played would be -2,
    // but 0 is shown.
    set([{ key: Keys.MatchTimes, value: 7 }])
    expect([model().leftTimes, Number(dot(Red.matchNum))]).toEqual([0, 0])
    // Three bought matches give 5 + 3 - 7 = 1, and two of five purchases are left.
    set([{ key: Keys.BuyTimes, value: 3 }])
    expect([model().leftTimes, model().leftPurchases, Number(dot(Red.matchNum))]).toEqual([1, 2, 1])
    set([
      { key: Keys.GradeId, value: 3 },
      { key: Keys.SeasonMaxGradeId, value: 6 },
    ])
    expect([model().curGrade, Number(dot(Red.gradeGift))]).toEqual([3, 1])
    set([{ key: Keys.AttackedState, value: 1 }])
    expect(Number(dot(Red.challenged))).toBe(1)
  })

  test('a page that stays open over midnight shows the bought matches that are left', async () => {
    const { state, player: own } = player.visitor
    state.items[JADE] = 1000
    own.set(ModuleId.TierMatchModel, { [Keys.MatchTimes]: 5 })
    const page = await open('TierMatchPage')
    for (let purchase = 0; purchase < 2; purchase++) {
      await press('addBtn')
      await press('btnSure')
    }
    // Takes the digits directly before a "<", which is the number that ends a coloured part of the
    // rich text.
    const shown = () =>
      ['labMatch', 'labBuy'].map((name) => /\d+(?=<)/.exec(named(name, page)?.getComponent(RichText)?.text ?? '')?.[0])
    const before = shown()
    // The page is not opened again, so it must notice the new day itself. The 5 played matches are
    // forgotten while the 2 bought ones stay: 5 + 2 = 7, and the purchases left remain 3.
    player.wait(DAY)
    await pass(1)
    expect([before, shown()]).toEqual([
      ['2', '3'],
      ['7', '3'],
    ])
  })

  test('from the page into one fight, which covers the window', async () => {
    // Takes the place of the real battle, so the test can count the calls and no fight covers the
    // window.
    const fight = vi.fn()
    zq.battleMgr = { ...zq.battleMgr, battleMultTeamPvP: fight } as never
    await open('TierMatchPage')
    // without three teams the line-up page opens
    await press('matchBtn')
    // No rival was requested, and the button is no longer in front because the line-up page lies
    // over it.
    expect([sent(Ask.findTierRival), inFront('matchBtn')]).toEqual([[], null])
    zq.module.clear(true)
    await open('TierMatchPage')
    lineUp()
    await press('matchBtn')
    expect(zq.module.has(UIID.TierMatchingWin)).toBe(true)
    // The countdown has just begun, so it still shows a number from 10 to 19.
    expect(text('labTime')).toMatch(/倒计时：1\d/)
    // The second press must not start a second fight.
    await press('btnEnter')
    await press('btnEnter')
    expect(fight).toHaveBeenCalledTimes(1)
    // The second argument holds the formations in the order in which they fight.
    expect(fight.mock.calls[0]?.[1]).toEqual([104, 105, 106])
    expect(zq.module.has(UIID.TierMatchingWin)).toBe(true)
    // this fight never starts
    await pass(5)
    expect(zq.module.has(UIID.TierMatchingWin)).toBe(false)
    expect(player.faults).toEqual([])
  })

  test('a match that no longer exists closes its window', async () => {
    lineUp()
    zq.proxy.tierMatch.reqMatch()
    await open('TierMatchingWin')
    // A rival with id 0 stands for a match that is gone. The window has to be open already, since
    // its reaction is what the test checks.
    player.net.receive(Tell.tierRival, { id: '0', hide: '', rating: 0 })
    await pass(0.5)
    expect(zq.module.has(UIID.TierMatchingWin)).toBe(false)
  })

  test('records come once, and anew after a lost connection', async () => {
    const record = { result: 1, report_type: 1, time: 5, name: '甲', id: 1, from_order: 3, to_order: 3, uid: '' }
    // the record arrives once more, with all its fights
    player.net.receive(Tell.tierLog, record as never)
    await open('TierMatchRecordWin')
    // A record that came before the list was requested is not kept.
    expect(model().record_list).toEqual([])
    for (let more = 0; more < 101; more++) {
      player.net.receive(Tell.tierLog, { ...record, time: more } as never)
    }
    // Of the 101 records with times 0 to 100 only the last 100 stay, so the first one now has time
    // 1.
    expect([model().record_list.length, model().record_list[0]?.time]).toEqual([100, 1])
    // The list was already requested when the window opened, so a further request is refused.
    expect(zq.proxy.tierMatch.reqLog()).toBe(false)
    // Records may have been missed while offline, so the list is emptied and requested a second
    // time.
    zq.gms.dispatchEvent('GameReconnectSuc')
    expect([sent(Ask.tierLog).length, model().record_list.length]).toEqual([2, 0])
  })

  test('a new season forgets the old one', async () => {
    command('tiermatch 12')
    ExpEnterMgr.ins.isAllPopDone = true
    player.net.receive(Tell.tierGradeInherited, { orig_rating: 12, rating: 6 })
    // The grade and the hidden teams are reset, but the formations stay: Form2 is still 105.
    expect([model().get(Keys.GradeId), model().get(Keys.HideLineId), model().get(Keys.Form2)]).toEqual([
      0,
      undefined,
      105,
    ])
    await pass(0.5)
    expect(text('labGrade1')).toBe('玄铁 1星')
  })

  test('the pass shows due awards, and claims them all at once', async () => {
    const order = TierMatchOrderModel.ins
    const [first, second] = order.levels
    player.visitor.player.set(ModuleId.TierMatchOrderModel, { [TierMatchOrderVar.Keys.MatchNum]: 4 })
    player.wait(0)
    // After four matches the first level can be claimed. The second already counts as claimed,
    // though nothing was claimed in this test.
    expect([first && order.getFreeState(first), second && order.getFreeState(second)]).toEqual([
      Claim.ready,
      Claim.claimed,
    ])
    await open('TierMatchOrderWin')
    expect(inFront('listView')?.getComponent(XList)?.data).toHaveLength(20)
    // The paid award of the same level stays pending, although its free award is ready.
    expect(first && order.getPayState(first)).toBe(Claim.pending)
    // The request names no level; the answer has arrived by the next line, and the badge falls to
    // 0.
    zq.proxy.tierMatch.reqOrderAward()
    expect([first && order.getFreeState(first), Number(dot(TierMatchOrderVar.Red.order))]).toEqual([Claim.claimed, 0])
  })
})
