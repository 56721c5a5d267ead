// Functions to compare a running client with one that has just been started with the same player.
import { Ask } from '../../../proto'
import type { Visitor } from '../../../world/testing'
import { zq } from '../../app/zq'
import { storage } from '../../framework/storage'
import { redDotTable } from '../../ui/red/RedDotNode'
import { atHome } from '../home'
import type { Robot } from '../Robot'

/** seconds until both clients have updated all of their badges */
export const SETTLED = 12
/** the badge of all events, whose children are created one after the other */
const EVENTS = 7001
/** badges shown once a day, once a run of the client, or when a level rises: a login doesn't repeat them */
const TOLD_ONCE = [700801, 701811, 70200309, 70200604]

/** The client's storage on the device, which can be copied. */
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

/** Returns the badges that are lit themselves, not through badges below them, without those that a login can't know. */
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

/** Returns the same player in a copy of his world, as if he had been online until now. */
export function twinOf(visitor: Visitor): Visitor {
  const { player } = visitor
  player.attempt(() => {
    player.state.seen = player.world.now()
  })
  return visitor.twin(false)
}

/** Stops the idle battle, because its income would differ between the two clients. */
export function restFromBattle(visitor: Visitor): void {
  const { ask } = visitor
  visitor.ask = (id, body) => (id === Ask.beginWave || id === Ask.endWave ? [] : ask.call(visitor, id, body as never))
}

/** Starts the second client with a copy of the first one's storage. */
export function startAnew(visitor: Visitor, device: Device): Promise<Robot> {
  storage.keepIn(device)
  restFromBattle(visitor)
  // fights that come with the login are computed before the home page is open
  const told = [...visitor.take(), ...visitor.login()]
  return atHome(() => ({ visitor, told }))
}
