import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { DAY } from '../../src/app/spans'
import { ModuleId } from '../modules'
import { isRefused, visit } from '../testing'

const STONE = 20001071
const [GOALS, PASS] = [ModuleId.NvWaBuTianModel, ModuleId.NvWaBuTianOrderModel]

test('daily goals are claimed once, their points raise the level, and the pass pays its own awards', () => {
  const visitor = visit({ gm: true, hasAllEvents: true })
  const { player } = visitor
  // day 2, with one login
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

test('the next round begins without progress, points and pass, and the other event goes on', () => {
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

test('after an absence of several rounds the player is paid for the played round alone', () => {
  const visitor = visit({ gm: true })
  const { player } = visitor
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  visitor.ask(Ask.gmCommand, { command: 'order 89 1' })
  visitor.close()
  visitor.wait(31 * DAY)
  visitor.reconnect()
  const titles = (player.state.mailbox?.mails ?? []).flatMap(({ title_placeholder = [] }) => title_placeholder)
  expect(titles.filter((title) => title.includes('补天金卷'))).toHaveLength(1)
})

test('the beginning of the next round pays nothing again that the end of the last one has paid', () => {
  const visitor = visit({ gm: true })
  const { player } = visitor
  const paid = () =>
    player.state.mailbox?.mails.filter(({ title_placeholder: [title] = [] }) => title?.includes('补天金卷')).length
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  visitor.ask(Ask.gmCommand, { command: 'order 89 7' })
  const first = player.state.orders?.[GOALS]?.cycle
  const cycle = () => player.state.orders?.[GOALS]?.cycle
  visitor.wait(DAY)
  expect(paid()).toBe(1)
  for (let day = 0; day < 60 && cycle() === first; day++) {
    visitor.wait(DAY)
  }
  expect([cycle() !== first, paid()]).toEqual([true, 1])
})
