/*
 * Builds the tables of a true-or-false quiz: the questions with their settings, the tasks for
 * right answers, and the icon with its red dots. Only the title of a question is copied, and its
 * id is its place in QUESTIONS, so new ones belong at the end.
 */
import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL } from '../../../src/app/items/things'
import { QUIZ } from '../../../src/guild/quiz/rules'
import { tablesOf } from '../../table'
import { uiidOf } from '../../views'
import { hours } from '../items/hours'
import { QUESTIONS } from './questions'

/**
 * Targets rise, and places become the `cid` of tasks that share the id QUIZ. The length also sets
 * `question_time`: a sixth goal would raise it from 5 to 6.
 */
const GOALS: readonly (readonly [target: number, award: ItemPair])[] = [
  [1, hours(LING_QI, 1)],
  [3, hours(PILL, 1)],
  [5, [JADE, 60]],
  [8, hours(BREAK_PILL, 1)],
  [12, hours(FRUIT, 1)],
]

export const quizTables = tablesOf({
  Question: {
    Config: {
      question_time: GOALS.length,
      challenge_limit: 3,
      model: 11,
      question_open: 4,
      answer_cd: 10,
      dec_title: '对错之间，见真章',
      dec_content:
        '每题限时作答：认为正确，奔向左侧；认为错误，奔向右侧。<br/>时辰一到，答错的一侧便会塌陷。<br/>连对五题，技压群仙；答错一题，此次问答即止。<br/>每日可参与三次，累计答对可领任务奖励。',
    },
    Question: QUESTIONS.map(([title], at) => ({ id: at + 1, title })),
    Task: GOALS.map(([target, award], at) => ({
      id: QUIZ,
      cid: at + 1,
      target,
      award: [award],
      dec: '问答中答对{0}题',
    })),
  },
  Tips: { Tips: [{ id: 900112, tips_type: [1], dec: '正在移动，请稍候' }] },
  RedDot: {
    RedDot: [{ id: 700606, parent: [7000, 7006] }, ...[70060601, 70060602].map((id) => ({ id, parent: [700606] }))],
  },
  Systemopen: {
    Icon: [{ id: 1740, name: '宗门问答', open: uiidOf('QuestionEnterWin'), icon_pos: 2, sort: 14, red_dot: 700606 }],
  },
})
