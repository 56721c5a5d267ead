/*
 * Plays through the windows of the idle income as a player would: taps and waits drive the app,
 * and the tests then look at labels, badges, the bag and the messages sent. Each test gets a new
 * game from beforeEach, with two hours of idle time already gone. Messages pushed through the net
 * stand for changes that start at the server, such as a new overlord. The waits after a tap give
 * windows and answers the time they need.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { AdVal } from '../../app/items/AdVal'
import { JADE, LING_QI } from '../../app/items/things'
import { models, shared, UIID, type ViewName } from '../../app/registry'
import type { HostBridge } from '../../app/services'
import { HOUR } from '../../app/spans'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { Label, type Node } from '../../engine'
import { named, tap, tapAtOnce, textOf } from '../../engine/testing'
import { dot, inFront, type Playing, pass, play, press, sent } from '../../playing'
import type { XList } from '../../ui'
import { ExploreModel, ExploreVal } from '../ExploreModel'

const { Red, Keys } = ExploreVal

let player: Playing

const open = async (view: ViewName): Promise<void> => {
  await zq.module.openAsync(UIID[view], undefined)
  await pass(0.6)
}
const held = (code: number): number => models.BagModel.getItemCount(code)

beforeEach(async () => {
  player = await play()
  workOutBadges(ExploreModel.ins)
  // The store holds eight hours at first, so two idle hours leave just under six: the labels read
  // 02:00 and 05:59.
  player.wait(2 * HOUR)
})

test("income is claimed, and can't be claimed before there is some", async () => {
  await open('ExploreAwardWin')
  expect([textOf('labOnline'), textOf('labOffline')]).toEqual([
    expect.stringMatching(/^02:00:/),
    expect.stringMatching(/^05:59:/),
  ])
  const before = held(LING_QI)
  const [first] = ExploreModel.ins.gjAwards
  await press('btnOffline', 0.8)
  expect([first?.key, held(LING_QI) - before]).toEqual([LING_QI, Number(first?.value)])
  expect(zq.module.has(UIID.ExploreAwardWin)).toBe(false)
  zq.module.clear(true)

  await open('ExploreAwardWin')
  await press('btnOffline', 0.8)
  // The second tap comes too soon after the first claim, so onClaim stops at its toast and one
  // message remains; msg is 0 because the toggle is off.
  expect(sent(Ask.claimIdleIncome)).toEqual([{ msg: 0 }])
  expect(player.faults).toEqual([])
})

test('an ad gives income once, and again after a pause', async () => {
  await open('ExploreAwardWin')
  const before = held(LING_QI)
  expect(textOf('labAdTips')).toBe('可得两小时收益')
  await press('btnAd', 0.8)
  expect(held(LING_QI)).toBeGreaterThan(before)
  zq.module.remove(UIID.CommonGainWin)
  await pass(0.5)
  expect(textOf('labAdTips')).toMatch(/^0[45]:\d\d后可再看$/)
  await press('btnAd', 0.8)
  // The tap during the pause must not count as another watched ad, so there is still one message.
  expect(sent(Ask.noteWatchedAd)).toEqual([{ type: 1, params: [] }])
  expect(player.faults).toEqual([])
})

test('a step of the store is paid from the bag, and the last step ends the offers', async () => {
  await open('ExploreAwardWin')
  expect(dot(Red.first_add_clock)).toBe(1)
  await press('btnClock', 0.8)
  expect(dot(Red.first_add_clock)).toBe(0)
  expect([textOf('labAdd1'), textOf('labAdd2')]).toEqual(['8d', '10d'])
  // Taken before the gift of 100: the step costs just that, so the bag ends where it began.
  const before = held(JADE)
  player.visitor.player.give([[JADE, 100]])
  await press('XButton', 0.8)
  expect([held(JADE), ExploreModel.ins.get(Keys.long_idx)]).toEqual([before, 1])
  expect([textOf('labAdd1'), textOf('labAdd2')]).toEqual(['10d', '12d'])
  expect(ExploreModel.ins.getOnlineMaxTime()).toBe(10 * HOUR)
  // The server sets the level to the last step, after which there is no next value and no charge.
  player.net.receive(Tell.moduleData, { type: 1, op: 0, data: [{ key: Keys.long_idx, value: 6 }], strings: [] })
  await pass(0.1)
  expect([textOf('labAdd1'), named('labAdd2')]).toEqual(['20d', null])
  await press('XButton', 0.8)
  // With no charge left, onBuy returns at once, so the count stays at the one earlier purchase.
  expect(sent(Ask.buyForThings)).toHaveLength(1)
  expect(player.faults).toEqual([])
})

test('the awards for levels call until the last one is claimed', async () => {
  const award = zq.cfg.get('Explore').get('LevelAward').values[0]
  await open('ExploreAwardWin')
  expect(dot(Red.level_award)).toBe(1)
  await press('btnLevel', 0.8)
  await press('item1', 0.8)
  expect(sent(Ask.claimStageAward)).toEqual([{ id: award?.id }])
  // The window claimed one award; the rest are claimed by message, until no unlocked award is open
  // and the badge goes out.
  for (const { cfg } of ExploreModel.ins.getLevelAwardData().filter(({ unlock, done }) => unlock && !done)) {
    zq.proxy.module.sendMsg(Ask.claimStageAward, { id: cfg.id })
  }
  expect(dot(Red.level_award)).toBe(0)
  expect(player.faults).toEqual([])
})

test('two quick taps ask for a level award, or for a friend, once', async () => {
  const share = vi.spyOn(shared.SdkUtils as HostBridge, 'wxShare').mockReturnValue()
  // Answers are held back, so the second tap arrives while the first request is still waiting.
  player.answersAfter = 2
  const tapTwice = async (view: ViewName, name: string): Promise<void> => {
    await open(view)
    tap(name)
    await pass(0.1)
    tap(name)
    await pass(0.1)
  }
  await tapTwice('ExploreLevelAwardWin', 'item1')
  expect(sent(Ask.claimStageAward)).toHaveLength(1)
  await tapTwice('ExploreAddClockWin', 'btnSlot')
  expect(share).toHaveBeenCalledTimes(1)
})

test('a player who taps on after a level award does not open the window of an item', async () => {
  await open('ExploreLevelAwardWin')
  const opened = vi.spyOn(zq.module, 'open')
  // The place is measured once: later taps hit the same spot of the screen, whatever lies there by
  // then.
  const { x, y, width, height } = (named('item1') as Node).worldBox()
  for (let taps = 0; taps < 9; taps++) {
    tapAtOnce({ x: x + width / 2, y: y + height / 2 })
    await pass(0.33)
  }
  // At least one claim proves that the taps reached the list; the empty list of calls proves that
  // none opened a window.
  expect([sent(Ask.claimStageAward).length > 0, opened.mock.calls]).toEqual([true, []])
})

test("a player who taps on after buying a step doesn't buy the dearer one", async () => {
  const { player: role } = player.visitor
  // Enough for two steps, so a lack of jade can't be what stops the second purchase.
  role.give([[JADE, 5000]])
  player.wait(0)
  await open('ExploreAddClockWin')
  const steps = () => sent(Ask.buyForThings).length
  const button = named('btnSure') as Node
  for (const pause of [0.2, 0.3, 0.4, 0.4, 0.3, 0.6]) {
    tapAtOnce(button)
    await pass(pause)
  }
  expect(steps()).toBe(1)
  // the second step also needs a question first
  await press(button)
  expect([steps(), zq.module.has(UIID.AlertWin)]).toEqual([1, true])
  // The question has a button of the same name, so the search is limited to the node in front.
  await press(named('btnSure', inFront('btns') as Node))
  expect(steps()).toBe(2)
})

test('cards and VIP levels add to the income, an overlord takes a part of it', async () => {
  const { net } = player
  await open('ExploreAwardWin')
  expect([textOf('labLSSY'), named('btnMaster')]).toEqual(['', null])
  for (const id of [210103, 210104]) {
    net.receive(Tell.privilegeCard, { id, state: 0, days: 9, param: 0 })
  }
  models.RoleModel.setData(101, 3)
  const overlord = { role_id: 9, name: '青云子', head: 60010001 }
  net.receive(Tell.servants, { role_info: [], ba_info: overlord })
  await press('btnLSSY', 0.8)
  expect(textOf('labLSSY')).toBe('j61b')
  // Row 3 is skipped: it speaks of the overlord, not of a bonus.
  expect([0, 1, 2, 4].map((row) => textOf(`labState${row}`))).toEqual(['已激活', '未激活', '已激活', '已激活'])
  await press('nodeInfo', 0.8)
  expect(named('nodeInfo')).toBeNull()
  // the player has been caught while the window was open
  await press('btnMaster', 0.8)
  expect(textOf('labLSSY')).toBe('j61b')
  // The overlord's part has a label of the same name, so it is looked up among the children of its
  // own panel.
  expect(named('nodeMaster')?.children.map((one) => one.getComponent(Label)?.text)).toContain('s-10b')
  // a player with the month card needs no ads, and gets a badge for them
  expect(dot(AdVal.Red.Explore)).toBe(1)
  expect(player.faults).toEqual([])
})

test('the preview shows the income of the level in the middle, and running events first', async () => {
  vi.spyOn(ExploreModel.ins, 'getCfg').mockImplementation(((name: 'Config') => {
    const table = zq.cfg.get('Explore').get(name)
    // The real table stays the prototype, so just the one field differs and the other settings
    // keep their values.
    return name === 'Config'
      ? Object.assign(Object.create(table), { drop_rewrad: { 2: 20110003, 7: 20110002, 9: JADE } })
      : table
  }) as never)
  const end = zq.timer.getServerTime() + HOUR
  // The third event ended an hour ago and must not add its item; the two running ones keep this
  // order in the preview, before the ordinary income.
  const hd_list = [
    { key: 7, value: end },
    { key: 2, value: end },
    { key: 9, value: end - 2 * HOUR },
  ]
  player.net.receive(Tell.loopEvents, { hd_list, stage: 1, new_cfg: 0, is_combine: 0 })
  await open('ExploreAwardWin')
  await press('btnPreview', 0.8)
  const things = (list: string) => (named(list) as Node).getComponent<XList<{ code: number }>>('XList')?.data ?? []
  expect(
    things('listPreview')
      .map(({ code }) => code)
      .slice(0, 3),
  ).toEqual([20110002, 20110003, LING_QI])
  const levels: number[] = []
  zq.gms.on('ExpAwardSelectGk', (_, level) => levels.push(level))
  const middle = named('listGk') as Node
  // A tap 122 to the right of the middle picks the next entry, which is one level higher.
  tap({ x: middle.worldPosition.x + 122, y: middle.worldPosition.y })
  await pass(1)
  expect(levels.at(-1)).toBe(ExploreModel.ins.gain_level + 1)
  expect(player.faults).toEqual([])
})
