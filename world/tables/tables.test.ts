import { readdirSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { expect, test } from 'vitest'
import { cfg } from '../config'

/** cfg.get('Prop').get('Drop'), whatever stands between */
const LOOKUP = /cfg\s*\.get\('(\w+)'\)\s*[?!]?\s*\.get\('(\w+)'/g

test('the world has every game table that the client looks into', () => {
  const files = readdirSync('src', { recursive: true }).map(String)
  const sources = files.filter((file) => /\.tsx?$/.test(file) && !file.endsWith('.test.ts'))
  const missing = sources.flatMap((file) =>
    [...readFileSync(path.join('src', file), 'utf8').matchAll(LOOKUP)]
      .filter(([, table, subTable]) => !cfg.get(table as never)?.has(subTable as string))
      .map(([, table, subTable]) => `${table}.${subTable} (src/${file})`),
  )
  expect([...new Set(missing)]).toEqual([])
})
