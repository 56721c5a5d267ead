/*
 * Checks what a player is sent on returning after days away, once with the connection closed and
 * once with it merely dead. Both tests buy something first, so that time can run out on it.
 */
import { expect, test, vi } from 'vitest'
import { Ask, Tell } from '../proto'
import { readFrames } from '../proto/frames'
import { DAY } from '../src/app/spans'
import { CARD_DAYS } from '../src/welfare/WelfareVal'
import { cfg } from './config'
import { collector } from './testing'

test.each([1, 31])('a player who comes back after %i days gets all news of the world', (days) => {
  const { visitor } = collector()
  for (const { id } of cfg.get('Charge').get('ChargeConfig').values) {
    visitor.ask(Ask.gmCharge, { id })
  }
  visitor.close()
  visitor.wait(days * DAY)
  const { player, world } = visitor
  // The spy still calls the real method and records the frames it returns; it must be in place
  // before `reconnect`.
  const taken = vi.spyOn(player, 'takeFrames')
  const heard = visitor.reconnect().map(({ id }) => id)
  const said = taken.mock.results.flatMap(({ value }) =>
    (value as Uint8Array[]).flatMap((frame) => readFrames(frame, (id) => world.isZipped(id))),
  )
  // Without this, an empty `said` would pass both checks below.
  expect(said.length).toBeGreaterThan(100)
  expect(heard).toEqual(expect.arrayContaining(said.map(({ id }) => id)))
  expect(heard.length).toBeGreaterThanOrEqual(said.length)
})

test('an event that ended while the connection was dead is announced again after the reconnection', () => {
  const { visitor } = collector()
  const [monthCard] = Object.keys(CARD_DAYS).map(Number)
  visitor.ask(Ask.gmCharge, { id: monthCard })
  // the connection is dead
  visitor.wait(40 * DAY)
  // Picks the ids of cards and events that the messages report as over.
  const ends = (told: ReturnType<typeof visitor.take>) =>
    told.flatMap(({ id, body }) =>
      (id === Tell.privilegeCard && body.state === 3) || (id === Tell.event && body.status === 0) ? [body.id] : [],
    )
  const told = ends(visitor.reconnect())
  expect(told).toContain(monthCard)
  expect(told.length).toBeGreaterThan(5)
})
