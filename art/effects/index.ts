// Effects that screens name by number: what the files beside this one tell.
import type { Effects, Shown } from '../shown'

const files = import.meta.glob('./*.ts', { eager: true })

const KNOWN: Effects = Object.assign({}, ...Object.values(files).map((file) => (file as { effects: Effects }).effects))

export function knownEffect(id: number): Shown | undefined {
  const shown = KNOWN[id]
  return typeof shown === 'function' ? shown() : shown
}
