/*
 * Drives the guild war windows through a simulated player: most tests open a page, press buttons
 * and let time pass, then compare the windows, the requests sent and GuildWarModel. beforeEach
 * starts a new player for each test, and a test slows or withholds the answers through it. The
 * model has to be filled before a target can be picked, so tests that need one open GuildWarPage
 * first. Row layout and opening hours are checked without windows.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { CrossModel } from '../../app/CrossModel'
import { models, UIID, viewOfId } from '../../app/registry'
import { DAY } from '../../app/spans'
import { zq } from '../../app/zq'
import { BattleCtr } from '../../battle/BattleCtr'
import { Duel } from '../../battle/duels'
import { FightCache } from '../../battle/FightCache'
import { battleTypeOf } from '../../battle/FightConst'
import { fought } from '../../battle_view/samples'
import { FightSence } from '../../battle_view/scene/FightSence'
import { assets, game, Label, type Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { resources } from '../../framework/resources'
import { inFront, open, type Playing, pass, play, press, sent, until } from '../../playing'
import { XList } from '../../ui'
import { GuildWarModel, type WarMember } from './GuildWarModel'
import './GuildWarRaceView'
import { logWords } from './logWords'
import { rowsOf } from './rows'

let player: Playing
/** A player of the other guild who has all stars. */
function freshTarget() {
  // Both ids become strings first, so a number and a string with the same digits count as the same
  // guild.
  const isFree = ({ guild_id, star }: WarMember) =>
    String(guild_id) !== String(models.GuildModel.guild_id) && star === 0
  const all = [...GuildWarModel.ins.members.values()].flatMap((members) => [...members.values()])
  // With no match, find gives undefined and the destructuring throws, so a test that calls this
  // before the members have come stops here.
  const { guild_id, role_id } = all.find(isFree) as WarMember
  return { guild_id, role_id }
}

beforeEach(async () => {
  player = await play()
  zq.battleMgr = new BattleCtr()
  zq.fightCache = FightCache.ins
  // Runs the handlers of the cloud at once, start before middle, so that no test waits for an
  // animation. A missing cloud or handler is passed over.
  zq.gms.on('ShowLoadingCloud', (_, cloud) => {
    cloud?.startHandler?.run()
    cloud?.middleHandler?.run()
  })
})

test('a defender is challenged, fought, and there again afterwards', async () => {
  await assets.loadBundle('spine')
  await open('GuildWarPage')
  await press('btnEnter', 1)
  await open('GuildWarFightWin', freshTarget())
  // Takes the number before the press, because the model counts down with the challenge: 3 left
  // would become 2.
  const { left } = GuildWarModel.ins
  await press('btnGo3')
  expect([sent(Ask.fightInWar).length, GuildWarModel.ins.left]).toEqual([1, left - 1])
  await until(() => FightSence.ins?.pUnitMap.size)
  await pass(2)
  tap('BtnJump')
  // Either window will do, since the test doesn't settle who wins the skipped fight.
  await until(() => zq.module.has(UIID.ComSucWin) || zq.module.has(UIID.ComLoseWin))
  await pass(1)
  expect(inFront('aName')?.getComponent(Label)?.text).toMatch(/^宗门战/)
  await press('btnBlank', 2)
  await until(() => zq.module.has(UIID.GuildWarFightWin))
  // The target is remembered in lsDt only until its window is open again; after that it must be
  // null.
  expect([zq.module.has(UIID.GuildWarPage), GuildWarModel.ins.lsDt, player.faults]).toEqual([true, null, []])
})

test('advice after a defeat leads to a page that the last target does not cover', async () => {
  await open('GuildWarPage')
  await pass(1)
  const target = freshTarget()
  // The page was opened just to fill the model. Closing it keeps it out of the window count at the
  // end.
  zq.module.clear(true)
  await pass(0.5)
  const fight = { fightId: Duel.guildWar, returnUIID: UIID.GuildWarPage }
  // The sample result is changed in place: it becomes a guild war fight that returns to
  // GuildWarPage.
  const { fightType } = Object.assign(fought(2, battleTypeOf(Duel.guildWar)), fight)
  // Stands for a challenge made just before. On an ordinary return this target would bring its
  // window back, which must not happen on the way to the advice.
  GuildWarModel.ins.lsDt = target
  await open('ComLoseWin', { fightType, awards: [] })
  await press('btnAdvice', 3)
  const pages = zq.layerMgr.openList.map(viewOfId)
  expect([pages.length, pages[0], zq.module.has(UIID.GuildWarFightWin)]).toEqual([2, 'GuildWarPage', false])
})

test('the places are shown once all members have come, not with those whom a mate has just fought', async () => {
  await open('GuildWarPage')
  const base = GuildWarModel.ins.ownBase
  zq.module.clear(true)
  await pass(0.5)
  // Gives the model a base outside the page's own request. The page must not take this for the
  // complete list of members.
  GuildWarModel.ins.setBases(base)
  // Set only now, so that the first visit was still answered at normal speed. The places have to
  // stay hidden until the late answers are in.
  player.answersAfter = 2
  await open('GuildWarPage')
  await press('btnEnter')
  expect(named('placeView')?.active).toBeFalsy()
  await pass(3)
  expect(named('placeView')?.active).toBe(true)
})

test('a new day brings another guild to attack, and the page stays as it is', async () => {
  const page = await open('GuildWarPage')
  await press('btnEnter', 1)
  const { ins } = GuildWarModel
  const rival = () => ins.baseInfos.get(String(ins.ownBase?.attack_guild_id))?.guild_name
  // Gives an empty text while the places are hidden, so a name left in a hidden label can't pass
  // for a shown one.
  const shown = () => (named('placeView', page)?.active ? named('labName2', page)?.getComponent(Label)?.text : '')
  const before = rival()
  expect(shown()).toBe(before)
  await open('GuildWarFightWin', freshTarget())
  player.wait(DAY)
  await pass(2)
  expect([shown(), zq.module.has(UIID.GuildWarFightWin)]).toEqual([rival(), false])
  // Without this line the test would also pass if the rival had stayed the same.
  expect(rival()).not.toBe(before)
})

test('a tap before the first answer takes effect with the answer', async () => {
  player.answersAfter = 3
  const page = await open('GuildWarPage')
  // Only 1 of the 3 has passed after this tap, so the places are still hidden. They appear later
  // without a second tap.
  await press('btnEnter', 1)
  expect(named('placeView', page)?.active).toBeFalsy()
  await pass(3)
  expect(named('placeView', page)?.active).toBe(true)
})

test('a refused challenge is not remembered, and can be made again', async () => {
  await open('GuildWarPage')
  await open('GuildWarFightWin', freshTarget())
  player.isUnanswered = true
  await press('btnGo3')
  // The first request is still waiting for its answer, so this press must send nothing and the
  // count stays at 1.
  await press('btnGo3')
  expect(sent(Ask.fightInWar)).toHaveLength(1)
  // req_id ties the refusal to the waiting request. It clears the remembered target and lets the
  // next press send again.
  player.net.receive(Tell.tip, { req_id: Ask.fightInWar, tip_id: 900611, params: [] } as never)
  expect(GuildWarModel.ins.lsDt).toBe(null)
  await press('btnGo3')
  expect(sent(Ask.fightInWar)).toHaveLength(2)
})

test('the log shows names as they were typed, and stays the same after a second request', async () => {
  await open('GuildWarPage')
  await open('GuildWarLogWin')
  const { ins } = GuildWarModel
  const count = ins.allLogs.length
  expect(count).toBeGreaterThan(3)
  zq.proxy.guild.reqWarLog(models.GuildModel.guild_id)
  zq.proxy.guild.reqWarLog(models.GuildModel.guild_id)
  // An answer has to replace the stored log; if entries were appended, the length would exceed
  // count.
  expect(ins.allLogs).toHaveLength(count)
  const log = ins.allLogs.find(({ is_attack }) => is_attack === 1) as NonNullable<(typeof ins.allLogs)[0]>
  const member = ins.getMember(log)
  // Renames the member inside the model, because logWords takes names from there and not from the
  // log entry.
  Object.assign(member?.team_list.lead ?? {}, { name: '<b>甲' })
  // The invisible word joiner after the bracket keeps the typed name from being read as a markup
  // tag.
  expect(logWords(log, false)).toMatch(/^<\u2060b>甲击败/)
  expect(logWords({ ...log, rival_guild_id: 1, rival_role: 2 }, false)).not.toMatch(/undefined|\{\d\}/)
  expect(player.faults).toEqual([])
})

test('the log has all names, also after a window of a defender was open before', async () => {
  await open('GuildWarPage')
  await press('btnEnter', 1)
  await open('GuildWarDefendWin', freshTarget())
  zq.module.clear(true)
  await pass(1)
  await open('GuildWarPage')
  await open('GuildWarLogWin')
  await pass(1)
  const { allLogs } = GuildWarModel.ins
  expect(allLogs.length).toBeGreaterThan(3)
  // Finds lines with a name missing beside the verb: at the start, before a comma or at the end.
  expect(allLogs.map((one) => logWords(one, false)).filter((line) => /^击败|击败，|击败$/.test(line))).toEqual([])
})

test("a defender's window shows the present power", async () => {
  await open('GuildWarPage')
  const { guild_id } = models.GuildModel
  // The defender is the player, so the change of power below concerns this very window.
  await open('GuildWarDefendWin', { guild_id, role_id: Number(models.RoleModel.role_id) })
  const before = sent(Ask.warLog).length
  models.RoleModel.power = '123456789'
  await pass(1)
  expect([before, sent(Ask.warLog).length]).toEqual([1, 2])
})

// Nine members take 14 places in six rows; the five places left over hold undefined, which the
// test filters out before it compares the order.
test.each([
  [8, [1, 3, 3, 1]],
  [9, [1, 3, 3, 1, 3, 3]],
  [0, []],
])('%i stand in rows', (count, sizes) => {
  const rows = rowsOf(Array.from({ length: count }, (_, at) => at))
  expect([rows.map(({ length }) => length), rows.flat().filter((one) => one !== undefined)]).toEqual([
    sizes,
    Array.from({ length: count }, (_, at) => at),
  ])
})

test('the season decides before the clock', () => {
  const { ins } = GuildWarModel
  const now = zq.timer.getServerTime()
  const cross = { link_step: 0, dlc: 1, season: 1, season_begin: now - DAY, season_end: now + 9 * DAY }
  const isOpen = (more: object) => {
    // Builds the whole record anew, so no case inherits a change from the one before.
    CrossModel.ins.crossData = { ...cross, cross_step_days: [-1], ...more }
    return ins.isOpen()
  }
  // The second season ends just under a day from now, which already counts as closed.
  expect([isOpen({}), isOpen({ season_end: now + DAY - 1 }), isOpen({ cross_step_days: [2] })]).toEqual([
    true,
    false,
    false,
  ])
  expect(isOpen({ dlc: 0 })).toBe(false)
  expect([ins.transTime(93_000), ins.getTimeDec()]).toEqual([34_200, '00:30:00-23:30:00'])
  CrossModel.ins.crossData = { ...cross, cross_step_days: [0] }
  ins.setMy({ type: 2, fight_count: 0, role_list: [] })
  expect(ins.isOpen()).toBe(false)
})

test('the bracket shows the groups of the last 64', async () => {
  let view: Node | null = null
  resources.loadPrefabNode('gui/guildWar/GuildWarRaceView', (node) => {
    view = game.root.addChild(node)
  })
  await pass(0.5)
  // TypeScript doesn't follow the assignment inside the callback and still takes view for null,
  // hence the cast through unknown.
  const root = view as unknown as Node
  const groups = () => named('tab2', root)?.getComponent(XList)
  expect(groups()).toBeFalsy()
  // The groups exist only after this tab is chosen. If the list is missing, the assignment goes to
  // a spare object and the expectations below fail instead.
  Object.assign(named('tab', root)?.getComponent(XList) ?? {}, { selectedId: 1 })
  await pass(0.2)
  tap(named('btnLeft', root) as Node)
  tap(named('btnRight', root) as Node)
  expect(groups()?.selectedId).toBe(1)
  expect(groups()?.data).toHaveLength(8)
  // The node was added to the root by hand, so it's also removed by hand.
  root.destroy()
})
