import { Ask, Tell } from '../proto'
import { readRequest, serverFrame } from '../proto/frames'
import type { Messages } from '../src/app/registry'
import type { Job } from './attempts'
import { isCastAccount } from './cast/people'
import { nameFault } from './names'
import { type Player, Refusal, Tip } from './Player'
import type { Deed, WorldPart } from './part'
import type { World } from './World'

/** How a session reaches its client. */
export interface Wire {
  send(block: Uint8Array): void
  close(): void
}

const NOTHING = { msg: 1 }
/** frames travel together up to this size */
const BLOCK_SIZE = 0xffff
const KICKED_OFF = 1
/** Who says nothing for so many seconds, though he is asked every three, has left. */
const SILENT = 10
/** Who has let two of these questions pass may be gone. */
const ALIVE = 6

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
  /** who is on his way in, and what is still to be done for that: others are heard in between */
  private comer: Player | null = null
  private steps: (() => void)[] = []
  private account: { uid: string; nid: number } | null = null
  /** the count of logins with which he came: he has no other one until he hears the answer */
  private cameWith = 0
  /** the player as he was in the last second */
  private known: object | null = null
  /** when the client last gave a sign of life: a phone's line may be dead for hours before it closes */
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
    this.arrive()
    const { player, world, heardAt } = this
    player?.attempt(() => {
      player.isOnline = false
      player.state.seen = world.now() - heardAt > SILENT ? heardAt : world.now()
    })
    this.player = null
    this.comer = null
  }

  heartbeat(): void {
    this.send([serverFrame(Tell.heartbeat, { server_time: this.world.now() })])
  }

  /** A new day has begun, but not for this player. */
  get isOfYesterday(): boolean {
    return this.player !== null && this.player.state.day !== this.world.today()
  }

  beginDay(): void {
    const { player, world } = this
    if (player) {
      // his clock may be a moment behind: what he is told would still count yesterday
      this.heartbeat()
      world.attempts.runAll([{ name: 'a new day', run: () => world.beginDay(player) }])
    }
  }

  /** What has to be done for the player every second. */
  jobs(): Job[] {
    const { player, world } = this
    if (!player || this.isOfYesterday) {
      return []
    }
    const { mark } = player
    const hasChanged = mark !== this.known
    this.known = mark
    const parts = world.parts.filter(({ second, changed }) => second || (hasChanged && changed))
    const second = (part: WorldPart): void => {
      part.second?.(player)
      if (hasChanged) {
        part.changed?.(player)
      }
    }
    return parts.map((part) => ({ name: `the second of ${part.name}`, run: () => second(part) }))
  }

  /** What others have caused, as a batch of its own. */
  flush(): void {
    const frames = this.player?.takeFrames() ?? []
    if (frames.length > 0) {
      this.sendBatch(frames)
    }
  }

  receive(block: Uint8Array): void {
    let request: ReturnType<typeof readRequest>
    try {
      request = readRequest(block)
    } catch (error) {
      console.error('a request that nobody can read:', error)
      this.wire.close()
      return
    }
    const { id, body } = request
    if (this.world.followClock()) {
      return
    }
    if (this.world.clock.hasNew('day')) {
      // before anybody does something in it
      this.world.letBegin('day')
    }
    this.hear()
    if (id === Ask.ping) {
      this.send([serverFrame(Tell.ping, NOTHING)])
    } else if (id === Ask.login) {
      this.guarded(id, () => this.login(body))
    } else if (id === Ask.createRole) {
      this.guarded(id, () => this.createRole(body))
    } else if (id !== Ask.heartbeat && id !== Ask.echo) {
      this.answer(id, body)
    }
  }

  /** The client is there, whatever it says: what mustn't be told to a dead line is told now. */
  private hear(): void {
    const { player, world } = this
    this.heardAt = world.now()
    if (player && !this.isOfYesterday) {
      const parts = world.parts.filter(({ heard }) => heard)
      world.attempts.runAll(parts.map((part) => ({ name: `a word to ${part.name}`, run: () => part.heard?.(player) })))
      this.flush()
    }
  }

  /** A player whose data are damaged can't come in; all others play on. */
  private guarded(id: number, enter: () => void): void {
    try {
      enter()
    } catch (error) {
      console.error(`request ${id} of ${this.account?.uid} went wrong:`, error)
      this.steps = []
      this.player = this.comer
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
    this.cameWith = loginCount
    const player = this.world.roleOf(uid, nid)
    if (!player) {
      this.send([serverFrame(Tell.roleMissing, { login_count: 1, invitation_code: 0 })])
      return
    }
    if (loginCount > 0 && this.world.isTaken(player, loginCount)) {
      this.turnOut()
      return
    }
    player.hasJustStarted = loginCount === 0
    if (player.hasJustStarted) {
      player.forgetLosses()
    }
    this.comeIn(player, false)
  }

  /** After a day away there is much to work out. */
  private comeIn(player: Player, isNew: boolean): void {
    const { world } = this
    world.kickOff(player, this)
    this.comer = player
    player.isOnline = true
    this.steps = [
      () => player.attempt(() => world.begin(player)),
      ...world.parts.flatMap(({ foresee = [] }) => foresee.map((work) => () => player.attempt(() => work(player)))),
      () => this.enter(player, isNew),
      ...world.parts.flatMap(({ name, entered = [] }) =>
        entered.map((work) => () => this.tellMore(`what ${name} adds`, () => work(player))),
      ),
    ]
    world.inTurns(() => this.step())
  }

  /** Does the next step of coming in, and tells whether another one is left. */
  private step(): boolean {
    const step = this.steps.shift()
    if (step) {
      this.guarded(Ask.login, step)
    }
    return this.steps.length > 0
  }

  /** Whatever happens to who is on his way in, he has come first. */
  private arrive(): void {
    while (this.step()) {}
  }

  private createRole({ name, sex }: Messages[typeof Ask.createRole]): void {
    const { account, world } = this
    if (!account || this.player || this.comer) {
      this.refuse(Ask.createRole, Tip.unknownRequest, [])
      return
    }
    const own = world.roleOf(account.uid, account.nid)
    if (own) {
      // he has made it on another device meanwhile
      own.hasJustStarted = true
      this.comeIn(own, false)
      return
    }
    const fault = nameFault(world, account.nid, name)
    if (fault) {
      this.refuse(Ask.createRole, fault, [])
      return
    }
    const player = world.createRole(account.uid, account.nid, { name, sex: sex === 2 ? 2 : 1 })
    this.send([serverFrame(Tell.done, { req_id: Ask.createRole })])
    this.comeIn(player, true)
  }

  /** Everything that the client must know, then the login reply. */
  private enter(player: Player, isNew: boolean): void {
    this.player = player
    // what has ended and what came meanwhile is told only here; values are told again below
    const news = player.takeFrames()
    player.attempt(() => {
      player.state.login_count++
      for (const part of this.world.parts) {
        part.login?.(player)
      }
      player.state.seen = this.world.now()
    })
    const reply = { role_id: player.state.role_id, login_count: player.state.login_count, is_create: isNew ? 1 : 0 }
    this.send([...news, ...player.takeFrames(), serverFrame(Tell.login, reply)])
  }

  private tellMore(name: string, run: () => void): void {
    this.world.attempts.runAll([{ name, run }])
    this.flush()
  }

  /**
   * Whether another client than the one that asks is there with this role, and alive. Each client knows the count of its own last
   * login, or, when its line broke before the answer, the one before.
   */
  isHeld(player: Player, loginCount: number): boolean {
    const isThere = (this.player ?? this.comer) === player && this.world.now() - this.heardAt <= ALIVE
    const isOwn = loginCount === this.cameWith || (!!this.player && loginCount === player.facts.login_count)
    return isThere && !isOwn
  }

  private turnOut(): void {
    this.send([serverFrame(Tell.kickedOff, { msg: KICKED_OFF })])
    this.wire.close()
  }

  /** Another client has logged in with this role. */
  kickOff(player: Player): void {
    if (this.comer === player) {
      this.arrive()
    }
    if (this.player === player) {
      this.leave()
      this.turnOut()
    }
  }

  private answer(id: number, body: unknown): void {
    this.arrive()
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
        // a world that is ended never hears him leave: this is saved whatever he asks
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
        console.error(`request ${id} went wrong:`, error)
      }
      this.refuse(id, tip, params)
    }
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
