// A player without a socket, for tests of handlers: visit() -> logged in with a new role.

import { Ask, Tell, velmora } from '../proto'
import { frame, type Received, readFrames } from '../proto/frames'
import type { Messages } from '../src/app/registry'
import { DAY } from '../src/app/spans'
import { once } from '../src/engine/testing'
import { TURNS_DAYS, turnOf } from './calendar'
import { cfg } from './config'
import { parts } from './handlers'
import type { Player, State } from './Player'
import type { WorldPart } from './part'
import type { Session } from './Session'
import { memory, type Shelf } from './Store'
import { newest, servers } from './servers'
import { rareLookItems } from './tables/role/looks'
import { LAST_STEPS, raiseAll } from './veteran'
import { World } from './World'

export { dice } from '../src/engine/testing'

/** Returns the number of the tip by which the world has refused a request. */
export const tipOf = (answer: readonly Received[]): number | undefined =>
  answer.find(({ id }) => id === Tell.tip)?.body.tip_id
export const isRefused = (answer: readonly Received[]): boolean => answer.some(({ id }) => id === Tell.tip)

type Draft<Body> = { [Field in keyof Body]?: Body[Field] }

/** The limited-time events of a tests' world; by default those of its first day, as for players. */
export interface EventDays {
  /** days since the world began, unless an event says so */
  age?: number
  /** days between the Tuesday on which tests begin and today */
  later?: number
  /** makes the world so old that the calendar begins this event today */
  event?: number
  /** the turn of that event; the first one by default */
  turn?: number
  /** every event runs at all times, one round after the other, for tests of many events */
  hasAllEvents?: boolean
}

export interface VisitOptions extends EventDays {
  /** honours developers' commands */
  gm?: boolean
  uid?: string
  /** the player's server; the newest one by default */
  nid?: number
  /** the world of an earlier visitor */
  world?: World
  parts?: readonly WorldPart[]
  random?: () => number
}

/** a Tuesday morning */
const MORNING = 1_750_734_000

/** The time of a tests' world: it stands still until a test moves it on, or follows the time of a game. */
class TestTime {
  private moved: number
  private passed = () => 0

  constructor(days = 0) {
    this.moved = days * DAY
  }

  readonly now = (): number => MORNING + this.moved + Math.floor(this.passed())

  moveOn(seconds: number): void {
    this.moved += seconds
  }

  /** `passed`: seconds since now */
  follow(passed: () => number): void {
    this.moved = this.now() - MORNING
    this.passed = passed
  }
}

const times = new WeakMap<World, TestTime>()
const visitors = new WeakMap<World, Set<Visitor>>()

/** A client for tests: sends requests and reads the answers. */
export class Visitor {
  private session: Session
  private received: Received[] = []
  private loginCount = 0
  isClosed = false
  /** a hidden page answers heartbeats and sends nothing by itself */
  isHidden = false
  private line = { isDead: false }

  constructor(
    readonly world: World,
    private readonly uid: string,
    private readonly nid = newest.id,
  ) {
    visitors.set(world, (visitors.get(world) ?? new Set()).add(this))
    this.session = this.connect()
  }

  private connect(): Session {
    this.isClosed = false
    const line = { isDead: false }
    this.line = line
    const isZipped = (id: number) => this.world.isZipped(id)
    const hear = (frames: readonly Received[]): void => {
      this.received.push(...frames)
      if (frames.some(({ id }) => id === Tell.heartbeat)) {
        session?.receive(frame(Ask.heartbeat, new Uint8Array(), 0))
      }
    }
    let session: Session | null = null
    session = this.world.connect({
      send: (block) => line.isDead || hear(readFrames(block, isZipped)),
      close: () => {
        this.isClosed ||= !line.isDead
      },
    })
    return session
  }

  /** Returns all messages since the last call. */
  take(): Received[] {
    const all = this.received
    this.received = []
    const login = all.find(({ id }) => id === Tell.login)
    this.loginCount = login?.body.login_count ?? this.loginCount
    return all
  }

  ask<Id extends keyof Messages & number>(id: Id, body: Draft<Messages[Id]>): Received[] {
    this.take()
    this.session.receive(frame(id, velmora.encode(velmora.map[id] as never, body as never), 0))
    return this.take()
  }

  login(): Received[] {
    return this.ask(Ask.login, { uid: this.uid, nid: this.nid, loginCount: this.loginCount })
  }

  /** The connection is lost and comes back; gives the new login burst. */
  reconnect(): Received[] {
    if (!this.line.isDead) {
      this.session.close()
    }
    this.session = this.connect()
    return this.login()
  }

  close(): void {
    this.session.close()
  }

  /** Breaks the connection without notice, as happens to phones: the world doesn't know it, and its messages are lost. */
  die(): void {
    this.line.isDead = true
  }

  /** Does what a client does again and again while its page is seen. */
  private ping(): void {
    if (!this.isHidden && !this.line.isDead && !this.isClosed) {
      const { received } = this
      this.received = []
      this.session.receive(frame(Ask.ping, new Uint8Array(), 0))
      this.received = [...received, ...this.received.filter(({ id }) => id !== Tell.ping)]
    }
  }

  /** Lets time pass for the whole world; gives the messages that this client gets meanwhile. */
  wait(seconds: number): Received[] {
    this.take()
    times.get(this.world)?.moveOn(seconds)
    for (const visitor of visitors.get(this.world) ?? []) {
      visitor.ping()
    }
    this.world.second()
    if (seconds > 0) {
      this.world.heartbeat()
    }
    return this.take()
  }

  /** Lets the world's time follow a game; `passed` gives the seconds since. */
  follow(passed: () => number): void {
    times.get(this.world)?.follow(passed)
  }

  /** Returns the same player in a copy of the world: changes there don't affect this world. */
  twin(logsIn = true): Visitor {
    const { hasAllEvents, random } = this.world
    const load = (name: Shelf) => (name === 'battles' ? new Map<string, string>() : this.world.shelf(name))
    const time = new TestTime()
    // with an earlier time the copy would repeat past events
    time.moveOn((times.get(this.world) ?? time).now() - time.now())
    const world = testWorld({ gm: true, hasAllEvents, random }, { ...memory, load }, time)
    const twin = new Visitor(world, this.uid, this.nid)
    if (logsIn) {
      twin.login()
    }
    return twin
  }

  get player(): Player {
    const player = this.world.roleOf(this.uid, this.nid)
    if (!player) {
      throw new Error(`${this.uid} has no role yet`)
    }
    return player
  }

  get state(): State {
    return this.player.state
  }
}

/** The age in days of a world in which this event has its turn. */
const ageAt = ({ age = 0, event = 0, turn = 1 }: EventDays): number => (turnOf(event) ?? age) + (turn - 1) * TURNS_DAYS

/** Makes the world begin so many days ago, unless it is older, and runs all jobs since then. */
function grow(world: World, time: TestTime, days: number): void {
  time.moveOn(-days * DAY)
  world.age()
  time.moveOn(days * DAY)
  world.second()
}

function testWorld(options: VisitOptions, store = memory, time = new TestTime(options.later)): World {
  const { parts: own = parts, random = () => 0.5, gm, hasAllEvents } = options
  const world = new World({ parts: own, servers, store, now: time.now, random, isForDevelopers: gm, hasAllEvents })
  times.set(world, time)
  grow(world, time, ageAt(options))
  return world
}

/** A client that has not logged in yet. */
export function stranger(options: VisitOptions = {}): Visitor {
  return new Visitor(options.world ?? testWorld(options), options.uid ?? 'visitor', options.nid)
}

/** A player with a new role who has logged in. */
export function visit(options: VisitOptions = {}): Visitor {
  const visitor = stranger(options)
  visitor.login()
  visitor.ask(Ask.createRole, { name: options.uid ?? '云游客', sex: 1 })
  return visitor
}

/** A player who has just created his role, and all messages that his client got. */
export function newcomer(options: VisitOptions = {}): { visitor: Visitor; told: Received[] } {
  const visitor = stranger(options)
  return {
    visitor,
    told: [...visitor.take(), ...visitor.login(), ...visitor.ask(Ask.createRole, { name: '云游客', sex: 1 })],
  }
}

const MANY = 120
/** one piece of each kind of gear that has records of its own */
const GEAR = [
  32000104, 32000201, 34000103, 34000201, 35000200, 35000400, 35100100, 36000201, 37000102, 38051103,
] as const

/** beside the first partner of every new player */
const LINE_UP = [12000500, 12013100, 12000600, 12035200]

const [ROBE, QILIN, FEATHERS, TITLE] = [60110030, 60410003, 60710003, 60310003] as const
/** request -> look, and the number of stars that it gets */
const STARS = [
  [Ask.starRobe, ROBE, 10],
  [Ask.starRobe, 60110070, 3],
  [Ask.starMount, QILIN, 6],
  [Ask.starBackDecoration, FEATHERS, 4],
] as const

function dressUp(visitor: Visitor): void {
  for (const [id, code, stars] of STARS) {
    for (let star = 0; star < stars; star++) {
      visitor.ask(id, { code })
    }
  }
  visitor.ask(Ask.wearLook, { uid: ROBE })
  visitor.ask(Ask.ride, { code: QILIN })
  visitor.ask(Ask.changeAppearance, { type: 2, param: String(FEATHERS) })
  visitor.ask(Ask.changeAppearance, { type: 2, param: String(TITLE) })
}

/** A new player comes by some of everything, and leaves. */
function collect(world: World): void {
  const visitor = visit({ world })
  // without looks that only feasts give
  const codes = cfg.get('Prop').get('Prop').keys.map(Number)
  const things = codes.filter((code) => !rareLookItems.has(code)).map((key) => ({ key, value: MANY }))
  const give = (items: { key: number; value: number }[]) => visitor.ask(Ask.gmThings, { items })
  // far enough for everything to be open
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  visitor.ask(Ask.gmCommand, { command: 'partner_show' })
  for (const [at, code] of LINE_UP.entries()) {
    visitor.ask(Ask.addPartner, { formation_id: 1, index: at + 2, code })
  }
  give(things)
  for (const key of GEAR) {
    give([{ key, value: 1 }])
  }
  const shows = ['gear_show', 'treasure_show', 'companion_show', 'guild_show', 'friend_show', 'lingbao_show']
  for (const command of shows) {
    visitor.ask(Ask.gmCommand, { command })
  }
  // some things open by themselves a moment later
  visitor.wait(1)
  dressUp(visitor)
  visitor.close()
}

/** Raises everything that the player has to the end of its ladder. */
function growOld(world: World): void {
  collect(world)
  const visitor = stranger({ world })
  visitor.login()
  raiseAll(visitor.state)
  for (const command of LAST_STEPS) {
    visitor.ask(Ask.gmCommand, { command })
  }
  visitor.close()
}

/**
 * A player whose record was written by another world, maybe by an older version, comes back to a world that began on the same
 * day as he did. The cast of his server is as far as he is.
 */
export function returning(state: State, options: VisitOptions = {}): Visitor {
  const time = new TestTime()
  time.moveOn(state.created - time.now())
  const load = (shelf: Shelf) =>
    shelf === 'players' ? new Map([[String(state.role_id), JSON.stringify(state)]]) : new Map<string, string>()
  const world = testWorld(options, { ...memory, load }, time)
  time.moveOn(state.seen - state.created)
  world.second()
  const visitor = new Visitor(world, state.uid)
  visitor.login()
  return visitor
}

type Shelves = { readonly [name in Shelf]: Map<string, string> }

/**
 * Returns the records of a world after `live` has run. They are written out only once, because they are long and change with
 * each request.
 */
function kept(days: EventDays, live: (world: World) => void): Shelves {
  const battles = new Map<string, string>()
  const save = (shelf: Shelf, name: string, write: () => string): void => {
    if (shelf === 'battles') {
      const text = write()
      text ? battles.set(name, text) : battles.delete(name)
    }
  }
  const world = testWorld({ ...days, gm: true }, { ...memory, save })
  live(world)
  return { players: world.shelf('players'), commons: world.shelf('commons'), battles }
}

/** Logs a player in to a stored world; his past there is made only once. */
function comeBack(who: string, live: (world: World) => void, days: EventDays): { visitor: Visitor; told: Received[] } {
  const shelves = once(`the world of a ${who}, ${ageAt(days)}, ${days.later}, ${days.hasAllEvents}`, () =>
    kept(days, live),
  )
  const world = testWorld({ ...days, gm: true }, { ...memory, load: (shelf) => shelves[shelf] })
  times.get(world)?.moveOn(1)
  const visitor = stranger({ world })
  return { visitor, told: [...visitor.take(), ...visitor.login()] }
}

/**
 * A player who has some of everything logs in, with all messages that his client gets: for tests and pictures of screens. Each
 * call gives the same world and player in their first state.
 */
export const collector = (days: EventDays = {}) => comeBack('collector', collect, days)

/** The same at the end of every ladder, and a woman. */
export const veteran = (days: EventDays = {}) => comeBack('veteran', growOld, days)
