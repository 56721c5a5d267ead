/*
 * Opens the season windows in a running client and checks what they show and which requests they
 * send. While `playing.isUnanswered` is set, a test plays the server itself and feeds in season
 * messages with `told`; tests that clear it work with answered requests instead. Windows are
 * reached by node names through small helpers that tap, read a label or read a list's rows. The
 * client and its models are shared by the whole run, so changes to them have to be undone, and
 * requests sent earlier still count.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../../proto'
import type { MessageBody } from '../../../app/registry'
import { models } from '../../../app/registry'
import { DAY } from '../../../app/spans'
import { zq } from '../../../app/zq'
import { BattleCmdType } from '../../../battle/fightCommands'
import { Label, type Node } from '../../../engine'
import { named, tap } from '../../../engine/testing'
import '../../../features'
import { open, type Playing, pass, play, sent } from '../../../playing'
import { TabBar, XList, XToggle } from '../../../ui'
import { uiidOf } from '../../../ui/names'
import { bandsOf } from '../ranks/ZiroDuvRankAwardWin'
import { TdhwMathStage } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { seasonStrip } from './strip'

const { Unkown, BaoMing, EndBaoMing, SafeBattle, HunBattle, EndMath } = TdhwMathStage
const SEASON = 13
const EVERY_DAY = [1, 2, 3, 4, 5, 6, 7]

let playing: Playing
const war = () => ZiroDuvMeetModel.ins
const tapOn = (name: string, page: Node) => tap(named(name, page) as Node)
/**
 * A date and time without an offset is read in the local time zone, so these tests don't depend on
 * the zone they run in. The result is in seconds, like the server's times.
 */
const at = (date: string) => new Date(date).getTime() / 1000
const wordsOf = (page: Node, name: string) => named(name, page)?.getComponent(Label)?.text
/**
 * A missing list gives the same empty array as a list without rows, so tests check for a number of
 * rows or for certain values.
 */
const rowsOf = (page: Node, name: string) => named(name, page)?.getComponent(XList)?.data ?? []

/**
 * Plays a season message with 600 seconds left in the stage and no sign-up yet. `more` is spread
 * last, so a test can override any of the defaults, as with `sign_num: 0`.
 */
function told(stage: number, more: Partial<MessageBody<typeof Tell.ziroDuvSeason>> = {}): void {
  const begun = { season: SEASON, start_time: zq.timer.getServerTime() - 3600, sign_num: 40 }
  playing.net.receive(Tell.ziroDuvSeason, { stage, time: 600, apply_time: 0, auto: 0, ...begun, ...more })
}

beforeAll(async () => {
  playing = await play()
})

// With `paiFace` at `HunBattle` the stages count as announced already, so no invitation opens over
// the window under test. The returned function runs after each test and closes what the test left
// open.
beforeEach(() => {
  playing.isUnanswered = true
  war().paiFace = HunBattle
  war().baoMingRoleIdTag = false
  return () => {
    zq.module.clear(true)
    playing.isUnanswered = false
  }
})

// 19 December 2026 is a Saturday. For a war on days 3 and 6 the steps back are 3, 4 and 3 days:
// the 16th, the 12th and the 9th. Season 4 has just three seasons before it, which ends the list
// there.
test.each([
  ['weekly', { stage: HunBattle, season: 4 }, [6], [1, 2, 3, 4, 5], ['11月28', '12月05', '12月12', '12月19'], '周6'],
  [
    'twice a week',
    { stage: HunBattle, season: 4 },
    [3, 6],
    [1, 2, 3, 4, 5],
    ['12月09', '12月12', '12月16', '12月19'],
    '周3',
  ],
  ['daily', { stage: BaoMing, season: 2 }, EVERY_DAY, [1, 2, 3], ['12月18', '12月19'], '周7'],
])('a %s war has its dates', (_, match, days, seasons, dates, next) => {
  const now = at('2026-12-19T15:00:00')
  // The start half a day ago lies before `now`, so the present season is dated today. It must not
  // be 0, because without a start no earlier dates are listed.
  expect(seasonStrip({ ...match, start_time: now - DAY / 2 }, days, now)).toEqual({
    searList: seasons,
    searTimeList: dates,
    nextOpenStr: next,
  })
})

test('seasons of last year, and unknown ones, are left out', () => {
  const now = at('2026-01-03T15:00:00')
  const match = { stage: HunBattle, season: 40, start_time: now }
  // The step back from 1 January reaches December, whose month number 11 is greater than January's
  // 0, and this ends the loop long before the limit of ten earlier seasons.
  expect(seasonStrip(match, EVERY_DAY, now).searTimeList).toEqual(['01月01', '01月02', '01月03'])
  // Without a start time there are no earlier seasons, which leaves the present one, 40, and the
  // next, 41.
  expect(seasonStrip({ ...match, start_time: 0 }, EVERY_DAY, now).searList).toEqual([40, 41])
})

test('officers sign up once all is fit, and see why not before', async () => {
  told(BaoMing, { sign_num: 0 })
  const page = await open('ZiroDuvSearonWin')
  tapOn('btnBaoMing', page)
  // The empty list also relies on no earlier test having sent a sign-up.
  expect([sent(Ask.signUpForZiroDuv), wordsOf(named('need1', page) as Node, 'labNeed')]).toEqual([
    [],
    '宗门周累计签到次数(0/5)',
  ])
  told(BaoMing)
  await pass(1)
  tapOn('btnBaoMing', page)
  // The flag is set with the request, before any answer, and marks that this player asked for the
  // sign-up.
  expect([sent(Ask.signUpForZiroDuv), war().baoMingRoleIdTag]).toEqual([[{ msg: 0 }], true])
  // A nonzero `apply_time` means that the guild is signed up. Together with the flag it opens the
  // window checked below.
  told(BaoMing, { apply_time: 99 })
  await pass(0.5)
  expect(zq.module.has(1882)).toBe(true)
  zq.module.remove(1882)
  await pass(0.5)
  tapOn('btnBaoMing', page)
  // This message sets `apply_time` back to 0, so now it is the stage alone that must keep the tap
  // from sending a request.
  told(EndBaoMing)
  await pass(1)
  tapOn('btnBaoMing', page)
  expect(sent(Ask.signUpForZiroDuv)).toHaveLength(1)
})

test('the player signs the guild up at once', async () => {
  told(BaoMing)
  const page = await open('ZiroDuvSearonWin')
  // Requests of earlier tests are still in the list, so only the difference counts.
  const before = sent(Ask.signUpForZiroDuv).length
  // The search starts at `baoMingView` because `rankView` has a toggle of the same name.
  tapOn('tgAuto', named('baoMingView', page) as Node)
  await pass(0.5)
  // One tap sends both the choice and a sign-up, as the sign-up stage is open. `auto` is 1
  // although no answer came, so the client sets it by itself.
  expect([sent(Ask.signUpByItself).at(-1), sent(Ask.signUpForZiroDuv).length - before, war().matchState.auto]).toEqual([
    { auto: 1 },
    1,
    1,
  ])
})

test('during the battle a guild that takes part may enter, and each rival is listed once', async () => {
  playing.isUnanswered = false
  zq.net.sendMsg(Ask.gmCommand, { command: 'ziroduv 4' })
  const page = await open('ZiroDuvSearonWin')
  zq.proxy.ziroDuv.reqTdhwRankGuild(war().matchState.season)
  await pass(0.5)
  const rivals = rowsOf(page, 'listGuild') as { guild_id: string }[]
  // A guild listed twice would make the set smaller than the list.
  expect([rivals.length, new Set(rivals.map(({ guild_id }) => guild_id)).size]).toEqual([9, 9])
  const clouds: unknown[] = []
  // The array serves as the listener's owner too, by which `off` finds it again below.
  zq.gms.on('ShowLoadingCloud', (_, cloud) => clouds.push(cloud), clouds)
  war().paiFace = Unkown
  const wasCalled = war().checkZiroDuvTipBattleView()
  // The check above has marked the stage as announced. Without this second reset the last check
  // would be false for that reason, and would prove nothing about a player who is entering.
  war().paiFace = Unkown
  tapOn('btnBaoMing', page)
  zq.gms.off('ShowLoadingCloud', null, clouds)
  expect(clouds).toHaveLength(1)
  // a player who is entering gets no invitation
  expect([wasCalled, war().checkZiroDuvTipBattleView()]).toEqual([true, false])
})

test('the last season shows its ranking, and other panels ignore its rows', async () => {
  playing.isUnanswered = false
  const page = await open('ZiroDuvSearonWin')
  const season = war().matchState.season ?? 0
  // 2 is `TdhwEvent.SearSel`, the choice of a season in the strip.
  zq.gms.dispatchEvent('ZiroDuvSettlementEvent', [2, season - 1])
  await pass(1)
  const rows = () => (rowsOf(page, 'listRank') as { season: number }[]).map((row) => row.season)
  expect([rows().length, new Set(rows())]).toEqual([9, new Set([season - 1])])
  // a repeated message changes nothing
  zq.proxy.ziroDuv.reqSeason(0)
  await pass(1)
  expect(new Set(rows())).toEqual(new Set([season - 1]))
  // The strip's last entry is one past the present season and has not begun, so the window goes
  // back to the sign-up panel.
  zq.gms.dispatchEvent('ZiroDuvSettlementEvent', [2, season + 1])
  await pass(1)
  expect(named('baoMingView', page)?.active).toBe(true)
})

test('only officers can choose before the sign-up that the guild joins by itself', async () => {
  told(Unkown)
  const page = await open('ZiroDuvSearonWin')
  const panel = named('rankView', page) as Node
  const { role_id } = models.RoleModel
  const own = models.GuildModel.memberList.get(String(models.GuildModel.guild_id))?.get(String(role_id))
  const post = own?.post ?? 0
  // Makes the player an ordinary member for a moment. The record belongs to the shared model, so
  // the old post is kept and put back below.
  Object.assign(own ?? {}, { post: 1 })
  const before = sent(Ask.signUpByItself).length
  tapOn('tgAuto', panel)
  // The refused tap must also leave the toggle unchecked, or it would show a choice that was never
  // sent.
  expect([sent(Ask.signUpByItself).length - before, named('tgAuto', panel)?.getComponent(XToggle)?.isChecked]).toEqual([
    0,
    false,
  ])
  Object.assign(own ?? {}, { post })
  tapOn('tgAuto', panel)
  expect(sent(Ask.signUpByItself).at(-1)).toEqual({ auto: 1 })
})

test('the announcement of a stage closes with the stage', async () => {
  told(SafeBattle)
  const page = await open('ZiroDuvTipBattleView')
  // The same stage told again must redraw the window and not close it.
  told(SafeBattle)
  await pass(0.5)
  // The first nine characters are the fixed words; the time after them changes and is cut off.
  expect([wordsOf(page, 'labTime')?.slice(0, 9), rowsOf(page, 'listItem').length]).toEqual(['距离玩法结束剩余：', 3])
  told(EndMath)
  await pass(0.5)
  expect(zq.module.has(1881)).toBe(false)
})

test('rankings ask once for each tab; awards go by bands', async () => {
  playing.isUnanswered = false
  // Counts from before the window opens, so that the request for its first tab is included.
  const asked = [Ask.ziroDuvGuildRanks, Ask.ziroDuvPeopleRanks].map((id) => sent(id).length)
  const page = await open('ZiroDuvRankWin')
  expect(rowsOf(page, 'listRank')).toHaveLength(9)
  const tabs = named('tabNode', page)?.getComponent(TabBar)
  // Goes back and forth, so that both tabs are shown again after their first request.
  for (const tab of [1, 0, 1]) {
    tabs?.setClickIndex(tab)
    await pass(0.3)
  }
  expect([Ask.ziroDuvGuildRanks, Ask.ziroDuvPeopleRanks].map((id, i) => sent(id).length - (asked[i] ?? 0))).toEqual([
    1, 1,
  ])
  // `rank` is the last place of a band, and the band begins after the row before it: 10 after 3
  // gives places 4 to 10.
  const rows = [1, 2, 3, 10, 99_999].map((rank) => ({ id: 1, cid: 1, rank, rank_award: [] }))
  expect(bandsOf(rows).map(({ rank }) => rank)).toEqual([
    [1, 1],
    [2, 2],
    [3, 3],
    [4, 10],
    [11, 99_999],
  ])
})

test('a report shows the winner, and plays the fight', async () => {
  playing.isUnanswered = false
  const { role_id, head, head_frame, role_name } = models.RoleModel
  const member = { role_id: String(role_id), head, head_frame, role_name, kill_count: 0, attack_count: 0 }
  const page = await open('ZiroDuvReportDetailWin', member)
  const reports = rowsOf(page, 'listReport') as { report: { uuid: string; time: number } }[]
  expect(reports).toHaveLength(4)
  const watched: unknown[][] = []
  // Kept so that the real method can be put back right after the tap; `zq.battleMgr` is shared
  // with other tests.
  const { checkVideo } = zq.battleMgr
  Object.assign(zq.battleMgr, { checkVideo: (...given: unknown[]) => watched.push(given) })
  tapOn('btnWatch', page)
  Object.assign(zq.battleMgr, { checkVideo })
  // Objects may have more fields than these, but the number of calls and of arguments must match.
  // `backUIID` names the windows to return to after the fight.
  expect(watched).toMatchObject([
    [
      reports[0]?.report.uuid,
      { [BattleCmdType.PerSetPage]: { res: { backUIID: [[uiidOf('ZiroDuvMeetWin')], [1886]] } } },
    ],
  ])
})

test('a ranking that stays open until the next day shows the new season', async () => {
  playing.isUnanswered = false
  const page = await open('ZiroDuvRankWin')
  // The distinct seasons of all rows, so one leftover row of the old season would make the last
  // check fail.
  const seasons = () => [
    ...new Set((rowsOf(page, 'listRank') as { info?: { season: number } }[]).map(({ info }) => info?.season)),
  ]
  const [season = 0] = seasons()
  playing.wait(DAY)
  await pass(1)
  expect(seasons()).toEqual([season + 1])
})
