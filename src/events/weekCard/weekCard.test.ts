import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { DAY } from '../../app/spans'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { tap } from '../../engine/testing'
import { dot, inFront, open, type Playing, pass, play, sent } from '../../playing'
import type { WeeklyCardModel } from './WeeklyCardModel'
import type { Yunying50Model } from './Yunying50Model'

const [CARD, LETTER, HUB] = [102401, 1205001, 1200000] as const
const [FIRST, UPGRADE, LONGER] = [340401, 230501, 230502] as const

let playing: Playing
beforeAll(async () => {
  playing = await play({ hasAllEvents: true })
})
afterEach(() => {
  zq.module.clear(true)
  vi.restoreAllMocks()
  expect(playing.faults).toEqual([])
})

const card = () => models.YunModel.getModel<WeeklyCardModel>(CARD)
const icon = () => models.YunModel.getActPortIcons({ onlySp: true })[0]?.data
const buy = (id: number) => playing.net.sendMsg(Ask.gmCharge, { id } as never)

test('after the purchase of the card its daily award can be claimed', async () => {
  await open('YunyingWin', { actId: CARD } as never)
  const before = inFront('btnUp')?.worldBox().x ?? 0
  const claim = inFront('btnUp')?.parent?.getChild('btnGet') as Node
  claim.active = true
  await pass(0.3)
  expect(inFront('btnUp')?.worldBox().x).toBeGreaterThan(before + 50)
})

test('the card is claimed once a day, has more awards after its upgrade, and can be bought again after its end', async () => {
  const toast = vi.spyOn(zq.module, 'toast')
  expect([icon()?.timeHandler, card().getRechargeId]).toEqual([null, FIRST])
  buy(UPGRADE)
  expect(card().boughtOf(UPGRADE)).toBe(0)
  buy(FIRST)
  expect([card().canGet, card().getRechargeId, card().getRewards.length]).toEqual([true, UPGRADE, 3])
  expect(icon()?.timeHandler?.({})).toBeGreaterThan(6 * DAY)
  await open('YunyingWin', { actId: CARD } as never)
  tap(inFront('btnUp') ?? '')
  await pass(0.3)
  // he still makes up his mind: the claim of the day is no upgrade
  zq.module.remove(UIID.AlertWin)
  tap(inFront('btnGet') ?? '')
  await pass(0.5)
  expect([card().canGet, toast.mock.calls.map(([words]) => words)]).toEqual([
    false,
    expect.not.arrayContaining(['yunying.zhoukashengji']),
  ])
  buy(UPGRADE)
  await pass(0.3)
  expect([card().getRewards.length, card().getRechargeId]).toEqual([4, LONGER])
  expect(toast.mock.calls.map(([words]) => words)).toContain('yunying.zhoukashengji')
  const before = card().left
  buy(LONGER)
  expect([card().left - before, card().getRechargeId]).toEqual([7 * DAY, 0])
  playing.wait(DAY)
  expect(card().canGet).toBe(true)
  playing.wait(13 * DAY)
  await pass(0.2)
  expect([card().isBought, card().getRechargeId, icon()?.timeHandler]).toEqual([false, FIRST, null])
  buy(FIRST)
  expect(card().isBought).toBe(true)
})

test('a letter has a badge until it is opened, and pays once', async () => {
  const letter = models.YunModel.getModel<Yunying50Model>(LETTER)
  playing.visitor.player.attempt(() => playing.visitor.player.set(LETTER, { 1: 0 }))
  playing.wait(0)
  await pass(0.6)
  const lit = () => dot(Number(`8${HUB}`))
  expect([letter.gotReward, dot(Number(`8${LETTER}`)), lit()]).toEqual([0, 1, 1])
  await open('YunyingPage', { bigId: 12, actId: LETTER } as never)
  await pass(1)
  expect([letter.gotReward, dot(Number(`8${LETTER}`))]).toEqual([1, 0])
  const asked = sent(Ask.eventAction).length
  zq.module.clear(true)
  await open('YunyingPage', { bigId: 12, actId: LETTER } as never)
  expect(sent(Ask.eventAction).length).toBe(asked)
})
