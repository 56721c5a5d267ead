// A player without a socket, for tests of handlers: visit() -> logged in with a new role.

import { velmora } from '../proto'
import { frame, type Received, readFrames } from '../proto/frames'
import type { Messages } from '../src/app/registry'
import { parts } from './handlers'
import type { Player, State } from './Player'
import { memory } from './PlayerStore'
import type { WorldPart } from './part'
import type { Session } from './Session'
import { newest, servers } from './servers'
import { World } from './World'

type Draft<Body> = { [Field in keyof Body]?: Body[Field] }

export interface VisitOptions {
  /** honours developers' commands */
  gm?: boolean
  uid?: string
  /** the world of an earlier visitor */
  world?: World
  parts?: readonly WorldPart[]
  random?: () => number
}

/** Stands in for a client: asks, and reads what comes back. */
export class Visitor {
  private session: Session
  private received: Received[] = []
  private loginCount = 0
  isClosed = false

  constructor(
    readonly world: World,
    private readonly uid: string,
    private readonly clock: { time: number },
  ) {
    this.session = this.connect()
  }

  private connect(): Session {
    this.isClosed = false
    const isZipped = (id: number) => this.world.isZipped(id)
    return this.world.connect({
      send: (block) => void this.received.push(...readFrames(block, isZipped)),
      close: () => {
        this.isClosed = true
      },
    })
  }

  /** Everything that came since the last call. */
  take(): Received[] {
    const all = this.received
    this.received = []
    const login = all.find(({ id }) => id === 30001)
    this.loginCount = login?.body.login_count ?? this.loginCount
    return all
  }

  ask<Id extends keyof Messages & number>(id: Id, body: Draft<Messages[Id]>): Received[] {
    this.take()
    this.session.receive(frame(id, velmora.encode(velmora.map[id] as never, body as never), 0))
    return this.take()
  }

  login(): Received[] {
    return this.ask(10001, { uid: this.uid, nid: newest.id, loginCount: this.loginCount })
  }

  /** The connection is lost and comes back; gives the new login burst. */
  reconnect(): Received[] {
    this.session.close()
    this.session = this.connect()
    return this.login()
  }

  close(): void {
    this.session.close()
  }

  wait(seconds: number): Received[] {
    this.take()
    this.clock.time += seconds
    this.world.second()
    return this.take()
  }

  get player(): Player {
    const player = this.world.roleOf(this.uid, newest.id)
    if (!player) {
      throw new Error(`${this.uid} has no role yet`)
    }
    return player
  }

  get state(): State {
    return this.player.state
  }
}

/** a Tuesday morning */
const MORNING = 1_750_734_000

/** Somebody who has not logged in yet. */
export function stranger(options: VisitOptions = {}): Visitor {
  const clock = { time: MORNING }
  const world =
    options.world ??
    new World({
      parts: options.parts ?? parts,
      servers,
      store: memory,
      now: () => clock.time,
      random: options.random ?? (() => 0.5),
      isForDevelopers: options.gm,
    })
  return new Visitor(world, options.uid ?? 'visitor', clock)
}

/** Somebody with a new role who is in the game. */
export function visit(options: VisitOptions = {}): Visitor {
  const visitor = stranger(options)
  visitor.login()
  visitor.ask(10009, { name: options.uid ?? '云游客', sex: 1 })
  return visitor
}
