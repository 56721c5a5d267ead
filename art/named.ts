// Names of things in the game tables, by their codes and by the numbers of their pictures.
import { allTables } from '../world/tables'

interface NamedRow {
  readonly id?: number
  readonly cid?: number
  readonly name1?: unknown
  readonly icon?: unknown
  readonly name?: unknown
  readonly attribute_name?: unknown
  /** the feature that the row announces */
  readonly system?: unknown
}

/** codes have more digits than the numbers of attributes */
const LEAST_CODE = 1_000_000
const things = new Map<number, string>()
const attributes = new Map<number, string>()
/** limited-time events, by id; hubs and maps, by icon */
const events = new Map<string, string>()
/** icons of the home page, by picture, and features that open next */
const entries = new Map<string, string>()
const shops = new Map<number, string>()

for (const { table, subTable, rows } of allTables) {
  for (const { id = 0, cid, icon, name, name1, attribute_name, system } of (Array.isArray(rows)
    ? rows
    : []) as readonly NamedRow[]) {
    if (table === 'Attribute' && typeof attribute_name === 'string') {
      attributes.set(id, attribute_name)
    }
    if (subTable === 'Activity' && typeof name1 === 'string') {
      events.set(String(cid), name1)
    }
    if (subTable === 'Shop' && typeof name === 'string') {
      shops.set(id, name)
    }
    if (subTable === 'Icon' && typeof name === 'string') {
      entries.set(String(id), name)
    }
    if (subTable === 'GetWay' && typeof name === 'string') {
      entries.set(`way${id}`, name)
    }
    if (subTable === 'Foretell' && typeof name === 'string') {
      entries.set(`foretell/${icon ?? system}`.replace('#', '/'), name)
    }
    for (const code of [id, Number(icon)]) {
      if (typeof name === 'string' && code >= LEAST_CODE && !things.has(code)) {
        things.set(code, name)
      }
    }
  }
}

export const nameOfThing = (code: string | number): string | undefined => things.get(Number(code))
export const nameOfAttribute = (id: string | number): string | undefined => attributes.get(Number(id))
export const nameOfShop = (id: string | number): string | undefined => shops.get(Number(id))
export const nameOfEntry = (picture: string): string | undefined => entries.get(picture)
export const nameOfEvent = (id: string): string | undefined => events.get(id) ?? entries.get(id)
