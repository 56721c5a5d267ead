import { beforeEach, expect, test } from 'vitest'
import { DivinityEnum, DivinityVar } from '../../../src/mapwar/divinity/DivinityVar'
import { collector, type Visitor } from '../../testing'
import { allPositions, DIVINITY, levelOf, warOf } from './war'

const { FightType: Fight } = DivinityEnum
const { Keys } = DivinityVar

let visitor: Visitor
const ids = (all: readonly { readonly id: number }[]) => all.map(({ id }) => id)
const at = (key: number) => visitor.player.get(DIVINITY, key)
const war = () => warOf(visitor.player)
const free = () => allPositions().filter((position) => !war().seats[position] && levelOf(position) === 1)[0] as number
const fight = (pos_id: number, type: number, seed = 7) =>
  visitor.ask(18002, { pos_id, type, verify_data: { result: 1, begin_seed: seed, last_seed: 0 } })
const tipOf = (all: ReturnType<Visitor['ask']>) => all.find(({ id }) => id === 50005)?.body.tip_id

beforeEach(() => {
  visitor = collector().visitor
  visitor.ask(18001, { type: 1 })
})

test('most places are held when somebody comes, and some of the low ones are free', () => {
  const held = allPositions().filter((position) => war().seats[position])
  expect(held.length).toBeGreaterThan(30)
  expect(free()).toBeGreaterThan(0)
  expect(new Set(held.map((position) => war().seats[position]?.role)).size).toBe(held.length)
})

test('a free place is won from its guardians, yields, and can be given up for another one', () => {
  const position = free()
  const told = fight(position, Fight.Occupy)
  expect(ids(told)).toContain(38006)
  expect([at(Keys.Position), at(Keys.Energy)]).toEqual([position, 25])
  expect(tipOf(visitor.ask(18003, {}))).toBe(901719)
  visitor.wait(1300)
  visitor.ask(18003, {})
  expect(at(Keys.Last_Awards_Time)).toBe(visitor.world.now())
  fight(free(), Fight.Occupy)
  expect(war().seats[position]).toBeUndefined()
})

test('refuses what is too dear, protected, or would bring nothing', () => {
  const position = free()
  expect(tipOf(fight(position, Fight.Rob))).toBe(901701)
  expect(tipOf(fight(9999, Fight.Occupy))).toBeDefined()
  fight(position, Fight.Occupy)
  expect(tipOf(fight(position, Fight.Occupy))).toBe(901174)
  visitor.player.set(DIVINITY, { [Keys.Energy]: 4 })
  expect(tipOf(fight(free(), Fight.Occupy))).toBe(901176)
  expect(at(Keys.Energy)).toBe(4)
})
