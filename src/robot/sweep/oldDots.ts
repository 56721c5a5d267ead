// Compares the badges of a running client with those of a newly started one, hour by hour through a day.

import type { Visitor } from '../../../world/testing'
import { HOUR } from '../../app/spans'
import { storage } from '../../framework/storage'
import { atHome } from '../home'
import { CHANGES } from './keepingUp'
import { type PlayerName, players } from './players'
import { Device, litBadges, restFromBattle, SETTLED, startAnew, twinOf } from './twins'

const HOURS = 24

/**
 * The badges of the running client at one hour, with the device and visitor from which a new
 * client can start at that same point.
 */
interface Moment {
  readonly what: string
  readonly lit: ReadonlySet<number>
  readonly device: Device
  readonly visitor: Visitor
}

/**
 * Takes a twin and a copy of the device every hour, because the running client goes on and changes
 * its own.
 */
async function liveOn(name: PlayerName): Promise<Moment[]> {
  const device = new Device()
  storage.keepIn(device)
  const robot = await atHome(players[name])
  restFromBattle(robot.own.visitor)
  const moments: Moment[] = []
  const changes = Object.entries(CHANGES).filter(([what]) => what !== 'a day has begun')
  for (let hour = 1; hour <= HOURS; hour++) {
    // The changes take turns: with five of them, hour 1 uses index 1 and hour 5 wraps round to
    // index 0.
    const [what, change] = changes[hour % changes.length] as (typeof changes)[number]
    robot.own.wait(HOUR)
    await robot.rest(1)
    change(robot)
    await robot.rest(SETTLED)
    const visitor = twinOf(robot.own.visitor)
    moments.push({ what: `after ${hour} hours, ${what}`, lit: litBadges(), device: device.copy(), visitor })
  }
  return moments
}

/** Returns the badges that only one of the two clients shows. */
export async function findOldDots(name: PlayerName): Promise<string[]> {
  const found = new Map<string, string>()
  // The whole day is over before the first new client starts, so the two kinds of client never
  // alternate.
  for (const { what, lit, device, visitor } of await liveOn(name)) {
    const robot = await startAnew(visitor, device)
    await robot.rest(SETTLED)
    const fresh = litBadges()
    for (const id of [...lit, ...fresh].filter((one) => lit.has(one) !== fresh.has(one))) {
      const key = `${id} ${lit.has(id) ? 'stays lit' : 'stays dark'}`
      // Keeps the earliest moment for each badge and direction: one that stays lit after 3 and
      // after 4 hours is reported once, with hour 3.
      found.set(key, found.get(key) ?? `${name}: ${key} ${what}`)
    }
  }
  return [...found.values()]
}
