import { getCodeType } from '../src/app/cfg/kinds'
import { Attempts } from './attempts'
import { BattleLogs } from './BattleLogs'
import { type Commons, CommonThings } from './Commons'
import { cfg } from './config'
import { dayOf } from './days'
import { newState, Player, type State, Tip } from './Player'
import type { Requests, WorldPart } from './part'
import { Session, type Wire } from './Session'
import type { Store } from './Store'
import type { ServerEntry } from './servers'
import { WorldClock } from './WorldClock'

declare module './Commons' {
  interface Commons {
    /** the newest role of a server */
    lastRole: { id: number }
  }
}

type Handler = (player: Player, body: unknown) => void
type Giver = (player: Player, code: number, count: number) => void

export interface WorldOptions {
  parts: readonly WorldPart[]
  store: Store
  servers: readonly ServerEntry[]
  /** server time in seconds */
  now?: () => number
  random?: () => number
  /** allows the requests by which developers give themselves things */
  isForDevelopers?: boolean
  /** every event runs, one round after the other, without regard to the calendar */
  hasAllEvents?: boolean
}

const ROLES_OF_A_SERVER = 2 ** 23

/** The local game server: all roles of all servers, and the parts that the features add. */
export class World {
  readonly players = new Map<number, Player>()
  readonly parts: readonly WorldPart[]
  readonly store: Store
  readonly servers: readonly ServerEntry[]
  readonly random: () => number
  readonly isForDevelopers: boolean
  readonly hasAllEvents: boolean
  /** account -> the server that the player has chosen last */
  readonly chosen = new Map<string, number>()
  readonly zipped: readonly number[]
  /** the functions by which parts add fields to a face */
  readonly faces: readonly NonNullable<WorldPart['face']>[]
  readonly attempts = new Attempts()
  readonly clock: WorldClock
  /**
   * Calls `doPiece` until it returns false: at once, or, in a world that runs in real time, with room for answers in between.
   */
  inTurns = (doPiece: () => boolean): void => {
    while (doPiece()) {}
  }

  readonly battleLogs: BattleLogs

  private readonly commons: CommonThings
  private readonly sessions = new Set<Session>()
  private readonly handlers = new Map<number, Handler>()
  private readonly commands = new Set<number>()
  private readonly givers = new Map<number, Giver>()
  /** what only one part can have -> the part's name */
  private readonly owners = new Map<string, string>()

  constructor({ parts, store, servers, now, random, isForDevelopers, hasAllEvents }: WorldOptions) {
    this.parts = parts
    this.store = store
    this.servers = servers
    this.clock = new WorldClock(this, now ?? (() => Math.floor(Date.now() / 1000)))
    this.random = random ?? Math.random
    this.isForDevelopers = isForDevelopers ?? false
    this.hasAllEvents = hasAllEvents ?? false
    this.zipped = parts.flatMap((part) => part.zipped ?? [])
    this.faces = parts.flatMap(({ face }) => face ?? [])
    this.commons = new CommonThings(this.attempts, store)
    this.battleLogs = new BattleLogs(this)
    this.commons.declare('world', { clock: this.clock.begin, lastRole: () => ({ id: 0 }) })
    for (const part of parts) {
      this.reserve(part.name, `the name "${part.name}"`)
      for (const table of ['gives', 'chips', 'ranks', 'texts', 'services'] as const) {
        for (const key of Object.keys(part[table] ?? {})) {
          this.reserve(part.name, `${table}[${key}]`)
        }
      }
      this.commons.declare(part.name, part.commons)
      this.addHandlers(part.name, part.requests)
      for (const id of this.addHandlers(part.name, part.commands)) {
        this.commands.add(id)
      }
      for (const [kind, giver] of Object.entries(part.gives ?? {})) {
        this.givers.set(Number(kind), giver)
      }
    }
    for (const text of store.load('players').values()) {
      const state = JSON.parse(text) as State
      this.players.set(state.role_id, new Player(this, state))
    }
  }

  /** Two parts with the same name, request or kind of things would overwrite each other. */
  private reserve(owner: string, thing: string): void {
    const other = this.owners.get(thing)
    if (other !== undefined) {
      throw new Error(`two parts of the world have ${thing}: "${other}" and "${owner}"`)
    }
    this.owners.set(thing, owner)
  }

  private addHandlers(owner: string, requests: Requests = {}): number[] {
    return Object.entries(requests).map(([id, handler]) => {
      this.reserve(owner, `request ${id}`)
      this.handlers.set(Number(id), handler as Handler)
      return Number(id)
    })
  }

  connect(wire: Wire): Session {
    const session = new Session(this, wire)
    this.sessions.add(session)
    session.open()
    return session
  }

  disconnect(session: Session): void {
    this.sessions.delete(session)
  }

  /**
   * Whether another client plays this role: a client that only reconnects, as a phone does when it wakes, must not end that.
   */
  isTaken(player: Player, loginCount: number): boolean {
    return [...this.sessions].some((session) => session.isHeld(player, loginCount))
  }

  /** Ends other sessions of this role: a role has one client at a time. */
  kickOff(player: Player, newcomer: Session): void {
    for (const session of this.sessions) {
      if (session !== newcomer) {
        session.kickOff(player)
      }
    }
  }

  /** Finds the handler of a request. Refuses unknown requests, and developers' commands if they aren't allowed. */
  handlerOf(id: number, player: Player): Handler {
    const handler = this.handlers.get(id)
    if (!handler) {
      console.warn(`no part answers request ${id}`)
      player.refuse(Tip.unknownRequest)
    }
    if (this.commands.has(id) && !this.isForDevelopers) {
      player.refuse(Tip.noDeveloper)
    }
    return handler
  }

  isZipped(id: number): boolean {
    return this.zipped.includes(id)
  }

  /** Finds the function that gives this item, or items of its kind: the first three digits of a code, plain items under 200. */
  giverOf(code: number): Giver {
    const kind = getCodeType(code, false)
    const giver = this.givers.get(code) ?? this.givers.get(kind) ?? this.givers.get(kind - (kind % 100))
    if (!giver) {
      throw new Error(`no part gives things of the kind ${kind} (${code})`)
    }
    return giver
  }

  nameOf(code: number): string {
    return cfg.get('Prop').get('Prop').get(code)?.name ?? String(code)
  }

  /** The account's role on a server. */
  roleOf(uid: string, nid: number): Player | undefined {
    return [...this.players.values()].find(({ state }) => state.uid === uid && state.nid === nid)
  }

  createRole(uid: string, nid: number, { name, sex }: { name: string; sex: number }): Player {
    const numbers = [...this.players.keys()].filter((id) => Math.floor(id / ROLES_OF_A_SERVER) === nid)
    // the id of a role whose file was lost isn't given again: other players' records may contain it
    const last = this.common('lastRole', nid)
    const role_id = Math.max(nid * ROLES_OF_A_SERVER, last.id, ...numbers) + 1
    last.id = role_id
    const state = newState({ role_id, uid, nid, name, sex, created: this.now() })
    const player = new Player(this, state)
    this.players.set(role_id, player)
    this.attempts.onUndo(() => this.players.delete(role_id))
    return player
  }

  /** Makes a role ready for the game and for the present day. */
  begin(player: Player): void {
    for (const part of this.parts) {
      if (part.begin && !player.state.begun.includes(part.name)) {
        part.begin(player)
        player.state.begun.push(part.name)
      }
    }
    this.beginDay(player)
  }

  beginDay(player: Player): void {
    const today = this.today()
    if (player.state.day !== today) {
      for (const part of this.parts) {
        part.dayEnds?.(player)
      }
      player.state.day = today
      for (const part of this.parts) {
        part.day?.(player)
      }
    }
  }

  /** Returns a common record of one server, or one that all servers share. */
  common<Name extends keyof Commons>(name: Name, nid = 0): Commons[Name] {
    return this.commons.get(name, nid)
  }

  /** Returns all players' records or all common records as text. */
  shelf(name: 'players' | 'commons'): Map<string, string> {
    return name === 'commons'
      ? this.commons.texts()
      : new Map([...this.players].map(([id, { json }]) => [String(id), json]))
  }

  /** Sends the messages that a request has caused for other players. */
  flush(): void {
    for (const session of this.sessions) {
      session.flush()
    }
  }

  /** Ends all sessions after the machine has slept: no client was connected since then. Clients reconnect by themselves. */
  endSessions(since: number): void {
    this.clock.makeUp(since, () => {
      for (const session of [...this.sessions]) {
        session.end()
      }
    })
  }

  heartbeat(): void {
    for (const session of this.sessions) {
      session.isDeserted ? session.end() : session.heartbeat()
    }
  }

  second(): void {
    for (const _ of this.piecesOfSecond()) {
    }
  }

  /** Does the same in pieces, so that requests are answered in between: at midnight there is much to do. */
  *piecesOfSecond(): Generator<void> {
    this.clock.goOn()
    for (const pace of ['day', 'hour'] as const) {
      if (this.clock.hasNew(pace)) {
        this.beginNew(pace)
        yield
      }
    }
    this.runClock()
    yield
    for (const { later } of this.parts) {
      while (later?.(this)) {
        yield
      }
    }
    for (const session of this.sessions) {
      if (session.isOfYesterday) {
        session.beginDay()
        // the messages of all players together would take long
        session.flush()
        yield
      }
    }
    this.runSecond()
  }

  /** Runs all jobs of the clock that are due. */
  runClock(): void {
    this.attempts.runAll(this.clock.jobs())
  }

  /** Begins a new day or hour at once; all other jobs that are due may wait. */
  beginNew(pace: 'day' | 'hour'): void {
    this.attempts.runAll(this.clock.jobsOf(pace))
  }

  /** Runs the jobs of each second for all players online. */
  runSecond(): void {
    this.attempts.runAll([...this.sessions].flatMap((session) => session.jobs()))
    this.flush()
  }

  now(): number {
    return this.clock.now()
  }

  /** Days since 1970. */
  today(): number {
    return dayOf(this.now())
  }

  /** Days since the world began. */
  age(): number {
    return this.clock.age()
  }

  /** The number of days for which a server has been open, the first day included. */
  openDays({ open_days }: ServerEntry): number {
    return open_days + this.age()
  }
}
