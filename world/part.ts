import type { ChargeConfigRow } from '../src/app/cfg/rows'
import type { Messages } from '../src/app/registry'
import type { Beginnings } from './Commons'
import type { FaceOfFeatures } from './faces'
import type { Goods, Sale } from './handlers/charges'
import type { Measure } from './measures'
import type { Player, Reward } from './Player'
import type { Ranking, RankRows } from './ranks'
import type { World } from './World'
import type { Ticks } from './WorldClock'

export type Requests = {
  // biome-ignore lint/suspicious/noConfusingVoidType: plain void would take any value, and an answer given back is lost
  readonly [Id in keyof Messages]?: (player: Player, body: Messages[Id]) => void | undefined
}

/** A request of a player that was answered without a refusal. */
export type Deed = {
  readonly [Id in keyof Messages]: { readonly id: Id; readonly body: Messages[Id] }
}[keyof Messages]

export interface WebRequest {
  /** the rest of the path after the service's base address */
  readonly path: string
  readonly query: URLSearchParams
  /** the JSON body of a POST */
  // biome-ignore lint/suspicious/noExplicitAny: outside input, which each service checks
  readonly body: any
  /** host and port under which the client has reached the world */
  readonly host: string
}
/** Claims that a player has earned and not made. */
export interface Owed {
  /** the name of the source, as players know it */
  readonly name: string
  /** the player's claims in their order; claims that aren't due are refused */
  readonly claims: readonly (() => void)[]
  /** items that only count towards the claims that follow, and are of no use in a mail */
  readonly points?: readonly number[]
}

/** returns undefined if the thing that was asked for doesn't exist */
export type WebService = (world: World, request: WebRequest) => unknown

/** The handlers and rules that one feature adds to the world. */
export interface WorldPart {
  /**
   * Never rename a part that has `begin`: players' records note by this name that it has run. Under a new name it would run
   * again and overwrite their values.
   */
  readonly name: string
  /** The first values of common records: guilds, auctions, chat. */
  readonly commons?: Beginnings
  /** Prepares slow things before their first use; runs before the world's first player comes. */
  prepare?(): void
  /** Runs once for every player, also for players who are older than the part. */
  begin?(player: Player): void
  /** Runs before a player's next day begins, for things that belong to the old day. */
  dayEnds?(player: Player): void
  /** Runs when a player's day begins: at midnight, or at his first login of the day. */
  day?(player: Player): void
  /** Do slow calculations whose results `login` needs. They run one by one and change nothing. */
  foresee?: readonly ((player: Player) => void)[]
  /** Sends the values that a player's client needs after every login. */
  login?(player: Player): void
  /** Send messages for which the player needn't wait. They run one by one after his login. */
  entered?: readonly ((player: Player) => void)[]
  /**
   * Says that the messages of `login` are only for screens: no strength and no fight depends on them, so the stand-in leaves
   * them out. Worth setting where `login` sends much.
   */
  readonly isOnlyShown?: true
  /** Adds fields to the data that other players see; the feature declares them in `FaceOfFeatures`. */
  face?(role: Player): Partial<FaceOfFeatures>
  /** Runs every second for every player online. */
  second?(player: Player): void
  /** Runs after a login, and in the second after a change of the state of a player online. */
  changed?(player: Player): void
  /** Runs at every message from the player's client, which proves that the connection is alive. */
  heard?(player: Player): void
  /**
   * Runs for the whole world at every full minute or hour, or at midnight, also when no player is online. After a pause it
   * runs once for each time that was missed, and `world.now()` is that time; of minutes long past only every tenth runs.
   */
  readonly clock?: Ticks
  /**
   * Does one piece of work that `clock` has left for later. Returns whether there was any. The world answers requests between
   * two pieces.
   */
  later?(world: World): boolean
  /**
   * Runs after every request that was answered without a refusal, also those of other parts; a refusal here undoes the
   * request.
   */
  did?(player: Player, deed: Deed): void
  /**
   * Returns the claims that a module holds for a player: they are paid by mail before `conclude` clears the module. `isLate`:
   * the module has ended already, and a late payment has opened claims in its former state.
   */
  owes?(player: Player, module: number, isLate?: boolean): Owed | undefined
  /** Returns whether one of this part's events runs that needs the thing; undefined for things of other parts. */
  isInSeason?(player: Player, item: number): boolean | undefined
  /** Runs when a player who is away is awarded things, which he hasn't got yet. */
  absent?(player: Player, things: readonly Reward[]): void
  /** Runs after a deed that tasks and rankings count. */
  achieved?(player: Player, measure: Measure, count: number): void
  /** Runs after every price that a player has paid with things. */
  spent?(player: Player, costs: readonly Reward[]): void
  /**
   * Runs before a privilege card ends, also for an absence in which it has ended: what has gathered until that time keeps the
   * card's rate and limit.
   */
  cardEnds?(player: Player, until: number): void
  /** Runs before a player leaves his guild for any reason, to send him by mail the rewards that he hasn't claimed there. */
  leavesGuild?(player: Player): void
  /** Runs after the player has saved a line-up. */
  linedUp?(player: Player, formationId: number): void
  /** Runs after two partners have exchanged their growth. */
  swapped?(player: Player, partner: number, other: number): void
  /** type of a leaderboard (`RankEnum.Type`) -> its rules */
  readonly ranks?: { readonly [type: number]: Ranking | RankRows }
  /** kind of an item code, or a whole code -> the function that gives such things to the player */
  readonly gives?: { readonly [kindOrCode: number]: (player: Player, code: number, count: number) => void }
  /** kind of a collectible -> the number of chips that a new one with this code costs */
  readonly chips?: { readonly [kind: number]: (code: number) => number }
  readonly requests?: Requests
  /** Requests that are allowed only in a world for developers. */
  readonly commands?: Requests
  /** first word of a developer's command -> the function that gets the other words */
  readonly texts?: { readonly [word: string]: (player: Player, words: readonly string[]) => void }
  /**
   * Returns the goods of a charge; undefined for another part's charge, or for one that isn't for sale now. `ordered` is the
   * time at which the player has ordered it.
   */
  sells?(player: Player, row: ChargeConfigRow, ordered: number): Goods | undefined
  /** Runs after every charge that was sold; the sale says how it was paid. */
  sold?(player: Player, sale: Sale): void
  /**
   * Runs after each payment of money. `isToday` is false for a day on which the player never logged in, which counts
   * separately.
   */
  charged?(player: Player, yuan: number, isToday: boolean): void
  /** path of a web service -> its answer; a path that ends in "/" stands for all paths below it */
  readonly services?: { readonly [path: string]: WebService }
  /** ids of long messages that are sent compressed */
  readonly zipped?: readonly number[]
}

const parts = new WeakSet<object>()

export function part(own: WorldPart): WorldPart {
  parts.add(own)
  return own
}

export const isPart = (one: unknown): one is WorldPart => parts.has(one as object)
