/*
 * Checks the round-start routines by their effect on a small staged battle with three units a
 * side. A row of the table holds a title, an effect with its config, a function that prepares the
 * stage, starts the round and reads the outcome, and the expected value; some rows add status or
 * template tables for the stage. HP and statuses have to be in place before `roundStart`, because
 * the routine reads them there. Cases that need several rounds or several inputs build their own
 * `PassiveStage` below the table.
 */
import { describe, expect, it } from 'vitest'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { STATUS_SORT } from '../StatusEnum'
import {
  ALL,
  ALLIES,
  attaching,
  BOOST,
  BURN,
  type Case,
  first,
  fixDice,
  MARK,
  PassiveStage,
  run,
  SELF,
} from '../testing/passiveStage'
import { Effect } from './index'

// The expected values count on fixed rolls: in the mixed-chance case below, a chance of 500 has to
// fail and one of 1000 has to succeed.
fixDice()
const WEAKNESS = 30

describe('at the start of a round', () => {
  it.each<Case>([
    [
      'dispelForStatusesAtRoundStart pays a gift for every two dispelled statuses',
      [
        Effect.dispelForStatusesAtRoundStart,
        { ...ALL, status_id: [7], status_prob: 1000, power: 5, condition: [2, MARK] },
      ],
      (s) => {
        // Five dispelled statuses at a step of 2 make ceil(2.5) = 3 marks, so the odd one left
        // over still pays.
        s.give(first(s.rival), BOOST, 5)
        s.roundStart()
        return [s.has(BOOST), s.has(MARK, s.own)]
      },
      [
        [0, 0, 0],
        [3, 0, 0],
      ],
    ],
    [
      'dispelForStatusesAtRoundStart dispels nothing, gives nothing',
      [Effect.dispelForStatusesAtRoundStart, { ...ALL, status_id: [7], status_prob: 1000, condition: [2, MARK] }],
      (s) => {
        s.roundStart()
        return s.has(MARK, s.own)
      },
      [0, 0, 0],
    ],
    [
      'attachByConditionAtRoundStart keeps the chance that a marked target set',
      [
        Effect.attachByConditionAtRoundStart,
        { ...ALL, ...attaching(BOOST), status_prob: 500, power_supplement: 1000, condition: [3, MARK] },
      ],
      (s) => {
        // The mark sits on the second rival, so the first is still tried at 500 and fails, while
        // the second and third are tried at 1000.
        s.give(s.rival[1] as BattleUnit, MARK)
        s.roundStart()
        return s.has(BOOST)
      },
      [0, 1, 1],
    ],
    [
      'healMissingAtRoundStart heals a share of what its owner lacks',
      [Effect.healMissingAtRoundStart, { ...ALLIES, power: 500 }],
      (s) => {
        // Each unit lacks 600 of 1000 HP, and 500 per mille of that heals 300. The expected 300 is
        // what is still missing at 700 HP, not the amount healed.
        s.own.forEach((unit) => {
          unit.hp = 400
        })
        s.roundStart()
        return s.lost(s.own)
      },
      [300, 300, 300],
    ],
    [
      'attachPerStatusAtRoundStart attaches once for each listed status, up to a limit',
      [Effect.attachPerStatusAtRoundStart, { ...ALL, ...attaching(BOOST), power: 2, condition: [3, BURN] }],
      (s) => {
        // Three burns are cut to the limit of 2, one burn stays 1, and the rival without burns
        // gets nothing.
        s.give(first(s.rival), BURN, 3)
        s.give(s.rival[1] as BattleUnit, BURN)
        s.roundStart()
        return s.has(BOOST)
      },
      [2, 1, 0],
    ],
    [
      'tradeStatusesAtRoundStart trades statuses, which keep the lifetimes of the last ones',
      [
        Effect.tradeStatusesAtRoundStart,
        { ...SELF, ...attaching(BOOST), power_supplement: BOOST, condition: [3, BURN] },
      ],
      (s) => {
        s.give(s.owner, BURN, 2)
        // Different lifetimes make the order visible: they are handed out from the end of the
        // list, so 2 and 4 come back as 4 and 2.
        s.owner.status.forEach((status, at) => {
          status.lifetime = [2, 4][at] as number
        })
        s.roundStart()
        return [s.owner.has_status(BURN), s.owner.status.map((status) => status.lifetime)]
      },
      [0, [4, 2]],
    ],
    [
      'reviveMarkedSelfAtRoundStart brings its marked owner back',
      [Effect.reviveMarkedSelfAtRoundStart, { flag: '100000', power: 300, power_supplement: MARK }],
      (s) => {
        s.give(s.owner, MARK)
        s.owner.hp = 0
        s.roundStart()
        return s.owner.hp
      },
      300,
    ],
    [
      'attachPerDebuffsAtRoundStart marks its owner once for every two debuffs',
      [Effect.attachPerDebuffsAtRoundStart, { ...SELF, power: 2, ...attaching(MARK) }],
      (s) => {
        // Five debuffs at a step of 2 give two marks. The two boosts must not count, as seven
        // would give three.
        s.give(s.owner, WEAKNESS, 5)
        s.give(s.owner, BOOST, 2)
        s.roundStart()
        return s.has(MARK, s.own)
      },
      [2, 0, 0],
      { statuses: [{ id: WEAKNESS, sort: STATUS_SORT.ATTRIBUTE_DOWN, max_num: 5 }] },
    ],
    [
      'attachPerLeadingMatchAtRoundStart boosts its owner for every rival with more than half of its HP',
      [
        Effect.attachPerLeadingMatchAtRoundStart,
        { ...ALL, target_select: 106, target_select_supplement: [500], ...attaching(BOOST) },
      ],
      (s) => {
        // Exactly 500 per mille isn't more than half, so two rivals remain. Both boosts come from
        // a single trigger.
        first(s.rival).hp = 500
        s.roundStart()
        return [s.has(BOOST, s.own), s.triggers]
      },
      [[2, 0, 0], 1],
    ],
    [
      'attachIfLackingAtRoundStart marks the rivals until its owner has a mark itself',
      [Effect.attachIfLackingAtRoundStart, { ...ALL, power: MARK, ...attaching(MARK) }],
      (s) => {
        s.roundStart(1)
        const before = s.has(MARK)
        // Marks can stack, so a second round that still attached would raise the rivals from 1 to
        // 2.
        s.give(s.owner, MARK)
        s.roundStart(2)
        return [before, s.has(MARK)]
      },
      [
        [1, 1, 1],
        [1, 1, 1],
      ],
    ],
    [
      'attachPerScannedAtRoundStart boosts the owner once for every unit of its template',
      [Effect.attachPerScannedAtRoundStart, { ...SELF, power: 7, ...attaching(BOOST) }],
      (s) => {
        s.roundStart()
        return s.has(BOOST, s.own)
      },
      [2, 0, 0],
      { templates: [{ cid: 7, target_max_num: 2 }] },
    ],
  ])('%s', run)

  // The rows cover the threshold itself, the slope and the floor: 500 isn't below 500, 350 heals
  // 100, and 100 is reckoned as 200 and heals 200.
  it.each([
    [500, 500, 0],
    [350, 450, 1],
    [100, 300, 1],
  ])('healWeakSelfAtRoundStart heals an owner with %i HP to %i', (hp, expected, triggers) => {
    const s = new PassiveStage([
      Effect.healWeakSelfAtRoundStart,
      { power: 100, power_supplement: 500, condition: [200, 300] },
    ])
    s.owner.hp = hp
    s.roundStart()
    expect([s.owner.hp, s.triggers]).toEqual([expected, triggers])
  })

  it('freePrisonersInRound lets its prisoners go in one round alone, and strikes them', () => {
    const s = new PassiveStage([Effect.freePrisonersInRound, { condition: [3, 700, 1002] }])
    s.owner.battle_field.battle_queue.move_to_black_room(s.owner, first(s.rival), s.fx)
    // One stage lives through all three rounds, because the routine counts its own calls.
    const held = [1, 2, 3].map((round) => {
      s.roundStart(round)
      return first(s.rival).is_in_black_room()
    })
    expect([held, s.lost()]).toEqual([
      [true, true, false],
      [70, 0, 0],
    ])
  })
})
