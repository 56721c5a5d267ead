import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { fightAgain } from '../../../world/battles'
import { guildOf } from '../../../world/handlers/guild/records'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleCtr } from '../../battle/BattleCtr'
import { FightCache } from '../../battle/FightCache'
import { FightCtr } from '../../battle/FightCtr'
import type { FightReport } from '../../battle/fightRecords'
import { FightSence } from '../../battle_view/scene/FightSence'
import { assets, game, Label, type Node, ProgressBar } from '../../engine'
import { named, tap } from '../../engine/testing'
import { resources } from '../../framework/resources'
import { inFront, open, type Playing, pass, play, press, sent, until } from '../../playing'
import { XList } from '../../ui'
import { GuildModel } from '../GuildModel'
import { GuildBloodPro } from './GuildBloodPro'
import { costAfter, rangeOf } from './rules'

let player: Playing
const model = () => GuildModel.ins
const isShown = (name: string) => !!inFront(name)?.activeInHierarchy

beforeEach(async () => {
  player = await play()
  zq.battleMgr = BattleCtr.Ins
})

test('the client plays a challenge to the same end that the server has calculated', async () => {
  const reports: FightReport[] = []
  vi.spyOn(FightCtr.ins, 'onReceiveData').mockImplementation((report) => void reports.push(report as FightReport))
  await open('GuildBossPage')
  const { hp } = model().getBossDt()
  await press('btnFight')
  expect(sent(Ask.fightGuildBoss)).toEqual([{ begin_seed: 0 }])
  const [{ playerinfos } = {} as FightReport] = reports
  const told = player.visitor.state.battles.at(-1)?.uuid ?? ''
  const settled = player.visitor.world.battleLogs.get(told) as { result: number; begin_seed: number }
  expect([playerinfos.result, playerinfos.seed]).toEqual([settled.result, settled.begin_seed])
  expect(playerinfos.start_hp).toEqual({ 102: hp })
  const order = { fightId: playerinfos.id, seed: playerinfos.seed, left: { 102: hp } }
  // the page shows the player's present place
  await pass(0.2)
  expect(inFront('labMyIndex')?.getComponent(Label)?.text).toMatch(/^我的排名：第\d+名$/)
  const { endSeed } = fightAgain(player.visitor.player, order) ?? {}
  expect([playerinfos.end_seed, model().usedCount, player.faults]).toEqual([endSeed, 1, []])
})

test('the replay of a challenge begins with the HP that others had left', async () => {
  vi.spyOn(FightCtr.ins, 'onReceiveData').mockImplementation(() => undefined)
  await open('GuildBossPage')
  const { visitor } = player
  const { now = 0, all = {} } = guildOf(visitor.player)?.bosses ?? {}
  Object.assign(all[now] ?? {}, { hp: 20_000 })
  await press('btnFight')
  const told = visitor.state.battles.at(-1)?.uuid ?? ''
  // a replay with another end than its fight fails every test
  expect(zq.battleMgr.reportBattle(told, visitor.world.battleLogs.get(told) ?? null)).toBe(true)
})

test('a challenge plays the battle, shows its awards, and returns to the boss', async () => {
  await assets.loadBundle('spine')
  zq.fightCache = FightCache.ins
  zq.gms.on('ShowLoadingCloud', (_, cloud) => {
    cloud?.startHandler?.run()
    cloud?.middleHandler?.run()
  })
  await open('GuildMainPage')
  await press('btnBoss')
  const { now = 0 } = guildOf(player.visitor.player)?.bosses ?? {}
  await press('btnFight')
  await until(() => FightSence.ins?.pUnitMap.size)
  await pass(2)
  tap('BtnJump')
  await until(() => zq.module.has(UIID.ComSucWin))
  await pass(1)
  // awards of the challenge and of the last blow
  expect(inFront('aBox')?.children).toHaveLength(4)
  await press('btnBlank')
  await until(() => zq.module.has(UIID.GuildBossPage))
  expect([model().curBossId, isShown('btnFight'), player.faults]).toEqual([now + 1, true, []])
})

test('an unanswered challenge is sent once, and the button works again after a refusal', async () => {
  await open('GuildBossPage')
  player.isUnanswered = true
  await press('btnFight')
  await press('btnFight')
  expect(sent(Ask.fightGuildBoss)).toHaveLength(1)
  player.net.receive(Tell.tip, { req_id: Ask.fightGuildBoss, tips_id: 900002 } as never)
  await press('btnFight')
  expect(sent(Ask.fightGuildBoss)).toHaveLength(2)
})

test('a member who has joined just now finds the present boss', async () => {
  model().bossList.clear()
  model().nowBossId = 0
  await open('GuildBossPage')
  expect([isShown('btnFight'), isShown('img_js')]).toEqual([true, false])
})

test('beaten bosses can be looked at, with their own ranking', async () => {
  await open('GuildBossPage')
  expect([isShown('btnLeft'), isShown('btnRight'), isShown('btnFight'), isShown('btnBack')]).toEqual([
    true,
    false,
    true,
    false,
  ])
  const current = model().curBossId
  await press('btnLeft')
  expect([model().curBossId, isShown('btnLeft'), isShown('btnRight'), isShown('btnFight'), isShown('img_js')]).toEqual([
    current - 1,
    current > 2,
    true,
    false,
    true,
  ])
  expect(
    model()
      .getBossRank(0)
      .every(({ index }, at) => index === at + 1),
  ).toBe(true)
  await press('btnBack')
  expect([model().curBossId, isShown('btnFight')]).toEqual([current, true])
})

test.each([
  [69, 100, '69%', 2],
  [70, 100, '70%', 3],
  [59, 200, '30%', 2],
  [29, 100, '29%', 1],
  [0, 0, '0%', 1],
])('%i of %i HP', async (value, max, words, art) => {
  await open('GuildMainPage')
  const pictures: unknown[] = []
  const bar = named('nodePro')?.getComponent(GuildBloodPro)
  vi.spyOn(bar as GuildBloodPro, 'updateImg').mockImplementation((_, picture) => void pictures.push(picture) as never)
  bar?.setData({ value, max })
  expect(bar?.get('labPro', Label)?.text).toBe(words)
  expect(bar?.node.getComponent(ProgressBar)?.progress).toBe(max && value / max)
  expect(pictures.at(-1)).toBe(`guild1#img_jdanbg${art}`)
})

test('of two players with the same damage the earlier one is higher, and a player without damage has no place', () => {
  const { ins } = GuildModel
  ins.setBossInfo({ id: 5, now_boss_id: 5, max_hp: '100', hp: '50' })
  ins.curBossId = 5
  const looks = { name: '', head: 0, head_frame: 0, power: '0', level: 1, sex: 1, role_skin: 0, refining_id: 0 }
  for (const [role_id, value, time] of [
    [1, '9', 5],
    [2, '10', 9],
    [3, '10', 8],
  ] as const) {
    ins.setBossRank({ ...looks, boss_id: 5, role_id, value, time, title: 0, code: 0, server_id: 1 })
  }
  expect(ins.getBossRank(0).map(({ role_id }) => role_id)).toEqual([3, 2, 1])
  expect(ins.getBossRank(1)).toMatchObject({ index: 0, type: 9, boss_id: 5 })
})

test('prices go on from one challenge to the next; places fall into ranges', () => {
  const costs = [[1, 10] as const, [1, 20] as const, [1, 30] as const]
  expect([0, 1, 2, 3, 4, 9].map((used) => costAfter(costs, used, 1)[0]?.[1])).toEqual([undefined, 10, 10, 20, 30, 30])
  const ranges = [[1, 1] as const, [2, 5] as const]
  expect([1, 2, 5, 6].map((place) => rangeOf(ranges, place))).toEqual([1, 2, 2, 0])
})

test('the ranking fits into other screens', async () => {
  await open('GuildBossPage')
  let ranking: Node | null = null
  resources.loadPrefabNode('gui/guild_boss/GuildBossRankView', (node) => {
    ranking = game.root.addChild(node)
  })
  await pass(0.5)
  const view = ranking as Node | null
  expect(named('labRank', view ?? undefined)?.getComponent(Label)?.text).toMatch(/^我的排名：(\d+|未上榜)$/)
  expect(named('list', view ?? undefined)?.getComponent(XList)?.data).toHaveLength(3)
  expect(player.faults).toEqual([])
  view?.destroy()
})
