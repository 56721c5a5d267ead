// All dots of a client that lives on, held against those of one that has just logged in, hour by hour through a day.
import type { Visitor } from '../../world/testing'
import { zq } from '../app/zq'
import { storage } from '../framework/storage'
import { redDotTable } from '../ui/red/RedDotNode'
import { atHome } from './home'
import { CHANGES } from './keepingUp'
import { type PlayerName, players } from './players'

const HOUR = 3600
const HOURS = 24
/** until both have looked at all of their badges */
const SETTLED = 12
/** the badge of all events, whose own come into being by and by */
const EVENTS = 7001

/** once a day, once a run of the client, or at the moment when a level rises: a login has no such moment */
const TOLD_ONCE = [700801, 701811, 70200309, 70200604]

/** What the device keeps, until it is copied. */
class Device {
  constructor(private readonly texts = new Map<string, string>()) {}

  getItem(key: string): string | null {
    return this.texts.get(key) ?? null
  }

  setItem(key: string, text: string): void {
    this.texts.set(key, text)
  }

  copy(): Device {
    return new Device(new Map(this.texts))
  }
}

/** Badges that are lit by themselves, and not for those below them. */
function litBadges(): Set<number> {
  const lit = new Set<number>()
  const look = (id: number): void => {
    const node = zq.rd.getNode(id)
    if (node && node.times > 0 && node.children.length === 0) {
      lit.add(id)
    }
    for (const child of node?.children ?? []) {
      look(child.id)
    }
  }
  for (const id of [EVENTS, ...(redDotTable()?.keys ?? [])]) {
    look(Number(id))
  }
  return lit
}

interface Moment {
  readonly what: string
  readonly lit: ReadonlySet<number>
  readonly device: Device
  readonly visitor: Visitor
}

async function liveOn(name: PlayerName): Promise<Moment[]> {
  const device = new Device()
  storage.keepIn(device)
  const robot = await atHome(players[name])
  const moments: Moment[] = []
  const changes = Object.entries(CHANGES).filter(([what]) => what !== 'a day has begun')
  for (let hour = 1; hour <= HOURS; hour++) {
    const [what, change] = changes[hour % changes.length] as (typeof changes)[number]
    robot.own.wait(HOUR)
    await robot.rest(1)
    change(robot)
    await robot.rest(SETTLED)
    const visitor = robot.own.visitor.twin(false)
    moments.push({ what: `after ${hour} hours, ${what}`, lit: litBadges(), device: device.copy(), visitor })
  }
  return moments
}

/** Names the badges that only one of the two has lit. */
export async function findOldDots(name: PlayerName): Promise<string[]> {
  const found = new Map<string, string>()
  for (const { what, lit, device, visitor } of await liveOn(name)) {
    storage.keepIn(device)
    const robot = await atHome(() => ({ visitor, told: [...visitor.take(), ...visitor.login()] }))
    await robot.rest(SETTLED)
    const fresh = litBadges()
    for (const id of [...lit, ...fresh].filter((one) => lit.has(one) !== fresh.has(one) && !TOLD_ONCE.includes(one))) {
      const key = `${id} ${lit.has(id) ? 'stays lit' : 'stays dark'}`
      found.set(key, found.get(key) ?? `${name}: ${key} ${what}`)
    }
  }
  return [...found.values()]
}
