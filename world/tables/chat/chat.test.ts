import { expect, test } from 'vitest'
import { questionsOf } from '../../handlers/quiz'
import { QUESTIONS } from '../quiz/questions'
import { questions } from './questions'
import { ANSWERS, GOSSIP, GREETINGS, GUILD_GOSSIP, gossipAt, ON_SHARE, SMALL_TALK } from './talk'

test('the city asks all of its questions before one is repeated', () => {
  const DAILY = 10
  const days = Math.floor(questions.length / DAILY)
  const asked = Array.from({ length: days }, (_, day) => questionsOf(20_000 + day, DAILY)).flat()
  expect(new Set(asked).size).toBe(days * DAILY)
  expect(asked.every((id) => questions[id - 1] !== undefined)).toBe(true)
})

test('no question and no line of the chat appears twice, and each line is short enough to be sent', () => {
  const hours = Array.from({ length: 24 }, (_, hour) => gossipAt(hour).slice(GOSSIP.length))
  const lines = [...GOSSIP, ...new Set(hours.flat()), ...GUILD_GOSSIP, ...GREETINGS, ...SMALL_TALK, ...ON_SHARE]
  const texts = [...questions.map(([question]) => question), ...QUESTIONS.map(([title]) => title), ...lines]
  expect(texts.filter((text, at) => texts.indexOf(text) < at)).toEqual([])
  const said = [...lines, ...ANSWERS.flatMap(([, answers]) => answers)]
  expect(said.filter((line) => [...line].length > 30 || !/#\d+#$/.test(line))).toEqual([])
  expect(gossipAt(23)).not.toEqual(gossipAt(12))
})
