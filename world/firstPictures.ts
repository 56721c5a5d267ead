// Pictures of a new player's first minutes, made by `npm run first`: they are served until the drawing process is ready.
import shown from '../art/first/shown.json'
import { type Found, fileIn } from './files'

type Rows = { readonly [name: string]: readonly [file: string, size: object] }

const rows = new Map(Object.entries(shown as unknown as Rows))
const given = new Map<string, Found>()

export async function firstPicture(name: string): Promise<Found | undefined> {
  const [file, size] = rows.get(name) ?? []
  const found = file && (await fileIn('art/first', file))
  if (!found) {
    return undefined
  }
  const picture = { ...found, headers: { 'x-picture': JSON.stringify(size) } }
  given.set(name, picture)
  return picture
}

/** Ends the use of these pictures. Returns whether a page has got a picture whose drawing has changed since. */
export async function endFirst(draw: (name: string) => Promise<Found | undefined>): Promise<boolean> {
  rows.clear()
  const seen = [...given]
  given.clear()
  const now = await Promise.all(seen.map(([name]) => draw(name)))
  return seen.some(([, { body }], i) => !Buffer.from(body).equals(Buffer.from(now[i]?.body ?? '')))
}
