const LONG = 100

/** Cuts a long text at line breaks into pieces that labels can hold. */
export function cutText(text: string): string[] {
  const pieces: string[] = []
  let rest = text
  let gathered = ''
  do {
    const at = rest.indexOf('\n')
    if (at < 0) {
      break
    }
    const breaks = /^\n+/.exec(rest.slice(at))?.[0] ?? ''
    gathered += rest.slice(0, at) + breaks
    rest = rest.slice(at + breaks.length)
    if (gathered.length > LONG) {
      pieces.push(gathered.slice(0, -1))
      gathered = ''
    }
  } while (rest.length > LONG)
  return [...pieces, gathered.replace(/\n$/, ''), rest].filter((piece) => piece !== '')
}
