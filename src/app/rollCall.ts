import { Tell } from '../../proto'
import { GmsMgr } from './GmsMgr'
import type { MessageBody } from './registry'
import { zq } from './zq'

/** The player and his things: a login without these messages tells nothing anew. */
const ALWAYS_TOLD = [Tell.role, Tell.thing] as const
const PING_ANSWER = Tell.ping

/**
 * Says `ToldAnew` once a login after a reconnection has told everything. Some may still come behind the login reply, but
 * before the answer to a ping that is sent then.
 */
export function followLogins(): void {
  let missing: Set<number> | null = null
  let isAsked = false
  for (const id of ALWAYS_TOLD) {
    GmsMgr.proxy.on(id, () => missing?.delete(id))
  }
  GmsMgr.on('GameReconnectSuc', () => {
    missing = new Set(ALWAYS_TOLD)
    isAsked = false
  })
  GmsMgr.on('LoginSuccess', () => {
    isAsked = missing?.size === 0
    missing = null
    if (isAsked) {
      zq.proxy.main.reqPing()
    }
  })
  GmsMgr.proxy.on(PING_ANSWER, () => {
    if (isAsked) {
      isAsked = false
      GmsMgr.dispatchEvent('ToldAnew')
    }
  })
}

/** Records of one kind that the server tells one by one, or some at a time. */
interface Roll<Id, Key> {
  /** of all in the message */
  keysOf(body: MessageBody<Id>): readonly Key[]
  /** all that the client knows */
  known(): Iterable<Key>
  forget(key: Key): void
}

/**
 * Removes records that a login no longer tells. A login tells everything that the player has, so records that are missing
 * after a reconnection are gone: given away meanwhile, or won in the last moments before a server broke down.
 */
export function callRoll<Id extends number, Key extends number | string>(
  id: Id,
  { keysOf, known, forget }: Roll<Id, Key>,
): void {
  let told: Set<Key> | null = null
  GmsMgr.proxy.on(id, (_, body: MessageBody<Id>) => {
    for (const key of keysOf(body)) {
      told?.add(key)
    }
  })
  GmsMgr.on('GameReconnectSuc', () => {
    told = new Set()
  })
  GmsMgr.on('ToldAnew', () => {
    const present = told
    told = null
    for (const key of present ? [...known()].filter((one) => !present.has(one)) : []) {
      forget(key)
    }
  })
}
