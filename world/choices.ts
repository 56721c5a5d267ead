// The player's choices for the contents of packs. A payment may arrive after he has changed them.
import { DAY } from '../src/app/spans'
import type { Player } from './Player'

declare module './Player' {
  interface State {
    /** choices of the last day that the player has replaced, the oldest first */
    pastChoices?: readonly PastChoice[]
  }
}

interface PastChoice {
  readonly module: number
  readonly key: number
  /** 0 for none */
  readonly value: number
  readonly until: number
}

/** Stores the player's choice, and keeps the one that it replaces for payments that are still on their way. */
export function choose(player: Player, module: number, key: number, value: number): void {
  const now = player.world.now()
  const recent = (player.facts.pastChoices ?? []).filter(({ until }) => now - until < DAY)
  player.state.pastChoices = [...recent, { module, key, value: player.get(module, key), until: now }]
  player.set(module, { [key]: value })
}

/** Returns the choice that a pack brings that was ordered at this time. */
export function chosenAt(player: Player, module: number, key: number, ordered: number): number {
  const then = player.facts.pastChoices?.find((one) => one.module === module && one.key === key && one.until > ordered)
  // nothing was chosen before: the order is from an earlier round, whose values the module has again while it is delivered
  return then?.value || player.get(module, key)
}
