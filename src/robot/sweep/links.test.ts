// Every link in the tables leads to an existing view, or to an event that runs at some time.
import { expect, test } from 'vitest'
import '../../features'
import { allTables, eventTables } from '../../../world/tables'
import { entryRules, UIConfigData, UIID } from '../../app/registry'

/** fields that name a place, with its tabs behind "#"; smaller numbers in them are switches and counts */
const LEADS = /^(module|jump|jump_link|link|open|deputy_jump|skip|skip_id|skip_[12])$/
const FIRST_PLACE = 100
const HUB = 100_000

const events = new Set(
  allTables
    .filter(({ table, subTable }) => table === 'ActivityTotal' && subTable === 'Activity')
    .flatMap(({ rows }) => rows as readonly { readonly cid: number }[])
    .flatMap(({ cid }) => [cid, HUB * Math.floor(cid / HUB)]),
)

/** Icons of the home page, some of which open a page of the host in place of a view. */
const icons = new Set(Object.keys(entryRules).map((name) => (UIID as { readonly [name: string]: number })[name]))

function isThere(place: unknown): boolean {
  const id = Number(String(place).split('#')[0])
  return place === '' || id < FIRST_PLACE || id in UIConfigData || icons.has(id) || events.has(id)
}

function wrongIn(value: unknown, at: string): string[] {
  if (typeof value !== 'object' || value === null) {
    return []
  }
  return Object.entries(value).flatMap(([field, inner]) => {
    const places = LEADS.test(field) ? [inner].flat().filter((one) => /string|number/.test(typeof one)) : []
    const wrong = places.filter((one) => !isThere(one)).map((one) => `${at}.${field} leads to "${one}"`)
    return [...wrong, ...wrongIn(inner, at)]
  })
}

test('every link in the tables leads to a view or an event', () => {
  const wrong = [...allTables, ...eventTables].flatMap(({ table, subTable, rows }) =>
    wrongIn(rows, `${table}/${subTable}`),
  )
  expect([...new Set(wrong)]).toEqual([])
})
