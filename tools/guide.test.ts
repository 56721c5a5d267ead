// What the guides quote stands in the files that they name.
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

const GUIDES = ['ARCHITECTURE.md', 'src/ui/README.md', 'world/README.md']
const QUOTE = /```tsx?\n\/\/ (\S+)\n([\s\S]*?)```/g
/** what was left out */
const GAP = /^…$/m

const quotes = GUIDES.flatMap((guide) =>
  [...readFileSync(guide, 'utf8').matchAll(QUOTE)].map(([, file = '', words = '']) => ({ guide, file, words })),
)

test.each(quotes)('$guide quotes $file', ({ file, words }) => {
  const source = readFileSync(file, 'utf8')
  let from = 0
  for (const piece of words.split(GAP).map((one) => one.replace(/^\n|\n$/g, ''))) {
    const at = source.indexOf(piece, from)
    expect(at, `«${piece}» stands there, in this order`).toBeGreaterThanOrEqual(0)
    from = at + piece.length
  }
})

test('the guide quotes a whole feature', () => {
  expect(quotes.filter(({ guide }) => guide === 'ARCHITECTURE.md').length).toBeGreaterThan(7)
})
