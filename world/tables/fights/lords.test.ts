/*
 * Tries the skills of lords, gods and bosses in simulated fights, and measures the advice against
 * them. The fights pit two line-ups from the roster against each other, and the log tells whether
 * a skill acted.
 */
import { expect, test } from 'vitest'
import type { FightRow } from '../../../src/battle/BattleCfg'
import { makeMonsterTeam } from '../../../src/battle/monsterTeam'
import { runBattle } from '../../../src/battle/runBattle'
import { fightTables } from '../../../src/battle/service/fightTables'
import { cfg } from '../../config'
import { asAnybody } from '../../standIn'
import { roster } from '../partners/roster'
import { foeSkills } from './lords'

const STRENGTH = { 1001: 9000, 1002: 1000, 1003: 100, 1004: 100 }
const SEEDS = [1, 2, 3, 4, 5, 6]
const FIVE = 5

/**
 * Units stand seven entries apart in the roster, wrapping at its end: seed 2 starts the
 * challengers at entry 2, the rivals at 6. Only the unit in place 1 gets the skill.
 */
const rowOf = (first: number, skill?: number): FightRow => ({
  id: 1,
  formation: Array.from({ length: FIVE }, (_, at) => [roster[(first + 7 * at) % roster.length]?.id ?? 0, at + 1]),
  attribute: STRENGTH,
  break_level: 1,
  ...(skill && { enemy_skill: { 1: [[skill, 1]] } }),
})

test('each skill that only lords, gods and bosses have acts in their fights', () => {
  const idle = asAnybody(() =>
    foeSkills.filter(
      ({ id, name }) =>
        !SEEDS.some((seed) => {
          const sides = {
            challenge_team: makeMonsterTeam(rowOf(seed), fightTables()),
            rival_team: makeMonsterTeam(rowOf(3 * seed, id), fightTables()),
          }
          // One seed whose log names the skill is enough; lines with 未触发 (not triggered) don't
          // count.
          const { log } = runBattle({ id: 1, seed, round_max: 15, ...sides } as never, fightTables(), { log: true })
          return log.some((line) => line.includes(name) && !line.includes('未触发'))
        }),
    ),
  )
  expect(idle.map(({ name }) => name)).toEqual([])
})

test('advice against lords has room beside the button that leads to the line-up', () => {
  const answers = cfg.get('Fight').get('Answer').values
  // Without this, an empty table would pass the check of lengths below.
  expect(answers.length).toBeGreaterThan(20)
  expect(answers.filter(({ dec }) => dec.length > 18)).toEqual([])
})
