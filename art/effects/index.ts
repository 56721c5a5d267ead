// Effects that screens name by number: what the files beside this one tell.
import type { Effects, Shown } from '../shown'

const files = import.meta.glob('./*.ts', { eager: true })

const KNOWN: Effects = Object.assign({}, ...Object.values(files).map((file) => (file as { effects: Effects }).effects))

/** a release has to bring them all: code counts some by quality */
export const effectCodes = (): string[] => Object.keys(KNOWN)

export function knownEffect(id: number): Shown | undefined {
  const shown = KNOWN[id]
  return typeof shown === 'function' ? shown() : shown
}
