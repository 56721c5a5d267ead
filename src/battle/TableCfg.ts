/*
 * Serves battle rows from plain objects, with the lookups prepared once in the constructor. Sheets
 * that are lists are indexed by row id for `row`, and the two effect sheets are also gathered into
 * lists by id for `group`. `single` reads the given rows directly and answers only for sheets that
 * are one record.
 */
import type { BattleCfg, BattleTables, SkillEffectRow, StatusEffectRow } from './BattleCfg'

/** Battle tables as plain data: a list of rows a sheet, or the one record of a sheet that is a single record. */
export type BattleRows = {
  [T in keyof BattleTables]?: { [S in keyof BattleTables[T]]?: readonly BattleTables[T][S][] | BattleTables[T][S] }
}

type Group = SkillEffectRow | StatusEffectRow

function grouped<Row extends Group>(rows: readonly Row[] | Row | undefined): Map<number, Row[]> {
  const groups = new Map<number, Row[]>()
  // Sorts a copy, so the caller's list keeps its order. Rows with ids 7, 7 and cids 2, 1 come out
  // as one group with cid 1 first. A missing sheet gives no groups.
  const list = Array.isArray(rows) ? [...rows].sort((a, b) => a.cid - b.cid) : []
  for (const row of list) {
    const group = groups.get(row.id) ?? []
    group.push(row)
    groups.set(row.id, group)
  }
  return groups
}

/** Looks battles' rows up in plain lists: for the local world, tools and tests. */
export class TableCfg implements BattleCfg {
  private readonly sheets: { [table: string]: { [sheet: string]: Map<number, unknown> } } = {}
  private readonly groups: { SkillEffect: Map<number, Group[]>; StatusEffect: Map<number, Group[]> }

  constructor(private readonly rows: BattleRows) {
    for (const [table, sheets] of Object.entries(rows)) {
      const byId: { [sheet: string]: Map<number, unknown> } = {}
      this.sheets[table] = byId
      for (const [sheet, list] of Object.entries(sheets)) {
        if (Array.isArray(list)) {
          // When rows share an id, the last one wins here; `group` is the way to get them all.
          byId[sheet] = new Map(list.map((row) => [row.id, row]))
        }
      }
    }
    this.groups = { SkillEffect: grouped(rows.Skill?.SkillEffect), StatusEffect: grouped(rows.Skill?.StatusEffect) }
  }

  row<T extends keyof BattleTables, S extends keyof BattleTables[T]>(table: T, sheet: S, id: number) {
    return this.sheets[table]?.[sheet as string]?.get(id) as BattleTables[T][S] | undefined
  }

  group<S extends 'SkillEffect' | 'StatusEffect'>(sheet: S, id: number) {
    return this.groups[sheet].get(id) as readonly BattleTables['Skill'][S][] | undefined
  }

  single<T extends keyof BattleTables, S extends keyof BattleTables[T]>(table: T, sheet: S) {
    const record = this.rows[table]?.[sheet]
    return (Array.isArray(record) ? undefined : record) as BattleTables[T][S] | undefined
  }
}
