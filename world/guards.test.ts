/*
 * Measures fights by the day that `dayFor` gives them, and compares floors, lords and bosses on
 * that scale. The rows come from the tables and from `ruinsGuards`; no player takes part. Some
 * tests check the order within a way, others compare the power that a floor names with the power
 * planned for its day. The bounds are tolerances, so a change to the guards' tables, to the plan
 * or to the yardstick can break them.
 */
import { expect, test } from 'vitest'
import type { FightRow } from '../src/battle/BattleCfg'
import { LATTICES } from '../src/dungeons/ruins/map'
import { RuinsEnum } from '../src/dungeons/ruins/RuinsEnum'
import { cfg } from './config'
import { ruinsGuards } from './tables/dungeons/ruins'
import { stageOf } from './tables/explore/stages'
import { planned } from './tables/plan'
import { beats, dayFor, usualTeam } from './yardstick'

const { Common, Elite, Boss } = RuinsEnum.EventType

/** The tables' rows in the type that battles need. */
const fights = (rows: readonly unknown[]) => rows as readonly FightRow[]
/** Fights whose ids begin with these digits, in their order. */
const ladder = (digits: number): readonly FightRow[] =>
  fights(cfg.get('Fight').get('FightConfig').values).filter(({ id }) => String(id).startsWith(`${digits}`))

/** Ways up, from one lord to the next. */
const WAYS: readonly (readonly [name: string, floors: readonly FightRow[]])[] = [
  ['tower', ladder(102010).slice(0, 20)],
  ['tree', ladder(125000).slice(0, 20)],
  ['camps', ladder(111000).slice(0, 20)],
  ['eggs of the resource dungeons', ladder(119000).slice(0, 15)],
  ['pills of the resource dungeons', ladder(115000).slice(0, 15)],
  ['soul area', ladder(131010).slice(0, 15)],
  ['nine trials', ladder(123001)],
  ['fairyland', ladder(126001)],
  ['ruins', fights([Common, Elite, Boss].map((type) => ruinsGuards(2, 801, type, 40)))],
  ...[15, 30, 60, 120].map((stage) => [`stage ${stage}`, fights(stageOf(stage).fights)] as const),
]

test.each(WAYS)('%s: lords are harder than the floors before them', (_, floors) => {
  const lords = floors.flatMap((floor, at) => (floor.special ? [at] : []))
  // A way without lords would skip the loop and pass without a check.
  expect(lords.length).toBeGreaterThan(0)
  for (const [number, at] of lords.entries()) {
    const lord = floors[at] as FightRow
    // The floors between the previous lord and this one. With lords at 4 and 9, the second round
    // takes floors 5 to 8; the first round has no previous lord, so it begins at -1 + 1 = 0.
    const before = floors.slice((lords[number - 1] ?? -1) + 1, at)
    // a team that just beats the lord beats all floors before him
    const team = usualTeam(dayFor(lord))
    // Compares ids instead of a boolean, so that a failure names the floors that are too hard.
    expect(before.filter((floor) => !beats(team, floor)).map(({ id }) => id)).toEqual([])
    // At least one floor must be strictly easier. This also fails when no floor lies before the
    // lord, as with two lords in a row.
    expect(before.some((floor) => dayFor(floor) < dayFor(lord))).toBe(true)
  }
})

test('the floors of a mode have several groups of guards, which take turns', () => {
  // Formations are joined to text because a Set compares arrays by identity and would count each
  // row as a group of its own.
  const groups = (rows: readonly FightRow[]) => new Set(rows.map(({ formation }) => formation.join(' '))).size
  const stones = fights(LATTICES.slice(1).map((lattice) => ruinsGuards(1, lattice, Common, 40)))
  const lords = ladder(123).filter(({ special }) => special)
  // The smaller number decides, so stones and lords need at least four groups each.
  expect(Math.min(groups(stones), groups(lords))).toBeGreaterThan(3)
})

test('the power that a floor names is about the power that its fight takes', () => {
  const ways = [102010, 125000, 104000, 109000, 111000, 115000, 131010, 123001]
  const far = ways.flatMap((digits) => {
    // floors that the plan reaches within half a year
    const floors = ladder(digits).filter(({ power }, at) => at % 7 === 5 && Number(power) <= planned('power', 180))
    // The filter leaves every seventh floor, at 5, 12, 19 and so on; at most five of them are
    // checked for each way.
    return floors.slice(0, 5).flatMap((floor) => {
      // A floor that names 90,000 where the plan has 100,000 on its day gets 0.9 and passes; one
      // that names 150,000 gets 1.5 and is listed with its id.
      const share = Number(floor.power) / planned('power', dayFor(floor))
      return share > 0.7 && share < 1.4 ? [] : [`${floor.id}: ${share.toFixed(2)}`]
    })
  })
  expect(far).toEqual([])
})

test('floors of the third week name more power than the least that wins, because line-ups differ by then', () => {
  const ways = [102010, 125000, 109000, 115000, 131, 123]
  const floors = ways.flatMap(ladder).filter(({ power }) => Number(power) > 380e3 && Number(power) < 480e3)
  const shares = floors
    .filter((_, at) => at % 2 === 0)
    .map((floor) => Number(floor.power) / planned('power', dayFor(floor)))
  // Every second floor is dropped above, so at least 41 floors must lie between 380,000 and
  // 480,000. Fewer would make the average below depend on single floors.
  expect(shares.length).toBeGreaterThan(20)
  expect(shares.reduce((sum, share) => sum + share, 0) / shares.length).toBeGreaterThan(1.16)
})

test.each([100, 300])('bosses of the road around stage %i are about as hard as their neighbours', (from) => {
  // eight bosses together, because a line-up finds some of them harder than others
  const bosses = Array.from({ length: 8 }, (_, at) => stageOf(from + 1 + at).fights.at(-1) as FightRow)
  // Days are turned into planned power, so that the bound of 1.4 is a ratio of strength and not of
  // time.
  const powers = bosses.map((boss) => planned('power', dayFor(boss)))
  expect(Math.max(...powers) / Math.min(...powers)).toBeLessThan(1.4)
})
