/*
 * Plays the guild's free fights from end to end through a simulated player: matching, fighting,
 * results, the run of all fights, records, ranking, quotas and packs. Each test starts from a new
 * player made in the setup, taps nodes by name, lets time pass with pass or until, and then reads
 * the open windows, the models and the requests that were sent. The models are shared with the
 * app, so a test may set their data directly to reach a state that would take long to play.
 * Several tests end by checking that the player met no faults.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { models, shared, UIID } from '../../app/registry'
import { requests } from '../../app/requests'
import type { HostBridge } from '../../app/services'
import { zq } from '../../app/zq'
import { BattleCtr } from '../../battle/BattleCtr'
import { FightCache } from '../../battle/FightCache'
import { FightSence } from '../../battle_view/scene/FightSence'
import { isFree } from '../../commerce/PackCell'
import { assets, Label, type Node } from '../../engine'
import { named, tap, tapAtOnce } from '../../engine/testing'
import { dot, inFront, open, type Playing, pass, play, press, sent, until } from '../../playing'
import { XList } from '../../ui'
import { GuildFreepkVal } from './GuildFreepkVal'
import { packsOnSale } from './packs'

let player: Playing
/**
 * A node that is not found counts as hidden, and so does one whose parent is switched off.
 */
const isShown = (name: string) => !!inFront(name)?.activeInHierarchy
const textOf = (name: string) => inFront(name)?.getComponent(Label)?.text

beforeEach(async () => {
  player = await play()
  zq.battleMgr = new BattleCtr()
  zq.fightCache = FightCache.ins
  // The handlers that a loading cloud carries run at once here, so whatever waits for them goes on
  // without the cloud.
  zq.gms.on('ShowLoadingCloud', (_, cloud) => {
    cloud?.startHandler?.run()
    cloud?.middleHandler?.run()
  })
  await assets.loadBundle('spine')
})

test('the team fights with the strength that it has left in the match', () => {
  const { GuildFreepk2Model: match, FormModel } = models
  const team = () => FormModel.getOneCopy(91)?.getMembers(true) ?? []
  const power = () => Number(FormModel.getOneCopy(91)?.power)
  const [first] = team()
  const code = first?.code ?? 0
  const usual = power()
  // With nothing at keys 2 and 3 the team keeps its usual power, which gives the baseline for the
  // ratios below.
  match.setDatas({ 1: 5, 2: 0, 3: '0', 6: 0, 7: 0 }, true)
  match.prepareMyTeam(true)
  const whole = Number(first?.getAttributes().getBasicValue(1001))
  expect([usual > 0, power()]).toEqual([true, usual])
  match.setDatas({ 1: 5, 2: 25, 3: '20', 6: 0, 7: 0, [code]: 5000 }, true)
  // A weakness of 30 leaves 0.7 of the strength, and a boost of 20 multiplies that by 1.2, which
  // gives 0.84.
  expect([match.getVigorAttenuation(), match.weakness, match.boost]).toEqual(['0.84', 30, 20])
  // New match data reaches the attributes only through this call, so the team is prepared again
  // before they are read.
  match.prepareMyTeam(true)
  expect(Number(first?.getAttributes().getBasicValue(1001)) / whole).toBeCloseTo(0.84)
  expect(power() / usual).toBeCloseTo(0.84)
  // The entry under the member's code was 5000, and it shows up as half of the HP.
  expect(first?.getHpRate()).toBeCloseTo(0.5)
  expect(match.getHpPercent()).toBeLessThan(1)
})

test('a fight begins at the camp, shows its result, and returns to the camp', async () => {
  await open('GuildMainPage')
  await press('btnWuzi', 1)
  await press('matchBtn', 1)
  expect(zq.module.has(UIID.GuildFreePkSelectWin)).toBe(true)
  const cell = named('rival0') as Node
  tap(named('tgAuto') as Node)
  await pass(0.5)
  tap(named('pkBtn', cell) as Node)
  // The result is sent before its window opens, so the two waits follow that order. Either window
  // ends the second wait, and the victory is checked afterwards.
  await until(() => sent(Ask.endMeleeFight).length > 0)
  await until(() => zq.module.has(UIID.GuildFreePkSucWin) || zq.module.has(UIID.GuildFreePkLoseWin))
  await pass(1)
  const isWon = zq.module.has(UIID.GuildFreePkSucWin)
  expect([textOf('scNum')?.startsWith('积分+'), isWon]).toEqual([true, true])
  await press('btnBlank', 2)
  // Closing the result restores both the camp and its list of opponents, not the camp alone.
  expect([zq.module.has(UIID.GuildFreePkMain), zq.module.has(UIID.GuildFreePkSelectWin)]).toEqual([true, true])
  expect(player.faults).toEqual([])
})

test('the camp closes after the last opponent was beaten without a replay, and the ranking has the guild', async () => {
  const { GuildFreepk2Model: match, GuildFreepkModel } = models
  const { state, world } = player.visitor
  await open('GuildFreePkMain')
  await press('matchBtn', 1)
  GuildFreepkModel.skipsFights = true
  // All players of the world are marked as beaten beforehand, so that the one fight below finishes
  // the match.
  Object.assign(state.melee ?? {}, { beaten: [...world.players.keys()] })
  tap(named('pkBtn', named('rival0') as Node) as Node)
  await until(() => zq.module.has(UIID.GuildFreePkSucWin))
  await pass(1)
  await press('btnBlank', 1)
  // The first tap closes the result and the end of the match appears; the second tap then leads to
  // the bare camp.
  expect([match.isMatched, zq.module.has(UIID.GuildFreePkEndWin)]).toEqual([false, true])
  await press('btnBlank', 1)
  expect([zq.module.has(UIID.GuildFreePkSelectWin), zq.layerMgr.topPage]).toEqual([false, UIID.GuildFreePkMain])
  await press('btnTabGuild')
  const [best] = (inFront('listView')?.getComponent(XList)?.data ?? []) as { row?: { guild_name?: string } }[]
  // The own place has to end in a number, which shows that the player's guild is ranked.
  expect([best?.row?.guild_name, textOf('labMyIndex')]).toEqual([expect.any(String), expect.stringMatching(/第\d+名$/)])
  expect(player.faults).toEqual([])
})

test('after a fight that was left early the camp opens again, or the end of the match is shown', async () => {
  // The first round leaves a fight while the match goes on; in the second round the match ends
  // during the fight.
  for (const isOver of [false, true]) {
    await open('GuildMainPage')
    await press('btnWuzi', 1)
    await press('matchBtn', 1)
    tap(named('pkBtn', named('rival0') as Node) as Node)
    // The fight is left only once its scene is staged, not while it is still being set up.
    await until(() => FightSence.ins?.isStaged)
    if (isOver) {
      models.GuildFreepkModel.endMatch({ name: '甲', award: [] } as never)
    }
    tap('BtnSplit')
    await pass(2)
    // Both rounds return to the camp with its opponents; only the second one also shows the end
    // window.
    expect([
      zq.layerMgr.topPage,
      zq.module.has(UIID.GuildFreePkSelectWin),
      zq.module.has(UIID.GuildFreePkEndWin),
    ]).toEqual([UIID.GuildFreePkMain, true, isOver])
    // All windows are cleared so that the second round starts again from the guild page.
    zq.module.clear(true)
    await pass(0.5)
  }
  expect(player.faults).toEqual([])
})

test('a player who loses the guild during a fight sees its end, and then the list of guilds', async () => {
  await open('GuildMainPage')
  await press('btnWuzi', 1)
  await press('matchBtn', 1)
  tap(named('pkBtn', named('rival0') as Node) as Node)
  await until(() => zq.layerMgr.topPage === UIID.FightSence)
  await pass(1)
  // The guild is left while the fight is on top. Its pages must close, but the fight has to stay
  // until the player has seen its result.
  zq.proxy.guild.reqGuildLeave()
  await pass(1)
  expect([zq.module.has(UIID.GuildMainPage), zq.layerMgr.topPage]).toEqual([false, UIID.FightSence])
  tap('BtnJump')
  await until(() => zq.module.has(UIID.GuildFreePkSucWin) || zq.module.has(UIID.GuildFreePkLoseWin))
  await pass(1)
  await press('btnBlank', 2)
  // Without a guild there is no camp to return to, so closing the result leads to the list of
  // guilds.
  expect([zq.module.has(UIID.GuildFreePkMain), zq.layerMgr.topPage]).toEqual([false, UIID.GuildEnterPage])
  expect(player.faults).toEqual([])
})

test('a camp that opens again shows its opponents, and tells why no fight is possible yet', async () => {
  await open('GuildFreePkMain')
  await press('matchBtn', 1)
  const told = () => ['gName', 'gNum'].map(textOf)
  const stands = () => [0, 1, 2].map((at) => isShown(`rival${at}`))
  const before = told()
  // Neither number of the pair may begin with zero, so a label that was filled before its data
  // came would fail.
  expect([before[1], stands()]).toEqual([expect.stringMatching(/^[1-9]\d*\/[1-9]/), [true, true, true]])
  expect(textOf('delJf')).toMatch(/^积分：\+[1-9]/)
  zq.module.remove(UIID.GuildFreePkSelectWin, true)
  // Without answers the window can show only what is already known: the name and number stay the
  // same, while the three opponents remain hidden.
  player.isUnanswered = true
  await press('matchBtn', 1)
  expect([told(), stands()]).toEqual([before, [false, false, false]])
  player.isUnanswered = false
  // The window is removed and opened once more, now with answers, because the tap below needs a
  // visible opponent.
  zq.module.remove(UIID.GuildFreePkSelectWin, true)
  await press('matchBtn', 1)
  models.GuildFreepk2Model.setDatas({ 3: '0' }, true)
  const toast = vi.spyOn(zq.module, 'toast')
  tap(named('pkBtn', named('rival0') as Node) as Node)
  // Without a boost the tap starts no fight; the player gets a toast and the window for buying
  // one. Both are there at once, so no time passes before the check.
  expect([toast.mock.calls, zq.module.has(UIID.GuildFreePkBuyWin)]).toEqual([[['melee.needsBoost', true]], true])
  toast.mockRestore()
})

test('all fights run in one go, until the match is over', async () => {
  await open('GuildFreePkMain')
  await press('matchBtn', 1)
  await press('yjianBtn', 1)
  // The short wait catches the run while it is still busy; a longer one might find it finished.
  await press('btnSure', 0.2)
  expect([zq.module.has(UIID.GuildFreePkIngWin), models.GuildFreepkModel.isYbtnPk]).toEqual([true, true])
  await until(() => zq.module.has(UIID.GuildFreePkEndWin))
  await pass(1)
  expect(zq.module.has(UIID.GuildFreePkIngWin)).toBe(false)
  expect([models.GuildFreepkModel.isYbtnPk, models.GuildFreepk2Model.isMatched]).toEqual([false, false])
  // In a run of all fights each result is reported as skipped.
  expect(sent(Ask.endMeleeFight).every((body) => (body as { skip: number }).skip === 1)).toBe(true)
  // the next match begins without old data
  await press('btnBlank', 1)
  // The new search needs more time than the opening of an existing match, hence the longer wait.
  await press('matchBtn', 6)
  expect(sent(Ask.findMeleeMatch)).toHaveLength(1)
  expect(zq.module.has(UIID.GuildFreePkSelectWin)).toBe(true)
  expect(player.faults).toEqual([])
})

test('a lost connection ends the run and frees the camp', async () => {
  await open('GuildFreePkMain')
  await press('matchBtn', 1)
  // The run starts with no answers coming, so it hangs on a request until the connection is
  // reported as lost. Its covering window must then go, or the player would be stuck behind it.
  player.isUnanswered = true
  await press('yjianBtn', 1)
  await press('btnSure', 1)
  requests.lost()
  await pass(0.5)
  expect([zq.module.has(UIID.GuildFreePkIngWin), models.GuildFreepkModel.isYBtnJump]).toEqual([false, false])
})

test('records that are requested twice in a row are shown once', async () => {
  await open('GuildFreePkClientSelectWin')
  const shown = () => inFront('consList')?.getComponent(XList)?.data.length ?? 0
  const count = shown()
  expect(count).toBeGreaterThan(3)
  const ask = vi.spyOn(zq.proxy.guild, 'reqGuildMeleeNotice')
  // Both taps come before any answer, so two requests are under way together. The list must keep
  // its length, which it would not if the second answer were added to the first.
  tap(inFront('nodeItem0') as Node)
  tap(inFront('nodeItem0') as Node)
  await pass(0.5)
  expect([ask.mock.calls.length, shown()]).toEqual([2, count])
  const { ToAct } = GuildFreepkVal.Red
  // An attack sets the red dot, and opening the second tab, where the records are seen, removes
  // it.
  models.GuildFreepkModel.beAttacked()
  expect(dot(ToAct)).toBe(1)
  await press('nodeItem1')
  expect([dot(ToAct), shown() > 0]).toEqual([0, true])
})

test("the list of a guild shows the player's present power", async () => {
  const { player: own } = player.visitor
  const page = await open('GuildFreePkInfoWin', { tag: 0, guildId: models.GuildModel.guild_id })
  const rows = named('listView', page)?.getComponent(XList)?.data as { member: { role_id: number; power: string } }[]
  const { member } = rows.find((row) => row.member.role_id === own.state.role_id) ?? {}
  // The row is compared with the freshly computed power of the player, so an older value in the
  // guild's list would fail.
  expect(member?.power).toBe(models.RoleModel.refreshPower())
})

test('free matches are used first; then the next one is asked about', async () => {
  player.visitor.state.melee = null
  const { Keys } = GuildFreepkVal
  models.GuildFreepk2Model.setDatas({ 1: 0, 2: 0, 3: '0', 6: 0, 7: 0 }, true)
  // Five matches are used and the last count began 600 seconds ago, too short a time to give one
  // back. The camp therefore shows a price instead of a free match.
  zq.cache.setDatas(226, { [Keys.comPkCost]: 5, [Keys.preRelCostTime]: zq.timer.getServerTime() - 600 }, true, 0)
  await open('GuildFreePkMain')
  expect([isShown('costBox'), isShown('img_shuliang')]).toEqual([true, false])
  await press('matchBtn')
  // A paid match is asked about first, and nothing is sent until the player agrees.
  expect([sent(Ask.findMeleeMatch), zq.module.has(UIID.AlertWin)]).toEqual([[], true])
  zq.module.remove(UIID.AlertWin)
  // Together with the 600 seconds from before, 7800 have passed, which gives back one of the five
  // matches: the label reads 1/5. The event is dispatched by hand to refresh it.
  player.wait(7200)
  zq.gms.dispatchEvent('GlobalPerSecond')
  expect(named('countLabel')?.getComponent(Label)?.text).toBe('次数：1/5')
  tap('matchBtn')
  // The free match is requested directly by the tap, without a question.
  expect(sent(Ask.findMeleeMatch)).toHaveLength(1)
})

test.each([3, 4])(
  'a finger that taps away an award %i times a second buys no pack that lies behind it',
  async (pace) => {
    // The payment is replaced by a stub, so that the calls can be counted and nothing is charged.
    const pay = vi.spyOn(shared.SdkUtils as HostBridge, 'pay').mockResolvedValue(undefined as never)
    await open('GuildFreePkGiftWin')
    const packs = inFront('aBox')?.getComponent(XList)
    const buttonAt = (at: number) => named('btnBuy', packs?.getItemByListId(at) as Node) as Node
    // This is the button of the first pack that costs real money. Its position is copied now,
    // since the list may change once the first pack is taken.
    const place = { ...buttonAt(packsOnSale().findIndex(({ cfg }) => !cfg.currency && !isFree(cfg))).worldPosition }
    tap(buttonAt(0))
    await pass(1)
    const tapOn = async (taps: number) => {
      for (let left = taps; left > 0; left--) {
        tapAtOnce(place)
        await pass(1 / pace, 1 / pace)
      }
    }
    // The taps last five seconds at either pace, 15 at three a second and 20 at four. They must
    // close the award window without one of them reaching the button behind it.
    await tapOn(5 * pace)
    expect([zq.module.has(UIID.CommonGainWin), pay.mock.calls.length]).toEqual([false, 0])
    await pass(0.5)
    // After a short rest a single tap at the same place does pay, which proves that the earlier
    // taps were held back and did not merely miss the button.
    await tapOn(1)
    expect(pay.mock.calls).toHaveLength(1)
    pay.mockRestore()
  },
)
