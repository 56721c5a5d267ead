import { describe, expect, it } from 'vitest'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import {
  ALL,
  ALLIES,
  BOOST,
  BURN,
  type Case,
  DOMAIN,
  first,
  fixDice,
  PassiveStage,
  run,
  suffer,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
const OTHERS = { flag: '10', target_select_flag: '011', ...ALL }

describe('before the damage arrives', () => {
  it.each<Case>([
    [
      'coverWeakest covers the weakest friend that is struck',
      [Effect.coverWeakest, { ...OTHERS, power: 500 }],
      (s) => {
        ;(s.own[2] as BattleUnit).hp = 900
        return suffer(s, 301, s.own.slice(1))
      },
      [150, 301, 100 + 151],
    ],
    [
      'absorbFromPool has a pool that runs dry',
      [Effect.absorbFromPool, { ...DOMAIN, power: 500, condition: [800, 1002] }],
      (s) => [1, 2, 3].map(() => suffer(s)[0]),
      [50, 120, 220],
    ],
    [
      'delayDamage puts a part off',
      [Effect.delayDamage, { ...DOMAIN, power: 500, power_supplement: BURN }],
      (s) => {
        const [lost] = suffer(s)
        return [lost, s.owner.status.map((status) => status.data)]
      },
      [50, [10]],
    ],
    [
      'capDamage caps a hit',
      [Effect.capDamage, { power: 300 }],
      (s) => [suffer(s)[0], suffer(s, 20)[0], s.triggers],
      [30, 50, 1],
    ],
    [
      'shareDamage shares a hit',
      [Effect.shareDamage, { ...ALLIES, target_select_flag: '011', power: 900 }],
      (s) => suffer(s),
      [30, 30, 30],
    ],
    [
      'dampenDamage damps single-target hits by another rate',
      [Effect.dampenDamage, { ...DOMAIN, power: 500, power_supplement: 100, condition: [1] }],
      (s) => {
        // the strike may hit five
        const [many] = suffer(s)
        s.attack(s.rival[1] as BattleUnit, [s.owner], undefined, 1001)
        return [many, s.lost(s.own)[0]]
      },
      [50, 140],
    ],
    [
      'turnBlowIntoHeal turns a heavy blow into a heal',
      [Effect.turnBlowIntoHeal, { power: 1000, condition: [BOOST, 500, 1002] }],
      (s) => {
        wound(s.own, 500)
        s.give(s.owner, BOOST, 2)
        return [suffer(s)[0], suffer(s, 99)[0], s.owner.has_status(BOOST)]
      },
      [450, 549, 1],
    ],
    [
      'dampenCombo softens combos',
      [Effect.dampenCombo, { power: 300 }],
      (s) => {
        s.attack(first(s.rival), [s.owner], { is_combo: true })
        return [s.lost(s.own)[0], suffer(s)[0]]
      },
      [30, 130],
    ],
  ])('%s', run)

  it('returnDamageToGiver passes a part, rounded up, to the giver', () => {
    const s = new PassiveStage([Effect.returnDamageToGiver, { power: 100 }], { taught: true })
    expect([suffer(s, 101), s.lost()]).toEqual([
      [90, 0, 0],
      [11, 0, 0],
    ])
  })
})
