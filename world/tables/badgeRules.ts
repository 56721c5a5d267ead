// Hides the badges of views that aren't open to the player yet: a badge waits for the page behind its entrance, and so do
// all badges below it.

import type { SystemOpenRow } from '../../src/app/cfg/rows'
import type { RedDotRow } from '../../src/ui/red/RedDotNode'
import { rowsOf, type TablePart, table } from '../table'

/** tables whose rows are entrances, with their columns for the badge and for the page */
const DOORS = [
  ['Systemopen/Icon', 'red_dot', 'open'],
  ['Farm/Farm', 'red', 'jump'],
] as const
/** ids of pages; views that are only quiet at first can be opened before, with the badges in them */
const PAGE = /^\d/

/** The rules of badges that have none of their own. */
export function badgeRules(parts: readonly TablePart[]): TablePart {
  const openings = rowsOf(parts, 'Systemopen/SystemOpen') as unknown as readonly SystemOpenRow[]
  const stages = new Map(openings.map(({ id, open_explore = 0 }) => [String(id), open_explore]))
  const badges = rowsOf(parts, 'RedDot/RedDot') as unknown as readonly RedDotRow[]
  const parents = new Map(badges.flatMap(({ id, parent }) => (parent ? [[id, parent]] : [])))
  const own = new Map(badges.flatMap(({ id, system_id }) => (system_id ? [[id, String(system_id)]] : [])))
  const pages = new Map(
    DOORS.flatMap(([path, badge, page]) => rowsOf(parts, path).map((row) => [Number(row[badge]), String(row[page])])),
  )
  const isRule = (rule: string | undefined): rule is string => !!rule && PAGE.test(rule) && stages.has(rule)

  /** The rule of a badge; if it has several entrances, that of the first one that opens. */
  function ruleOf(id: number): string | undefined {
    const rule = own.get(id) ?? pages.get(id)
    const above = rule ? [rule] : (parents.get(id) ?? []).map(ruleOf)
    const rules = above.filter(isRule).sort((a, b) => (stages.get(a) ?? 0) - (stages.get(b) ?? 0))
    return rules.length === above.length ? rules[0] : undefined
  }
  const without = new Set(badges.map(({ id }) => id).filter((id) => !own.has(id)))
  const rules = [...without].flatMap((id) => {
    const system_id = ruleOf(id)
    return system_id === undefined ? [] : [{ id, system_id }]
  })
  return table('RedDot', 'RedDot', rules)
}
