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

/** A player's record: plain JSON. Features add their own fields. Their names are stored: `stored.test.ts` holds them. */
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
  /** the last day that has begun for the player, counted since 1970 */
  day: number
  /** parts whose `begin` has run */
  begun: string[]
  /** module type id -> key -> value */
  modules: { [type: number]: { [key: number]: Value } }
  /** plain items: code -> count */
  items: { [code: number]: number }
}

/** Makes the state of a new role; features fill in their fields before the role enters the game. */
export function newState(role: Pick<State, 'role_id' | 'uid' | 'nid' | 'name' | 'sex' | 'created'>): State {
  const empty = { seen: role.created, login_count: 0, day: 0, begun: [], modules: {}, items: {} }
  return { ...role, ...empty } as Partial<State> as State
}

/** Makes a state from the text of its fields. */
export const readState = (texts: Iterable<readonly [name: string, text: string]>): State =>
  Object.fromEntries([...texts].map(([name, text]) => [name, JSON.parse(text)])) as unknown as State

/** The error that ends a request which the rules forbid. */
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

/** A role of the world, with the messages that wait to be sent to its client. */
export class Player {
  /** messages and awards of the present answer */
  private frames: Uint8Array[] = []
  private awards: Uint8Array[] = []
  private last: Uint8Array[] = []
  /** chips that the player got for doubles during the present award: code -> count */
  private chips = new Map<number, number>()
  /** takes the awards while claims are gathered */
  private gathered: Reward[] | null = null
  /** kind -> ids of things that the player has lost since the client was started */
  private readonly gone = new Map<string, Set<Value>>()
  private readonly kept: KeptFields<State>
  isOnline = false
  /** when the client last sent a request or a ping */
  presentAt: number
  /** whether the client has just started and knows none of the player's values */
  hasJustStarted = true

  constructor(
    readonly world: World,
    state: State,
    /** rolls back the player's changes when an attempt fails */
    attempts = world.attempts,
  ) {
    const { role_id, seen } = state
    this.presentAt = seen
    const store = (write: () => string): void => {
      // copies of players, on which the client's rules are tried, are never stored
      if (world.players.get(role_id) === this) {
        world.store.save('players', String(role_id), write)
      }
    }
    this.kept = new KeptFields(attempts, state, store)
  }

  /** The player's state, for reading and changing. Each change is noticed. The object can't be cloned: use `copyState`. */
  get state(): State {
    return this.kept.value
  }

  /** The player's state, for reading only: objects that are read here needn't be saved. */
  get facts(): Facts<State> {
    return this.kept.facts
  }

  get json(): string {
    return this.kept.text
  }

  /** An object that is replaced by another one after each change of the player's state. */
  get mark(): object {
    return this.kept.mark
  }

  /** The player's state, each field as text; later changes don't affect the result. */
  get texts(): ReadonlyMap<string, string> {
    return this.kept.written
  }

  /** Returns a copy of the player's state. */
  copyState(): State {
    return readState(this.texts)
  }

  /** Returns a common record of the player's server. */
  common<Name extends keyof Commons>(name: Name): Commons[Name] {
    return this.world.common(name, this.facts.nid)
  }

  /** the number of awards that the present answer will show */
  get shown(): number {
    return this.awards.length
  }

  push<Id extends MessageId>(id: Id, body: Body<Id>): void {
    this.queue(this.frames, id, body)
  }

  private queue<Id extends MessageId>(queued: Uint8Array[], id: Id, body: Body<Id>): void {
    if (this.isOnline) {
      queued.push(this.written(id, body))
      this.world.attempts.onUndo(() => queued.pop())
    }
  }

  protected written<Id extends MessageId>(id: Id, body: Body<Id>): Uint8Array {
    return serverFrame(id, body, this.world.isZipped(id))
  }

  /** Sends a message after the awards of this answer. */
  pushLast<Id extends MessageId>(id: Id, body: Body<Id>): void {
    this.queue(this.last, id, body)
  }

  /** Ends the request and undoes all its changes. */
  refuse(tip: number, ...params: Value[]): never {
    throw new Refusal(tip, params.map(String))
  }

  get(type: number, key: number): number {
    return Number(this.facts.modules[type]?.[key] ?? 0)
  }

  text(type: number, key: number): string {
    return String(this.facts.modules[type]?.[key] ?? '')
  }

  /** Stores values of a module and sends them to the client. */
  set(type: number, values: { readonly [key: number]: Value }): void {
    const { modules } = this.state
    modules[type] = Object.assign(modules[type] ?? {}, values)
    this.pushModule(type, values, 0)
  }

  /**
   * Sends values of a module. `op` 1 replaces all values that the client holds: those that aren't sent return to the defaults of
   * the client's model. A model without defaults has taken the first values that it was sent for them.
   */
  pushModule(type: number, values: { readonly [key: number]: Value }, op: 0 | 1): void {
    // most roles belong to the cast, and each of them begins with hundreds of values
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

  /** Gives chips in place of a thing that the player has already; awards show these chips separately. */
  giveForDouble(chip: number, count: number): void {
    this.chips.set(chip, (this.chips.get(chip) ?? 0) + count)
    this.give([[chip, count]])
  }

  /** Takes plain items as a price; refuses if the player has too few. */
  pay(costs: readonly Reward[]): void {
    this.putUp(costs)
    this.spend(costs)
  }

  /** Takes things that may come back, such as a bid. They count as spent only after a call of `spend`. */
  putUp(costs: readonly Reward[]): void {
    for (const [code, count] of costs) {
      if (!(count >= 0) || this.count(code) < count) {
        this.refuse(Tip.lacksItem, this.world.nameOf(code))
      }
      this.give([[code, -count]])
    }
  }

  /** Reports that things which the player has put up are gone for good. */
  spend(costs: readonly Reward[]): void {
    for (const part of this.world.parts) {
      part.spent?.(this, costs)
    }
  }

  /** Gives rewards, and returns them as messages show them: with the chips that the player got for doubles. */
  gain(rewards: readonly Reward[]): Pick<Message<'Res_Award'>, 'data' | 'trans'> {
    this.chips.clear()
    this.give(rewards)
    return {
      data: rewards.map(([key, count]) => ({ key, value: String(count) })),
      trans: [...this.chips].map(([key, value]) => ({ key, value })),
    }
  }

  /** Gives rewards, which the client shows in the window of this award type. An absent player gets them later. */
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

  /** Makes claims and gives the rewards that they would award, without awarding them. Refused claims are left out. */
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

  /** Notes a loss that the client must hear of, also if it isn't connected at this moment. */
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

  /** Forgets all losses: a client that has just started has nothing to remove. */
  forgetLosses(): void {
    this.gone.clear()
  }

  /** Runs an action as one attempt: if it fails, all changes are undone and no client hears of them. */
  attempt(action: () => void): void {
    this.world.attempts.run(action)
  }

  /** Takes all waiting messages; awards come after the other messages. */
  takeFrames(): Uint8Array[] {
    const frames = [...this.frames, ...this.awards, ...this.last]
    this.frames = []
    this.awards = []
    this.last = []
    return frames
  }
}

/** Checks the count of a request: it must be a whole number above 0. */
export function wholeCount(player: Player, sent: Value): number {
  const count = Number(sent)
  return Number.isInteger(count) && count > 0 && count < LIMITS_OF_INT ? count : player.refuse(Tip.unknownRequest)
}
