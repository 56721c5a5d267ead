// A client that has lived on, and one that has just been started with the same player: what both need.
import { Ask } from '../../../proto'
import type { Visitor } from '../../../world/testing'
import { zq } from '../../app/zq'
import { storage } from '../../framework/storage'
import { redDotTable } from '../../ui/red/RedDotNode'
import { atHome } from '../home'
import type { Robot } from '../Robot'

/** until both have looked at all of their badges */
export const SETTLED = 12
/** the badge of all events, whose own come into being by and by */
const EVENTS = 7001
/** once a day, once a run of the client, or at the moment when a level rises: a login has no such moment */
const TOLD_ONCE = [700801, 701811, 70200309, 70200604]

/** What the device keeps, until it is copied. */
export class Device {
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

/** Badges that are lit by themselves, and not for those below them; without those that a login can't know of. */
export function litBadges(): Set<number> {
  const lit = new Set<number>()
  const look = (id: number): void => {
    const node = zq.rd.getNode(id)
    if (node && node.times > 0 && node.children.length === 0 && !TOLD_ONCE.includes(id)) {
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

/** The same player in a copy of his world: he was there until this moment, and nothing has waited for him. */
export function twinOf(visitor: Visitor): Visitor {
  const { player } = visitor
  player.attempt(() => {
    player.state.seen = player.world.now()
  })
  return visitor.twin(false)
}

/** One idle battle goes on, another one may not, or begins anew: what it brings would tell them apart. */
export function restFromBattle(visitor: Visitor): void {
  const { ask } = visitor
  visitor.ask = (id, body) => (id === Ask.beginWave || id === Ask.endWave ? [] : ask.call(visitor, id, body as never))
}

/** The second client: it has what the first one kept on the device. */
export function startAnew(visitor: Visitor, device: Device): Promise<Robot> {
  storage.keepIn(device)
  restFromBattle(visitor)
  // fights that come with the login are worked out before its screens are there
  const told = [...visitor.take(), ...visitor.login()]
  return atHome(() => ({ visitor, told }))
}
