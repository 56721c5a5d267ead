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

/** "bundle:path" of all that were drawn so far */
export const leftToChance = (): readonly string[] => [...pictures].sort()
