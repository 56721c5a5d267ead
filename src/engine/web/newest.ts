/** milliseconds after which a server that says nothing can't be reached */
const PATIENCE = 5000
/** tells the game's own page from a login page that a network puts in its place */
const OWN = 'id="game"'

/**
 * Whether the game's page names another program by now than the one that runs, which is this file, or other assets. An error
 * when the page can't be had.
 */
export async function isOutdated(program: string): Promise<boolean> {
  const patience = new AbortController()
  const timer = setTimeout(() => patience.abort(), PATIENCE)
  try {
    const answer = await fetch(location.href, { cache: 'no-store', signal: patience.signal })
    const page = await answer.text()
    const [file = ''] = /[^/?]+(?=\?|$)/.exec(program) ?? []
    if (!answer.ok || !page.includes(OWN)) {
      throw new Error(`the game's page isn't there: ${answer.status}`)
    }
    const assets = document.querySelector<HTMLElement>('#game')?.dataset.release ?? ''
    return !page.includes(file) || !page.includes(assets)
  } finally {
    clearTimeout(timer)
  }
}
