import { GmsMgr } from './GmsMgr'
import type { MessageBody } from './registry'

/** how often the server still owes an answer, by the request's id */
const owed = new Map<number, number>()

/** What became of a request: the answer is still to come, or went with the connection. */
export type Fate = 'owed' | 'done' | 'refused' | 'lost'
const fates = new Map<number, Fate>()
let latest = { id: 0 }

/** What was asked of the server, until it is done, refused or lost. */
export const requests = {
  sent(id: number): void {
    owed.set(id, (owed.get(id) ?? 0) + 1)
    fates.set(id, 'owed')
    latest = { id }
  },

  /** the one that was sent last, and no other one with its id */
  latest: (): { readonly id: number } => latest,

  /** of the latest one with this id */
  fateOf: (id: number): Fate | undefined => fates.get(id),

  done(id: number, fate: Fate = 'done'): void {
    fates.set(id, fate)
    const left = (owed.get(id) ?? 0) - 1
    if (left > 0) {
      owed.set(id, left)
    } else {
      owed.delete(id)
    }
  },

  refused(tip: MessageBody<50005>): void {
    requests.done(tip.req_id, 'refused')
    GmsMgr.dispatchEvent(`ResUserActionFail_${tip.req_id}`, tip)
  },

  /** The connection has gone, with every answer that was still to come. */
  lost(): void {
    const ids = [...owed.keys()]
    owed.clear()
    for (const id of ids) {
      fates.set(id, 'lost')
      GmsMgr.dispatchEvent(`ResUserActionFail_${id}`)
    }
  },
}
