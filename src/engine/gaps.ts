const told = new Set<string>()
/** names that are told at once */
const MOST = 20

/** Reports missing and useless entries of asset files, each once. The log takes it over. */
export const gaps = {
  tell(text: string): void {
    console.warn(text)
  },

  report(text: string): void {
    if (!told.has(text)) {
      told.add(text)
      gaps.tell(text)
    }
  },
}

/** names that a file has, to help with a misspelt one */
export function someOf(names: Iterable<string>): string {
  const all = [...names]
  return all.length > MOST ? `${all.slice(0, MOST).join(', ')} …` : all.join(', ')
}
