/*
 * Follows passive routines through a battle: what takes hold when the stage is built, what happens
 * when a round starts, and what happens when it ends. Most cases are table rows that `run` plays
 * out, each with an effect, its config, a function that acts on the stage and reads it, and the
 * expected value. Cases that compare rounds or configs build a `PassiveStage` themselves and keep
 * it for as long as the routine's count has to last. On this stage units have 1000 HP, and a plain
 * hit takes 100, which most of the expected numbers rest on.
 */
import { describe, expect, it } from 'vitest'
import { OWN_TEAM } from '../../battle/testing/battle'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import {
  ALL,
  ALLIES,
  attaching,
  BOOST,
  BURN,
  type Case,
  dice,
  errors,
  first,
  fixDice,
  MARK,
  PassiveStage,
  run,
  SELF,
  STRIKE,
} from '../testing/passiveStage'
import { Effect } from './index'

// Has to run for the whole file, since cases with uncertain chances expect one particular outcome.
fixDice()
/** the unit qualifies while it carries a mark */
const MARKED = { target_select: 201, target_select_supplement: [MARK], target_select_flag: '110' }

describe('at the start of the battle', () => {
  // These rows start no round: building the stage is enough for the effect to take hold, so the
  // functions mostly just read.
  it.each<Case>([
    [
      'attachAtStart attaches to its targets',
      [Effect.attachAtStart, { ...ALL, ...attaching(BOOST) }],
      (s) => s.has(BOOST),
      [1, 1, 1],
    ],
    [
      'aura lays an aura on the domain',
      [Effect.aura, { flag: '10', power: 40, power_supplement: 1003, target_select_flag: OWN_TEAM }],
      (s) => {
        // Has to be read before `clear`, which ends the aura; afterwards the attribute is back at
        // 1 for the whole team.
        const before = s.own.map((unit) => unit.attr(1003))
        s.fx.clear()
        return [before, s.own.map((unit) => unit.attr(1003))]
      },
      [
        [40, 40, 40],
        [1, 1, 1],
      ],
    ],
    [
      'attachPerLeadingMatchAtStart attaches to its owner for every target',
      [Effect.attachPerLeadingMatchAtStart, { ...ALL, ...attaching(BOOST) }],
      (s) => s.has(BOOST, s.own),
      [3, 0, 0],
    ],
    [
      'changeAttributeAtStart raises an attribute',
      [Effect.changeAttributeAtStart, { power: 25 }],
      (s) => s.owner.attr(1002),
      125,
    ],
    [
      'fillSpareHp gives as much spare HP as HP',
      [Effect.fillSpareHp],
      (s) => [s.owner.hp, s.owner.get_spare_hp()],
      [1000, 1000],
    ],
  ])('%s', run)

  // Both passes try to replace attack 1001. Skill 3000 takes its place, while `STRIKE` is refused
  // and leaves 1001 standing.
  it('replaceNormalAttack replaces the normal attack, but only by another one', () => {
    const ids = [STRIKE, 3000].map((power_supplement) => {
      // The stage knows skill 3000 in both passes, so the different results come from
      // `power_supplement` alone.
      const skills = [{ id: 3000, skill_type: 0, fx: [[Effect.strike]] as const }]
      return new PassiveStage([Effect.replaceNormalAttack, { power: 1001, power_supplement }], { skills }).owner
        .normal_attack?.cfg.id
    })
    expect(ids).toEqual([1001, 3000])
  })

  it('actAtStart waits at the head of round 1', () => {
    // No round has been started yet. The waiting entry names round 1, the skill from `condition`
    // and the 700 from `power`.
    expect(new PassiveStage([Effect.actAtStart, { power: 700, condition: [STRIKE] }]).waiting()).toEqual([
      [1, STRIKE, 700],
    ])
  })
})

describe('at the start of a round', () => {
  it.each<Case>([
    [
      'dispelForStatusesAtRoundStart pays a gift for every two dispelled statuses',
      [
        Effect.dispelForStatusesAtRoundStart,
        { ...ALL, status_id: [7], status_prob: 1000, power: 5, condition: [2, MARK] },
      ],
      (s) => {
        // The first rival loses all five boosts, and 5 / 2 rounded up pays the owner three marks.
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
        // Nobody carries a status here, so the number of gifts is 0 and the owner stays without
        // marks.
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
        // Marking the middle rival shows both sides of the change: the one before it is tried at
        // 500, the one after it at 1000 although it has no mark.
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
        // At 400 HP the owner lacks 600; half of that lifts each ally to 700 and leaves 300
        // missing.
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
        // The first rival goes over the limit of 2, the second stays under it and the third has no
        // burn at all, which gives 2, 1 and 0.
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
        // With equal lifetimes the case couldn't tell in which order they are passed on.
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
        // The routine refuses a living owner, so it has to be dead when the round starts. It
        // returns with 300 per mille of 1000 HP.
        s.owner.hp = 0
        s.roundStart()
        return s.owner.hp
      },
      300,
    ],
  ])('%s', run)

  // HP of 500 meets the threshold and triggers nothing. At 350 the share is 150 * 200 / 300 = 100
  // per mille, and at 100 the floor of 200 holds it at 200 per mille, which gives 450 and 300.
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
    // The owner has to be the jailer, because the routine frees just those whom its owner holds.
    s.owner.battle_field.battle_queue.move_to_black_room(s.owner, first(s.rival), s.fx)
    // The state is read after each round start, so the list shows that rounds 1 and 2 free nobody
    // and round 3 does.
    const held = [1, 2, 3].map((round) => {
      s.roundStart(round)
      return first(s.rival).is_in_black_room()
    })
    // The freed rival loses 70 instead of 100, since the hit is capped at 700 per mille of an
    // attribute worth 100.
    expect([held, s.lost()]).toEqual([
      [true, true, false],
      [70, 0, 0],
    ])
  })
})

describe('at the end of a round', () => {
  it.each<Case>([
    [
      'strikeRepeatedlyAtRoundEnd strikes anew each time, no unit more often than allowed',
      [Effect.strikeRepeatedlyAtRoundEnd, { ...ALL, condition: [4, 1] }],
      (s) => {
        // With condition [4, 1] each of the three rivals loses the worth of one hit and none is
        // struck twice.
        s.roundEnd()
        return s.lost()
      },
      [100, 100, 100],
    ],
    [
      'strikeIfStillAtRoundEnd strikes and feeds its owner, who kept still',
      [Effect.strikeIfStillAtRoundEnd, { power: 500, power_supplement: 400, condition: [1, 1000, MARK] }],
      (s) => {
        // Lowered so that healing has room to show. The strike takes 500 per mille of 100, which
        // is 50, and 400 per mille of that feeds the owner 20, from 500 to 520.
        s.owner.hp = 500
        s.give(first(s.rival), BURN)
        s.roundEnd()
        return [s.lost(), s.owner.hp, s.has(MARK)]
      },
      [[50, 0, 0], 520, [1, 0, 0]],
    ],
    [
      'strikeIfStillAtRoundEnd lets an owner rest that has acted',
      [Effect.strikeIfStillAtRoundEnd],
      (s) => {
        // This flag alone keeps the owner from striking; the config is left at its defaults.
        s.owner.has_attacked = true
        s.roundEnd()
        return s.lost()
      },
      [0, 0, 0],
    ],
    [
      'releaseStoredAtRoundEnd deals what the skill has stored, once',
      [Effect.releaseStoredAtRoundEnd, { ...ALL, power_supplement: 0 }],
      (s) => {
        // The store lies on the skill, not on the effect. The first round end deals 95 to each
        // rival and empties it, so the second one neither strikes nor triggers.
        s.fx.owner_skill.data = 95
        s.roundEnd()
        s.roundEnd()
        return [s.lost(), s.triggers, s.fx.owner_skill.data]
      },
      [[95, 95, 95], 1, 0],
    ],
    [
      'dispelSelfAtRoundEnd needs more statuses than its number',
      [Effect.dispelSelfAtRoundEnd, { status_id: [3, BURN], status_prob: 1000, power: 9, power_supplement: 2 }],
      (s) =>
        [2, 3].map((burns) => {
          // Gives just what is lacking to reach the wanted number: first 2, then 1 more. Two burns
          // don't exceed the limit of 2 and stay, while three do and are all dispelled.
          s.give(s.owner, BURN, burns - s.owner.has_status(BURN))
          s.roundEnd()
          return s.owner.has_status(BURN)
        }),
      [2, 0],
    ],
    [
      'shedStatusAtRoundEnd uses up a status of a unit that passes',
      [Effect.shedStatusAtRoundEnd, { ...MARKED, power: 2, power_supplement: BOOST }],
      (s) => {
        s.give(s.owner, BOOST, 3)
        // The owner has no mark yet, so this round end uses up nothing. After the mark the second
        // one takes 2 of the 3 boosts, which leaves one boost and one trigger.
        s.roundEnd()
        s.give(s.owner, MARK)
        s.roundEnd()
        return [s.triggers, s.owner.has_status(BOOST)]
      },
      [1, 1],
    ],
  ])('%s', run)

  it('healOrReviveAtRoundEnd brings a teammate back every other round and heals in the others', () => {
    const s = new PassiveStage([Effect.healOrReviveAtRoundEnd, { ...ALLIES, power: 1000, condition: [400, 2] }])
    const friend = s.own[1] as BattleUnit
    s.owner.hp = 500
    const story = [1, 2, 3].map((round) => {
      // The friend is put down again before each round end, so that its HP shows whether this very
      // round revived it.
      friend.hp = 0
      s.roundEnd(round)
      return [friend.hp, s.owner.hp]
    })
    // Rounds 1 and 3 revive the friend with 400 per mille of its HP and leave the owner alone.
    // Round 2 leaves the friend dead and heals the owner by 100.
    expect(story).toEqual([
      [400, 500],
      [0, 600],
      [400, 600],
    ])
  })

  it('damageOverTime burns for what the giver was worth when the status came', () => {
    const s = new PassiveStage([Effect.damageOverTime, { power: 300 }], { taught: true })
    // the status that taught the skill carries no kind of damage over time, so that its tick is worth nothing by itself
    const status = s.fx.owner_status
    if (status) {
      // The expected loss is this very number, so it comes from the value kept on the status and
      // not from the effect's power of 300. The unit that carries the status takes the damage.
      status.dot_value = 42
    }
    s.roundEnd()
    expect(s.lost(s.own)).toEqual([42, 0, 0])
  })

  it('healOverTime heals by the giver’s attack', () => {
    // `taught` gives the skill a giver, whose attack of 100 at 1500 per mille heals 150, from 500
    // to 650.
    const s = new PassiveStage([Effect.healOverTime, { power: 1500 }], { taught: true })
    s.owner.hp = 500
    s.roundEnd()
    expect(s.owner.hp).toBe(650)
  })

  it('healOverTime without a giver says so', () => {
    // Without `taught` the skill has no giver. The routine then reports errors and ends without a
    // trigger instead of throwing.
    const s = new PassiveStage([Effect.healOverTime])
    s.roundEnd()
    expect([s.triggers, errors.length]).toEqual([0, 2])
  })
})

it('a chance is drawn even when it is certain', () => {
  const s = new PassiveStage([Effect.pierceShieldsByChance, { power: 1000 }])
  // Reset after the stage is built, so that just the draws of the attack count. A routine that
  // skipped the draw at 1000 would still trigger once, but fail the second half of the check.
  dice.draws = 0
  s.attack(s.owner, [first(s.rival)])
  expect([s.triggers, dice.draws > 0]).toEqual([1, true])
})
