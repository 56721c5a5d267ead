/*
 * Measures how other effects change damage over time. The table runs every effect through burning,
 * which lets one burn tick once and returns the HP lost, to be held against the plain tick of 50.
 * The last test makes burns deal their remaining damage at once instead.
 */
import { describe, expect, it } from 'vitest'
import { OWN_TEAM } from '../../battle/testing/battle'
import { BURN, first, fixDice, MARK, PassiveStage } from '../testing/passiveStage'
import { Effect } from './index'

fixDice()

describe('damage over time', () => {
  /** The effect under test stands in a skill of the giver; the status teaches its bearer to burn. */
  function burning(fx: ConstructorParameters<typeof PassiveStage>[0]): number {
    const TICK = 30
    const TEACHES = 3000
    const s = new PassiveStage(fx, {
      skills: [{ id: TEACHES, skill_type: 2, fx: [[Effect.damageOverTime, { power: 500 }]] }],
      statuses: [{ id: TICK, sort: 103, tags: '1', lifetime: 3, effects: [{ type: 1, type_supplement: [TEACHES] }] }],
    })
    // The owner has to be named as giver, because the effects under test belong to its skill.
    s.give(first(s.rival), TICK, 1, s.owner)
    s.roundEnd()
    return s.lost()[0] ?? 0
  }

  // The first row's effect has no bearing on ticks and sets the base: 400 permille more makes 70,
  // and 60 more attack at a power of 500 adds 30.
  it.each([
    ['as it is', [Effect.shedOnLosingStatus, {}], 50],
    ['strengthenTick raises a tick', [Effect.strengthenTick, { power: 400, target_select_flag: OWN_TEAM }], 70],
    [
      'strengthenTickByAttribute adds to a tick',
      [Effect.strengthenTickByAttribute, { power: 250, target_select_flag: OWN_TEAM }],
      75,
    ],
    [
      'replaceComingTicks gives it another source',
      [Effect.replaceComingTicks, { power: 100, power_supplement: 1001 }],
      100,
    ],
    ['strengthenComingTicks strengthens the giver for it', [Effect.strengthenComingTicks, { power: 60 }], 80],
  ] as const)('%s', (_name, fx, expected) => {
    expect(burning(fx)).toBe(expected)
  })
})

it('burstGivenTicks deals no more rounds than the battle has left', () => {
  const s = new PassiveStage([Effect.burstGivenTicks, { power: MARK, power_supplement: 1 }], { rounds: 2 })
  const target = first(s.rival)
  s.burn(target, 50, 2)
  // The mark sets off the burst, so the burns must already be there: 2 × 50 × 3 rounds make 300.
  s.give(target, MARK, 1, s.owner)
  // before round 1 three rounds count; the burns would last for five
  expect([s.lost()[0], target.has_status(BURN)]).toEqual([300, 0])
})
