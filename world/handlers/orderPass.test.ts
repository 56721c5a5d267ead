import { expect, test } from 'vitest'
import { Ask } from '../../proto'
import { DAY } from '../../src/app/spans'
import { ORDER_PASS, PASS_TOKEN, passTasks } from '../tables/events/orderPass'
import { visit } from '../testing'

const SIX_WEEKS = 42 * DAY
const idOf = (measure: string, day: number): number =>
  passTasks.find((task) => task.measure === measure && task.day === day)?.id ?? 0

test('tasks wait for their day and for each other; a new round takes the tokens back', () => {
  const visitor = visit({ event: ORDER_PASS })
  const { player } = visitor
  const claim = (key: number) => {
    visitor.ask(Ask.eventAction, { id: ORDER_PASS, action: 1, key })
    return player.count(PASS_TOKEN)
  }
  expect(claim(idOf('logins', 1))).toBe(10)
  expect(claim(idOf('logins', 1))).toBe(10)
  expect(claim(idOf('logins', 4))).toBe(10)
  player.attempt(() => player.set(ORDER_PASS, { 10501: 99 }))
  const chain = passTasks.filter((task) => 'quest' in task && task.quest === 501).map(({ id }) => id)
  expect(claim(chain[1] ?? 0)).toBe(10)
  expect(claim(chain[0] ?? 0)).toBe(25)
  visitor.wait(3 * DAY)
  expect(claim(idOf('logins', 4))).toBe(35)
  visitor.wait(DAY)
  expect(player.get(ORDER_PASS, 1003)).toBe(5)
  visitor.wait(SIX_WEEKS - 4 * DAY)
  expect([player.count(PASS_TOKEN), player.get(ORDER_PASS, 1), player.get(ORDER_PASS, 1003)]).toEqual([0, 0, 1])
})
