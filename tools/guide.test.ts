// Checks that the code in the guides is the same as in the files that they name, and that these names exist.
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { filesIn } from './files.mjs'

const FOLDERS = ['src', 'world', 'art', 'assets', 'proto', 'tools', 'bench', 'e2e']
const files = [...readdirSync('.'), ...FOLDERS.flatMap((folder) => filesIn(folder).map((file) => `${folder}/${file}`))]
const GUIDES = files.filter((file) => file.endsWith('.md'))
/**
 * Only a block that begins with a path in a comment is compared with a file.
 */
const QUOTE = /```tsx?\n\/\/ (\S+)\n([\s\S]*?)```/g
/** marks left-out lines */
const GAP = /^…$/m
/**
 * A match fills one group, a block or inline code; the other is undefined and needs a default.
 */
const CODE = /```tsx?\n([\s\S]*?)```|`([^`\n]+)`/g
const FILE = /[\w./-]+\.(?:tsx?|mjs|md)\b/g
/**
 * Names have at least four characters: `keptNote` is looked up, `cut` isn't.
 */
const NAME = /\b[A-Za-z_$][\w$]{3,}/g

const quotes = GUIDES.flatMap((guide) =>
  [...readFileSync(guide, 'utf8').matchAll(QUOTE)].map(([, file = '', words = '']) => ({ guide, file, words })),
)

test.each(quotes)('$guide quotes $file', ({ file, words }) => {
  const source = readFileSync(file, 'utf8')
  let from = 0
  for (const piece of words.split(GAP).map((one) => one.replace(/^\n|\n$/g, ''))) {
    const at = source.indexOf(piece, from)
    expect(at, `«${piece}» stands there, in this order`).toBeGreaterThanOrEqual(0)
    // The next piece is sought behind this one, so pieces in the wrong order fail.
    from = at + piece.length
  }
})

test('the guide quotes a whole feature', () => {
  expect(quotes.filter(({ guide }) => guide === 'ARCHITECTURE.md').length).toBeGreaterThan(7)
})

test('files and names in the guides exist', () => {
  const sources = files.filter((file) => /\.(tsx?|mjs|html|json)$/.test(file) && file !== 'package-lock.json')
  // Paths count too, because a quoted `tools/globs.mjs` also yields the names tools and globs.
  const names = new Set(
    [...files, ...sources.map((file) => readFileSync(file, 'utf8'))].flatMap((text) => text.match(NAME)),
  )
  // A guide may leave out leading folders: `globs.mjs` finds tools/globs.mjs, but `lobs.mjs`
  // doesn't.
  const isThere = (file: string) => files.some((one) => one === file || one.endsWith(`/${file}`))
  const gone = GUIDES.flatMap((guide) =>
    [...readFileSync(guide, 'utf8').matchAll(CODE)].flatMap(([, long = '', short = '']) => {
      // Words in line comments are prose, which need not occur in any source.
      const code = (long + short).replace(/\/\/.*/g, '')
      const missing = [
        ...(code.match(FILE) ?? []).filter((one) => !isThere(one)),
        ...(code.match(NAME) ?? []).filter((one) => !names.has(one)),
      ]
      return missing.map((one) => `${guide}: ${one}`)
    }),
  )
  // If no guides were found, nothing would be missing and the next check would pass.
  expect(GUIDES.length).toBeGreaterThan(10)
  expect(gone).toEqual([])
})
