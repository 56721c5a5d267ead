// Measures midnight with fifty players online who have some of everything: the longest time in which the world answers no
// request.
import { log } from '../src/framework/log'
import { nextTime } from '../world/days'
import { keepTime } from '../world/pulse'
import { MAILS } from '../world/tables/social/mails'
import { crowd } from './crowd'
import { longestPause } from './turns'

export const where = 'node'
export const isAlone = true

const PLAYERS = 50

export async function run() {
  log.enabled = false
  const visitor = crowd(PLAYERS)
  const { world } = visitor
  visitor.wait(nextTime(world.now(), 0, 0) - world.now() - 1)
  const start = performance.now()
  visitor.follow(() => (performance.now() - start) / 1000)
  const players = [...world.players.values()].filter(({ isOnline }) => isOnline)
  const isOver = () =>
    players.every(
      ({ facts: { day, mailbox } }) =>
        day === world.today() && mailbox?.mails.some(({ code }) => code === MAILS.places),
    )
  const stop = keepTime(world)
  const value = await longestPause(isOver)
  stop()
  return [{ name: 'world.midnight', value, unit: 'ms' }]
}
