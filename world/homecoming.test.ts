import { expect, test, vi } from 'vitest'
import { Ask } from '../proto'
import { readFrames } from '../proto/frames'
import { cfg } from './config'
import { collector } from './testing'

const DAY = 86_400

test.each([1, 31])('whoever comes back after %i days hears all that the world has to say to him', (days) => {
  const { visitor } = collector()
  for (const { id } of cfg.get('Charge').get('ChargeConfig').values) {
    visitor.ask(Ask.gmCharge, { id })
  }
  visitor.close()
  visitor.wait(days * DAY)
  const { player, world } = visitor
  const taken = vi.spyOn(player, 'takeFrames')
  const heard = visitor.reconnect().map(({ id }) => id)
  const said = taken.mock.results.flatMap(({ value }) =>
    (value as Uint8Array[]).flatMap((frame) => readFrames(frame, (id) => world.isZipped(id))),
  )
  expect(said.length).toBeGreaterThan(100)
  expect(heard).toEqual(expect.arrayContaining(said.map(({ id }) => id)))
  expect(heard.length).toBeGreaterThanOrEqual(said.length)
})
