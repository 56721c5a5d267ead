import type { Message, MessageId } from '../proto'
import { Tell } from '../proto'
import { serverFrame } from '../proto/frames'
import { Tip } from '../src/app/tips'
import { type Facts, KeptFields } from './attempts'
import type { Commons } from './Commons'
import type { World } from './World'

type Value = number | string
export type Reward = readonly [code: number, count: number]
export type Body<Id extends MessageId> = Parameters<typeof serverFrame<Id>>[1]

/** What is kept of a player: plain JSON. Features add their own fields. */
export interface State {
  readonly role_id: number
  readonly uid: string
  /** server on which the role lives */
  readonly nid: number
  name: string
  sex: number
  /** server times in seconds */
  created: number
  seen: number
  login_count: number
  /** the day that has begun for him, since 1970 */
  day: number
  /** parts whose `begin` has run */
  begun: string[]
  /** module type id -> key -> value */
  modules: { [type: number]: { [key: number]: Value } }
  /** plain items: code -> count */
  items: { [code: number]: number }
}

/** A role that nobody has begun yet: features fill in their fields before it enters the game. */
export function newState(role: Pick<State, 'role_id' | 'uid' | 'nid' | 'name' | 'sex' | 'created'>): State {
  const empty = { seen: role.created, login_count: 0, day: 0, begun: [], modules: {}, items: {} }
  return { ...role, ...empty } as Partial<State> as State
}

/** A state of its own from fields as they were written. */
export const readState = (texts: Iterable<readonly [name: string, text: string]>): State =>
  Object.fromEntries([...texts].map(([name, text]) => [name, JSON.parse(text)])) as unknown as State

/** A request that the rules forbid. */
export class Refusal extends Error {
  constructor(
    readonly tip: number,
    readonly params: readonly string[],
  ) {
    super(`refused with tip ${tip}`)
  }
}

export { Tip }

const LIMITS_OF_INT = 2 ** 53

/** One role as its server knows it, and what it has to tell its client. */
export class Player {
  /** messages and awards of the answer that is being made */
  private frames: Uint8Array[] = []
  private awards: Uint8Array[] = []
  private last: Uint8Array[] = []
  /** chips that doubles became while an award was given: code -> count */
  private chips = new Map<number, number>()
  /** takes what is awarded while claims are gathered */
  private gathered: Reward[] | null = null
  /** kind -> ids that went since the client was started */
  private readonly gone = new Map<string, Set<Value>>()
  private readonly kept: KeptFields<State>
  isOnline = false
  /** his client knows nothing of what was before this login */
  hasJustStarted = true

  constructor(
    readonly world: World,
    state: State,
    /** what he does is taken back with */
    attempts = world.attempts,
  ) {
    const { role_id } = state
    const store = (write: () => string): void => {
      // the client's rules are tried on twins of players, which leave no trace
      if (world.players.get(role_id) === this) {
        world.store.save('players', String(role_id), write)
      }
    }
    this.kept = new KeptFields(attempts, state, store)
  }

  /** What he has, to be changed. It hears of every change, and can't be cloned: `copyState` gives a copy. */
  get state(): State {
    return this.kept.value
  }

  /** The same for whoever only reads: what was merely looked at need not be saved. */
  get facts(): Facts<State> {
    return this.kept.facts
  }

  get json(): string {
    return this.kept.text
  }

  /** Another one after each change of his state. */
  get mark(): object {
    return this.kept.mark
  }

  /** His state, each field as text; later changes leave it as it is. */
  get texts(): ReadonlyMap<string, string> {
    return this.kept.written
  }

  /** A state of its own that begins as his is now. */
  copyState(): State {
    return readState(this.texts)
  }

  /** What belongs to nobody on his server. */
  common<Name extends keyof Commons>(name: Name): Commons[Name] {
    return this.world.common(name, this.facts.nid)
  }

  /** how many awards the answer that is being made will show him */
  get shown(): number {
    return this.awards.length
  }

  push<Id extends MessageId>(id: Id, body: Body<Id>): void {
    this.queue(this.frames, id, body)
  }

  private queue<Id extends MessageId>(line: Uint8Array[], id: Id, body: Body<Id>): void {
    if (this.isOnline) {
      line.push(this.written(id, body))
      this.world.attempts.onUndo(() => line.pop())
    }
  }

  protected written<Id extends MessageId>(id: Id, body: Body<Id>): Uint8Array {
    return serverFrame(id, body, this.world.isZipped(id))
  }

  /** Reaches the client after the awards of this answer. */
  pushLast<Id extends MessageId>(id: Id, body: Body<Id>): void {
    this.queue(this.last, id, body)
  }

  /** Ends the request: nothing that it has done remains. */
  refuse(tip: number, ...params: Value[]): never {
    throw new Refusal(tip, params.map(String))
  }

  get(type: number, key: number): number {
    return Number(this.facts.modules[type]?.[key] ?? 0)
  }

  text(type: number, key: number): string {
    return String(this.facts.modules[type]?.[key] ?? '')
  }

  /** Keeps values of a module and tells them to the client. */
  set(type: number, values: { readonly [key: number]: Value }): void {
    const { modules } = this.state
    modules[type] = Object.assign(modules[type] ?? {}, values)
    this.pushModule(type, values, 0)
  }

  /** `op` 1 replaces what the client holds. */
  pushModule(type: number, values: { readonly [key: number]: Value }, op: 0 | 1): void {
    // most are those who live here, and each begins with hundreds of values
    if (!this.isOnline) {
      return
    }
    const entries = Object.entries(values).map(([key, value]) => ({ key: Number(key), value }))
    const isNumber = ({ value }: { value: Value }) => Number.isSafeInteger(value)
    this.push(Tell.moduleData, {
      type,
      op,
      data: entries.filter(isNumber) as { key: number; value: number }[],
      strings: entries.filter((entry) => !isNumber(entry)).map(({ key, value }) => ({ key, value: String(value) })),
    })
  }

  count(code: number): number {
    return this.facts.items[code] ?? 0
  }

  give(rewards: readonly Reward[]): void {
    for (const [code, count] of rewards) {
      this.world.giverOf(code)(this, code, count)
    }
  }

  /** Gives chips in place of something that the player has already; an award tells them apart. */
  giveForDouble(chip: number, count: number): void {
    this.chips.set(chip, (this.chips.get(chip) ?? 0) + count)
    this.give([[chip, count]])
  }

  /** Takes plain items for good; refuses when the player has too few. */
  pay(costs: readonly Reward[]): void {
    this.putUp(costs)
    this.spend(costs)
  }

  /** Takes what may come back: it isn't spent before `spend` says so. */
  putUp(costs: readonly Reward[]): void {
    for (const [code, count] of costs) {
      if (!(count >= 0) || this.count(code) < count) {
        this.refuse(Tip.lacksItem, this.world.nameOf(code))
      }
      this.give([[code, -count]])
    }
  }

  /** What he has put up is gone for good. */
  spend(costs: readonly Reward[]): void {
    for (const part of this.world.parts) {
      part.spent?.(this, costs)
    }
  }

  /** Gives rewards, and tells them as messages do: with the chips that doubles became. */
  gain(rewards: readonly Reward[]): Pick<Message<'Res_Award'>, 'data' | 'trans'> {
    this.chips.clear()
    this.give(rewards)
    return {
      data: rewards.map(([key, count]) => ({ key, value: String(count) })),
      trans: [...this.chips].map(([key, value]) => ({ key, value })),
    }
  }

  /** Gives rewards and lets the client show them in the window of this award type; who is away gets them later. */
  award(type: number, rewards: readonly Reward[], more: Omit<Body<typeof Tell.award>, 'type' | 'data'> = {}): void {
    if (this.gathered) {
      this.gathered.push(...rewards)
    } else if (this.isOnline) {
      this.queue(this.awards, Tell.award, { type, ...this.gain(rewards), ...more })
    } else {
      for (const part of this.world.parts) {
        part.absent?.(this, rewards)
      }
    }
  }

  /** What claims would award: they are made, and nothing is given yet. Those that are refused bring nothing. */
  gather(claims: readonly (() => void)[]): readonly Reward[] {
    return claims.flatMap((claim) => {
      const things: Reward[] = []
      this.gathered = things
      try {
        this.attempt(claim)
        return things
      } catch (error) {
        if (error instanceof Refusal) {
          return []
        }
        throw error
      } finally {
        this.gathered = null
      }
    })
  }

  /** Remembers that the client must hear of a loss, also when it is away at this moment. */
  lose(kind: string, id: Value): void {
    const ids = this.gone.get(kind) ?? new Set()
    if (!ids.has(id)) {
      this.gone.set(kind, ids.add(id))
      this.world.attempts.onUndo(() => ids.delete(id))
    }
  }

  lost(kind: string): Value[] {
    return [...(this.gone.get(kind) ?? [])]
  }

  /** A client that has just started knows nothing that could have gone. */
  forgetLosses(): void {
    this.gone.clear()
  }

  /** Does something as a whole: when it fails, everybody is as before and no client hears of it. */
  attempt(action: () => void): void {
    this.world.attempts.run(action)
  }

  /** What waits to be sent: awards after what they are about. */
  takeFrames(): Uint8Array[] {
    const frames = [...this.frames, ...this.awards, ...this.last]
    this.frames = []
    this.awards = []
    this.last = []
    return frames
  }
}

/** A whole number that a client sent as a count. */
export function wholeCount(player: Player, sent: Value): number {
  const count = Number(sent)
  return Number.isInteger(count) && count > 0 && count < LIMITS_OF_INT ? count : player.refuse(Tip.unknownRequest)
}
