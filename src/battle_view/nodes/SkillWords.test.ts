import { expect, test } from 'vitest'
import { sampleCfg } from '../../../world/tables/battle/sampleFight'
import { roster, skillOf } from '../../../world/tables/partners/roster'
import { useTables } from '../../app/cfg/testing'
import type { BattleInput } from '../../battle/BattleInput'
import type { SkillEntry } from '../../battle/report/BattleRecord'
import { runBattle } from '../../battle/runBattle'
import { playTables } from '../testing/playTables'
import type { FightBaseBeHavior } from './FightBaseBeHavior'
import { SkillWords } from './SkillWords'

const BODY = { 1001: 5e6, 1002: 480e3, 1003: 110e3, 1004: 700 }

const team = (...names: string[]) => ({
  stance: Object.fromEntries(
    names.map((name, at) => {
      // The cast hides a failed lookup: a name that the roster lacks makes this destructuring
      // throw.
      const { id, skills } = roster.find((one) => one.name === name) as (typeof roster)[number]
      // Place 1 is added by hand and the listed skills start at 2, so a partner with two listed
      // skills gets places 1, 2 and 3.
      const learnt = Object.fromEntries(
        [1, ...skills.map((_, place) => place + 2)].map((place) => [skillOf(id, place), 1]),
      )
      return [at + 1, { pos: at + 1, code: id, level: 100, base_attribute: BODY, skills: learnt }]
    }),
  ),
  playinfos: {},
})

/** The slots over which entries say the name of their skill. */
function namedOver(entries: readonly SkillEntry[]): (number | undefined)[] {
  const named = new Set<number | undefined>()
  const node = { unitAt: (slot?: number) => void named.add(slot) } as unknown as FightBaseBeHavior
  for (const entry of entries) {
    // A new SkillWords for each entry keeps the once-only memory of one entry from silencing the
    // next.
    new SkillWords(node).showPassive(entry)
  }
  return [...named]
}

/** All entries of a report, however deep. */
const entriesIn = (told: unknown): SkillEntry[] =>
  typeof told === 'object' && told !== null
    ? [...('skillid' in told ? [told as SkillEntry] : []), ...Object.values(told).flatMap(entriesIn)]
    : []

test("a protector's skill is named over the protector, not over the attacker who breaks his shield", () => {
  useTables(playTables)
  const [turtle, protects] = [2, skillOf(12000300, 3)]
  const sides = { challenge_team: team('炎麟', '玄龟'), rival_team: team('山魈', '穷奇', '狰') }
  const fights = [1, 2, 3, 4].map((seed) => runBattle({ id: 10500001, seed, round_max: 15, ...sides }, sampleCfg))
  const entries = entriesIn(fights.map(({ waves }) => waves)).filter(({ skillid }) => skillid === protects)
  // If all entries had the same actor, the next check could pass without telling owner and actor
  // apart.
  expect(new Set(entries.map(({ actIdx }) => actIdx)).size).toBeGreaterThan(1)
  expect(namedOver(entries)).toEqual([turtle])
})

test('a skill is named when its owner survives by it, although the report has its status elsewhere', () => {
  useTables(playTables)
  const dying = team('炎麟')
  const [qilin] = Object.values(dying.stance)
  const sides = { challenge_team: { ...dying, stance: { 1: { ...qilin, hp: 1000 } } }, rival_team: team('狰') }
  const { waves } = runBattle({ id: 10500001, seed: 1, round_max: 15, ...sides } as BattleInput, sampleCfg)
  const after = waves.flatMap(({ actData }) => actData?.endActPassiveSkill ?? [])
  // An empty selection would give an empty list, so this also fails when the skill never fired.
  expect(namedOver(after.filter(({ skillid }) => skillid === skillOf(12000100, 3)))).toEqual([1])
})
