/*
 * Plays visits to the heaven city through scripted clients that share one world. An ask returns
 * the messages that the request brought, and take those that others' deeds have brought since. The
 * tests read city membership from these messages alone.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import type { Received } from '../../proto/frames'
import { type Visitor, visit } from '../testing'

const namesIn = (told: Received[]) => told.filter(({ id }) => id === Tell.cityVisitor).map(({ body }) => body.role_name)

/**
 * Draws run 0.37, 0.74, 0.11 and so on instead of by chance, so the cast moves the same way in
 * each run.
 */
function citizen(uid: string, other?: Visitor): Visitor {
  let chance = 0
  const random = () => {
    chance = (chance + 0.37) % 1
    return chance
  }
  const visitor = visit({ uid, gm: true, random, ...(other && { world: other.world }) })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  return visitor
}

test('players see each other come and go, and stay in the city after a reconnection', () => {
  const first = citizen('阿甲')
  const second = citizen('阿乙', first)
  expect(namesIn(first.ask(Ask.enterCity, {}))).toContain('阿甲')
  expect(namesIn(second.ask(Ask.enterCity, {}))).toEqual(expect.arrayContaining(['阿甲', '阿乙']))
  expect(namesIn(first.take())).toEqual(['阿乙'])
  expect(namesIn(second.reconnect())).toContain('阿乙')
  second.ask(Ask.leaveCity, {})
  expect(first.take().find(({ id }) => id === Tell.cityVisitorGone)?.body.role_id).toBe(String(second.state.role_id))
  second.ask(Ask.enterCity, {})
  second.close()
  // Closing the connection doesn't take the player out of the city; the clock's minute does, so
  // two minutes must pass first.
  first.wait(120)
  expect(namesIn(first.ask(Ask.enterCity, {}))).not.toContain('阿乙')
})

test('a player in the city gets the new leaders at midnight', () => {
  const visitor = citizen('阿甲')
  const leaders = (told: Received[]) =>
    told.filter(({ id }) => id === Tell.cityLeader).map(({ body }) => body.role_name)
  visitor.ask(Ask.enterCity, {})
  const heard = leaders(visitor.wait(86_400))
  expect(heard.length).toBeGreaterThan(0)
  expect(leaders(visitor.ask(Ask.enterCity, {}))).toEqual(heard)
})

test("the cast comes and goes; new players can't enter yet", () => {
  const visitor = citizen('阿甲')
  const before = namesIn(visitor.ask(Ask.enterCity, {}))
  // The cast is filled up to ten before the visitor comes in, which makes eleven names.
  expect(before.length).toBeGreaterThan(10)
  const heard = Array.from({ length: 20 }, () => visitor.wait(60)).flat()
  expect([namesIn(heard).length > 0, heard.some(({ id }) => id === Tell.cityVisitorGone)]).toEqual([true, true])
  expect(namesIn(visitor.ask(Ask.enterCity, {})).length).toBeLessThanOrEqual(20)
  const newcomer = visit({ uid: '新人', world: visitor.world })
  // Without stage 30 the request is refused before the city is filled or listed.
  expect(namesIn(newcomer.ask(Ask.enterCity, {}))).toEqual([])
})
