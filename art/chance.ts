// Keeps count of the pictures that nobody chose: `npm run shot` tells which of them a screen shows.
import { hash } from './kit/svg'

const pictures = new Set<string>()
let current = ''

/** from now on what is left to chance belongs to this picture */
export function drawingBegins(name: string): void {
  current = name
}

export function leaveToChance(): void {
  pictures.add(current)
}

/** always the same for a name, but without a meaning */
export function byChance<T>(list: readonly T[], name: string): T {
  leaveToChance()
  return list[hash(name) % list.length] as T
}

/** What a table has for a name. A name that it doesn't know is left to chance, whatever it gets. */
export function told<T>(table: { readonly [name: string]: T | undefined }, name: string, otherwise: T): T {
  const found = table[name]
  if (found === undefined) {
    leaveToChance()
  }
  return found ?? otherwise
}

/** "bundle:path" of all that were drawn so far */
export const leftToChance = (): readonly string[] => [...pictures].sort()
