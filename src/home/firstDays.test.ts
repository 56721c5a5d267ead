// New players get no badges and no tasks for features that are still closed.
import { beforeEach, expect, test, vi } from 'vitest'
import { models } from '../app/registry'
import { DAY } from '../app/spans'
import { zq } from '../app/zq'
import type { Node } from '../engine'
import { Label } from '../engine'
import { GuildFreepkVal } from '../guild/freepk/GuildFreepkVal'
import { inFront, open, play } from '../playing'
import { XList } from '../ui'

const GUILD = 7006

/** A player at this stage, with everything that could light a badge. */
function comeTo(stage: number): void {
  vi.spyOn(models.ExploreModel, 'guanka', 'get').mockReturnValue(stage)
  // One behind the current stage: at stage 20 the last passed one is 19, so both getters tell the
  // same story.
  vi.spyOn(models.ExploreModel, 'passed', 'get').mockReturnValue(stage - 1)
  vi.spyOn(models.ExploreModel, 'isVisit', 'get').mockReturnValue(false)
  // Runs after the getters are replaced, so a stage that it reads is the mocked one.
  zq.rd.init()
}

/**
 * Gives one text for each label node of exactly this name, in tree order; a null node gives an
 * empty list.
 */
const wordsIn = (node: Node | null, label: string): string[] =>
  (node?.getComponentsInChildren(Label) ?? []).filter(({ node: { name } }) => name === label).map(({ text }) => text)

beforeEach(async () => {
  await play()
  // Vitest runs a returned function after each test, so no mocked stage leaks into the next one.
  return () => vi.restoreAllMocks()
})

test('the guild has a badge for its fights only when they are open', () => {
  const { CanSearch } = GuildFreepkVal.Red
  const seen = [20, 240].map((stage) => {
    comeTo(stage)
    zq.rd.setRdTimes(CanSearch)
    return [zq.rd.checkRedTimes(GUILD), models.GuildFreepkModel.hasStarEff() > 0]
  })
  expect(seen).toEqual([
    [0, false],
    [1, true],
  ])
})

test('tasks are listed once they can be done', async () => {
  const listed = async (view: 'TaskWin' | 'GuildTaskWin', list: string, label: string, stage: number) => {
    comeTo(stage)
    await open(view)
    // Counts the list's data, not its drawn cells; a list that isn't in front counts as 0.
    const cells = inFront(list)?.getComponent(XList)?.data.length ?? 0
    const words = wordsIn(inFront(list), label).join()
    // The next call may open the same view at another stage, so this one has to be gone first.
    zq.module.clear(true)
    return [cells, words] as const
  }
  // The awaits run one after another, which matters because both calls share the mocked stage and
  // the open views.
  const [early, later] = [
    await listed('TaskWin', 'listTask', 'labDec', 3),
    await listed('TaskWin', 'listTask', 'labDec', 20),
  ]
  expect(early[1]).not.toMatch(/火把|聚灵|试炼塔/)
  expect(later[0] - early[0]).toBeGreaterThanOrEqual(3)
  const [young, old] = [
    await listed('GuildTaskWin', 'taskList', 'lbDec', 20),
    await listed('GuildTaskWin', 'taskList', 'lbDec', 240),
  ]
  // Comparing two stages cancels out the tasks that both have.
  expect(old[0] - young[0]).toBe(3)
})

test("an event that needs closed features doesn't run yet", () => {
  const [STAGES, SPIRITS] = [9, 2]
  const value = zq.timer.getServerTime() + DAY
  models.ActLoopModel.setAct(
    [STAGES, SPIRITS].map((key) => ({ key, value })),
    1,
    0,
  )
  // The events are set once, so only the stage differs between the two answers.
  const events = [20, 200].map((stage) => {
    comeTo(stage)
    return models.ActLoopModel.getTabInfo().map(({ type }) => type)
  })
  // The early list must match exactly; the later one may hold other types too, in any order.
  expect(events).toEqual([[STAGES], expect.arrayContaining([STAGES, SPIRITS])])
})
