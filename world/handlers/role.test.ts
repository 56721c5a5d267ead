/*
 * Plays the growth of the hero, its realm, its looks and its sex through requests, and reads the
 * results from the state and from what the player has left. Scarce goods are given in the exact
 * amount needed, so that a count of 0, or a refusal of one more step, shows what was paid.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../proto'
import { FRUIT, JADE, LING_QI } from '../../src/app/items/things'
import { isRefused, visit } from '../testing'

test('levels have the prices of their rows, and stop at a break', () => {
  const visitor = visit()
  const { player, state } = visitor
  player.give([
    [LING_QI, 1e6],
    [FRUIT, 5],
  ])
  // The price is measured as a difference, so it doesn't matter what a new player starts with.
  const before = player.count(LING_QI)
  visitor.ask(Ask.levelHero, { count: 5 })
  expect([state.hero.level, before - player.count(LING_QI)]).toEqual([6, 350])
  expect(isRefused(visitor.ask(Ask.breakHero, { msg: 1 }))).toBe(true)
  visitor.ask(Ask.levelHero, { count: 10 })
  // Ten more levels would lead from 16 past the break at 20. The request is refused as a whole and
  // the level stays 16, so the loop goes on in single steps.
  expect(isRefused(visitor.ask(Ask.levelHero, { count: 10 }))).toBe(true)
  expect(visitor.state.hero.level).toBe(16)
  for (let level = 16; level < 20; level++) {
    visitor.ask(Ask.levelHero, { count: 1 })
  }
  visitor.ask(Ask.breakHero, { msg: 1 })
  expect([visitor.state.hero.break_level, player.count(FRUIT)]).toEqual([1, 0])
  // Level 21 can be reached only after the break.
  visitor.ask(Ask.levelHero, { count: 1 })
  expect(visitor.state.hero.level).toBe(21)
})

test('the realm has steps up to a break, a narrow passage, and an award for the next realm', () => {
  const visitor = visit()
  const { player } = visitor
  player.give([
    [LING_QI, 1e6],
    [FRUIT, 3],
  ])
  const standing = () => [visitor.state.hero.refining_level, visitor.state.hero.refining_break_level]
  visitor.ask(Ask.refineRealm, { count: 6 })
  // Six steps lead up to the break, and the seventh is refused without changing anything.
  expect([isRefused(visitor.ask(Ask.refineRealm, { count: 1 })), ...standing()]).toEqual([true, 6, 0])
  visitor.ask(Ask.breakRealm, { type: 0 })
  // The first break leads into the passage at 7, where ordinary steps are still refused; the
  // second one leads out to 8. Together they use up the three fruits.
  expect([isRefused(visitor.ask(Ask.refineRealm, { count: 1 })), ...standing()]).toEqual([true, 7, 1])
  expect(isRefused(visitor.ask(Ask.claimRealmAward, { id: 1 }))).toBe(true)
  visitor.ask(Ask.breakRealm, { type: 1 })
  expect([player.count(FRUIT), ...standing()]).toEqual([0, 8, 2])
  const take = () => isRefused(visitor.ask(Ask.claimRealmAward, { id: 1 }))
  // The award can be taken once, and there is none for realm 0.
  expect([take(), take(), isRefused(visitor.ask(Ask.claimRealmAward, { id: 0 }))]).toEqual([false, true, true])
})

test("the hero's growth raises the damage of taps, and a profession opens at its break", () => {
  const visitor = visit({ gm: true })
  const { hero } = visitor.state
  const blow = (command: string) => {
    visitor.ask(Ask.gmCommand, { command })
    return Number(visitor.state.hero.click_hurt)
  }
  expect(hero.click_hurt).toBe('10')
  const blows = ['level 20', 'refining_level 30', 'level 60'].map((raised) => blow(`userlead ${raised}`))
  // The set drops equal numbers, so the comparison fails if a blow stays the same as well as if it
  // falls.
  expect(blows).toEqual([...new Set(blows)].sort((a, b) => a - b))
  blow('userlead refining_level 2')
  const change = (id: number) => isRefused(visitor.ask(Ask.changeOccupation, { id }))
  // After the first change, another profession and the same one again are both refused.
  expect([change(12930001), change(12950001), change(12930001)]).toEqual([false, true, true])
})

test('only owned looks can be worn, and chips give them stars', () => {
  const visitor = visit()
  const { player } = visitor
  expect(isRefused(visitor.ask(Ask.wearLook, { uid: 60110030 }))).toBe(true)
  player.give([[20701003, 2]])
  visitor.ask(Ask.unlockLook, { uid: 60110030 })
  visitor.ask(Ask.wearLook, { uid: 60110030 })
  visitor.ask(Ask.starRobe, { code: 60110030 })
  // The look that is worn comes first, with its star as the value.
  expect(visitor.state.hero.dresses).toEqual([
    { key: 60110030, value: 1 },
    { key: 60110010, value: 0 },
  ])
  expect(isRefused(visitor.ask(Ask.starRobe, { code: 60110030 }))).toBe(true)
  player.attempt(() => player.give([[60410002, 1]]))
  visitor.ask(Ask.ride, { code: 60410002 })
  expect(visitor.state.hero.horses?.[0]?.key).toBe(60410002)
  visitor.ask(Ask.ride, { msg: 1 })
  expect(visitor.state.hero.horses?.[0]?.key).toBe(0)
})

test('the first change of sex is free', () => {
  const visitor = visit()
  visitor.ask(Ask.changeAppearance, { type: 3, param: '2' })
  expect([visitor.state.sex, visitor.player.count(JADE)]).toEqual([2, 500])
  visitor.ask(Ask.changeAppearance, { type: 3, param: '1' })
  // The first change leaves the 500 jade alone, the second takes 100.
  expect([visitor.state.sex, visitor.player.count(JADE)]).toEqual([1, 400])
})
