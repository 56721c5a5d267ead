import { describe, expect, it } from 'vitest'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { actionData } from '../effects/requests'
import {
  ALL,
  attaching,
  BOOST,
  BURN,
  type Case,
  first,
  fixDice,
  MARK,
  PassiveStage,
  run,
  STRIKE,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()

describe('actions', () => {
  it.each<Case>([
    [
      'dispelForStrengthBeforeActing strengthens the launch that follows a dispel',
      [
        Effect.dispelForStrengthBeforeActing,
        { ...ALL, status_id: [7], status_prob: 1000, power: 3, condition: [50, 1002, 1002] },
      ],
      (s) =>
        [0, 1].map((boosts) => {
          s.give(first(s.rival), BOOST, boosts)
          const action = actionData(undefined, 0)
          s.owner.events.dispatchEvent(Ev.ACTION_START, s.owner, action)
          return action.attribute_adjust.get(1002)
        }),
      [0, 50],
    ],
    [
      'attachPerLayersBeforeActing counts layers, and tries once for every full two',
      [Effect.attachPerLayersBeforeActing, { power: 2, condition: [201], ...attaching(BOOST) }],
      (s) => {
        s.give(s.owner, MARK, 5)
        s.owner.events.dispatchEvent(Ev.ACTION_START, s.owner)
        return s.owner.has_status(BOOST)
      },
      2,
    ],
    [
      'actAgainAfterActing queues one action fewer each time',
      [Effect.actAgainAfterActing, { power: 600, power_supplement: 1000, condition: [STRIKE, 2, 4] }],
      (s) => {
        const { battle_queue } = s.owner.battle_field
        const counts: (number | undefined)[] = []
        for (let record = {}, go = true; go; ) {
          s.owner.events.dispatchEvent(Ev.ACTION_END, s.owner, record)
          const entry = battle_queue.pop()
          go = entry?.data !== undefined
          record = entry?.data ?? {}
          counts.push(entry?.data?.combo_hit_count)
        }
        return counts
      },
      [3, 2, 1, 0, undefined],
    ],
    [
      'burstTicksAfterActing bursts the rivals’ burns, if there are any',
      [Effect.burstTicksAfterActing, { power: 2, power_supplement: 2 }],
      (s) => {
        s.owner.events.dispatchEvent(Ev.ACTION_END, s.owner, {})
        const before = s.triggers
        s.burn(s.rival[1] as BattleUnit, 30, 3)
        s.owner.events.dispatchEvent(Ev.ACTION_END, s.owner, {})
        return [before, s.triggers, s.lost(), s.has(BURN)]
      },
      [0, 1, [120, 0, 0], [2, 1, 0]],
    ],
    [
      'strikeWithHpAfterActing never takes its owner’s last HP',
      [Effect.strikeWithHpAfterActing, { power: 300, power_supplement: 1000 }],
      (s) =>
        [200, 1].map((hp) => {
          s.owner.hp = hp
          s.owner.events.dispatchEvent(Ev.ACTION_END, s.owner, {})
          return [s.owner.hp, s.lost()[0]]
        }),
      [
        [1, 199],
        [1, 199],
      ],
    ],
    [
      'replaceAction puts another skill in place of the turn',
      [Effect.replaceAction, { power: 500, condition: [STRIKE] }],
      (s) => {
        s.owner.action()
        return s.lost()
      },
      [50, 50, 50],
    ],
  ])('%s', run)

  it('attachOnSelfHarm answers self-harm', () => {
    const s = new PassiveStage([Effect.attachOnSelfHarm, attaching(MARK)])
    s.fx.harm_self(s.owner, 10)
    expect([s.owner.hp, s.has(MARK)]).toEqual([990, [1, 0, 0]])
  })
})
