/*
 * Plays through the chain of quests by requests and reads the progress that comes back as message
 * 33701. The first test claims with 13701 before and after a quest is fulfilled; the second looks
 * at what a new connection is told.
 */
import { expect, test } from 'vitest'
import { visit } from './testing'

const told = (received: readonly { id: number; body: unknown }[]) =>
  received.filter(({ id }) => id === 33701).map(({ body }) => body)

test('one quest runs after the other; nobody is paid early or twice', () => {
  const visitor = visit({ gm: true })
  expect(told(visitor.ask(13701, { msg: 1 }))).toEqual([])
  expect(visitor.state.quest.id).toBe(101)
  // A new role stands at degree 1, so two more make 3.
  expect(told(visitor.ask(11701, { count: 2 }))).toEqual([{ task: 101, degree: 3 }])
  expect(told(visitor.ask(13701, { msg: 1 }))).toEqual([{ task: 102, degree: 0 }])
  visitor.ask(10405, { command: 'stage 3' })
  visitor.ask(13701, { msg: 1 })
  // what was done before doesn't count, only what simply holds
  expect(visitor.state.quest).toEqual({ id: 103, done: 0, told: 0 })
  const [first] = Object.keys(visitor.state.partners)
  expect(told(visitor.ask(10203, { code: Number(first), count: 2 }))).toEqual([{ task: 103, degree: 2 }])
  // Set by hand to skip the quests between; after this one comes 9999, which a further claim
  // doesn't pay.
  visitor.state.quest.id = 112
  visitor.ask(10405, { command: 'stage 16' })
  expect(told(visitor.ask(13701, { msg: 1 }))).toEqual([{ task: 9999, degree: 0 }])
  expect(told(visitor.ask(13701, { msg: 1 }))).toEqual([])
})

test('a role that comes back hears of its quest and of the steps that it has seen', () => {
  const visitor = visit()
  visitor.ask(14101, { id: 1 })
  visitor.ask(14101, { id: 77 })
  visitor.ask(14102, { last_id: 1, jump: 1 })
  const back = visitor.reconnect()
  // Step 77 was sent as well but isn't kept in the list.
  expect(back.find(({ id }) => id === 34101)?.body).toEqual({ last_id: 1, list: [1], jump: 1 })
  expect(told(back)).toEqual([{ task: 101, degree: 1 }])
})
