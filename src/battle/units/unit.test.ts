/*
 * Checks the rules that a battle unit keeps for shields, attributes, statuses, death, control and
 * skill order, by running small battles and reading the unit's state afterwards. The tests call
 * duel, or battle directly where a rival effect does not matter. The helpers give and hit that
 * duel returns are closures over the same two units, so state builds up from line to line within a
 * test and the order of calls counts. Each test sets up its own battle, so nothing carries over
 * between them.
 */
import { expect, test } from 'vitest'
import { actionData } from '../../skills/effects/requests'
import type { SkillEffect } from '../../skills/effects/SkillEffect'
import { STATUS_SORT, STATUS_EFFECT_TYPE as TYPE } from '../../skills/StatusEnum'
import { battle, type StatusSetup, type UnitSetup } from '../testing/battle'
import type { BattleUnit } from './BattleUnit'

/**
 * The cast hides a missing effect: a unit set up without a passive skill yields undefined here,
 * which is why duel gives both sides an fx entry.
 */
const effectOf = (unit: BattleUnit | undefined): SkillEffect =>
  unit?.passive_skills[0]?.passive_effect[0] as SkillEffect

/** One unit against one rival. Each has an effect, from which its hits and statuses come. */
function duel(own: UnitSetup = {}, statuses: readonly StatusSetup[] = [], rounds = 10) {
  // The spread of own comes after the default fx, so a test can replace the effect as well as the
  // attributes. The rival's 100000 HP lets it outlive the blows that these tests strike.
  const {
    field,
    own: side,
    rival,
    log,
  } = battle({
    own: [{ fx: [2000, { times_per_round: 0 }], ...own }],
    rival: [{ hp: 100000, fx: [2000, { times_per_round: 0 }] }],
    statuses,
    rounds,
  })
  const unit = side[0] as BattleUnit
  const other = rival[0] as BattleUnit
  // The effect is taken from the giver, so a status given by the rival also carries the rival's
  // effect. The spread of more comes last and can override any field before it; the shield tests
  // add shield_value this way.
  const give = (id: number, giver = unit, more = {}) =>
    unit.attach_status(id, { giver, skill_effect: effectOf(giver), targets: [unit], is_active: false, ...more })
  // Damage goes straight to change_hp without an attack being worked out, so the number passed is
  // exactly what meets the shields and then the HP.
  const hit = (damage: number) => unit.change_hp({ damage, attacker: other, skill_effect: effectOf(other) })
  return { field, unit, other, give, hit, log }
}

const SHIELDS: readonly StatusSetup[] = [
  { id: 1, sort: STATUS_SORT.SHIELD, lifetime: 2, effects: [{ type: TYPE.SHIELD }] },
  { id: 2, sort: STATUS_SORT.SHIELD, lifetime: 1, effects: [{ type: TYPE.SHIELD }] },
  { id: 3, sort: STATUS_SORT.SHIELD, lifetime: 1, flag: '100000000', effects: [{ type: TYPE.SHIELD }] },
]

test('shields take damage by remaining lifetime, and a special one swallows the whole hit', () => {
  const { unit, give, hit } = duel({}, SHIELDS)
  give(1, unit, { shield_value: 30 })
  give(2, unit, { shield_value: 50 })
  // The unit starts with 1000 HP. Shields of 30 and 50 absorb 80 of the 100, the remaining 20
  // reach the HP, and both emptied shields are gone.
  hit(100)
  expect([unit.hp, unit.status.length]).toEqual([980, 0])
  give(3, unit, { shield_value: 10 })
  // Status 3 differs from status 2 by its flag. Its value is only 10, yet the whole 100 is stopped
  // and the HP stays at 980; the shield is used up by it.
  hit(100)
  expect([unit.hp, unit.status.length]).toEqual([980, 0])
})

test('a bonus is damped by its offset, a malus is not, and HP keeps its share', () => {
  const { unit } = duel({ attack: 1000 })
  // Attack is read after the recalculation and before both adjustments are taken back, so each
  // call starts from the same sums and the three cases do not add up.
  const attackWith = (bonus: number, offset: number): number => {
    unit.adjust_attribute(2002, bonus)
    unit.adjust_attribute(2102, offset)
    unit.recalc_attribute()
    const attack = unit.attr(1002)
    unit.adjust_attribute(2002, -bonus)
    unit.adjust_attribute(2102, -offset)
    return attack
  }
  // Bonuses count in thousandths. An offset of 500 halves the bonus of 200, so 1000 becomes 1100;
  // the malus of -200 ignores the offset and gives 800. A malus of -5000 would lead below zero,
  // and the result stops at 1.
  expect([attackWith(200, 500), attackWith(-200, 500), attackWith(-5000, 0)]).toEqual([1100, 800, 1])
  // Half of the 1000 HP is left. When the maximum grows by 200 thousandths to 1200, the current HP
  // follows to 600, which is again one half.
  unit.hp = 500
  unit.adjust_attribute(2001, 200)
  unit.recalc_attribute()
  expect([unit.hp, unit.max_hp]).toEqual([600, 1200])
})

test('rates come as fractions, and PvP attributes count only between players', () => {
  const attributes = { 2305: 50, 5311: 100 }
  // The same attributes are set in both battles and only the pvp switch differs: 5311 reads 0
  // without it and 100 with it, while 2305 counts without it.
  const [alone, pvp] = [false, true].map((isPvp) => battle({ own: [{ attributes }], rival: [{}], pvp: isPvp }).own[0])
  expect([alone?.base(2305), alone?.base(5311), pvp?.base(5311)]).toEqual([50, 0, 100])
})

const LAYERED = { sort: STATUS_SORT.EVENT, lifetime: 99, max_num: 3, flag: '1011001' }

test('statuses pile up, refresh and stop at their maximum', () => {
  const { unit, other, give } = duel({ defence: 100 }, [
    { id: 1, ...LAYERED, effects: [{ type: TYPE.ADJUST_ATTRIBUTE, power: 10, power_supplement: 1003 }] },
    { id: 2, flag: '10000000', lifetime: 3 },
    { id: 3, buff_cd: 2, max_num: 5 },
  ])
  // Four gifts meet a maximum of three. They share one entry in the status list whose layer stops
  // at 3, and has_status returns that layer count rather than a yes or no. Defence rises from 100
  // to 130, 10 for each layer.
  for (let n = 0; n < 4; n++) {
    give(1)
  }
  expect([unit.has_status(1), unit.status.length, unit.status[0]?.layer, unit.attr(1003)]).toEqual([3, 1, 3, 130])
  // One removal takes all three layers and their share of the attribute with them.
  unit.remove_status(1)
  expect([unit.has_status(1), unit.attr(1003)]).toEqual([0, 100])

  const first = give(2)
  // The id is read before the second gift, so nothing that happens to the old object can affect
  // the comparison. Renewal puts a new object in place that keeps the old id, and the count stays
  // 1.
  const [id, renewed] = [first?.unique_id, give(2)]
  expect([renewed === first, renewed?.unique_id === id, unit.has_status(2)]).toEqual([false, true, 1])
  // While the unit holds its own status 2, the same one from another giver is refused, and
  // attach_status returns undefined.
  expect(give(2, other)).toBeUndefined()

  // The array is evaluated from left to right, so the first gift starts the cooldown of 2 that
  // turns the second away. The maximum of 5 is far off and cannot be the cause.
  expect([give(3) !== undefined, give(3), unit.status_cd?.get(3)]).toEqual([true, undefined, 2])
})

test('a status lives for its rounds and says goodbye', () => {
  const { field, unit, give } = duel({}, [{ id: 1, lifetime: 2 }], 3)
  give(1)
  const lives: number[] = []
  // The listener records the count once in each of the 3 rounds. A lifetime of 2 shows the status
  // in the first reading and no longer in the second.
  field.events.addEventListener(3, () => lives.push(unit.has_status(1)), {}, 1002)
  field.startBattle()
  expect(lives).toEqual([1, 0, 0])
})

test('the end of a status may end another one in the same round', () => {
  const { field, unit, give } = duel(
    {},
    [
      { id: 1, lifetime: 1 },
      { id: 2, lifetime: 5 },
    ],
    1,
  )
  const [, longer] = [give(1), give(2)]
  // When status 1 ends, the listener sets the lifetime of status 2 to 0 while ended statuses are
  // still being cleared. Status 2 must go in that same round, so a list of ended statuses drawn up
  // beforehand would not be enough.
  unit.events.addEventListener(15, () => Object.assign(longer as object, { lifetime: 0 }), {})
  field.startBattle()
  expect(unit.status).toEqual([])
})

test('a shield that is removed during a hit takes no damage', () => {
  const { unit, give, hit } = duel({}, SHIELDS)
  give(2, unit, { shield_value: 50 })
  const special = give(3, unit, { shield_value: 10 })
  // The 50 shield breaks first, and its end makes the listener remove the special one. The other
  // 50 then reach the HP, leaving 950; a special shield still counted would have swallowed them.
  // The has_status check stops the listener from removing it twice.
  unit.events.addEventListener(15, () => unit.has_status(3) && special && unit.remove_specify_status(special), {})
  hit(100)
  expect([unit.hp, unit.has_status(3)]).toEqual([950, 0])
})

test('an unselectable unit is no attacker that others remember', () => {
  const { unit, other } = duel({}, [{ id: 1, effects: [{ type: TYPE.UNSELECTABLE }] }])
  const remembered = () => {
    other.force_to_action(actionData(effectOf(other), 1001))
    return unit.last_attacker === other
  }
  expect(remembered()).toBe(true)
  other.attach_status(1, { giver: unit, skill_effect: effectOf(unit), targets: [other], is_active: false })
  // The first call had already set the rival as last attacker, so this also shows that an earlier
  // memory does not survive once the rival is unselectable.
  expect(remembered()).toBe(false)
})

test('death takes every status that does not outlast it, and the same unit can die again', () => {
  const { unit, other, give, hit } = duel({}, [{ id: 1 }, { id: 2, flag: '10' }])
  const heard: string[] = []
  unit.events.addEventListener(204, () => heard.push('killed'), {})
  other.events.addEventListener(104, () => heard.push('kill'), {})
  give(1)
  give(2)
  // Each blow exceeds the 1000 HP. The second falls on a unit that is already dead and still
  // reports a death, with the victim's event before the killer's both times.
  hit(5000)
  hit(5000)
  expect(unit.status.map((status) => status.cfg.id)).toEqual([2])
  expect([unit.get_killer() === other, heard.join(' ')]).toEqual([true, 'killed kill killed kill'])
})

test('controls decide which units a unit may strike, the newest control first', () => {
  // The number serves as status id and as type_supplement alike, so the two controls can be told
  // apart in the result.
  const kind = (n: number): StatusSetup => ({ id: n, effects: [{ type: TYPE.OUT_OF_CONTROL, type_supplement: [n] }] })
  const { unit, other, give } = duel({}, [kind(1), kind(3)])
  give(3)
  expect(unit.target_limited()).toEqual({ type: 2, giver: [] })
  give(1, other)
  expect(unit.target_limited()).toEqual({ type: 1, giver: [other] })
  // With its giver at 0 HP the newer control no longer counts, and the older one from status 3
  // applies again.
  other.hp = 0
  expect(unit.target_limited().type).toBe(2)
})

test('a contested round keeps the lower skill id and the other skill moves on', () => {
  const skill = (id: number, init_cd: number, cd: number) => ({ id, skill_type: 1, init_cd, cd, fx: [[1]] as const })
  const schedule = (secondFrom: number): (number | undefined)[] => {
    const skills = [skill(10, 2, 2), skill(20, secondFrom, 3)]
    const [unit] = battle({ own: [{ skills: [10, 20] }], rival: [{}], skills, rounds: 8 }).own
    // The list starts at round 2, so the first entry in the expected arrays belongs to that round.
    return [2, 3, 4, 5, 6, 7, 8].map((round) => unit?.round_to_skill_list[round]?.cfg.id)
  }
  expect(schedule(2)).toEqual([20, undefined, undefined, 20, undefined, undefined, 20])
  // Skill 10 wants rounds 2, 4, 6 and 8. Skill 20 takes round 3 and is due again in round 6, finds
  // it held by skill 10 and moves to round 7. Round 5 stays empty.
  expect(schedule(3)).toEqual([10, 20, 10, undefined, 10, 20, 10])
})

test('a forced action needs a unit that can act, and leaves no listener', () => {
  const { unit, other, give } = duel({}, [{ id: 1, effects: [{ type: TYPE.FORBIDDING_ACTION }] }])
  const order = actionData(effectOf(unit), 1001)
  // One forced action costs the rival 100 of its 100000 HP. With status 1 in place the same order
  // changes nothing and leaves no skill waiting in current_launch_skill.
  unit.force_to_action(order)
  expect(other.hp).toBe(99900)
  give(1)
  unit.force_to_action(order)
  expect([other.hp, unit.current_launch_skill.length]).toEqual([99900, 0])
})
