import { log } from '../../framework/log'
import type { Tables } from '../registry'
import { CfgTable, type Entries, type Key } from './CfgTable'
import { checkReplacements, type Replacements, SubTableReader, type TableInput } from './records'
import type { TableOf } from './rows'

/** Makes a table at its first use: most tables belong to screens that are rarely opened. */
function atFirstLook(entries: Entries<unknown>, name: string, make: () => unknown): void {
  const property = { configurable: true, enumerable: true }
  const get = () => {
    const value = make()
    Object.defineProperty(entries, name, { ...property, writable: true, value })
    return value
  }
  Object.defineProperty(entries, name, { ...property, get })
}

/** Every game table in memory: the game set and one table for each running event. */
export class CfgCache {
  private game: CfgTable<CfgTable> | null = null
  private events: CfgTable<CfgTable> | null = null
  /** path -> table with records that wait for their time window */
  private readonly blocked = new Map<string, CfgTable>()
  private readonly replacements: Replacements = Object.create(null)

  /** Builds a set and puts it in the place of the former one: "CFG" the game tables, "ACT" those of events. */
  initData(tables: readonly TableInput[], setName: 'CFG' | 'ACT' | (string & {})): void {
    console.time(`${setName} Parse`)
    const set: Entries<CfgTable> = Object.create(null)
    for (const [name, subTables] of tables) {
      const entries: Entries<unknown> = Object.create(null)
      for (const [subName, header, body] of subTables) {
        const path = `${name}.${subName}`
        checkReplacements(this.replacements, path, header)
        const reader = new SubTableReader(path, this.replacements)
        atFirstLook(entries, subName, () => reader.read(header, body))
      }
      set[name] = new CfgTable(name, entries, true)
    }
    console.timeEnd(`${setName} Parse`)
    const built = new CfgTable(setName, set, true)
    if (setName === 'CFG') {
      this.game = built
    } else if (setName === 'ACT') {
      this.events = built
    }
  }

  /** A game table. It is null when the config file lacks it, which only a broken file does. */
  get<Name extends keyof Tables>(table: Name): TableOf<Tables[Name]> {
    return (this.game?.get(table, 0, true) ?? null) as unknown as TableOf<Tables[Name]>
  }

  /** The tables of one event, by its activity id. */
  getAct(activityId: Key): CfgTable | null {
    return this.events?.get(activityId, 0, true) ?? null
  }

  /** Lets one record of the table at the dotted path stand in the place of another. */
  overwrite(path: string, target: Key, source: Key): unknown {
    return this.walk(path)?.overwrite(target, source) ?? null
  }

  /** Hides records while the server time lies outside the window. */
  setBlocker(path: string, from: number, to: number, keys: readonly Key[]): void {
    const table = this.walk(path)
    if (table?.setBlocker(from, to, keys)) {
      this.blocked.set(path, table)
    }
  }

  checkToRemoveBlockers(time: number): void {
    for (const [path, table] of this.blocked) {
      if (!table.checkToRemoveBlocker(time)) {
        this.blocked.delete(path)
      }
    }
  }

  /** In sets loaded from now on the target field takes the content of the source field. @public */
  replaceCfgKey(path: string, target: string, source: string): void {
    this.replacements[path] ??= Object.create(null) as Replacements[string]
    const fields = this.replacements[path] as Replacements[string]
    if (fields[source] !== undefined) {
      log.config.warn(`配置表 ${path} 的 ${target} 字段内容已被设定与 ${source} 调换，不可反向操作！`)
      return
    }
    fields[target] = source
  }

  private walk(path: string): CfgTable | null {
    let at: unknown = this.game
    for (const name of path.split('.')) {
      at = at instanceof CfgTable ? at.get(name) : null
    }
    return at instanceof CfgTable ? at : null
  }
}
