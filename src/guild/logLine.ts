import { escapeRich } from '../ui'

/** A line of a log: names fill its gaps one after the other, whatever these are called. */
export function logLine(dec: string, names: readonly string[], mark = (name: string): string => name): string {
  const rest = names.values()
  return dec.replace(/\{\d\}/g, () => mark(escapeRich(rest.next().value ?? '')))
}
