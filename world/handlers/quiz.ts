import { Ask } from '../../proto'
import { DateUtils } from '../../src/app/utils/DateUtils'
import { ResAwardType } from '../../src/items/gain/award'
import { AnswerVal } from '../../src/social/chat/AnswerModel'
import { AnswerServenVal } from '../../src/social/chat/AnswerServenModel'
import { isOfCast } from '../cast/people'
import { cfg } from '../config'
import { midnightOf } from '../days'
import { ModuleId } from '../modules'
import type { Player } from '../Player'
import { part } from '../part'
import { questions } from '../tables/chat/questions'
import type { World } from '../World'

declare module '../Commons' {
  interface Commons {
    /** today's questions in their order, the number of the present one (from 1), and its time */
    quiz: { day: number; ids: number[]; now: number; since: number }
  }
}
declare module '../Player' {
  interface State {
    /** the last question that the player has answered correctly */
    quizzed?: { readonly day: number; readonly number: number }
  }
}

const [ANSWERS, QUESTION] = [ModuleId.AnswerModel, ModuleId.AnswerServenModel]
const { now: NOW, time: TIME } = AnswerServenVal.Keys
const { add: RIGHT } = AnswerVal.Keys

const rules = () => cfg.get('City').get('Config')

/** similar questions are neighbours in the list; the step has no common divisor with its length, so that all are used */
const STEP = 7

/** The questions of a day. A question returns only after all others were asked. */
export function questionsOf(day: number, count: number): number[] {
  return Array.from({ length: count }, (_, at) => 1 + (((day * count + at) * STEP) % questions.length))
}

function valuesOf({ ids, now, since }: { ids: readonly number[]; now: number; since: number }) {
  return { ...(now > 0 && { [now]: ids[now - 1] ?? 0 }), [NOW]: now, [TIME]: since }
}

/** The number of the question for this time; 0 outside the quiz. */
function numberAt(world: World): number {
  const { answer_time, answer_detail } = rules()
  const [count, seconds] = answer_detail
  const passed = world.now() - midnightOf(world.today()) - DateUtils.getTimeByHHMMSS(answer_time[0])
  const number = 1 + Math.floor(passed / seconds)
  return number >= 1 && number <= count ? number : 0
}

function turn(world: World): void {
  const quiz = world.common('quiz')
  const now = numberAt(world)
  if (now === quiz.now) {
    return
  }
  const day = world.today()
  Object.assign(quiz, { day, ids: questionsOf(day, rules().answer_detail[0]), now, since: world.now() })
  for (const one of world.players.values()) {
    if (one.isOnline && !isOfCast(one)) {
      one.pushModule(QUESTION, valuesOf(quiz), 0)
    }
  }
}

/** Gives the award if a chat line contains the answer, once for each question. */
function judge(player: Player, words: string): void {
  const { day, ids, now } = player.world.common('quiz')
  const [, ...answers] = questions[(ids[now - 1] ?? 0) - 1] ?? ['']
  const { quizzed } = player.state
  const hasAnswered = quizzed?.day === day && quizzed.number === now
  if (now === 0 || hasAnswered || !answers.some((answer) => words.includes(answer))) {
    return
  }
  const right = player.get(ANSWERS, RIGHT) + 1
  const { answer_reward, answer_reward1 } = rules()
  player.state.quizzed = { day, number: now }
  player.set(ANSWERS, { [RIGHT]: right })
  // shown as a tip, since a window would hide the next question
  player.award(ResAwardType.CommonTips, [...answer_reward, ...(answer_reward1[right] ?? [])])
}

/** Ten questions a day, which players answer in the channel of all servers. */
export const quiz = part({
  name: 'quiz',
  isOnlyShown: true,
  commons: { quiz: () => ({ day: 0, ids: [], now: 0, since: 0 }) },
  clock: { minute: turn },
  login: (player) => player.pushModule(QUESTION, valuesOf(player.world.common('quiz')), 0),
  day: (player) => player.set(ANSWERS, { [RIGHT]: 0 }),
  did(player, { id, body }) {
    if (id === Ask.sayAcrossServers && body.class_type === 0) {
      judge(player, body.content)
    }
  },
})
