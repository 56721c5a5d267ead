/*
 * Checks the effects that answer an attack, on a small stage where `suffer` lets the owner be hit
 * and `lost` tells what the rivals lost in return. The table cases share one runner; the other two
 * build their own stage, to arm a rival or to count draws.
 */
import { describe, expect, it } from 'vitest'
import {
  ALLIES,
  attaching,
  BLOW,
  type Case,
  dice,
  fixDice,
  MARK,
  PassiveStage,
  run,
  suffer,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()

describe('counter-attacks', () => {
  it.each<Case>([
    [
      'counter strikes back at the attacker',
      [Effect.counter, { power: 700, power_supplement: 1000 }],
      (s) => {
        suffer(s)
        return s.lost()
      },
      [0, 70, 0],
    ],
    [
      'avenge sends those it scans',
      [Effect.avenge, { ...ALLIES, power: 0 }],
      (s) => {
        suffer(s)
        return [s.lost(), s.triggers]
      },
      [[0, 300, 0], 1],
    ],
    [
      'counterAndAttach rests while it has its status',
      [Effect.counterAndAttach, { power: BLOW, condition: [1000, 0, MARK, 1], ...attaching(MARK), target_select: 6 }],
      (s) => {
        // The first counter leaves the mark, which reaches the limit of 1, so the second hit adds
        // no loss.
        suffer(s)
        const once = s.lost()[1]
        suffer(s)
        return [once, s.lost()[1]]
      },
      [100, 100],
    ],
  ])('%s', run)

  it('two units that counter each other come to an end', () => {
    const s = new PassiveStage([Effect.counter, { power: 700, power_supplement: 1000 }], {
      rival: [{}, { fx: [Effect.counter, { power: 500, power_supplement: 1000 }] }, {}],
    })
    // The owner's loss of 100 is the first hit alone; the rival's own counter would have raised
    // it.
    expect([suffer(s), s.lost()]).toEqual([
      [100, 0, 0],
      [0, 70, 0],
    ])
  })

  it('avenge draws for a certain chance, too', () => {
    const s = new PassiveStage([Effect.avenge, { target_select: 9 }])
    dice.draws = 0
    suffer(s)
    // two draws are the attack's own
    expect([dice.draws, s.triggers]).toEqual([3, 0])
  })
})
