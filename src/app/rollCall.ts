import { GmsMgr } from './GmsMgr'
import type { MessageBody } from './registry'

/** Records of one kind that the server tells one by one, or some at a time. */
interface Roll<Id, Key> {
  /** of all in the message */
  keysOf(body: MessageBody<Id>): readonly Key[]
  /** all that the client knows */
  known(): Iterable<Key>
  forget(key: Key): void
}

/**
 * A login tells everything that the player has. What the client knows and isn't told again after a reconnection is gone:
 * given away meanwhile, or won in the last moments of a server that has broken down.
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
  GmsMgr.on('LoginSuccess', () => {
    const present = told
    told = null
    for (const key of present ? [...known()].filter((one) => !present.has(one)) : []) {
      forget(key)
    }
  })
}
