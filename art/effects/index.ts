// Effects that screens load by number, from the files beside this one.
import { declared } from '../declared'
import type { Effects, Shown } from '../shown'

const KNOWN: Effects = declared(import.meta.glob('./*.ts', { eager: true }), 'effects')

/** a release must have all of them, because the code computes some numbers from the quality */
export const effectCodes = (): string[] => Object.keys(KNOWN)

export function knownEffect(id: number): Shown | undefined {
  const shown = KNOWN[id]
  return typeof shown === 'function' ? shown() : shown
}
