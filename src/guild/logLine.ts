import { asWords, type Rich } from '../ui'

/** Fills the gaps of a log's text with the names, one after the other; the numbers in the gaps don't matter. */
export function logLine(dec: string, names: readonly string[], mark?: (name: string) => Rich): string {
  const rest = names.values()
  return dec.replace(/\{\d\}/g, () => {
    const name = rest.next().value ?? ''
    return asWords(mark?.(name) ?? name)
  })
}
