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

/** What a player has done: a request that was honoured. */
export type Deed = {
  readonly [Id in keyof Messages]: { readonly id: Id; readonly body: Messages[Id] }
}[keyof Messages]

export interface WebRequest {
  /** what follows the base address of the service */
  readonly path: string
  readonly query: URLSearchParams
  /** of a POST with a JSON body */
  // biome-ignore lint/suspicious/noExplicitAny: outside input; who reads it checks it
  readonly body: any
  /** host and port under which the client has found the world */
  readonly host: string
}
/** What a player has earned and not claimed. */
export interface Owed {
  /** what it was for, as players know it */
  readonly name: string
  /** as he would claim it; what isn't due is refused */
  readonly claims: readonly (() => void)[]
  /** a thing that only counts towards the claims that follow, and is of no use in a letter */
  readonly points?: number
}

/** undefined: there is no such thing */
export type WebService = (world: World, request: WebRequest) => unknown

/** What one feature adds to the game server. */
export interface WorldPart {
  readonly name: string
  /** How things that belong to nobody begin: guilds, auctions, chat. */
  readonly commons?: Beginnings
  /** Makes ready what takes long at its first use: the world does so before its first player comes. */
  prepare?(): void
  /** Runs once for every player, also for those who are older than the part. */
  begin?(player: Player): void
  /** Runs before a player's next day begins: what still belongs to the one before. */
  dayEnds?(player: Player): void
  /** Runs when a player's day begins: at his first login of it, or at midnight. */
  day?(player: Player): void
  /** Work out and keep what `login` will ask for, where that takes long: each in a turn of its own, and nothing changes. */
  foresee?: readonly ((player: Player) => void)[]
  /** Pushes what a player must know after every login. */
  login?(player: Player): void
  /** What he needn't wait for: each runs in a turn of its own once he is in. */
  entered?: readonly ((player: Player) => void)[]
  /**
   * What `login` tells is for screens alone: no strength and no fight depends on it, so that whoever works these out can
   * do without. Worth saying where there is much to tell.
   */
  readonly isOnlyShown?: true
  /** What others see of a role besides its looks; the feature declares it in `FaceOfFeatures`. */
  face?(role: Player): Partial<FaceOfFeatures>
  /** Runs every second for every player online. */
  second?(player: Player): void
  /** Runs in the second after something of a player online has changed, and when he has come. */
  changed?(player: Player): void
  /** Runs at every sign of life that his client gives: a line that is open may be dead for long. */
  heard?(player: Player): void
  /**
   * Runs for the whole world, whoever is there: at every full minute or hour, or at midnight. After a pause it runs once
   * for each time that was missed, and `world.now()` is that time; of minutes long past only each tenth counts.
   */
  readonly clock?: Ticks
  /**
   * The clock was ahead, and has been put right. All moments and days that are kept have gone back with it; what belongs to
   * a certain week or round has to look which one it is.
   */
  putBack?(world: World): void
  /**
   * Does one piece of what the clock has left to do for many, and tells whether there was any: between two pieces the
   * world answers others.
   */
  later?(world: World): boolean
  /** Hears of every request that was honoured, whoever answered it; a refusal here undoes it. */
  did?(player: Player, deed: Deed): void
  /** What a module holds for a player until he claims it: it comes by mail before `conclude` clears the module. */
  owes?(player: Player, module: number): Owed | undefined
  /** Somebody who is away was awarded things, which he hasn't got yet. */
  absent?(player: Player, things: readonly Reward[]): void
  /** Hears of all that tasks and rankings count, when it has come about. */
  achieved?(player: Player, measure: Measure, count: number): void
  /** Hears of every price that was paid with things. */
  spent?(player: Player, costs: readonly Reward[]): void
  /** Runs before a player leaves his guild, whoever wants it: what he has earned there and not claimed comes by mail. */
  leavesGuild?(player: Player): void
  /** Hears that the player has saved a line-up. */
  linedUp?(player: Player, formationId: number): void
  /** Hears that two partners have taken over each other's growth. */
  swapped?(player: Player, partner: number, other: number): void
  /** type of a leaderboard (`RankEnum.Type`) -> what counts in it */
  readonly ranks?: { readonly [type: number]: Ranking | RankRows }
  /** kind of an item code, or a whole code -> how the player gets such things */
  readonly gives?: { readonly [kindOrCode: number]: (player: Player, code: number, count: number) => void }
  /** kind of a collectible -> chips that a new one of this code takes */
  readonly chips?: { readonly [kind: number]: (code: number) => number }
  readonly requests?: Requests
  /** Requests that are honoured only when the world was started for developers. */
  readonly commands?: Requests
  /** first word of a developer's command text -> what it does with the other words */
  readonly texts?: { readonly [word: string]: (player: Player, words: readonly string[]) => void }
  /** How it sells a charge; undefined for one that isn't its own, or not for sale now. */
  sells?(player: Player, row: ChargeConfigRow): Goods | undefined
  /** Hears of every charge that was sold, and how it was paid. */
  sold?(player: Player, sale: Sale): void
  /** Hears of all money that was paid. `isToday`: else on a day on which he never came, and which counts for itself. */
  charged?(player: Player, yuan: number, isToday: boolean): void
  /** path of a web service -> its answer; a path that ends in "/" takes all below it */
  readonly services?: { readonly [path: string]: WebService }
  /** ids of long messages that travel compressed */
  readonly zipped?: readonly number[]
}

const parts = new WeakSet<object>()

export function part(own: WorldPart): WorldPart {
  parts.add(own)
  return own
}

export const isPart = (one: unknown): one is WorldPart => parts.has(one as object)
