// Limited-time events: what each kind brings.
import type { Ask } from '../proto'
import type { MessageBody } from '../src/app/registry'
import { cfg } from './config'
import type { Goods } from './handlers/charges'
import type { Player, Reward } from './Player'
import { together } from './rewards'
import type { World } from './World'

/** An event of the calendar; when it is over it begins anew. */
export interface EventPlan {
  readonly id: number
  /** the weightiest has the first tab */
  readonly weight?: number
  readonly days: number
  /** days that it has been running when the world begins */
  readonly since?: number
  /** it runs no more */
  readonly isOver?: boolean
  /** so many rounds have contents of their own; then they come again */
  readonly cycles?: number
  /** thing of its own that takes the place of the general prize */
  readonly prize?: number
}

export interface EventRound {
  readonly start: number
  readonly end: number
  readonly cycle: number
}

type Action = MessageBody<typeof Ask.eventAction>

/** What a kind of events does; its values are kept and told as the module of the activity's id. */
export interface EventRules {
  readonly kind: number
  readonly plans: readonly EventPlan[]
  /** a day of the event on which the player is there */
  day?(player: Player, id: number): void
  /** before he is told all that the event holds: what others have changed goes into his values */
  catchUp?(player: Player, id: number): void
  act?(player: Player, id: number, action: Action): void
  /** what he could still ask for, and has paid for: it comes by mail when the event ends */
  unclaimed?(player: Player, id: number): readonly Omit<Action, 'id'>[]
  /** a thing that only counts towards what he claims next */
  readonly points?: number
  /** money came in while the event ran */
  charged?(player: Player, id: number, yuan: number): void
  /** things were paid for something while the event ran */
  spent?(player: Player, id: number, costs: readonly Reward[]): void
  /** a minute of the event, for everybody online */
  minute?(player: Player, id: number): void
  /** what somebody may win: the event keeps records of it, in which others appear, too */
  wins?(world: World, id: number, nid: number): Reward | undefined
  /** another event that it tells of, before that begins */
  announces?(id: number): number
  /** the ranking beside which it stands: who opens it hears his place there */
  readonly ranking?: number
  /** charges that it sells, each with the keys under which its purchases count */
  sells?(player: Player, id: number): { readonly [chargeId: number]: Goods | undefined }
}

declare module './Commons' {
  interface Commons {
    eventRounds: { [id: number]: EventRound }
  }
}

/** He has paid or done something there, whether he has come as far as its icon or not. */
export function noteDeed({ state }: Player, id: number): void {
  const known = state.events?.[id]
  if (known) {
    known.isActive = true
  }
}

/** A table of the event. */
// biome-ignore lint/suspicious/noExplicitAny: each kind has tables of its own
export const eventTable = (id: number, name: string): any => cfg.getAct(id)?.get(name)

/** Shows it as the event wants to. */
export const awardOf = (player: Player, id: number, rewards: readonly Reward[]): void => {
  if (rewards.length > 0) {
    player.award(id, together(rewards))
  }
}
