/*
 * Runs randomly built battles to check two things: that each routine gets to act without leaving
 * impossible HP values, and that a battle is repeatable from its seed. The first test keeps
 * feeding routines that haven't acted yet into new battles until none is left or the limit is
 * reached. Both draw on the same seven sets of tables, made on demand.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { effectName } from '../skills/SkillSort'
import { battleConsole } from './battleLog'
import { MySampler } from './MySampler'
import { type BattleOutcome, runBattle } from './runBattle'
import { RoutineCoverage } from './testing/coverage'
import { RandomBattles } from './testing/randomBattles'

/**
 * Kept so that afterAll can put the real console method back.
 */
const { error } = battleConsole
beforeAll(() => {
  // random skills stand where their routines don't belong, and say so
  battleConsole.error = () => {}
})
afterAll(() => {
  battleConsole.error = error
})

const ROUTINES_A_BATTLE = 12
const MOST_BATTLES = 3000

/**
 * The condition is negated so that NaN counts as broken as well. HP may exceed the maximum by less
 * than 1, which leaves room for fractions.
 */
const brokenNumbers = (outcome: BattleOutcome): string[] =>
  Object.entries(outcome.stats.preUnitVo)
    .filter(([, { hp, maxHp }]) => !(hp >= 0 && hp < maxHp + 1))
    .map(([slot, { hp, maxHp }]) => `${slot}: ${hp}/${maxHp}`)

test('every routine acts in some battle, and every battle ends with sound numbers', () => {
  const coverage = new RoutineCoverage()
  let idle = coverage.idle()
  for (let seed = 1; seed <= MOST_BATTLES && idle.length > 0; seed++) {
    const battles = tablesOf(seed % 7)
    // Starts at another place for each seed and wraps around: with 5 idle routines and seed 3 the
    // picks are 3, 4, 0, 1, 2, 3 and so on.
    const wanted = Array.from({ length: ROUTINES_A_BATTLE }, (_, n) => idle[(seed + n) % idle.length] as number)
    const outcome = runBattle(battles.input(seed, wanted), battles.cfg)
    expect(outcome.result, `seed ${seed}`).toBeGreaterThan(0)
    expect(brokenNumbers(outcome), `seed ${seed}`).toEqual([])
    idle = coverage.idle()
  }
  coverage.stop()
  expect(idle.map(effectName)).toEqual([])
})

test('a second run gives the same report and end seed, and leaves no stream behind', () => {
  // Compared with the count at the end, so streams left by other tests don't matter.
  const streams = MySampler.seedIds.size
  for (let seed = 1; seed <= 30; seed++) {
    const battles = tablesOf(seed % 7)
    const [first, second] = [1, 2].map(() => {
      const { endSeed, result, round, waves, stats } = runBattle(battles.input(seed), battles.cfg)
      return JSON.stringify({ endSeed, result, round, waves, stats })
    })
    expect(second, `seed ${seed}`).toBe(first)
  }
  expect(MySampler.seedIds.size).toBe(streams)
})

const tables = new Map<number, RandomBattles>()
function tablesOf(seed: number): RandomBattles {
  const battles = tables.get(seed) ?? new RandomBattles(100 + seed)
  tables.set(seed, battles)
  return battles
}
