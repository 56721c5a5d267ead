import { beforeEach, describe, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { hostOf } from '../../../world/neighbours'
import { models, UIID } from '../../app/registry'
import { requests } from '../../app/requests'
import { zq } from '../../app/zq'
import { fought } from '../../battle_view/samples'
import type { Node } from '../../engine'
import { Label } from '../../engine'
import { named, tap } from '../../engine/testing'
import { inFront, open, type Playing, pass, play, sent } from '../../playing'
import { XList } from '../../ui'
import { AreanType } from './AreanType'
import { ArenaModel, type Rival, rankOf } from './ArenaModel'
import { isFall, startArenaFight } from './arenaFight'

const { arena: LOCAL, arena_cross: CROSS } = AreanType
const fight = vi.fn()

let player: Playing
beforeEach(async () => {
  player = await play()
  fight.mockClear()
  zq.battleMgr = { ...zq.battleMgr, battlePvp: fight } as never
  zq.fightCache.clearFightTypeCache('105')
})

const press = async (name: string, from?: string): Promise<void> => {
  tap((from ? (inFront(from)?.getChild(name) as Node) : inFront(name)) as Node)
  await pass(0.5)
}
const text = (name: string): string | undefined => inFront(name)?.getComponent(Label)?.text

describe('the model', () => {
  test('keeps the values that a message leaves out', () => {
    const model = ArenaModel.ins
    const lists = { task_award: [], task_value: [{ key: 1, value: 3 }] }
    player.net.receive(Tell.arena, { ...lists, rank: 12, score: 900, last_rank: 10, yester_rank: 8 })
    player.net.receive(Tell.arena, { ...lists, task_value: [], score: 0 })
    expect([model.rank, model.score, model.lastRank, model.yesterRank, model.getArenaTaskValue(1)]).toEqual([
      12,
      0,
      undefined,
      undefined,
      0,
    ])
    player.net.receive(Tell.crossArena, { ...lists, area: 1, rank: 3 })
    player.net.receive(Tell.crossArena, { task_award: [], task_value: [] })
    expect([model.getRank(CROSS), model.getTaskValue(1), model.getRankStr(CROSS)]).toEqual([3, 3, '3名'])
  })

  test('finds the awards of a place', () => {
    const model = ArenaModel.ins
    const rows = [1, 2, 3, 10, 50].map((rank, at) => ({ cid: at + 1, rank }))
    expect(model.getRankArea(rows)).toEqual([
      [1, 1],
      [2, 2],
      [3, 3],
      [4, 10],
      [11, 50],
    ])
    model.rank = 0
    expect(model.getRankAwards(1, LOCAL)).toEqual([])
    model.rank = 4
    expect(model.getRankAwards(1, LOCAL)).toEqual(model.awardOf(model.getRankConfig(1, LOCAL)[3], LOCAL))
  })

  test('knows one record and one place only once', () => {
    const model = ArenaModel.ins
    const record = (uuid: string) => ({ uuid }) as never
    for (const uuid of ['1-1', '1-2', '1-1']) {
      player.net.receive(Tell.arenaRecord, record(uuid))
    }
    expect(model.getRecordList(LOCAL).map(({ uuid }) => uuid)).toEqual(['1-2', '1-1'])
    const rival = (id: string, params: string) => ({ id, params }) as never
    player.net.receive(Tell.crossArenaRivals, { match_list: [rival('1', '5_0'), rival('2', '0_0')] })
    player.net.receive(Tell.crossArenaRivals, { match_list: [] })
    player.net.receive(Tell.crossArenaRival, { role_info: rival('9', '5_0') })
    expect(model.match_list_cross.map(({ id }) => id)).toEqual(['9', '2'])
    expect(model.getNoThree(model.match_list_cross, 2)).toHaveLength(2)
  })

  test('a higher number is a fall, and so is no rank after one', () => {
    expect([isFall(3, 5), isFall(5, 3), isFall(3, 0), isFall(0, 40), isFall(4, 4)]).toEqual([
      true,
      false,
      true,
      false,
      false,
    ])
  })
})

test('the player chooses an opponent, fights once, and sees the result', async () => {
  await open('ArenaMainWin')
  expect(inFront('listView')?.getComponent(XList)?.data).toMatchObject([{ place: 1 }, { place: 2 }, { place: 3 }])
  await open('ArenaWin')
  expect(text('labFreeTime')).toBe('免费次数：5')
  await press('btnRefresh')
  expect(inFront('listView')?.getComponent(XList)?.data).toHaveLength(5)
  await press('btnChallenge')
  expect(zq.module.has(UIID.ArenaInfoWin)).toBe(true)
  // both heroes stand at the last place
  expect(['teamNode0', 'teamNode1'].map((team) => inFront(team)?.children.at(-1)?.active)).toEqual([true, true])
  // the server tells more about an opponent's partner than the line-up, such as his gear
  tap(inFront('teamNode1')?.children.find(({ active }) => active) as Node)
  await pass(1)
  expect([zq.module.has(UIID.PartnerInfoSmallWin), sent(Ask.rankedPartner).length]).toEqual([true, 1])
  expect(text('labPower')).toMatch(/^战力 [1-9]/)
  await press('btnClose')
  player.isUnanswered = true
  await press('btnFight')
  await press('btnFight')
  expect(sent(Ask.fightInArena)).toHaveLength(1)
  // the connection was lost: the button works again
  player.isUnanswered = false
  requests.lost()
  await press('btnFight')
  // three windows get the message about it
  expect([sent(Ask.fightInArena).length, fight.mock.calls.length]).toEqual([2, 1])
  const [fightId, , isSkipped, team, commands] = fight.mock.calls[0] as unknown[] as [
    number,
    number,
    boolean,
    object,
    object,
  ]
  expect([fightId, isSkipped, 'begin_seed' in team, Object.keys(commands)]).toEqual([
    10500001,
    false,
    true,
    ['96', '98', '99'],
  ])
  expect([ArenaModel.ins.free, ArenaModel.ins.record_list.length, ArenaModel.ins.rank > 0]).toEqual([4, 1, true])
  expect(player.faults).toEqual([])
})

test('a skipped fight begins at once, without the window of line-ups', async () => {
  await open('ArenaWin')
  await press('tgAuto')
  expect([sent(Ask.toggleArenaSkip).length, ArenaModel.ins.ignore_fight]).toEqual([1, 1])
  await press('btnRefresh')
  await press('btnChallenge')
  expect([sent(Ask.fightInArena).length, fight.mock.calls[0]?.[2]]).toEqual([1, true])
  // no challenge is left: more are sold
  player.net.receive(Tell.arena, { free: 0, task_award: [], task_value: [] })
  const count = sent(Ask.fightInArena).length
  vi.spyOn(ArenaModel.ins, 'canChallenge').mockReturnValue(false)
  await press('btnChallenge')
  expect([sent(Ask.fightInArena).length, zq.module.has(UIID.ShopBuyWin)]).toEqual([count, true])
  vi.restoreAllMocks()
})

test('a player who has lost places meanwhile is told so once', async () => {
  const lists = { task_award: [], task_value: [] }
  player.net.receive(Tell.arena, { ...lists, rank: 12, last_rank: 15 })
  await open('ArenaWin')
  expect(zq.module.has(UIID.ArenaLogsTip)).toBe(false)
  zq.module.clear(true)
  player.net.receive(Tell.arena, { ...lists, rank: 12, last_rank: 3 })
  await open('ArenaWin')
  expect(zq.module.has(UIID.ArenaLogsTip)).toBe(true)
  zq.module.clear(true)
  await open('ArenaWin')
  expect(zq.module.has(UIID.ArenaLogsTip)).toBe(false)
})

test.each([
  ['105', false],
  ['106', true],
])('a lost fight of type %s tells of places in its own arena', async (fightType, isNews) => {
  player.net.receive(Tell.arena, { task_award: [], task_value: [], rank: 12, last_rank: 3 })
  fought(2, fightType)
  const data = { fightType, extData: { res: { score: [9, 5, 0, 0, 3, 0, 12] } } }
  // the result window opens again after a replay
  const changes: unknown[] = []
  for (const _ of [1, 2]) {
    await open('ArenaLoseWin', data)
    changes.push(text('lbRankChange'))
    zq.module.clear(true)
  }
  expect(changes).toEqual(Array(2).fill(isNews ? '↓4' : '↓9'))
  await open('ArenaWin')
  expect(zq.module.has(UIID.ArenaLogsTip)).toBe(isNews)
})

test('the same fight starts once, the next one again', () => {
  const data = { team: {}, begin_seed: 7, awards: [], extend: [] } as never
  startArenaFight({ type: CROSS, data })
  startArenaFight({ type: CROSS, data })
  startArenaFight({ type: CROSS, data: { ...(data as object) } as never })
  expect(fight).toHaveBeenCalledTimes(2)
})

test('the arena of one server names only that server', async () => {
  models.ServerModel.open_days = 9
  const page = await open('ArenaWin')
  tap(named('labArea', page) as Node)
  await pass(0.5)
  expect(named('listArea', page)?.getComponent(XList)?.data).toEqual([Number(models.RoleModel.role_id)])
})

test('taps on the first places of the ladder do nothing until they have holders', async () => {
  player.isUnanswered = true
  await open('MagicartsWin')
  const place = inFront('podium1') as Node
  tap(named('btnArea', place) as Node)
  await pass(0.2)
  expect([named('btnChallage', place), player.faults]).toEqual([null, []])
})

test('the ladder shows the players who can be challenged', async () => {
  await open('MagicartsWin')
  await pass(2)
  expect([sent(Ask.watchCrossArena), ArenaModel.ins.isOpen]).toEqual([[{ action: 1 }], true])
  expect(ArenaModel.ins.match_list_cross.length).toBeGreaterThan(5)
  await press('btnRefresh')
  await press('btnRefresh')
  expect(sent(Ask.refreshCrossArena)).toHaveLength(1)
  for (let second = 0; second < 6; second++) {
    zq.gms.dispatchEvent('GlobalPerSecond')
  }
  await press('btnRefresh')
  expect(sent(Ask.refreshCrossArena)).toHaveLength(2)
  await press('btnClose')
  expect([sent(Ask.watchCrossArena).at(-1), ArenaModel.ins.isOpen]).toEqual([{ action: 2 }, false])
  expect(player.faults).toEqual([])
})

test('the line-up of an opponent who has left his place closes, and the present one can be fought', async () => {
  await open('MagicartsWin')
  const { world, state } = player.visitor
  const challenge = async () => {
    const [info = {} as Rival] = ArenaModel.ins.getNoThree(ArenaModel.ins.match_list_cross, 2)
    await open('ArenaInfoWin', { info, type: CROSS, power: info.power })
    return rankOf(info)
  }
  const place = await challenge()
  const { order } = world.common('ladder', hostOf(world, state.nid))
  order.push(...order.splice(place - 1, 1))
  await press('btnFight')
  expect([fight.mock.calls, zq.module.has(UIID.ArenaInfoWin)]).toEqual([[], false])
  await press('btnRefresh')
  await challenge()
  await press('btnFight')
  expect(fight).toHaveBeenCalledOnce()
})
