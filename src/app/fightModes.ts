// Kinds of fights: a feature lists in its `fights` how its fights differ from others; most need no entry.
import type { Rich } from '../framework/rich'
import type { ItemPair } from './cfg/rows'
import { fightModes, type ViewName, type Words } from './registry'

/** Begins a fight. Null when there is none; the player has then been told why. */
export type NextFight = (() => void) | null

/** `data` is the value that the fight was started with for its result window (`viewData`), if any. */
export interface FightMode {
  // while it is shown
  /** one strong foe: the bar above shows the HP that it has left, or the damage on the way to the next award */
  readonly isAgainstBoss?: boolean
  /** up to this floor a fight can't be skipped before this round */
  skipLimits?(): readonly [floor: number, round: number] | undefined
  /** where it is kept (`StorageKey`) whether these fights skip themselves */
  readonly autoSkipKey?: string
  /** while it is on, the next fight follows on the same scene, in place of a result */
  readonly chain?: { isOn(): boolean; goOn(fightType: string, batch: number, isSkipped: boolean): void }

  // how it ends
  /** something else to do before the result is shown; awards that it returns take the place of the fight's own */
  // biome-ignore lint/suspicious/noExplicitAny: `ext` is what the feature itself has given the fight to be shown
  settle?(isWon: boolean, ext: any): readonly ItemPair[] | undefined
  /** in place of the common windows; a feature that starts its fights with commands names them there */
  readonly windows?: { readonly won: ViewName; readonly lost: ViewName }

  // texts of the result window
  /** floor or chapter, behind the mode's name */
  place?(data: object): string
  /** in place of the awards of a victory that has brought none */
  readonly noAwards?: keyof Words
  /** of several battles a defeat shows the last one only */
  readonly showsLastDefeat?: boolean
  /** after a defeat: how far the player is */
  progress?(fight: { readonly batch: number; readonly maxBatch: number }): string | Rich
  /** after a defeat: the stamina for another try */
  stamina?(): Rich

  // the next fight
  /** the button that goes on after a victory; `start` may still find that the next fight isn't open */
  readonly onward?: { isThere(): boolean; start(): NextFight }
  /** the button for another try after a defeat */
  retry?(data: object): NextFight
  /** options for the line-up page that the advice after a defeat opens */
  lineUp?(data: object): object
  /** set by modes in which a round is fought to its end with the same line-up, or with the growth of its beginning */
  readonly keeps?: 'lineUp' | 'growth'
  /** whether a partner can still fight, in modes where partners keep their wounds */
  canFight?(partner: number): boolean
  /** the page after the result, in place of the one on which the fight began */
  readonly page?: ViewName
  /** where the mode wants the player to be besides; `goesOn`: on the way to another page, which a window would cover */
  leadBack?(goesOn: boolean): void
}

/** The entry of the feature to which these fights belong. */
export const fightModeOf = (fightType: string): FightMode => fightModes[fightType] ?? {}
