/*
 * Checks the finished tables as a whole, against the sources and against each other. The first
 * tests read source files as text and search them for tip ids and table lookups, so they see only
 * what is written out literally, not names or ids computed at run time. The others walk through
 * the rows for feast looks, placeholders, sweep awards and prices. Most gather the offenders in a
 * list and expect it to be empty, so a failure names them.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { filesIn } from '../../tools/files.mjs'
import { cfg } from '../config'
import { allTables, eventTables } from './index'
import { rareLookItems } from './role/looks'

/** finds cfg.get('Prop').get('Drop'), with anything between the two calls */
const LOOKUP = /cfg\s*\.get\('(\w+)'\)\s*[?!]?\s*\.get\('(\w+)'/g

/** Ids of the tips that toasts show. */
const TIP = /\b90[01]\d{3}\b/g

const sources = filesIn('src').filter((file) => /\.tsx?$/.test(file) && !file.endsWith('.test.ts'))
const textOf = (file: string) => readFileSync(`src/${file}`, 'utf8')

test('every tip that the client names has a text', () => {
  const tips = cfg.get('Tips').get('Tips')
  const ids = new Set(sources.flatMap((file) => textOf(file).match(TIP) ?? []))
  // Without a lower bound, a search that found nothing would let the next check pass on an empty
  // list.
  expect(ids.size).toBeGreaterThan(30)
  expect([...ids].filter((id) => !tips.get(Number(id))?.dec)).toEqual([])
})

test('every tip that the world sends has a row, and each row says how the tip is shown', () => {
  const tips = cfg.get('Tips').get('Tips')
  const named = new Set(
    ['world/handlers', 'world/tables'].flatMap((folder) =>
      filesIn(folder)
        .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
        .flatMap((file) => readFileSync(`${folder}/${file}`, 'utf8').match(TIP) ?? []),
    ),
  )
  expect(named.size).toBeGreaterThan(200)
  expect([...named].filter((id) => !tips.get(Number(id)))).toEqual([])
  // A tip without tips_type is listed with its text, to be found quickly.
  expect(tips.values.filter(({ tips_type }) => !tips_type).map(({ id, dec }) => [id, dec])).toEqual([])
})

test('the world has every game table that the client reads', () => {
  // Each entry names the table and the file that reads it; the set below drops repeats within one
  // file.
  const missing = sources.flatMap((file) =>
    [...textOf(file).matchAll(LOOKUP)]
      .filter(([, table, subTable]) => !cfg.get(table as never)?.has(subTable as string))
      .map(([, table, subTable]) => `${table}.${subTable} (src/${file})`),
  )
  expect([...new Set(missing)]).toEqual([])
})

test('each look that only feasts give is given by a feast', () => {
  // These tables describe the looks themselves. Left in, an item's own row would count as a place
  // that gives it.
  const offers = allTables.filter(
    ({ table, subTable }) => !(table === 'Image' || (table === 'Prop' && subTable === 'Prop')),
  )
  const told = JSON.stringify([...offers, ...eventTables])
  // a look alone is only shown there
  const missing = [...rareLookItems].filter((item) => !told.includes(`${item}`))
  expect([rareLookItems.size > 5, missing]).toEqual([true, []])
})

test("a task's text shows its target at {0}, as all others in its list do", () => {
  // Wrong is a text with {1} to {9} but without {0}. A placeholder of two digits, such as {99},
  // doesn't match.
  const isMisspelt = (text: string) => /\{[1-9]\}/.test(text) && !text.includes('{0}')
  const misspelt = [...allTables, ...eventTables].flatMap(({ table, subTable, rows }) => {
    const cells: unknown[] = Array.isArray(rows) ? rows.flatMap((row) => Object.values(row)) : []
    const texts = cells.filter((cell) => typeof cell === 'string')
    // A table is judged only if some text in it uses {0}; others may count their placeholders in
    // their own way.
    return texts.some((text) => text.includes('{0}'))
      ? texts.filter(isMisspelt).map((text) => [table, subTable, text])
      : []
  })
  expect(misspelt).toEqual([])
})

test('a sweep of a later floor brings no less than one of an earlier floor', () => {
  const [demons, camps, souls] = [cfg.get('DemonKing'), cfg.get('TowerCamp'), cfg.get('SoulArea')]
  const falls = [demons.get('Barrier'), camps.get('Barrier'), souls.get('SoulArea')].flatMap(({ values }) =>
    values.flatMap(({ id, award_saodang = [] }, at) => {
      // Floors are compared only when their ids follow each other, so the first floor of a new
      // range is skipped. Awards are matched by place in the list, and a place that the earlier
      // floor lacks counts as 0.
      const before = values[at - 1]
      return before?.id === id - 1 &&
        award_saodang.some(([, count], place) => count < (before.award_saodang?.[place]?.[1] ?? 0))
        ? id
        : []
    }),
  )
  expect(falls).toEqual([])
})

test('prices of levels rise evenly, without a sudden jump after months of play', () => {
  const prices = cfg
    .get('Role')
    .get('Practice')
    .values.map(({ deplete }) => deplete?.[0]?.[1] ?? 0)
  // From level 122 on, a price may be at most double the one twenty levels before: 300 after 140
  // is reported, 280 is not. Levels are places in the list plus one.
  const walls = prices.flatMap((price, at) => (at > 120 && price > 2 * (prices[at - 20] ?? 0) ? [at + 1] : []))
  expect(walls).toEqual([])
})
