/*
 * Plays a newcomer's game and checks the quest strip: where a tap leads, how an award is claimed,
 * and when the strip slides away and returns. Quests reach the model as `Tell.quest`, from play or
 * handed in directly, and claims are counted among the sent messages. `ExplorePage.ins` is static
 * and outlives a test, so each test clears it before it starts.
 */
import { expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../../proto'
import { newcomer } from '../../../../world/testing'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { named, tap, textOf } from '../../../engine/testing'
import { pass, play } from '../../../playing'
import { ExplorePage } from '../../explore/ExplorePage'
import { MainTaskModel } from './MainTaskModel'

const claims = (sent: readonly (readonly [number, unknown])[]) => sent.filter(([id]) => id === Ask.claimQuest).length

test('the running quest opens its place, gives its award once, and is followed by the next one', async () => {
  ExplorePage.ins = null
  const { net, visitor, faults } = await play(newcomer)
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(0.5)
  const jade = visitor.player.count(20001002)
  expect([textOf('labDes'), textOf('labDegree')]).toEqual(['主角升至2级', '(1/2)'])
  const leads = vi.spyOn(zq.guide, 'triggerGuide')
  tap('MainTaskPanel')
  expect([leads.mock.calls, claims(net.sent)]).toEqual([[[1301]], 0])
  net.sendMsg(Ask.levelHero, { count: 1 })
  await pass(0.5)
  expect(textOf('labDegree')).toBe('(2/2)')
  tap('MainTaskPanel')
  // This tap falls within the button's cooling time and must not send a second claim.
  tap('MainTaskPanel')
  expect([claims(net.sent), visitor.player.count(20001002)]).toEqual([1, jade + 50])
  // The slide takes 0.1 + 0.24 seconds, so it is complete after 0.5. The return starts one second
  // after the claim and ends at about 1.34.
  await pass(0.5)
  const strip = named('MainTaskPanel')?.getChild('body')
  expect(strip?.x).toBe(-420)
  // a small award opens no window
  await pass(1)
  expect([strip?.x, textOf('labDes'), zq.module.hasPopUp()]).toEqual([0, '继续历练，闯过第1关', false])
  // a window of an award is left in peace
  visitor.state.quest = { id: 104, told: 0, before: -5 }
  net.receive(Tell.quest, { task: 104, degree: 5 })
  tap('MainTaskPanel')
  await zq.module.openAsync(UIID.CommonGainWin, { type: 0, data: [{ key: 20001002, value: '5' }], trans: [], show: [] })
  // The check after one second finds the window and puts off the return. Closing the window then
  // brings the strip back without waiting for the next check.
  await pass(1.5)
  expect(strip?.x).toBe(-420)
  zq.module.remove(UIID.CommonGainWin)
  await pass(0.5)
  expect(strip?.x).toBe(0)
  // another window may open in that second: the quest returns after it has closed
  visitor.state.quest = { id: 104, told: 0, before: -5 }
  net.receive(Tell.quest, { task: 104, degree: 5 })
  tap('MainTaskPanel')
  await zq.module.openAsync(UIID.ChatSetWin)
  // This window isn't an award's, so the return depends on the check that repeats every second: it
  // fails at 1, succeeds at 2, and the strip is back at about 2.34.
  await pass(1.5)
  zq.module.remove(UIID.ChatSetWin)
  await pass(1.5)
  expect(strip?.x).toBe(0)
  net.receive(Tell.quest, { task: 9999, degree: 0 })
  await pass(0.1)
  expect(named('MainTaskPanel')?.getChild('body')?.active).toBe(false)
  // The model limits the progress to the number needed: min(7, 1) gives 1.
  net.receive(Tell.quest, { task: 102, degree: 7 })
  expect([MainTaskModel.ins.taskInfo, MainTaskModel.ins.isTaskTarget(801002)]).toEqual([{ id: 102, degree: 1 }, true])
  expect(faults).toEqual([])
})

test('while a torch fights, the quest leads to growth instead of asking for taps', async () => {
  ExplorePage.ins = null
  const { net, faults } = await play(newcomer)
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(0.5)
  const torch = vi.spyOn(models.ExploreModel, 'torchID', 'get')
  const leads = vi.spyOn(zq.guide, 'triggerGuide')
  const toast = vi.spyOn(zq.module, 'toast')
  const [atQuest, atBattle] = [99001022, 1306]
  net.receive(Tell.quest, { task: 102, degree: 0 })
  // Each pair holds the torch's id and the steps expected: without a torch the check starts the
  // first and the tap the second, with one neither starts.
  for (const [burning, helps] of [
    [0, [atQuest, atBattle]],
    [20120001, []],
  ] as const) {
    torch.mockReturnValue(burning)
    leads.mockClear()
    zq.guide.logic.checkEggGuide()
    tap('MainTaskPanel')
    await pass(0.5)
    const asked = leads.mock.calls.map(([step]) => step).filter((step) => [atQuest, atBattle].includes(step))
    expect([burning, asked]).toEqual([burning, helps])
  }
  // One toast in two rounds: only the tap with a burning torch explains itself.
  expect(toast.mock.calls.map(([words]) => words)).toEqual(['home.torchGoesOn'])
  // the player can raise the first partner
  await pass(1)
  expect(zq.layerMgr.topPage).toBe(UIID.PartnerPage)
  expect(faults).toEqual([])
})
