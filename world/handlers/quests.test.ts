/*
 * Plays a visitor through the chain of quests and compares the quest messages that come back from
 * requests and logins. Where a test needs a later point in the chain, it writes the state
 * directly, and a reconnect then lets the login step begin or correct the quest. The other tests
 * play nothing: they read the rows of the tables and check their order, range and variety.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { ALL_DONE } from '../../src/home/rules'
import { cfg } from '../config'
import { countDeed, type Measure } from '../measures'
import { GOALS, type GoalName } from '../tables/home/goals'
import { questRows } from '../tables/home/quests'
import { planned } from '../tables/plan'
import { visit } from '../testing'

/**
 * Keeps just the bodies of quest messages, so an empty list means that the request was refused or
 * changed nothing in the quest.
 */
const told = (received: readonly { id: number; body: unknown }[]) =>
  received.filter(({ id }) => id === Tell.quest).map(({ body }) => body)

test('quests follow each other, and are paid once and not before their end', () => {
  const visitor = visit({ gm: true })
  expect(told(visitor.ask(Ask.claimQuest, { msg: 1 }))).toEqual([])
  expect(visitor.state.quest.id).toBe(101)
  // Progress starts at 1 for this quest, so two more levels make 3.
  expect(told(visitor.ask(Ask.levelHero, { count: 2 }))).toEqual([{ task: 101, degree: 3 }])
  expect(told(visitor.ask(Ask.claimQuest, { msg: 1 }))).toEqual([{ task: 102, degree: 0 }])
  // The next quest stands at 0, so a second claim is refused and the first reward can't be taken
  // again.
  expect(told(visitor.ask(Ask.claimQuest, { msg: 1 }))).toEqual([])
})

/** A player at the first quest for a goal, with these deeds before it. */
function at(goal: GoalName, before: Partial<Record<Measure, number>>) {
  const visitor = visit({ gm: true })
  const { target } = GOALS[goal]
  const { id = 0 } = questRows.find((row) => row.target === target) ?? {}
  // The deeds must be in place before the reconnect, because a quest that counts only new progress
  // takes its starting value from them at login.
  visitor.state.deeds = before
  // a player who finished a shorter chain goes on with the new quests
  visitor.state.quest = { id: ALL_DONE, told: 0, last: id - 1 }
  // Login sees `ALL_DONE` with a `last` quest and begins the one after it, which is `id`.
  visitor.reconnect()
  expect(visitor.state.quest.id).toBe(id)
  return visitor
}

test("a torch that burns already counts for its quest, but former levels aren't new levels", () => {
  expect(told(at('torch', { torches: 1 }).ask(Ask.claimQuest, { msg: 1 }))).toHaveLength(1)
  const visitor = at('levels', { partnerLevels: 30 })
  // The 30 former levels became the starting value, so progress is 30 - 30 = 0 and the claim is
  // refused.
  expect(told(visitor.ask(Ask.claimQuest, { msg: 1 }))).toEqual([])
  visitor.player.give([[20001003, 5000]])
  visitor.ask(Ask.levelHero, { count: 5 })
  const [code] = Object.keys(visitor.state.partners)
  // Two levels raise the measure from 30 to 32, and 32 - 30 gives the degree of 2.
  expect(told(visitor.ask(Ask.levelPartner, { code: Number(code), count: 2 }))).toEqual([
    { task: visitor.state.quest.id, degree: 2 },
  ])
})

test('a quest whose goal was changed by a release begins at zero, and not below', () => {
  const visitor = at('soulsAgain', { duels: 300, soulFights: 2 })
  // Stands for a start that was taken from the duels. Login lowers it to the smaller of 300 and 2,
  // so five more fights give 7 - 2 = 5. With 300 kept, progress would stay at 0 and the claim
  // would fail.
  visitor.state.quest.before = 300
  visitor.reconnect()
  countDeed(visitor.player, 'soulFights', 5)
  expect(told(visitor.ask(Ask.claimQuest, { msg: 1 }))).toHaveLength(1)
})

test("equipment that wasn't raised counts with its shown level", () => {
  // `told` holds what login sent; no deeds were entered, so the 1 comes from the equipment itself.
  expect(at('gear', {}).state.quest.told).toBe(1)
})

test('quests that were finished long ago are paid together with the one before them', () => {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 8' })
  visitor.ask(Ask.levelHero, { count: 2 })
  // Read after the levels were raised, so that the difference at the end holds nothing but the
  // rewards.
  const before = visitor.player.count(20001003)
  // One claim passes several finished quests but sends a single message, for the quest where the
  // chain stops.
  const [step] = told(visitor.ask(Ask.claimQuest, { msg: 1 })) as { task: number; degree: number }[]
  const next = questRows.find(({ id }) => id === step?.task)
  expect([next?.target, step?.degree]).toEqual([GOALS.lineUp.target, 1])
  expect(visitor.player.count(20001003)).toBe(before + 300)
})

test('there are quests for half a year, and their floors exist and rise', () => {
  const floors = {
    tower: cfg.get('Tower').get('TowerLayer'),
    tree: cfg.get('Tree').get('TreeLayer'),
    kunlun: cfg.get('Forbidden').get('ForbiddenPoint'),
    stages: null,
  }
  for (const [goal, ladder] of Object.entries(floors)) {
    const nums = questRows.flatMap(({ target, num }) => (target === GOALS[goal as GoalName].target ? num : []))
    // The set drops duplicates, so a repeated floor fails here just as a falling one does.
    expect(nums).toEqual([...new Set(nums)].sort((a, b) => a - b))
    // Stages have no table of floors, so they get no upper bound, and the next check measures them
    // against the plan instead.
    expect(nums.at(-1)).toBeLessThanOrEqual(ladder?.keys.length ?? Number.POSITIVE_INFINITY)
    expect(nums.at(-1)).toBeGreaterThan(0.6 * (ladder?.keys.length ?? planned('stage', 180)))
  }
})

test('late quests have many kinds of goals', () => {
  const kindsIn = (rows: typeof questRows) => new Set(rows.map(({ target }) => target)).size
  const first = questRows.findIndex(({ target, num }) => target === GOALS.stages.target && num >= 220)
  // The last row is left out, since the last real quest is the one before it. If no stage quest
  // reached 220, the index would be -1, the slice empty, and the check would fail.
  expect(kindsIn(questRows.slice(first, -1))).toBeGreaterThanOrEqual(15)
  expect(kindsIn(questRows.slice(-101, -1))).toBeGreaterThanOrEqual(12)
})

test('no chapter asks for the same deed twice', () => {
  const chapters: number[][] = [[]]
  for (const { target } of questRows) {
    // A stage quest closes a chapter and isn't counted in it, so the same deed may return in the
    // next chapter.
    target === GOALS.stages.target ? chapters.push([]) : chapters.at(-1)?.push(target)
  }
  // Makes sure that the rows were really split; the check for repeats would also pass on an empty
  // list.
  expect(chapters.length).toBeGreaterThan(70)
  expect(chapters.filter((targets) => new Set(targets).size < targets.length)).toEqual([])
})

test('the road has an award and a lottery ahead for half a year', () => {
  for (const rows of [cfg.get('Explore').get('Reward').values, cfg.get('Box').get('Box').values]) {
    const stages = rows.map(({ explore }) => explore ?? 0)
    expect(stages).toEqual([...new Set(stages)].sort((a, b) => a - b))
    expect(stages.at(-1)).toBeGreaterThan(0.95 * planned('stage', 180))
  }
})

test('the end of the chain hides the quest until there are new ones', () => {
  const visitor = visit({ gm: true })
  const last = questRows.at(-2)?.id ?? 0
  visitor.ask(Ask.gmCommand, { command: 'stage 1900' })
  // No row with a goal follows this quest, so the claim leads to `ALL_DONE` and keeps the id in
  // `last`, from where a later login can go on.
  visitor.state.quest = { id: last, told: 0 }
  expect(told(visitor.ask(Ask.claimQuest, { msg: 1 }))).toEqual([{ task: ALL_DONE, degree: 0 }])
  expect(told(visitor.ask(Ask.claimQuest, { msg: 1 }))).toEqual([])
  expect(told(visitor.reconnect())).toEqual([{ task: ALL_DONE, degree: 0 }])
  expect(visitor.state.quest.last).toBe(last)
})

test('a returning player gets the quest and the seen steps of the tutorial', () => {
  const visitor = visit()
  visitor.ask(Ask.endGuide, { id: 1 })
  // This id isn't expected in the list that login sends.
  visitor.ask(Ask.endGuide, { id: 77 })
  visitor.ask(Ask.saveGuide, { last_id: 1, jump: 1 })
  const back = visitor.reconnect()
  // the player has skipped the rest, so there is no step to go on from
  expect(back.find(({ id }) => id === Tell.guide)?.body).toEqual({ last_id: 0, list: [1], jump: 1 })
  expect(told(back)).toEqual([{ task: 101, degree: 1 }])
})
