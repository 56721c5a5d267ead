import { expect, test } from 'vitest'
import { visit } from '../testing'

const SPIRIT = 20001003
const JADE = 20001002
const FRUIT = 20110003

const isRefused = (answer: readonly { id: number }[]) => answer.some(({ id }) => id === 50005)

test('levels cost what their rows say, and stop at a break', () => {
  const visitor = visit()
  const { player, state } = visitor
  player.give([
    [SPIRIT, 1e6],
    [FRUIT, 5],
  ])
  const before = player.count(SPIRIT)
  visitor.ask(11701, { count: 5 })
  expect([state.hero.level, before - player.count(SPIRIT)]).toEqual([6, 350])
  expect(isRefused(visitor.ask(11702, { msg: 1 }))).toBe(true)
  visitor.ask(11701, { count: 10 })
  expect(isRefused(visitor.ask(11701, { count: 10 }))).toBe(true)
  expect(visitor.state.hero.level).toBe(16)
  for (let level = 16; level < 20; level++) {
    visitor.ask(11701, { count: 1 })
  }
  visitor.ask(11702, { msg: 1 })
  expect([visitor.state.hero.break_level, player.count(FRUIT)]).toEqual([1, 0])
  visitor.ask(11701, { count: 1 })
  expect(visitor.state.hero.level).toBe(21)
})

test('a realm stage is entered by a break', () => {
  const visitor = visit()
  visitor.player.give([[SPIRIT, 1e6]])
  visitor.ask(11708, { count: 6 })
  expect([isRefused(visitor.ask(11708, { count: 1 })), visitor.state.hero.refining_level]).toEqual([true, 6])
  visitor.ask(11709, { type: 0 })
  expect([visitor.state.hero.refining_level, visitor.state.hero.refining_break_level]).toEqual([7, 1])
})

test('only owned looks are worn; chips give them stars', () => {
  const visitor = visit()
  const { player } = visitor
  expect(isRefused(visitor.ask(11704, { uid: 60110030 }))).toBe(true)
  player.give([[20701003, 2]])
  visitor.ask(11703, { uid: 60110030 })
  visitor.ask(11704, { uid: 60110030 })
  visitor.ask(11717, { code: 60110030 })
  expect(visitor.state.hero.dresses).toEqual([
    { key: 60110030, value: 1 },
    { key: 60110010, value: 0 },
  ])
  expect(isRefused(visitor.ask(11717, { code: 60110030 }))).toBe(true)
  player.attempt(() => player.give([[60410002, 1]]))
  visitor.ask(11716, { code: 60410002 })
  expect(visitor.state.hero.horses?.[0]?.key).toBe(60410002)
  visitor.ask(11716, { msg: 1 })
  expect(visitor.state.hero.horses?.[0]?.key).toBe(0)
})

test('the first change of sex is free', () => {
  const visitor = visit()
  visitor.ask(11706, { type: 3, param: '2' })
  expect([visitor.state.sex, visitor.player.count(JADE)]).toEqual([2, 500])
  visitor.ask(11706, { type: 3, param: '1' })
  expect([visitor.state.sex, visitor.player.count(JADE)]).toEqual([1, 400])
})
