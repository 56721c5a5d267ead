/*
 * Exercises the escort rules and screens at two levels. The first tests call plain functions with
 * small numbers. The page tests start a playing session, press buttons and compare what the screen
 * shows with the model, the badges and the requests sent. `player` is shared and holds the current
 * session, so a test that needs one must have it assigned first, by the setup or by itself. The
 * helpers are functions because the model, the boxes and the badges change while a test runs.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { boxOf } from '../../../world/handlers/guild/escort/territories'
import { EscortTip, KEY } from '../../../world/tables/guild/escort'
import { Answers } from '../../app/Answers'
import { requests } from '../../app/requests'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { BattleCtr } from '../../battle/BattleCtr'
import { FightCtr } from '../../battle/FightCtr'
import type { FightReport } from '../../battle/fightRecords'
import { game, Label, type Node, RichText } from '../../engine'
import { named, tap } from '../../engine/testing'
import { resources } from '../../framework/resources'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { CostTipMgr } from '../../ui/tips/CostTipMgr'
import { GuildModel } from '../GuildModel'
import { changeOf } from './boxState'
import { BoxState, type EscortBox, type EscortMember, GuildTransNewModel } from './GuildTransNewModel'
import { awardOf, GuildTransVal, waitAfter, wayOf } from './rules'

const { Keys, Red } = GuildTransVal
let player: Playing
const model = () => GuildTransNewModel.ins
const home = () => Number(GuildModel.ins.guild_id)
const textOf = (name: string) => inFront(name)?.getComponent(Label)?.text
const lit = (red: number) => Number(dot(red))
const boxes = (): EscortBox[] => [...(model().boxList.get(String(home()))?.values() ?? [])]
/**
 * The cast hides the undefined that `find` gives when no box is in this state; a test then fails
 * at its first use of the box.
 */
const boxIn = (state: number): EscortBox => boxes().find((box) => model().getBoxState(box) === state) as EscortBox

test('boxes move at the pace of their carrier, and stop at the end of the track', () => {
  // With `move_is_grab` 0 the box runs down to 0, with 1 it runs up to the length of the track. At
  // 100 per second, two seconds after the start it stands at 500 - 200 = 300, and a robbed one
  // after three seconds at 500 + 300 = 800.
  const move = { pos: 500, move_begin_time: 100, move_num: 9, move_is_grab: 0 }
  // behind the end of the list its last entry counts: 10 seconds for 1000
  expect(wayOf(move, 1000, [5, 10], 102)).toEqual({ speed: 100, at: 300, left: 3, total: 5 })
  // A clock that is still before `move_begin_time` must not move the box backwards, so it stays at
  // its starting place.
  expect(wayOf(move, 1000, [5, 10], 50).at).toBe(500)
  expect(wayOf(move, 1000, [5, 10], 999)).toMatchObject({ at: 0, left: 0 })
  expect(wayOf({ ...move, move_is_grab: 1 }, 1000, [5, 10], 103)).toMatchObject({ at: 800, left: 2 })
  expect(wayOf({ ...move, move_is_grab: 1 }, 1000, [5, 10], 999)).toMatchObject({ at: 1000, left: 0 })
  // Count 1 takes the first entry, 60. Count 0 has no entry of its own and gets the last one, 120,
  // just as 9 does.
  expect([0, 1, 2, 9].map((count) => waitAfter([60, 120], count, 100, 100))).toEqual([120, 60, 120, 120])
})

test('a place behind all bands has the awards of the last one', () => {
  // Both ends of a band belong to it: places 2 and 5 fall into [2, 5], and 9 is past it.
  const rows = [1, 2].map((count) => ({ rank_award: [[5, count]] as const }))
  const bands = [[1, 1] as const, [2, 5] as const]
  expect([1, 2, 5, 9].map((place) => awardOf(bands, rows, place)[0]?.[1])).toEqual([1, 2, 2, 2])
})

test('an answer takes the place of the one before, also when both were on their way', () => {
  const list = new Answers<number>()
  // `end()` closes an answer, and the next `add` starts a new list. Without that the second round
  // would leave 1, 2, 1, 2.
  for (const _ of [1, 2]) {
    list.add(1)
    list.add(2)
    list.end()
  }
  expect(list.list).toEqual([1, 2])
  // An answer without entries is still an answer, so it empties the list.
  list.end()
  expect(list.list).toEqual([])
  // the rest of the list is lost with the connection, and the whole list is sent again
  list.add(1)
  // Drops the half-received answer; otherwise the 1 from before would stay in front of the new 1
  // and 2.
  requests.lost()
  list.add(1)
  list.add(2)
  list.end()
  expect(list.list).toEqual([1, 2])
})

test('changes of a box are reported while its window is open', () => {
  const box = (type: number, move_role_id: number) => ({ type, move_role_id }) as EscortBox
  const changes = [
    [box(1, 0), box(1, 5), 900517, false],
    [box(1, 5), box(1, 0), 900518, false],
    [box(1, 5), box(0, 0), 900519, true],
    [box(1, 0), box(2, 0), 900520, true],
    [box(1, 0), box(1, 0), 0, false],
  ] as const
  // `isOver` is true in the two rows where the type changes, 1 to 0 and 1 to 2, even if the
  // carrier drops to 0 as well. A change of carrier alone gives a tip but leaves the box open, and
  // no change gives tip 0.
  for (const [before, now, tip, isOver] of changes) {
    expect(changeOf(before, now)).toEqual({ tip, isOver })
  }
})

describe('on the page', () => {
  beforeEach(async () => {
    player = await play()
    zq.battleMgr = BattleCtr.Ins
    await open('GuildTransPage')
    await pass(0.5)
    // Pressed only when shown, so the setup works with and without a window that has this button.
    if (inFront('btnBlank')) {
      await press('btnBlank')
    }
  })

  test('the player carries a box home, and gets the award on arrival', async () => {
    const box = boxIn(BoxState.waiting)
    expect(lit(Red.carry)).toBe(1)
    // Looks for the button inside the node of this box, because the name `btnBox` alone does not
    // tell the boxes apart.
    tap(named('btnBox', named(`box${box.idx}`) as Node) as Node)
    await pass(0.5)
    expect(textOf('labBox')).toBe(model().getBoxCfg(box)?.name)
    await press('btnRob')
    expect([model().myBox?.idx, lit(Red.carry), model().targetPro]).toEqual([box.idx, 0, 0])
    player.wait(model().getParam(model().myBox as EscortBox).leftTime)
    // The clock was moved by the whole remaining time, so the tick is sent by hand to make the
    // arrival noticed. The award must then be claimed exactly once.
    zq.gms.dispatchEvent('GlobalPerSecond')
    await pass(1)
    expect([model().myBox, model().targetPro, sent(Ask.claimEscortAward).length]).toEqual([undefined, 1, 1])
    expect([lit(Red.task), player.faults]).toEqual([1, []])
  })

  test("a robbery plays the server's fight; after a refusal the player can try again", async () => {
    const reports: FightReport[] = []
    // Catches the report instead of playing the fight, so its result and seed can be compared with
    // the server's log below.
    vi.spyOn(FightCtr.ins, 'onReceiveData').mockImplementation((report) => void reports.push(report as FightReport))
    const rival = [...model().boxList.keys()].length
    expect(rival).toBeGreaterThan(0)
    await press('btnRob')
    await press('btnGo')
    const there = String(model().transGuildId)
    expect(there).not.toBe(String(home()))
    // A `move_role_id` of 0 means that nobody carries the box, so this picks one that is on its
    // way.
    const moving = [...(model().boxList.get(there)?.values() ?? [])].find(({ move_role_id }) => move_role_id)
    tap(named('btnBox', named(`box${moving?.idx}`) as Node) as Node)
    await pass(0.5)
    // Holds back the answer, so the second press comes while the first request is still open and
    // must send nothing.
    player.isUnanswered = true
    await press('btnRob')
    await press('btnRob')
    expect(sent(Ask.takeEscortBox)).toHaveLength(1)
    // The refusal is delivered by hand. Its `req_id` names the request it belongs to, and this is
    // what lets the later press through.
    player.net.receive(Tell.tip, { req_id: Ask.takeEscortBox, tips_id: EscortTip.noBox } as never)
    expect(model().updateDelay).toBe(0)
    player.isUnanswered = false
    await press('btnRob')
    const [{ playerinfos } = {} as FightReport] = reports
    const told = player.visitor.state.battles.at(-1)?.uuid ?? ''
    const settled = player.visitor.world.battleLogs.get(told) as { result: number; begin_seed: number }
    expect([playerinfos.result, playerinfos.seed]).toEqual([settled.result, settled.begin_seed])
    // Reads the box from the server's world, not from the client's model: the player is its
    // carrier exactly when the logged result is 1.
    const box = boxOf(player.visitor.world as never, Number(there), moving?.idx ?? 0)
    expect(box?.carrier === player.visitor.state.role_id).toBe(settled.result === 1)
    vi.restoreAllMocks()
  })

  test('records and members show the events, and the last button returns home', async () => {
    await press('btnRecord')
    expect(inFront('listView')?.getComponent(XList)?.data.length).toBeGreaterThan(0)
    await press('btnGo')
    expect(model().isOwnGuild(model().transGuildId)).toBe(false)
    await press('btnBack')
    expect(model().isOwnGuild(model().transGuildId)).toBe(true)
    // a guild that no longer exists
    zq.gms.dispatchEvent('GuildTransChangeGuild', { go_guild: 5 })
    await pass(0.5)
    // The page falls back to the player's own territory, where there is nothing to return from and
    // the button is gone.
    expect([model().isOwnGuild(model().transGuildId), !!inFront('btnBack')]).toEqual([true, false])
    await press('btnIcon')
    expect(inFront('listMember')?.getComponent(XList)?.data.length).toBeGreaterThan(3)
    expect(player.faults).toEqual([])
  })

  test('a member who arrives while the list is open counts one more box', async () => {
    await press('btnIcon')
    const rows = () => inFront('listMember')?.getComponent(XList<EscortMember>)?.data ?? []
    const [member] = rows() as [EscortMember]
    const box = { ...boxIn(BoxState.waiting), move_role_id: member.role_id, move_num: 0, move_is_grab: 0 }
    const { totleTime } = model().getParam(box)
    // Chooses the start so that the trip ends four to five seconds from now. With a total of 60 at
    // time 1000 it starts at 944 and ends at 1004: still on its way after half a second, over
    // after the six that follow.
    const move_info = { ...box, move_begin_time: Math.ceil(zq.timer.getServerTime() + 4 - totleTime) }
    model().setMemberTrans({ ...member, move_info, act: 1 })
    await pass(0.5)
    // Searches again on each call, so the test doesn't hold on to a row that the list may have
    // replaced.
    const shown = () => rows().find(({ role_id }) => role_id === member.role_id)
    expect([shown()?.move_num, !!shown()?.move_info]).toEqual([member.move_num, true])
    await pass(6)
    // The test delivers no further message, so the count goes up and `move_info` disappears
    // through the passing of time alone.
    expect([shown()?.move_num, !!shown()?.move_info]).toEqual([member.move_num + 1, false])
  })

  test('when the day is over, only the notice is left, and no badge calls', async () => {
    player.visitor.ask(Ask.gmCommand, { command: 'clock 23:30' })
    player.wait(60)
    await pass(1)
    expect([model().open, inFront('nodeNull')?.activeInHierarchy, !!inFront('nodeScene')]).toEqual([false, true, false])
    expect([Red.carry, Red.records, Red.robbed, Red.treasure].map(lit)).toEqual([0, 0, 0, 0])
  })

  test('cards are turned one at a time; a refusal frees the others', async () => {
    // Hands out keys first, so that a lack of them can't be what stops a press.
    player.visitor.ask(Ask.gmThings, { items: [{ key: KEY, value: 5 }] })
    await open('GuildTreasureWin')
    await pass(0.5)
    player.isUnanswered = true
    await press('btnOneKey')
    await press('btnOneKey')
    expect(sent(Ask.openTreasure)).toHaveLength(1)
    player.net.receive(Tell.tip, { req_id: Ask.openTreasure, tips_id: 900002 } as never)
    player.isUnanswered = false
    await press('btnCard')
    await pass(1)
    // The second request proves that the refusal of `btnOneKey` also released the single card.
    expect(sent(Ask.openTreasure)).toHaveLength(2)
    expect(player.faults).toEqual([])
  })

  test('new records appear while the list is open', async () => {
    await open('GuildTransRecordWin')
    // Counted beforehand, because opening the window may already have asked; only the one extra
    // request matters.
    const before = sent(Ask.escortRecords).length
    player.net.receive(Tell.escortNews, { type: GuildTransVal.Alert.record })
    await pass(0.5)
    expect(sent(Ask.escortRecords)).toHaveLength(before + 1)
    expect(model().recordRed).toBe(false)
  })

  test('the price of a box is shown with the remaining keys', async () => {
    await open('GuildTreasureWin2')
    await pass(0.5)
    const button = inFront('btnOne') as Node
    const price = () => named('labCost', button)?.getComponent(RichText)?.text
    const keys = player.visitor.player.count(KEY)
    // The brackets are the ends of the surrounding rich text tags. They pin the whole number, so 5
    // does not match 15.
    expect(price()).toContain(`>${keys}<`)
    await press('btnOne')
    expect(price()).toContain(`>${keys - 1}<`)
  })

  test('the ranking and the roll of news stand on other screens', async () => {
    let ranking: Node | null = null
    resources.loadPrefabNode('gui/guild/GuildTransRankView', (node) => {
      ranking = game.root.addChild(node)
    })
    await pass(0.5)
    // The compiler doesn't follow the assignment inside the callback and still takes `ranking` for
    // null, hence the cast.
    const view = ranking as Node | null
    expect(named('list', view ?? undefined)?.getComponent(XList)?.data).toHaveLength(3)
    view?.destroy()
    // 516 is the id under which the escort page is registered; with it removed, the news has to
    // appear without that page.
    zq.module.remove(516)
    CostTipMgr.init()
    // The name contains a tag on purpose: it must come out as plain characters in the label.
    player.net.receive(Tell.tip, { tip_id: EscortTip.arrived, req_id: 0, params: ['<b>云'] } as never)
    await pass(1)
    expect(named('labTip')?.getComponent(Label)?.text).toBe('<b>云将宝箱送入宗门宝库！')
    await pass(4)
    expect([named('labTip'), player.faults]).toEqual([null, []])
  })
})

test('without a guild nothing calls', async () => {
  player = await play()
  await open('GuildTransPage')
  GuildModel.ins.guild_id = ''
  // Works out the badges at once, so the zeros below reflect the missing guild and not an earlier
  // state.
  workOutBadges(model())
  expect(Object.values(Red).map(lit)).toEqual([0, 0, 0, 0, 0, 0])
  expect(model().value(Keys.trans_count)).toBe(0)
})
