/*
 * Checks at which step the tutorial goes on for new and returning players, also when its view
 * loads late or a window covers the control. The helper returned plays a newcomer, replaces the
 * saved progress, feeds the messages of a reconnect to the client and only then starts the guide,
 * which reads that progress.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { newcomer } from '../../../world/testing'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { resources } from '../../framework'
import { pass, play } from '../../playing'
import { ExplorePage } from '../explore/ExplorePage'
import { control } from './testing'

afterEach(() => {
  ExplorePage.ins = null
  vi.restoreAllMocks()
})

/** A returning player who left the game during the last of these steps. */
async function returned(done: readonly number[], isSkipped = false): Promise<number | null> {
  const { net, visitor } = await play(newcomer)
  visitor.state.guide = { done: [...done], last: done.at(-1) ?? 0, isSkipped }
  for (const { id, body } of visitor.reconnect()) {
    net.receive(id, body)
  }
  // Makes sure that the client takes the player for a returning one; a new player is led from step
  // 1 instead.
  expect(models.MsgModel.isNewPlayer).toBe(false)
  zq.guide.init()
  await pass(2)
  return zq.guide.currGuideId
}

// The step to go on with isn't simply the next one: after 1 to 4 the player is led again from
// 1003, because the level button is on the partners' page, which must be opened first.
test.each([
  ['the home page, before the talk has begun', [], 1001],
  ['the talk', [1], 1001],
  ['the first fight', [1, 2], 1002],
  ['the way to the partners', [1, 2, 3], 1003],
  ['the first level, which is found on their page', [1, 2, 3, 4], 1003],
  ['the way home', [1, 2, 3, 4, 5], 1006],
])('a new player who leaves at %s is led on from there', async (_, done, step) => {
  expect(await returned(done)).toBe(step)
  expect(zq.guide.getDiaCfg(step)).toBeTruthy()
})

test('a player who has skipped or finished the first steps gets none of them again', async () => {
  expect(await returned([1, 2], true)).toBe(null)
  expect(await returned([1, 2, 3, 4, 5, 6])).toBe(null)
  expect(await returned([], true)).toBe(null)
})

/** Delays the tutorial's view until the returned function is called. */
function holdBack(): () => void {
  // Taken before the spy replaces the method; otherwise load would call the mock again without
  // end.
  const load = resources.loadPrefabNode.bind(resources)
  let arrive = () => {}
  vi.spyOn(resources, 'loadPrefabNode').mockImplementation((path, ...rest) => {
    if (path === 'gui/guide/GuideView') {
      arrive = () => load(path, ...rest)
    } else {
      load(path, ...rest)
    }
  })
  // Looks up arrive when called. Returning arrive itself would hand out the empty function from
  // the start, as the load is requested later.
  return () => arrive()
}

test("a returning player is led on, even if the tutorial's view loads late", async () => {
  const arrive = holdBack()
  // No step has begun, though two seconds have passed: the view is still held back.
  expect(await returned([1, 2, 3])).toBe(null)
  arrive()
  await pass(2)
  expect(zq.guide.currGuideId).toBe(1003)
})

test("a new player is led from the beginning, even if the home page opens long before the tutorial's view", async () => {
  await play(newcomer)
  models.MsgModel.isNewPlayer = true
  const arrive = holdBack()
  zq.guide.init()
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(3)
  // The page has long been open by now, so the guide must remember that occasion until its view
  // arrives.
  expect(zq.guide.currGuideId).toBe(null)
  arrive()
  await pass(1)
  expect(zq.guide.currGuideId).toBe(1)
})

test("a window above the step's control takes its own taps, and the steps continue behind it", async () => {
  await returned([1, 2])
  await control('FightQuickClick.btn')
  await pass(1)
  expect(zq.guide.currGuideId).toBe(1002)
  await zq.module.openAsync(UIID.AlertWin, { content: '?', sureObj: {} })
  await pass(0.5)
  // The same touch is sent twice, so the window above the control is what makes the difference:
  // with it the step stays at 1002, without it the step moves on.
  const touch = { ev: { x: 5, y: 5 } } as never
  zq.gms.dispatchEvent('ClickGameView', touch)
  expect(zq.guide.currGuideId).toBe(1002)
  zq.module.remove(UIID.AlertWin)
  await pass(0.5)
  zq.gms.dispatchEvent('ClickGameView', touch)
  expect(zq.guide.currGuideId).not.toBe(1002)
})
