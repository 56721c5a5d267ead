import { Ask, Tell } from '../proto'
import { readRequest, serverFrame } from '../proto/frames'
import { NOTHING } from '../proto/nothing'
import type { Messages } from '../src/app/registry'
import { REPLIES } from '../src/app/replies'
import type { Job } from './attempts'
import { isCastAccount } from './cast/people'
import { nameFault } from './names'
import { type Player, Refusal, Tip } from './Player'
import type { Deed, WorldPart } from './part'
import { report } from './report'
import type { World } from './World'

/** The connection of a session to its client. */
export interface Wire {
  send(block: Uint8Array): void
  close(): void
}

/** frames travel together up to this size */
const BLOCK_SIZE = 0xffff
const KICKED_OFF = 1
/** A client answers each heartbeat. After this many seconds without a word, another client can take its place. */
const ALIVE = 12
/** seconds without a request or a ping after which the player has left, although browsers keep the lines of hidden pages */
const GONE = 300
/** Before that the world is silent for so many seconds: clients ping only when they hear nothing. */
const SILENCE = 15

/** Joins frames into as few blocks as sensible. */
function* blocksOf(frames: readonly Uint8Array[]): Generator<Uint8Array> {
  for (let from = 0, to = 0; from < frames.length; from = to) {
    let size = 0
    do {
      size += frames[to]?.length ?? 0
      to++
    } while (to < frames.length && size + (frames[to]?.length ?? 0) <= BLOCK_SIZE)
    const block = new Uint8Array(size)
    let at = 0
    for (const frame of frames.slice(from, to)) {
      block.set(frame, at)
      at += frame.length
    }
    yield block
  }
}

/** One game socket: the login, then requests and their answers. */
export class Session {
  private player: Player | null = null
  /** the player whose login isn't finished, and the steps that are left; other requests are answered between the steps */
  private joining: Player | null = null
  private steps: (() => void)[] = []
  private account: { uid: string; nid: number } | null = null
  /** the count of logins that the client sent at its login: its own count until it hears the answer */
  private sentLoginCount = 0
  /** the mark of the player's state in the last second */
  private lastMark: object | null = null
  /** when the last message of the client came: a phone's connection may be dead for hours before it is closed */
  private heardAt = 0

  constructor(
    private readonly world: World,
    private readonly wire: Wire,
  ) {}

  open(): void {
    this.send([serverFrame(Tell.zippedMessages, { list: [...this.world.zipped] })])
    this.heartbeat()
  }

  close(): void {
    this.world.disconnect(this)
    this.leave()
  }

  end(): void {
    this.leave()
    this.wire.close()
  }

  private leave(): void {
    this.finishLogin()
    const { player, world } = this
    player?.attempt(() => {
      player.isOnline = false
      // while the sessions of a machine that has slept are ended, it is still the moment before
      player.state.seen = Math.min(player.presentAt, world.now())
    })
    this.player = null
    this.joining = null
  }

  heartbeat(): void {
    if (!this.isSilent) {
      this.send([serverFrame(Tell.heartbeat, { server_time: this.world.now() })])
    }
  }

  /** Whether the player has left. The session then ends, so that his next login tells him what has happened since. */
  get isDeserted(): boolean {
    return this.absence >= GONE
  }

  private get isSilent(): boolean {
    return this.absence >= GONE - SILENCE
  }

  private get absence(): number {
    return this.player ? this.world.now() - this.player.presentAt : 0
  }

  /** Whether a new day has begun for the world, but not for this player. */
  get isOfYesterday(): boolean {
    return this.player !== null && this.player.state.day !== this.world.today()
  }

  beginDay(): void {
    const { player, world } = this
    if (player) {
      // the client's clock may be a moment behind: it would count the new day's messages for yesterday
      this.heartbeat()
      world.attempts.runAll([{ name: 'a new day', run: () => world.beginDay(player) }])
    }
  }

  /** Returns the jobs that are done for the player every second. */
  jobs(): Job[] {
    const { player, world } = this
    if (!player || this.isOfYesterday) {
      return []
    }
    const { mark } = player
    const hasChanged = mark !== this.lastMark
    this.lastMark = mark
    const parts = world.parts.filter(({ second, changed }) => second || (hasChanged && changed))
    const second = (part: WorldPart): void => {
      part.second?.(player)
      if (hasChanged) {
        part.changed?.(player)
      }
    }
    return parts.map((part) => ({
      name: `the second of ${part.name} for ${player.facts.name}`,
      run: () => second(part),
    }))
  }

  /** Sends the messages that other players' requests have caused. */
  flush(): void {
    const frames = this.isSilent ? [] : (this.player?.takeFrames() ?? [])
    if (frames.length > 0) {
      this.sendBatch(frames)
    }
  }

  receive(block: Uint8Array): void {
    let request: ReturnType<typeof readRequest>
    try {
      request = readRequest(block)
    } catch (error) {
      console.error("a request that can't be decoded:", error)
      this.wire.close()
      return
    }
    const { id, body } = request
    if (this.world.clock.hasNew('day')) {
      // a new day begins before any request of that day
      this.world.beginNew('day')
    }
    if (this.player && !REPLIES.has(id)) {
      this.player.presentAt = this.world.now()
    }
    this.noteLife()
    if (id === Ask.ping) {
      this.send([serverFrame(Tell.ping, NOTHING)])
    } else if (id === Ask.login) {
      this.guarded(id, () => this.login(body))
    } else if (id === Ask.createRole) {
      this.guarded(id, () => this.createRole(body))
    } else if (!REPLIES.has(id)) {
      this.answer(id, body)
    }
  }

  /** Notes that the client is alive, and tells the parts that wait for such a sign. */
  private noteLife(): void {
    const { player, world } = this
    this.heardAt = world.now()
    if (player && !this.isOfYesterday) {
      const parts = world.parts.filter(({ heard }) => heard)
      world.attempts.runAll(parts.map((part) => ({ name: `a word to ${part.name}`, run: () => part.heard?.(player) })))
      this.flush()
    }
  }

  /** Ends the login of a player whose data are damaged; all other players play on. */
  private guarded(id: number, enter: () => void): void {
    try {
      enter()
    } catch (error) {
      report(`request ${id} of ${this.account?.uid}`, error)
      this.steps = []
      this.player = this.joining
      this.leave()
      this.refuse(id, Tip.unknownRequest, [])
    }
  }

  private login({ uid, nid, loginCount }: Messages[typeof Ask.login]): void {
    if (!uid || isCastAccount(uid) || !this.world.servers.some((server) => server.id === nid)) {
      this.refuse(Ask.login, Tip.unknownRequest, [])
      return
    }
    this.leave()
    this.account = { uid, nid }
    this.sentLoginCount = loginCount
    const player = this.world.roleOf(uid, nid)
    if (!player) {
      this.send([serverFrame(Tell.roleMissing, { login_count: 1, invitation_code: 0 })])
      return
    }
    if (loginCount > 0 && this.world.isTaken(player, loginCount)) {
      this.closeForOther()
      return
    }
    player.hasJustStarted = loginCount === 0
    if (player.hasJustStarted) {
      player.forgetLosses()
    }
    this.startLogin(player, false)
  }

  /** Logs the player in, step by step, because there is much to calculate after a day away. */
  private startLogin(player: Player, isNew: boolean): void {
    const { world } = this
    world.kickOff(player, this)
    this.joining = player
    player.isOnline = true
    this.steps = [
      () => player.attempt(() => world.begin(player)),
      ...world.parts.flatMap(({ foresee = [] }) => foresee.map((work) => () => player.attempt(() => work(player)))),
      () => this.enter(player, isNew),
      ...world.parts.flatMap(({ name, entered = [] }) =>
        entered.map((work) => () => this.tellMore(`later messages of ${name}`, () => work(player))),
      ),
    ]
    world.inTurns(() => this.step())
  }

  /** Does the next step of the login; gives whether another one is left. */
  private step(): boolean {
    const step = this.steps.shift()
    if (step) {
      this.guarded(Ask.login, step)
    }
    return this.steps.length > 0
  }

  /** Finishes the player's login at once. */
  private finishLogin(): void {
    while (this.step()) {}
  }

  private createRole({ name, sex }: Messages[typeof Ask.createRole]): void {
    const { account, world } = this
    if (!account || this.player || this.joining) {
      this.refuse(Ask.createRole, Tip.unknownRequest, [])
      return
    }
    const own = world.roleOf(account.uid, account.nid)
    if (own) {
      // the player has created the role on another device meanwhile
      own.hasJustStarted = true
      this.startLogin(own, false)
      return
    }
    const fault = nameFault(world, account.nid, name)
    if (fault) {
      this.refuse(Ask.createRole, fault, [])
      return
    }
    const player = world.createRole(account.uid, account.nid, { name, sex: sex === 2 ? 2 : 1 })
    this.send([serverFrame(Tell.done, { req_id: Ask.createRole })])
    this.startLogin(player, true)
  }

  /** Sends all values that the client needs, then the answer to the login. */
  private enter(player: Player, isNew: boolean): void {
    this.player = player
    // messages about the player's absence exist only here; values are sent again below
    const news = player.takeFrames()
    player.attempt(() => {
      player.state.login_count++
      for (const part of this.world.parts) {
        part.login?.(player)
      }
      player.state.seen = this.world.now()
    })
    player.presentAt = this.world.now()
    const reply = { role_id: player.state.role_id, login_count: player.state.login_count, is_create: isNew ? 1 : 0 }
    this.send([...news, ...player.takeFrames(), serverFrame(Tell.login, reply)])
  }

  private tellMore(name: string, run: () => void): void {
    this.world.attempts.runAll([{ name, run }])
    this.flush()
  }

  /**
   * Whether another client than the one that asks plays this role and is alive. Each client knows the count of its own last
   * login, or the count before that if its connection was lost before the answer.
   */
  isHeld(player: Player, loginCount: number): boolean {
    const isThere = (this.player ?? this.joining) === player && this.world.now() - this.heardAt <= ALIVE
    const isOwn = loginCount === this.sentLoginCount || (!!this.player && loginCount === player.facts.login_count)
    return isThere && !isOwn
  }

  private closeForOther(): void {
    this.send([serverFrame(Tell.kickedOff, { msg: KICKED_OFF })])
    this.wire.close()
  }

  /** Ends the session because another client has logged in with this role. */
  kickOff(player: Player): void {
    if (this.joining === player) {
      this.finishLogin()
    }
    if (this.player === player) {
      this.leave()
      this.closeForOther()
    }
  }

  private answer(id: number, body: unknown): void {
    this.finishLogin()
    const { player, world } = this
    if (!player) {
      console.warn(`request ${id} came before the login`)
      return
    }
    if (this.isOfYesterday) {
      this.beginDay()
    }
    player.state.seen = world.now()
    try {
      player.attempt(() => {
        // saved with each request, because a world that is ended can't save it at the logout
        player.state.seen = world.now()
        world.handlerOf(id, player)(player, body)
        for (const part of world.parts) {
          part.did?.(player, { id, body } as Deed)
        }
      })
      this.sendBatch([...player.takeFrames(), serverFrame(Tell.done, { req_id: id })])
    } catch (error) {
      const { tip, params } = error instanceof Refusal ? error : { tip: Tip.unknownRequest, params: [] }
      if (!(error instanceof Refusal)) {
        report(`request ${id}`, error)
      }
      this.refuse(id, tip, params)
    }
    // a developer's command may have moved the clock
    player.presentAt = world.now()
    world.flush()
  }

  private refuse(id: number, tip: number, params: readonly string[]): void {
    this.send([serverFrame(Tell.tip, { tip_id: tip, req_id: id, params: [...params] })])
  }

  private sendBatch(frames: readonly Uint8Array[]): void {
    this.send([serverFrame(Tell.batchBegins, NOTHING), ...frames, serverFrame(Tell.batchEnds, NOTHING)])
  }

  private send(frames: readonly Uint8Array[]): void {
    for (const block of blocksOf(frames)) {
      this.wire.send(block)
    }
  }
}
