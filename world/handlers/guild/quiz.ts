/*
 * Runs a challenge of true or false statements for guild members and pays for the day's right
 * answers. `begin` starts or continues a challenge, `ask` draws a statement, and the answer either
 * leads to the next draw or ends the challenge. `state.quiz` holds the running challenge, while
 * the QUIZ module holds the count of challenges, the total of right answers and the claimed
 * awards. That total grows across all challenges of a day, and `claim` compares it with the
 * targets.
 */
import { Ask, Tell } from '../../../proto'
import { RecordedClaim } from '../../../src/app/claims'
import { QuestionVal, stateKey } from '../../../src/guild/quiz/QuestionModel'
import { cfg } from '../../config'
import { ModuleId } from '../../modules'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { QUESTIONS } from '../../tables/quiz/questions'
import { keepOwed } from '../dues'
import { guildOf } from './records'

declare module '../../Player' {
  interface State {
    /**
     * the running challenge: ids of the questions, the present one last, and the number of challenges that were begun today;
     * `waits`: the player left during the challenge, and the next start continues it
     */
    quiz?: { asked: number[]; begun: number; waits?: boolean }
  }
}

const QUIZ = ModuleId.QuestionModel
const { challengeTime, finishSchedule } = QuestionVal.Keys
const TRUE = 1

const config = () => cfg.get('Question').get('Config')

function ask(player: Player): void {
  const quiz = player.state.quiz ?? { asked: [], begun: 0 }
  // Ids are one above the index in `QUESTIONS`. With 5 statements of which 2 and 4 were asked, 1,
  // 3 and 5 are free, and a random number of 0.5 picks 3. Once all were asked, the draw falls back
  // to 1.
  const free = QUESTIONS.map((_, at) => at + 1).filter((id) => !quiz.asked.includes(id))
  const title_id = free[Math.floor(player.world.random() * free.length)] ?? 1
  player.state.quiz = { begun: quiz.begun, asked: [...quiz.asked, title_id] }
  tellQuestion(player)
}

function tellQuestion(player: Player): void {
  const { asked = [] } = player.state.quiz ?? {}
  player.push(Tell.question, { title_id: asked.at(-1) ?? 0, number: asked.length })
}

function begin(player: Player): void {
  const { asked = [], begun = 0, waits = false } = player.state.quiz ?? {}
  // A waiting challenge was already counted when it began, so it may continue even at the limit.
  // With a limit of 3 and `begun` at 3, it goes on and the count stays 3, while a new one is
  // refused.
  if (!guildOf(player) || (!waits && begun >= config().challenge_limit)) {
    player.refuse(Tip.notOpen)
  }
  const quiz = waits ? { asked, begun } : { asked: [], begun: begun + 1 }
  player.state.quiz = quiz
  // sent later, with the first result or at the next login
  player.state.modules[QUIZ] = { ...player.state.modules[QUIZ], [challengeTime]: quiz.begun }
  // A continued challenge repeats its pending question; `ask` would add another and bring the end
  // nearer.
  waits ? tellQuestion(player) : ask(player)
}

function claim(player: Player, cid: number): void {
  const task = cfg.get('Question').get('Task').get(finishSchedule)?.get(cid) ?? player.refuse(Tip.unknownRequest)
  const isReached = player.get(QUIZ, finishSchedule) >= task.target
  if (!isReached || player.get(QUIZ, stateKey(cid)) === RecordedClaim.claimed) {
    player.refuse(Tip.unknownRequest)
  }
  // Recorded before the award, so that a repeated claim is refused.
  player.set(QUIZ, { [stateKey(cid)]: RecordedClaim.claimed })
  player.award(0, task.award)
}

/** A quiz for members of a guild, with true and false statements. */
export const quiz = part({
  name: 'guildQuiz',
  isOnlyShown: true,
  dayEnds(player) {
    // Needs the day's total and claims, so it must run before `day` empties the module.
    const tasks = cfg.get('Question').get('Task').get(finishSchedule)?.values ?? []
    keepOwed(player, {
      name: '宗门问答',
      claims: tasks.map(
        ({ cid }) =>
          () =>
            claim(player, cid),
      ),
    })
  },
  /** Replaces all values, since the client would keep yesterday's claims. */
  day(player) {
    // ends a running challenge
    player.state.quiz = { asked: player.state.quiz?.asked ?? [], begun: 0 }
    player.state.modules[QUIZ] = {}
    player.pushModule(QUIZ, {}, 1)
  },
  login(player) {
    const { asked = [], begun = 0 } = player.state.quiz ?? {}
    // Questions left in the list mean that the challenge was broken off. The client is told one
    // challenge fewer until `begin` continues it and restores the count.
    if (asked.length > 0 && begun > 0) {
      player.state.quiz = { asked, begun, waits: true }
      player.set(QUIZ, { [challengeTime]: begun - 1 })
    }
  },
  requests: {
    [Ask.question]: begin,
    [Ask.answerQuestion](player, { flag }) {
      const { asked = [], begun = 0 } = player.state.quiz ?? {}
      // Without a running challenge the index is -1, which finds no statement, so the answer is
      // refused.
      const [, isTrue] = QUESTIONS[(asked.at(-1) ?? 0) - 1] ?? player.refuse(Tip.unknownRequest)
      const isRight = (flag === TRUE) === isTrue
      player.set(QUIZ, {
        [challengeTime]: begun,
        [finishSchedule]: player.get(QUIZ, finishSchedule) + (isRight ? 1 : 0),
      })
      player.push(Tell.questionResult, { flag: isRight })
      // A wrong answer ends the challenge at once. If `question_time` is 5, the fourth right
      // answer brings a fifth question and the fifth ends it.
      if (isRight && asked.length < config().question_time) {
        ask(player)
      } else {
        // Keeps `begun`, since the daily limit depends on it.
        player.state.quiz = { asked: [], begun }
      }
    },
    [Ask.claimQuizAward]: (player, { cid }) => claim(player, cid),
  },
})
