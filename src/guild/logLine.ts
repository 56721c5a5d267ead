import { asWords, type Rich } from '../ui'

/** A line of a log: names fill its gaps one after the other, whatever these are called. */
export function logLine(dec: string, names: readonly string[], mark?: (name: string) => Rich): string {
  const rest = names.values()
  return dec.replace(/\{\d\}/g, () => {
    const name = rest.next().value ?? ''
    return asWords(mark?.(name) ?? name)
  })
}
