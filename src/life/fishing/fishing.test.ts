import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { isOfCast } from '../../../world/cast/people'
import { FinishedTask, RecordedClaim } from '../../app/claims'
import { models, UIID } from '../../app/registry'
import { DAY } from '../../app/spans'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { game, Label, type Node } from '../../engine'
import { named } from '../../engine/testing'
import { Total } from '../../events/pass/EventPassModel'
import { YunBasePanel } from '../../events/YunBasePanel'
import { dot, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { FishingGroundItem } from './FishingGroundItem'
import { FishingMainView } from './FishingMainView'
import { FetterState, FishingModel } from './FishingModel'
import { rateText } from './FishingRateView'
import { FishingAction, FishingVar, placeOf, SEATS } from './FishingVar'
import { GainQueue } from './GainQueue'
import { baitInUse, pointsOf } from './rules'
import type { Yunying54Model } from './Yunying54Model'

const [FISHING, PASS] = [5305301, 5305401] as const
const { Keys, View, Red } = FishingVar

let playing: Playing
const contest = () => models.YunModel.getModel<FishingModel>(FISHING, FishingModel)
const lit = (red: number) => dot(contest().getRedID(red))
const panels = () => game.root.getComponentsInChildren(YunBasePanel).map((one) => one.constructor.name)
const asked = () => sent(Ask.eventAction).map((body) => (body as { action: number }).action)

/** Boats lie there, unless earlier tests have left him as many. */
function anchor(...places: readonly number[]): void {
  for (const place of places) {
    if (contest().used < places.length) {
      playing.net.sendMsg(Ask.gmCommand, { command: `fishing ${place}` })
    }
  }
}

beforeAll(async () => {
  playing = await play({ event: FISHING })
  workOutBadges(contest())
})
beforeEach(() => {
  zq.module.clear(true)
})

test('the bait in use, the points of a fish, and the text of a rate', () => {
  const baits = [1, 2, 3].map((id) => ({ id, item: id, lv: id, exp: 0 }))
  const using = (order: number, stock: readonly number[]) =>
    baitInUse(baits, order, (item) => Number(stock.includes(item)))
  expect([using(213, [2]), using(213, []), using(32, [2]), using(32, [])].map((one) => one?.id)).toEqual([2, 1, 2, 1])
  expect([pointsOf({ integral: 200 }, 9999), pointsOf({ integral: 200 }, 0)]).toEqual([199, 200])
  expect([rateText(100 / 3), rateText(12.5)]).toEqual(['33.3333%', '12.5%'])
})

test('one window of catches opens at a time: first the catches of an absence, then the last fish of each kind', () => {
  const shown: unknown[] = []
  const queue = new GainQueue((data) => shown.push(data))
  const fish = (id: number, perfect: number) => ({ id, perfect, order: 0 })
  queue.isOpen = true
  queue.addCatch(fish(1, 10))
  queue.addCatch(fish(2, 20))
  queue.addCatch(fish(1, 30))
  queue.addReport({ record: [], count: [] })
  queue.isOpen = false
  queue.next()
  queue.next()
  expect(shown).toEqual([{ record: [], count: [] }])
  queue.isOpen = false
  queue.next()
  expect(shown[1]).toEqual([fish(2, 20), fish(1, 30)])
  queue.isOpen = false
  queue.isMuted = true
  queue.addCatch(fish(3, 5))
  expect(shown).toHaveLength(2)
})

test('a player without a boat chooses a ground, takes a free position and fishes there', async () => {
  const model = contest()
  expect(model.isEmpty).toBe(true)
  models.YunModel.getActPortIcons({ iconId: 5300000 })?.data.onTap?.()
  await pass(1)
  expect(panels()).toEqual(['FishingGroundView'])
  const row = () => named('listView')?.getComponent(XList)?.getItemByListId(1) as Node
  await press(named('contentNode', row()) as Node, 0.7)
  await pass(1)
  const cells = row().getComponentsInChildren(FishingGroundItem)
  expect(cells.filter(({ node }) => node.active)).toHaveLength(4)
  const [cell] = cells
  await press(named('itemBg', cell?.node) as Node, 0.7)
  await pass(2)
  expect(panels()).toEqual(['FishingMainView'])
  const free = SEATS.find((seat) => named('nameBg', named(`pos${seat}Spr`) as Node) === null)
  await press(named('btn', named(`pos${free}Spr`) as Node) as Node, 0.7)
  await pass(1)
  expect(panels()).toContain('FishingDispatchView')
  expect([model.used, model.isEmpty, lit(Red.Task)]).toEqual([1, false, 1])
  zq.module.remove(UIID.YunyingExtraWin, true)
  const before = model.exp
  playing.wait(400)
  await pass(1)
  expect([model.exp > before, model.fishPackageArr.length > 0]).toEqual([true, true])
})

test('a held position is fought for by the line-up page, and the world decides', async () => {
  anchor(placeOf(3, 1))
  const { world, player } = playing.visitor
  player.attempt(() => {
    for (const rival of [...world.players.values()].filter(isOfCast)) {
      rival.state.power = '1000'
    }
  })
  const fight = vi.fn()
  zq.battleMgr = { battlePvp: fight } as never
  zq.module.open(FISHING, 1 as never)
  await pass(2)
  await press(named('btn', named('pos1Spr') as Node) as Node, 0.7)
  await pass(1.5)
  expect(zq.module.has(UIID.PartnerFormatPage)).toBe(true)
  await press('btnSave', 0.7)
  await pass(1)
  const [id, , , , commands] = fight.mock.calls[0] ?? []
  const end = Object.values(commands as object)[0] as { pbId: number; res: object }
  expect([id, end]).toEqual([
    Keys.FightId,
    { pbId: Ask.eventAction, res: { id: FISHING, action: 6, key: placeOf(1, 1) } },
  ])
  const verify = { result: 1, begin_seed: 7, last_seed: 0, fight_time: 1 }
  // the battle is known at once, and seen for a while
  const { fightCache } = zq
  zq.fightCache = { ...fightCache, updateBattleResult: () => {}, getFightCache: () => ({}) } as never
  playing.net.sendMsg(Ask.eventAction, { ...end.res, verify_data: verify } as never)
  await pass(2)
  expect(panels()).toEqual(['FishingMainView'])
  zq.fightCache = fightCache
  game.root.getComponentsInChildren(FishingMainView)[0]?.onSecond()
  await pass(1)
  expect(panels()).toContain('FishingDispatchView')
  expect([contest().used, contest().getGroundId(1)]).toEqual([2, placeOf(1, 1)])
})

test('the best baits are used first unless the player chooses another one; a bait that has run out cannot be chosen', async () => {
  anchor(placeOf(1, 1))
  const model = contest()
  model.openView(View.BaitView)
  await pass(1)
  const slot = [1, 2, 3].find((one) => model.placeIn(one) === placeOf(1, 1)) ?? 0
  const lures = () => named('listBait', named('FishingBaitItem1') as Node)?.getComponent(XList) as XList
  const choose = (at: number) => press(named('listBg', lures().getItemByListId(at) as Node) as Node, 0.7)
  expect(model.getBaitsInfo(slot)).toEqual([4, 3, 2, 1])
  models.BagModel.updateItem({ code: model.lureKeys[1] ?? 0, count: '0' })
  const before = asked().length
  await choose(1)
  expect(asked()).toHaveLength(before)
  models.BagModel.updateItem({ code: model.lureKeys[2] ?? 0, count: '5' })
  await choose(2)
  expect([model.get(Keys.GroundBait + 1), asked().length]).toEqual([3421, before + 1])
  // a slot has a level as long as it has a boat
  const levels = () =>
    [1, 2, 3].map((at) => named('lvTxt', named(`FishingBaitItem${at}`) as Node)?.getComponent(Label)?.text)
  const whole = levels()
  await press('cancleBtn', 1)
  expect(levels().filter(Boolean)).toHaveLength(whole.filter(Boolean).length - 1)
})

test('tasks and sets pay once; their badges go out', async () => {
  playing.net.sendMsg(Ask.gmCommand, { command: `fishing ${placeOf(1, 1)}` })
  zq.module.open(FISHING)
  await pass(1)
  const model = contest()
  const [ready] = model.fetters.filter(({ id }) => model.getTujianState(id) === FetterState.ready)
  expect([ready?.id, lit(Red.Tujian)]).toEqual([1, 1])
  for (const { id } of model.fetters) {
    if (model.getTujianState(id) === FetterState.ready) {
      model.reqActiveFetter(id)
    }
  }
  await pass(1)
  expect([model.getTujianState(1), lit(Red.Tujian)]).toEqual([FetterState.active, 0])
  model.openView(View.TaskView)
  await pass(1)
  const jade = () => playing.visitor.player.count(20001002)
  const had = jade()
  const row = () => named('listView')?.getComponent(XList)?.getItemByListId(0) as Node
  await press(named('btnGet', row()) as Node, 0.7)
  expect([model.getTaskState(1), jade() - had]).toEqual([FinishedTask.claimed, 50])
  model.reqTask(1)
  expect(jade() - had).toBe(50)
})

test('likes are limited, and each player gets one like from the same player', () => {
  const model = contest()
  zq.proxy.module.reqModuleAction(Ask.eventRanking, { type: FISHING })
  const [first, second] = models.RankModel.getRankDatas(0, FISHING)
  const like = (role: unknown) => playing.net.sendMsg(Ask.eventAction, { id: FISHING, action: 11, value: String(role) })
  like(first?.role_id)
  like(first?.role_id)
  like(second?.role_id)
  expect([model.liked.length, model.likesLeft, lit(Red.Like)]).toEqual([2, 3, 1])
  zq.proxy.module.reqModuleAction(Ask.eventRanking, { type: FISHING })
  expect(models.RankModel.getRankDatas(0, FISHING)[0]?.like).toBe(1)
})

test("the buttons beside a place's awards take a tap in their middle", async () => {
  const awards = vi.spyOn(contest(), 'getRankAward').mockReturnValue(Array(5).fill([20001002, 1]))
  models.YunModel.openOperateExtra(FISHING, View.FishingRankPanel)
  await pass(1)
  // the first place may be the player's own
  const row = named('listView')?.getComponent(XList)?.getItemByListId(1) as Node
  for (const name of ['btnZan', 'findSpr']) {
    const { x, y, width, height } = (named(name, row) as Node).worldBox()
    expect(game.touch.reached(x + width / 2, y + height / 2)?.name).toBe(name)
  }
  awards.mockRestore()
})

test('a recalled boat is lost to every view; a third one takes the pass', async () => {
  anchor(placeOf(1, 1), placeOf(3, 1))
  const model = contest()
  expect([model.used, model.most]).toEqual([2, 2])
  const pass54 = models.YunModel.getModel<Yunying54Model>(PASS)
  expect([pass54.getOrderState(1, 1), pass54.getOrderState(1, 2)]).toEqual([RecordedClaim.ready, RecordedClaim.pending])
  expect(pass54.getOrdeTotalAward(Total.all).length).toBeGreaterThan(2)
  playing.net.sendMsg(Ask.gmCharge, { id: 53054011 } as never)
  expect([model.most, pass54.getOrderState(1, 2)]).toEqual([3, RecordedClaim.ready])
  playing.net.sendMsg(Ask.eventAction, { id: PASS, action: 1 })
  expect([1, 2].map((line) => pass54.getOrderState(1, line))).toEqual([RecordedClaim.claimed, RecordedClaim.claimed])
  model.reqCanclePosByKey(placeOf(1, 1))
  expect([model.used, model.getGroundId(1)]).toEqual([1, 0])
})

test('after a lost connection the ground is requested again, and at night fishing rests', async () => {
  anchor(placeOf(3, 1))
  zq.module.open(FISHING)
  await pass(1)
  const before = asked().length
  zq.gms.dispatchEvent('LoginSuccess')
  expect(asked().slice(before)).toEqual([FishingAction.view, FishingAction.ground])
  const view = game.root.getComponentsInChildren(FishingMainView)[0] as FishingMainView
  expect(named('restSpr', view.node) === null).toBe(true)
  playing.wait(21.5 * 3600)
  view.onSecond()
  expect(named('restSpr', view.node) === null).toBe(false)
  playing.wait(2 * 3600)
  view.onSecond()
  expect(named('restSpr', view.node) === null).toBe(true)
})

test('the holders of the best fish are requested again when a day begins', async () => {
  zq.module.open(UIID.YunyingExtraWin, { actId: FISHING, extraId: View.SingleRankView, args: 11 } as never)
  await pass(1)
  const before = sent(Ask.anglers).length
  playing.wait(DAY)
  await pass(2)
  expect([before, sent(Ask.anglers).length]).toEqual([1, 2])
})

test('the page goes when the contest ends, and asks for nothing more', async () => {
  zq.module.open(FISHING)
  await pass(1)
  const before = asked().length
  expect(contest().fishPackageArr.length).toBeGreaterThan(0)
  playing.net.sendMsg(Ask.gmCommand, { command: `event ${FISHING} end` })
  await pass(2)
  // the next contest begins with an empty creel
  expect(contest().fishPackageArr).toEqual([])
  expect([game.root.getComponentsInChildren(FishingMainView), asked().slice(before)]).toEqual([[], []])
})
