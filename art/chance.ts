// Counts the pictures chosen by chance: `npm run shot` names those that a screen shows.
import { hash } from './kit/svg'

const pictures = new Set<string>()
let current = ''

/** Begins a picture: later choices by chance are counted for this name. */
export function drawingBegins(name: string): void {
  current = name
}

export function leaveToChance(): void {
  pictures.add(current)
}

/** Chooses from a list by a name, always the same for the same name. */
export function chosen<T>(list: readonly T[], name: string): T {
  return list[hash(name) % list.length] as T
}

/** The same for a picture that should have a meaning, and has none yet: it is counted as left to chance. */
export function byChance<T>(list: readonly T[], name: string): T {
  leaveToChance()
  return chosen(list, name)
}

/**
 * Returns the table's value for a name. For an unknown name it returns the default and counts the picture as left to chance.
 */
export function told<T>(table: { readonly [name: string]: T | undefined }, name: string, otherwise: T): T {
  const found = table[name]
  if (found === undefined) {
    leaveToChance()
  }
  return found ?? otherwise
}

/** Returns "bundle:path" of all pictures left to chance so far. */
export const leftToChance = (): readonly string[] => [...pictures].sort()
