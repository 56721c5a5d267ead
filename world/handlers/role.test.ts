import { expect, test } from 'vitest'
import { FRUIT, JADE, LING_QI } from '../../src/app/items/things'
import { visit } from '../testing'

const isRefused = (answer: readonly { id: number }[]) => answer.some(({ id }) => id === 50005)

test('levels cost what their rows say, and stop at a break', () => {
  const visitor = visit()
  const { player, state } = visitor
  player.give([
    [LING_QI, 1e6],
    [FRUIT, 5],
  ])
  const before = player.count(LING_QI)
  visitor.ask(11701, { count: 5 })
  expect([state.hero.level, before - player.count(LING_QI)]).toEqual([6, 350])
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

test('the realm: steps up to a break, a narrow pass, and an award for whoever enters the next one', () => {
  const visitor = visit()
  const { player } = visitor
  player.give([
    [LING_QI, 1e6],
    [FRUIT, 3],
  ])
  const standing = () => [visitor.state.hero.refining_level, visitor.state.hero.refining_break_level]
  visitor.ask(11708, { count: 6 })
  expect([isRefused(visitor.ask(11708, { count: 1 })), ...standing()]).toEqual([true, 6, 0])
  visitor.ask(11709, { type: 0 })
  expect([isRefused(visitor.ask(11708, { count: 1 })), ...standing()]).toEqual([true, 7, 1])
  expect(isRefused(visitor.ask(11714, { id: 1 }))).toBe(true)
  visitor.ask(11709, { type: 1 })
  expect([player.count(FRUIT), ...standing()]).toEqual([0, 8, 2])
  const take = () => isRefused(visitor.ask(11714, { id: 1 }))
  expect([take(), take(), isRefused(visitor.ask(11714, { id: 0 }))]).toEqual([false, true, true])
})

test('whatever the hero gains makes his own blows harder; a new way is open from its break on', () => {
  const visitor = visit({ gm: true })
  const { hero } = visitor.state
  const blow = (command: string) => {
    visitor.ask(10405, { command })
    return Number(visitor.state.hero.click_hurt)
  }
  expect(hero.click_hurt).toBe('10')
  const blows = ['level 20', 'refining_level 30', 'level 60'].map((raised) => blow(`userlead ${raised}`))
  expect(blows).toEqual([...new Set(blows)].sort((a, b) => a - b))
  blow('userlead refining_level 2')
  const change = (id: number) => isRefused(visitor.ask(11710, { id }))
  expect([change(12930001), change(12950001), change(12930001)]).toEqual([false, true, true])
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
