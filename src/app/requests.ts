import { Ask, type Tell } from '../../proto'
import { game } from '../engine'
import { log } from '../framework/log'
import { GmsMgr } from './GmsMgr'
import { changed, type Fact } from './reads'
import type { MessageBody } from './registry'
import { Tap } from './Tap'
import { zq } from './zq'

/** What became of a request: the answer is still to come, or went with the connection. */
export type Fate = 'owed' | 'done' | 'refused' | 'lost'

/** milliseconds: longer than the line's own patience, since an answer is late or goes with the line, but isn't lost alone */
const PATIENCE = 9000

/** changes when a view asks for something by itself, and when that is answered */
export const ANSWERS: Fact = 'answers'

/** One thing that was asked of the server, or of somebody else: then it has no id. */
export class Request {
  fate: Fate = 'owed'
  readonly time = game.clock.now()
  /** a tap has asked for it: somebody waits to see something happen */
  readonly isWish = Tap.now !== null
  /** whoever has asked does so again once the line is back */
  isRepeated = false
  private hear: ((fate: Fate) => void) | undefined

  constructor(
    readonly id = 0,
    private readonly patience = PATIENCE,
    /** tells a player who taps again why nothing happens */
    readonly explain?: () => void,
  ) {}

  get isOwed(): boolean {
    return this.fate === 'owed' && game.clock.now() - this.time < this.patience
  }

  /** Runs once, when it is done, refused or lost, or now if it already is. */
  whenSettled(hear: (fate: Fate) => void): void {
    if (this.fate === 'owed') {
      this.hear = hear
    } else {
      hear(this.fate)
    }
  }

  settle(fate: Fate): void {
    const { hear } = this
    this.fate = fate
    this.hear = undefined
    hear?.(fate)
    if (this.isRepeated) {
      changed(ANSWERS)
    }
  }
}

/** milliseconds after which an answer that never came isn't waited for: the next one is for what was sent later */
const FORGOTTEN = 15_000

/** What the server still owes an answer, by the request's id: it answers in turn. */
const owed = new Map<number, Request[]>()
const last = new Map<number, Request>()
/** Went with the connection: whether it counted is known when the next login has told everything. */
const unsure = new Map<number, Request>()
/** milliseconds: a connection that can come back by itself is back by then */
const RECONNECTED = 8000
/** What the client itself answers: nothing comes back. */
const REPLIES: ReadonlySet<number> = new Set([Ask.heartbeat, Ask.echo])
let latest: Request | undefined
let wish: Request | undefined

/** Whoever writes a server learns what it still lacks. */
function watch(request: Request): void {
  const look = (): void => {
    if (request.fate === 'owed') {
      log.net.warn(`no answer to request ${request.id}`)
    }
  }
  zq.timer.scheduleOnce(look, PATIENCE / 1000)
}

/** What was asked of the server, until it is done, refused or lost. */
export const requests = {
  /** how often all that was to come has gone with the connection */
  losses: 0,

  sent(id: number): void {
    if (REPLIES.has(id)) {
      return
    }
    const request = new Request(id)
    const waiting = (owed.get(id) ?? []).filter(({ time }) => request.time - time < FORGOTTEN)
    owed.set(id, [...waiting, request])
    last.set(id, request)
    latest = request
    wish = request.isWish ? request : wish
    Tap.now?.add(request)
    if (log.enabled) {
      watch(request)
    }
  },

  /** the one that was sent last, whatever its id */
  latest: (): Request | undefined => latest,

  /** Somebody has tapped, and waited that many milliseconds since. */
  isLate: (milliseconds: number): boolean => wish?.isOwed === true && game.clock.now() - wish.time >= milliseconds,

  /** An answer to one of these is still on its way, or the next login tells what became of it. */
  isOwed: (ids: Iterable<number>): boolean =>
    [...ids].some((id) => unsure.get(id)?.isOwed || owed.get(id)?.some((request) => request.isOwed)),

  /** of the latest one with this id */
  fateOf: (id: number): Fate | undefined => last.get(id)?.fate,

  done(id: number, fate: Fate = 'done'): void {
    owed.get(id)?.shift()?.settle(fate)
  },

  refused(tip: MessageBody<typeof Tell.tip>): void {
    requests.done(tip.req_id, 'refused')
    GmsMgr.dispatchEvent(`ResUserActionFail_${tip.req_id}`, tip)
  },

  /** The connection has gone; the server may have heard what was sent. */
  cut(): void {
    for (const [id, waiting] of owed) {
      if (waiting.some((request) => request.isOwed)) {
        unsure.set(id, new Request(id, RECONNECTED))
      }
    }
    requests.lost()
  },

  /** A login has told everything anew. */
  renewed(): void {
    unsure.clear()
  },

  /** No answer that was still to come will. */
  lost(): void {
    requests.losses++
    const all = [...owed].filter(([, waiting]) => waiting.length > 0)
    owed.clear()
    const now = game.clock.now()
    const isMissed = ({ isWish, isRepeated, time }: Request) => isWish && !isRepeated && now - time < FORGOTTEN
    if (all.some(([, waiting]) => waiting.some(isMissed))) {
      zq.module.toast('common.askedInVain', true)
      GmsMgr.dispatchEvent('AskedInVain')
    }
    for (const [id, waiting] of all) {
      for (const request of waiting) {
        request.settle('lost')
      }
      GmsMgr.dispatchEvent(`ResUserActionFail_${id}`)
    }
  },
}
