// Writes art/kit/silhouettes.ts, with the shapes that the icon table names. It needs this package: npm install --no-save
// @iconify-json/game-icons
import { readFileSync, writeFileSync } from 'node:fs'

const SET = 'node_modules/@iconify-json/game-icons/icons.json'
const TABLE = 'art/kit/icon-table.ts'
const OUT = 'art/kit/silhouettes.ts'

const { icons } = JSON.parse(readFileSync(SET, 'utf8')) as { icons: Record<string, { body: string }> }
/**
 * The first character may be neither a quote nor an asterisk, so empty names and names that begin
 * with an asterisk are passed over.
 */
const names = [...readFileSync(TABLE, 'utf8').matchAll(/icon\('([^'*][^']*)'/g)].map(([, name = '']) => name)
/**
 * A shape that is named twice is written once, and sorting makes the result independent of the
 * table's order.
 */
const lines = [...new Set(names)].sort().map((name) => {
  const body = icons[name]?.body
  // Thrown before anything is written, so an unknown name leaves the old file as it was.
  if (body === undefined) {
    throw new Error(`${TABLE}: the set has no "${name}"`)
  }
  // The body stands between single quotes here, and one inside it would end the string early.
  return `  '${name}': '${body.replaceAll("'", '"')}',`
})
const head = '// Written by tools/silhouettes.ts. Silhouettes: game-icons.net, CC BY 3.0.\n'
writeFileSync(OUT, `${head}export const SILHOUETTES: Record<string, string> = {\n${lines.join('\n')}\n}\n`)
console.log(`${lines.length} silhouettes`)
