import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import type { Received } from '../../proto/frames'
import { DAY } from '../../src/app/spans'
import { ExploreVal } from '../../src/home/ExploreVal'
import { ModuleId } from '../modules'
import { FORMER_GOALS } from '../tables/orders/former'
import { FORMER_GOALS as FORMER_OF_WEEK } from '../tables/welfare/goals'
import { visit } from '../testing'

const STONE = 20001071
const EXPLORE = ModuleId.ExploreModel
const [GOALS, PASS] = [ModuleId.NvWaBuTianModel, ModuleId.NvWaBuTianOrderModel]
const isRefused = (told: readonly Received[]) => told.some(({ id }) => id === Tell.tip)

test('goals of the day are claimed once, their points reach levels, and the pass pays the rest', () => {
  const visitor = visit({ gm: true, hasAllEvents: true })
  const { player } = visitor
  // day 2: he has come once
  expect([player.get(GOALS, 10_101), player.get(GOALS, 10_201)]).toEqual([1, 1])
  expect(isRefused(visitor.ask(Ask.claimNvwaGoal, { id: 101 }))).toBe(false)
  expect(isRefused(visitor.ask(Ask.claimNvwaGoal, { id: 101 }))).toBe(true)
  expect(player.count(STONE)).toBe(10)
  expect(isRefused(visitor.ask(Ask.claimNvwaGoal, { id: 201 }))).toBe(true)
  player.give([[STONE, 100]])
  visitor.ask(Ask.claimNvwaPass, { msg: 1 })
  expect([player.get(PASS, 1000), player.get(PASS, 1002), player.get(PASS, 2000)]).toEqual([1, 1, 0])
  expect(isRefused(visitor.ask(Ask.claimNvwaPass, { msg: 1 }))).toBe(true)
  visitor.ask(Ask.gmCharge, { id: 211_101 })
  visitor.ask(Ask.claimNvwaPass, { msg: 1 })
  expect([player.get(PASS, 11), player.get(PASS, 2002)]).toEqual([1, 1])
})

test('the next round takes progress, points and pass, and the other event goes on', () => {
  const visitor = visit({ gm: true, hasAllEvents: true })
  const { player } = visitor
  visitor.ask(Ask.claimNvwaGoal, { id: 101 })
  visitor.ask(Ask.gmCharge, { id: 211_101 })
  visitor.ask(Ask.gmCommand, { command: 'order 97 1' })
  visitor.ask(Ask.claimPanguGoal, { id: 101 })
  const told = visitor.wait(6 * DAY)
  const info = (id: number) => told.filter((one) => one.id === id).at(-1)?.body.day
  expect([info(Tell.nvwaDays), info(Tell.panguDays)]).toEqual([1, 7])
  expect([player.count(STONE), player.get(GOALS, 101), player.get(PASS, 11)]).toEqual([0, 0, 0])
  expect([player.get(GOALS, 10_101), player.get(ModuleId.PanGuChuangShiModel, 101)]).toEqual([1, 1])
  visitor.ask(Ask.gmCharge, { id: 211_101 })
  expect(player.get(PASS, 11)).toBe(1)
})

test('what was reached by former targets comes by mail, once, for the days that had begun', () => {
  const visitor = visit({ gm: true, hasAllEvents: true })
  const { player, state } = visitor
  visitor.ask(Ask.gmCommand, { command: 'goals day 3' })
  // as a player was kept who took part before the targets changed, and had reached all of them
  const reach = (module: number, goals: readonly { id: number; target: number }[]) =>
    player.set(module, Object.fromEntries(goals.map(({ id, target }) => [10_000 + id, target])))
  const former = FORMER_GOALS[GOALS] ?? []
  reach(GOALS, former)
  reach(76, FORMER_OF_WEEK)
  delete state.orders?.[GOALS]?.mornings
  delete state.goals?.isNewPlan
  const stones = player.count(STONE)
  const letters = () => (state.mailbox?.mails ?? []).flatMap(({ title_placeholder }) => title_placeholder)
  visitor.reconnect()
  expect(letters()).toEqual(expect.arrayContaining(['「女娲补天」未领奖励', '「七日目标」未领奖励']))
  const theme = former.filter(({ tab }) => tab === 2)
  const claimed = (day: number) => theme.filter((goal) => goal.day === day).map(({ id }) => player.get(GOALS, id))
  expect([new Set(claimed(2)), new Set(claimed(3))]).toEqual([new Set([1]), new Set([0])])
  const after = player.count(STONE)
  expect(after).toBeGreaterThan(stones)
  const count = letters().length
  visitor.reconnect()
  expect([player.count(STONE), letters().length]).toEqual([after, count])
})

test('whose round had ended before he came back is paid for all of its days', () => {
  const visitor = visit({ hasAllEvents: true })
  const { player, state } = visitor
  const former = FORMER_GOALS[GOALS] ?? []
  player.set(GOALS, Object.fromEntries(former.map(({ id, target }) => [10_000 + id, target])))
  delete state.orders?.[GOALS]?.mornings
  visitor.close()
  // the next round is in its first days, and he has come as far as its page
  visitor.wait(7 * DAY)
  player.set(EXPLORE, { [ExploreVal.Keys.guanka]: 300 })
  visitor.reconnect()
  const letters = (state.mailbox?.mails ?? []).filter(({ title_placeholder = [] }) =>
    title_placeholder.includes('「女娲补天」未领奖励'),
  )
  const things = letters.flatMap(({ attachments = [] }) => attachments)
  for (const [code] of former.flatMap(({ award }) => award)) {
    const all = former.flatMap(({ award }) => award.filter(([thing]) => thing === code))
    const came = things.filter(({ key }) => key === code).reduce((sum, { value = 0 }) => sum + value, 0)
    expect([code, came]).toEqual([code, code === STONE ? 0 : all.reduce((sum, [, count]) => sum + count, 0)])
  }
})
