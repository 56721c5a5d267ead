// Descriptions of effects: a movement and a colour.
import { EFFECTS, type EffectName, type TONES } from './rig/effects'
import type { Effect } from './rig/effects/kind'
import { headline, prize } from './rig/effects/signs'

export type Tone = keyof typeof TONES

export interface Shown {
  readonly effect: Effect
  readonly tone?: Tone
  /** picture pixels for each logical one */
  readonly detail?: number
}

/** id -> effect; effects that take long to draw are functions, called on the first request */
export type Effects = { readonly [id: number]: Shown | (() => Shown) }

export const of = (name: EffectName, tone?: Tone): Shown => ({ effect: EFFECTS[name], ...(tone && { tone }) })
export const won = (words: string): Shown => ({ effect: headline(words, true), tone: 'gold' })
export const lost = (words: string): Shown => ({ effect: headline(words, false), tone: 'sky' })
export const PRIZE: Shown = { effect: prize, tone: 'gold' }
