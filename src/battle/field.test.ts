/*
 * Checks the rules of the simulation on small fights built from plain setups. Some tests run a
 * whole battle through runBattle, others open one and advance it with step, and a few drive a unit
 * or the queue directly. Expected values are exact, so a change to event order, default attributes
 * or the energy gain shows up here. Tests that replace the error printer or register a routine put
 * the shared state back, since both live at module level.
 */
import { expect, test } from 'vitest'
import { actionData } from '../skills/effects/requests'
import { routines, SkillSort } from '../skills/SkillSort'
import type { BattleField } from './BattleField'
import type { BattleInput, UnitRecord } from './BattleInput'
import { BATTLE_RESULT, VICTORY_CONDITION } from './BattleUtils'
import { battleConsole } from './battleLog'
import { BATTLE_EVENT, BattleEvent as Ev } from './FightEvent'
import { openBattle, runBattle } from './runBattle'
import { type BattleSetup, battle, battleInput } from './testing/battle'
import { RandomBattles } from './testing/randomBattles'

const { WIN, LOSE } = BATTLE_RESULT

test('a hit raises its events in the order that skills need', () => {
  const strike = {
    id: 50,
    skill_type: 1,
    fx: [[1, { status_id: [7], status_rate: [1000], status_prob: 1000 }]],
  } as const
  const { own, rival } = battle({ own: [{}], rival: [{ hp: 150 }], skills: [strike], statuses: [{ id: 7 }] })
  const heard: string[] = []
  const names = new Map([
    [own[0], 'A'],
    [rival[0], 'B'],
  ])
  // Both units listen to every known event and write into one list, so the list shows how the
  // events of attacker and target interleave.
  for (const [unit, name] of names) {
    for (const id of BATTLE_EVENT.keys()) {
      unit?.events.addEventListener(id as never, (event) => heard.push(`${BATTLE_EVENT.get(event)} ${name}`), {})
    }
  }
  own[0]?.force_to_action(actionData(undefined, 50))
  expect(heard).toEqual([
    'BEFORE_ATTACK A',
    'BEFORE_BE_ATTACKED B',
    'BEFORE_DAMAGE A',
    'BEFORE_INJURED B',
    'AFTER_DAMAGE A',
    'AFTER_INJURED B',
    'BEFORE_HP_CHANGE B',
    'HP_CHANGED B',
    'DAMAGE_SUCCESS A',
    'INJURED_SUCCESS B',
    'BEFORE_HIT_STATUS A',
    'BEFORE_ATTACH_STATUS_SINGLE B',
    'BEFORE_ATTACH_STATUS B',
    'GIVE_STATUS A',
    'ATTACH_STATUS B',
    'ATTACK_SUCCESS A',
    'BE_ATTACKED_SUCCESS B',
    'AFTER_ATTACK A',
    'AFTER_BE_ATTACKED B',
  ])
  // The first hit left the rival 50 of its 150 HP, so this one kills. The slice skips the six
  // events before the HP change, which are the same as above. DETACH lines are filtered out first,
  // because they would shift the positions that the slice counts on.
  heard.length = 0
  own[0]?.force_to_action(actionData(undefined, 50))
  expect(heard.filter((line) => !line.startsWith('DETACH')).slice(6, 13)).toEqual([
    'BEFORE_HP_CHANGE B',
    'HP_CHANGED B',
    'BEFORE_BE_KILL B',
    'BE_KILLED B',
    'AFTER_KILL A',
    'DAMAGE_SUCCESS A',
    'INJURED_SUCCESS B',
  ])
})

/**
 * Both sides lose 100 HP a round, so after two rounds each has 800 left and only the victory
 * condition can separate them.
 */
const even: BattleSetup = { own: [{ hp: 1000 }], rival: [{ hp: 1000 }], rounds: 2 }

// Running out of rounds loses under KILL_ALL, while equal damage counts as a win. With 1100 HP the
// rival ends at 900 against 800 and wins on HP. A side of 50 HP falls to the first hit it takes,
// which loses even where surviving would be enough; SURE_VICTORY alone still gives the win.
test.each([
  ['nobody falls', VICTORY_CONDITION.KILL_ALL, even, LOSE],
  ['surviving is enough', VICTORY_CONDITION.ALIVE_IN_MAX_ROUND, even, WIN],
  ['equal damage', VICTORY_CONDITION.DAMAGE_IN_MAX_ROUND, even, WIN],
  ['less HP', VICTORY_CONDITION.HP_IN_MAX_ROUND, { ...even, rival: [{ hp: 1100 }] }, LOSE],
  ['wiped out', VICTORY_CONDITION.ALIVE_IN_MAX_ROUND, { ...even, own: [{ hp: 50 }] }, LOSE],
  ['wiped out but sure to win', VICTORY_CONDITION.SURE_VICTORY, { ...even, own: [{ hp: 50 }] }, WIN],
] as const)('%s: the condition decides', (_, condition, setup, result) => {
  const { input, cfg } = battleInput({ ...setup, condition })
  expect(runBattle(input, cfg).result).toBe(result)
})

test('a battle has the same end, whether it is fought step by step or at once', () => {
  const battles = new RandomBattles(5)
  const { error } = battleConsole
  battleConsole.error = () => {}
  for (let seed = 1; seed <= 20; seed++) {
    const whole = runBattle(battles.input(seed), battles.cfg)
    // The input is made anew from the seed, so the stepped battle can't see anything that the
    // whole one changed.
    const live = openBattle(battles.input(seed), battles.cfg)
    let step = live.step()
    while (!step.ended) {
      step = live.step()
    }
    live.close()
    // Comparing the seed at the end is the strict part: one random draw more or less on either
    // path would make it differ, even if the result and round agreed.
    expect([step.result, step.seed, step.round], `seed ${seed}`).toEqual([whole.result, whole.endSeed, whole.round])
    expect(step.stats?.preUnitVo).toEqual(whole.stats.preUnitVo)
  }
  battleConsole.error = error
})

test("in the idle battle the player's side begins with full HP, or with the HP left by an earlier wave", () => {
  const hurt = { attributes: { 1000: 300 } }
  const { input, cfg } = battleInput({ own: [hurt, hurt], rival: [hurt] })
  const hps = ({ challenge_team, rival_team }: BattleField) =>
    [...challenge_team.stance, ...rival_team.stance].map((unit) => unit.orUnitVo.hp)
  // start_hp goes by slot: slot 2 enters with 70, slot 1 has no entry and gets its full 1000 in
  // place of the recorded 300. The rival keeps its 300. Without start_hp, as in the last check,
  // both sides keep the recorded HP.
  const live = openBattle({ ...input, start_hp: { 2: 70 } }, cfg)
  live.step()
  expect(hps(live.field)).toEqual([1000, 70, 300])
  live.close()
  expect(hps(battle({ own: [hurt], rival: [hurt] }).field)).toEqual([300, 300])
})

test('a torch hit takes HP, and a unit without HP loses its turns', () => {
  const { input, cfg } = battleInput({ own: [{}], rival: [{ hp: 300 }, { hp: 300 }] })
  const live = openBattle(input, cfg)
  live.step()
  live.hit(102, 1000)
  const dead = live.field.rival_team.get_unit_by_pos(2)
  expect([dead?.hp, live.field.battle_queue.queue.includes(dead as never)]).toEqual([0, false])
  live.hit(101, 50)
  // 300 less the 50 of this hit would be 250; the other 100 were lost in the step before it.
  expect(live.field.rival_team.get_unit_by_pos(1)?.hp).toBe(150)
  live.close()
})

const companion = (
  pos: number,
  code: number,
  skills: readonly number[],
  more: Partial<UnitRecord> = {},
): UnitRecord => ({
  pos,
  code,
  base_attribute: { 1002: 500 },
  skills: Object.fromEntries(skills.map((id) => [id, 1])),
  ...more,
})

/** The actions of support units, each as "slot@round". */
function supportActions(change: (input: BattleInput) => void, rounds = 8): string[] {
  const active = { skill_type: 1, init_cd: 1, cd: 1, fx: [[1, { power: 0 }]] as const }
  const skills = [
    { id: 60, skill_energy: 2, ...active },
    { id: 61, skill_energy: 3, ...active },
    { id: 62, ...active, cd: 3 },
  ]
  const units = [
    { hp: 1e6, attack: 1000 },
    { hp: 1e6, attack: 2001 },
  ]
  const { input, cfg } = battleInput({ own: units, rival: [{ hp: 1e6 }], skills, rounds })
  change(input)
  const { waves } = runBattle(input, cfg)
  return waves.filter((wave) => (wave.actData?.idx ?? 0) % 100 > 10).map((wave) => `${wave.actData?.idx}@${wave.bout}`)
}

test('couples take turns as the energy allows, fairies by their slots', () => {
  const couples = [companion(1, 12100100, [60]), companion(2, 12100200, [61])]
  // Energy grows by one a round. Slot 11 needs 2 and acts in round 2, which empties the store;
  // slot 12 then needs 3 and has them in round 5; slot 11 is due again with 2 in round 7.
  expect(supportActions((input) => Object.assign(input.challenge_team, { couple_stance: couples }))).toEqual([
    '11@2',
    '12@5',
    '11@7',
  ])
  // The three slots are served one a round, over and over: skill 62 in rounds 1, 4 and 7, nothing
  // for the 0 in rounds 2, 5 and 8, and skill 60 in rounds 3 and 6.
  const fairy = companion(1, 12200100, [60, 62], {
    slot_skills: [
      [62, 1],
      [0, 1],
      [60, 1],
    ],
  })
  expect(supportActions((input) => Object.assign(input.challenge_team, { beauty_stance: [fairy] }))).toEqual([
    '21@1',
    '21@3',
    '21@4',
    '21@6',
    '21@7',
  ])
})

test('a matrix can decide a battle before its first round', () => {
  const skills = [{ id: 60, skill_type: 1, fx: [[1, { power: 5000 }]] as const }]
  const { input, cfg } = battleInput({ own: [{}], rival: [{}], skills })
  const matrix = companion(1, 12300100, [60])
  const outcome = runBattle({ ...input, challenge_team: { ...input.challenge_team, matrix_stance: [matrix] } }, cfg)
  // The matrix kills the only rival in bout 0, so no round is counted and a single wave is
  // recorded.
  expect([outcome.result, outcome.round, outcome.waves.map((wave) => wave.bout)]).toEqual([WIN, 0, [0]])
})

test('the queue goes by speed, then by slot, and serves extra actions first', () => {
  const speeds = [{ speed: 100 }, { speed: 120 }]
  const { field, own, rival } = battle({ own: speeds, rival: [{ speed: 100 }] })
  const [slow, fast] = own as [(typeof own)[0], (typeof own)[0]]
  const queue = field.battle_queue
  // Pushed in the reverse of the expected order, so that only sorting can put them right: 120
  // leads, and at equal speed slot 1 comes before 101.
  for (const unit of [rival[0] as typeof slow, slow, fast]) {
    queue.push(unit)
  }
  expect(queue.queue.map((unit) => unit.pos)).toEqual([2, 1, 101])
  slow.adjust_attribute(1004, 50)
  // Recalculating is what moves the unit in the queue: its speed now passes 120, without another
  // push.
  slow.recalc_attribute()
  expect(queue.queue.map((unit) => unit.pos)).toEqual([1, 2, 101])
  const order = (skill: number) => actionData(undefined, skill)
  queue.push_back_privilege(slow, order(1))
  queue.push_back_privilege(fast, order(2))
  queue.push_top_privilege(slow, order(3))
  // Extra actions come out before ordinary turns: the one pushed to the top first, then the others
  // in the order of pushing. The fourth pop carries no action data.
  expect([1, 2, 3, 4].map(() => queue.pop()?.data?.skill_id)).toEqual([3, 1, 2, undefined])
})

test('a chain of triggers without end is cut off, and the battle goes on', () => {
  const ECHO = 113800
  // The routine answers an indirect attack with another strike, which raises the same event again
  // and would never end by itself.
  routines(Ev.AFTER_ATTACK_INDIRECT, { echo: { sort: ECHO, run: (fx) => fx.strike(fx.scan()).result.length > 0 } })
  const errors: string[] = []
  const { error } = battleConsole
  battleConsole.error = (text) => errors.push(text)
  const { field, own, rival } = battle({ own: [{ fx: [ECHO, { power: 10 }] }], rival: [{ hp: 1e6 }], rounds: 1 })
  own[0]?.passive_skills[0]?.passive_effect[0]?.strike(rival)
  battleConsole.error = error
  // The routine sits in a table shared by all battles, so it is taken out again.
  SkillSort.delete(ECHO)
  // One error for the whole chain, not one for each level that unwinds. The strikes made before
  // the cut still count, 101 HP in all, and the field can then fight its single round, which
  // leaves the rival standing: a loss.
  expect(errors).toEqual([expect.stringContaining('too deep')])
  expect(rival[0]?.hp).toBe(1e6 - 101)
  expect(field.startBattle()).toBe(LOSE)
})
