// Limited-time events: the rules that each kind has.
import type { Ask } from '../proto'
import type { MessageBody } from '../src/app/registry'
import { cfg } from './config'
import type { Goods } from './handlers/charges'
import type { Player, Reward } from './Player'
import type { Race } from './races'
import { together } from './rewards'
import type { World } from './World'

/** An event of the calendar; each round is followed by the next one. */
export interface EventPlan {
  readonly id: number
  /** the event with the greatest weight has the first tab */
  readonly weight?: number
  readonly days: number
  /** the number of days for which the event has run when the world begins */
  readonly since?: number
  /** the event never runs again */
  readonly isOver?: boolean
  /** the number of rounds with different contents; then the contents repeat */
  readonly cycles?: number
  /** an item of this event that takes the place of the general prize */
  readonly prize?: number
}

export interface EventRound {
  readonly start: number
  readonly end: number
  readonly cycle: number
}

type Action = MessageBody<typeof Ask.eventAction>

/** The rules of a kind of events. An event's values are stored and sent as the module with the activity's id. */
export interface EventRules {
  readonly kind: number
  readonly plans: readonly EventPlan[]
  /** runs on each day of the event on which the player logs in */
  day?(player: Player, id: number): void
  /** runs before the event's values are sent to the player: updates them with changes that others have caused */
  catchUp?(player: Player, id: number): void
  act?(player: Player, id: number, action: Action): void
  /** the claims that the player has earned or paid for and not made; their awards come by mail when the event ends */
  unclaimed?(player: Player, id: number): readonly Omit<Action, 'id'>[]
  /** the claims of a day on which the player was there; those that he hasn't made are paid by mail when the day ends */
  ofDay?(player: Player, id: number): readonly Omit<Action, 'id'>[]
  /** an item that only counts towards the player's next claims */
  readonly points?: number
  /** runs when the player pays money during the event */
  charged?(player: Player, id: number, yuan: number): void
  /** runs when the player pays with things during the event */
  spent?(player: Player, id: number, costs: readonly Reward[]): void
  /** runs every minute of the event for each player online */
  minute?(player: Player, id: number): void
  /** the main prize that can be won; the event keeps records of wins, also of other players */
  wins?(world: World, id: number, nid: number): Reward | undefined
  /** the event that this one announces before it begins */
  announces?(id: number): number
  /** the event's own ranking, which is held and paid with the others */
  readonly race?: Race
  /** the ranking that belongs to the event; a player who opens the event is told his place in it */
  readonly ranking?: number
  /**
   * All charges of the event, each with the keys under which its purchases are counted, since they are forgotten at its end. Those
   * that can't be bought now are locked. `ordered` is the time of an order whose payment has come late.
   */
  sells?(player: Player, id: number, ordered?: number): { readonly [chargeId: number]: Goods | undefined }
}

declare module './Commons' {
  interface Commons {
    eventRounds: { [id: number]: EventRound }
  }
}

/** Notes that the player has paid or done something in the event, even if he doesn't have its icon yet. */
export function noteDeed({ state }: Player, id: number): void {
  const known = state.events?.[id]
  if (known) {
    known.isActive = true
  }
}

/** A table of the event. */
// biome-ignore lint/suspicious/noExplicitAny: each kind has tables of its own
export const eventTable = (id: number, name: string): any => cfg.getAct(id)?.get(name)

/** Gives rewards in the event's own award window. */
export const awardOf = (player: Player, id: number, rewards: readonly Reward[]): void => {
  if (rewards.length > 0) {
    player.award(id, together(rewards))
  }
}
