/*
 * Plays the quiz through the real windows against a simulated world, and tests the moving crowd on
 * its own with stub figures. One game, started before the first test, is shared by the tests that
 * open windows, so what one test changes is still there for the next. These tests tap buttons, let
 * seconds pass, and then compare sent messages, open windows and model values. Most of them end
 * with clear(true), which takes away windows that would otherwise lie over the next test.
 */
import { beforeAll, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { QUESTIONS } from '../../../world/tables/quiz/questions'
import { RecordedClaim } from '../../app/claims'
import { JADE } from '../../app/items/things'
import { models, UIID } from '../../app/registry'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { game, Label } from '../../engine'
import { named, tap, textOf } from '../../engine/testing'
import { showThings } from '../../items/gain/awardQueue'
import { comeBackAfter, dot, inFront, open, type Playing, pass, play, sent, withWrongClocks } from '../../playing'
import { OwnBars } from '../../ui/layers/OwnBars'
import { GuildModel } from '../GuildModel'
import { MemberAction } from '../GuildVal'
import type { GuildMember } from '../members'
import { QuestionModel, QuestionVal, stateKey } from './QuestionModel'
import { QuestionMove, QuizSide } from './QuestionMove'
import { QuestionPage } from './QuestionPage'
import type { QuestionSkeleton } from './QuestionSkeleton'
import { QuestionCountdownWin } from './windows'

/** a look of the hero */
const SKIN = 60110020

let playing: Playing
beforeAll(async () => {
  playing = await play()
})

/** Lets seconds pass, with their events. */
async function seconds(count: number): Promise<void> {
  for (let second = 0; second < count; second++) {
    await pass(1)
    // The countdown window ticks on this event, so it has to go out after each second that has
    // passed, not once at the end.
    zq.gms.dispatchEvent('GlobalPerSecond')
  }
}

/**
 * Builds a crowd whose figure 0 is the player and whose other figures are robots. Each figure
 * joins the side on which its place lies: a negative x means the true side, anything else the
 * false side.
 */
function crowd(size: number, random: () => number): QuestionMove {
  const move = new QuestionMove(size, random)
  for (let index = 0; index < size; index++) {
    const figure = { isRobot: index > 0, walk: () => {}, die: () => {} } as unknown as QuestionSkeleton
    move.join(figure, (move.sketonPosMap[index]?.x ?? 0) < 0 ? QuizSide.true : QuizSide.false)
    // Only the first pass assigns, so the player is figure 0.
    move.selfSke ??= figure
  }
  return move
}

test('the crowd never fills more than half of a side by itself, and never takes the player along', () => {
  // A fixed number replaces chance, so each run covers low, middle and high luck in the same way.
  for (const luck of [0, 0.3, 0.7, 0.99]) {
    const move = crowd(20, () => luck)
    for (let turn = 0; turn < 6; turn++) {
      const before = move.skeArrL.length
      move.randomMove()
      expect(move.skeArrR.length <= 10 || move.skeArrL.length <= 10).toBe(true)
      // All 20 figures must still live, and the player must still stand in the left array, however
      // often the robots have moved.
      expect([move.liveLen, move.skeArrL.includes(move.selfSke as never), before > 0]).toEqual([20, true, true])
    }
  }
  const alone = crowd(2, () => 0)
  // Unlike randomMove, moveSelf does take the player across, here from the true side to the false
  // one.
  alone.moveSelf(QuizSide.false)
  expect(alone.skeArrR[0]).toBe(alone.selfSke)
})

test('a challenge counts right answers, and ends with a wrong one', async () => {
  const { ins } = QuestionModel
  const [left, before] = [ins.left, ins.progress]
  await open('QuestionEnterWin')
  tap(inFront('btnStart') ?? '')
  await seconds(7)
  // This test compares with absolute counts, while later ones subtract a count taken beforehand.
  // It must therefore stay ahead of any test that asks questions.
  expect(sent(Ask.question)).toHaveLength(1)
  const page = () => game.root.getComponentsInChildren(QuestionPage)[0] as unknown as { question: number; side: number }
  // Moves the player to the side that gives a right or a wrong answer, then waits until the
  // question is over. For a false statement, a right answer compares false with true and picks the
  // false side; a wrong answer compares false with false and picks the true side.
  const answer = async (isRight: boolean) => {
    // Questions are numbered from one, so number 1 is at index 0. The second entry tells whether
    // the statement is true.
    const [, isTrue] = QUESTIONS[page().question - 1] ?? ['', true]
    const wanted = isTrue === isRight ? QuizSide.true : QuizSide.false
    await seconds(2)
    // The player may already stand on the wanted side, and then no tap is needed.
    if (page().side !== wanted) {
      tap(inFront(wanted === QuizSide.true ? 'btnTure' : 'btnFault') ?? '')
    }
    await seconds(17)
  }
  await answer(true)
  expect([ins.progress, ins.left]).toEqual([before + 1, left - 1])
  await answer(false)
  await seconds(2)
  // Two answers have gone out, the right one and the wrong one, and the label of the result window
  // shows that the challenge is over.
  expect([sent(Ask.answerQuestion).length, inFront('labFallen') !== null]).toEqual([2, true])
  tap(inFront('btnSure') ?? '')
  await pass(1)
  await open('QuestionTaskWin')
  tap(inFront('btnGet') ?? '')
  await pass(0.5)
  // One right answer was enough for exactly one task, and the tap on its button has claimed the
  // award.
  expect(ins.tasks.filter((task) => ins.stateOf(task) === RecordedClaim.claimed)).toHaveLength(1)
  expect(playing.faults).toEqual([])
  zq.module.clear(true)
})

test("a tap beside the countdown doesn't close it, and a refused player returns to the entrance", async () => {
  const [before, left] = [sent(Ask.question).length, QuestionModel.ins.left]
  await open('QuestionPage')
  await seconds(1)
  // Called directly, as a tap on the dark area would do. The countdown must survive it, because
  // its end is what asks for the first question.
  game.root.getComponentsInChildren(QuestionCountdownWin)[0]?.onDarkClose()
  await seconds(6)
  expect([sent(Ask.question).length, zq.module.has(UIID.QuestionPage)]).toEqual([before + 1, true])
  // One question has been asked already, so as many requests again as the daily limit go beyond
  // it, and the world refuses.
  for (let turn = 0; turn < QuestionModel.ins.config.challenge_limit; turn++) {
    zq.proxy.question.reqQuestion()
  }
  await pass(1)
  expect([zq.module.has(UIID.QuestionPage), inFront('btnStart') !== null]).toEqual([false, true])
  // However many requests were made, the attempts left have gone down by just one.
  expect(QuestionModel.ins.left).toBe(left - 1)
  zq.module.clear(true)
})

test('a challenge that a lost connection has interrupted continues, and counts once', async () => {
  const { visitor } = playing
  visitor.state.quiz = { asked: [], begun: 0 }
  const page = () =>
    game.root.getComponentsInChildren(QuestionPage)[0] as unknown as { question: number; index: number }
  // The first question is asked and answered correctly without any window, so the world has
  // already chosen a second one when the connection is lost.
  visitor.ask(Ask.question, { msg: 1 })
  const [first = 0] = visitor.state.quiz.asked
  visitor.ask(Ask.answerQuestion, { flag: QUESTIONS[first - 1]?.[1] ? QuizSide.true : QuizSide.false })
  const asked = visitor.state.quiz.asked.at(-1)
  playing.leaveFor(5)
  await pass(1)
  zq.module.clear(true)
  // Nothing has been counted yet: begun is still 0, so the full number of attempts is left.
  expect(QuestionModel.ins.left).toBe(QuestionModel.ins.config.challenge_limit)
  await open('QuestionPage')
  await seconds(7)
  // The page takes up the second question instead of drawing a new one. The list of asked
  // questions stays as it was, and begun rises from 0 to 1.
  expect([page().question, page().index, visitor.state.quiz]).toEqual([asked, 2, { asked: [first, asked], begun: 1 }])
  zq.module.clear(true)
})

test('nothing leads out of a running quiz or covers it by itself; what has waited comes afterwards', async () => {
  const { net } = playing
  // Simulates a lost bid whose stake comes back as jade.
  const lose = (value: string) => net.receive(Tell.outbid, { ids: [1], return_items: [{ key: JADE, value }] })
  const event = { id: 2, name: '天阙篝火', type: 1, time: [0, 235_959], module: UIID.BagWin, day: [] }
  zq.display.showSysStartTips(event)
  await pass(1)
  expect(named('btnGo')).not.toBeNull()
  const page = await open('QuestionPage')
  // Two refunds, an award and a new look arrive while the quiz is running. None of them may open a
  // window yet.
  lose('30')
  lose('12')
  showThings([{ key: JADE, value: '5' }])
  models.RoleModel.showNewWin(SKIN)
  await seconds(7)
  // The quiz is still the topmost window, and the tip that was visible before it is hidden.
  expect([zq.layerMgr.openList.at(-1), named('btnGo')]).toEqual([UIID.QuestionPage, null])
  expect(page.getComponent(OwnBars)).toMatchObject({ top: true, bottom: true })
  zq.module.remove(UIID.QuestionPage)
  await seconds(3)
  const late = [UIID.AuctionFailWin, UIID.CommonGainWin, UIID.RoleNewSkinWin]
  expect(late.map((uiid) => zq.module.has(uiid))).toEqual([true, true, true])
  zq.module.remove(UIID.RoleNewSkinWin)
  await pass(0.5)
  const refund = named('AuctionFailWin')?.getComponentsInChildren(Label) ?? []
  // Both refunds were added up in a single window: 30 + 12 = 42.
  expect(refund.map(({ text }) => text)).toContain('42')
  zq.module.clear(true)
  await pass(1)
  // The tip wasn't lost, only held back, and returns once no window is left.
  expect(named('btnGo')).not.toBeNull()
  tap('btnClose')
  expect(playing.faults).toEqual([])
})

test("a question stays open for ten seconds, independent of the device's clock", async () => {
  playing.visitor.state.quiz = { asked: [], begun: 0 }
  await open('QuestionPage')
  const before = sent(Ask.answerQuestion).length
  // Counts only the answers of this test, since earlier tests have sent some too.
  const answers = () => sent(Ask.answerQuestion).length - before
  const left = () => Number(textOf('labelCountDown'))
  await seconds(4)
  const begun = left()
  const shown: number[] = []
  await withWrongClocks(() => shown.push(left()))
  // Each reading must be one second lower than the last, whatever the device's clock says. If the
  // label began at 8, the six readings would be 7, 6, 5, 4, 3 and 2. No answer may go out early.
  expect([shown, answers()]).toEqual([[1, 2, 3, 4, 5, 6].map((passed) => begun - passed), 0])
  // the player was away for a moment, but the device's clock has moved by a day
  comeBackAfter(86_400)
  await seconds(3)
  // A jump of a day on the device must not end the question, which is answered only once its real
  // time is over.
  expect(answers()).toBe(0)
  playing.wait(1)
  await seconds(8)
  expect(answers()).toBe(1)
  zq.module.clear(true)
})

test('the quiz has no badge for a player without a guild', () => {
  const badge = () => Number(dot(QuestionVal.Red.taskGet))
  const { ins } = GuildModel
  const own = ins.getMemberList(ins.guild_id).find(({ role_id }) => role_id === models.RoleModel.role_id)
  // A task with an award to fetch is what lights the badge, so one is made ready first.
  QuestionModel.ins.setData(stateKey(2), RecordedClaim.ready)
  workOutBadges(QuestionModel.ins)
  // Read before the membership changes, as the second reading has to differ from it.
  const lit = badge()
  // Marks the player as having left, and nothing restores it, so a test added below would start
  // from that state. The badge must go out without another call of workOutBadges.
  ins.setMemberList({ ...own, action: MemberAction.left } as GuildMember)
  expect([lit, badge()]).toEqual([1, 0])
})
