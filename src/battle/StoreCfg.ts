import type { BattleCfg, BattleTables } from './BattleCfg'

interface Container {
  get(key: string | number): unknown
  readonly values: readonly unknown[]
}

/** The config store of the game, as far as battles read it: a table by name, a sheet by name, a record by key. */
export interface ConfigStore {
  get(table: keyof BattleTables): unknown
}

/**
 * Battles' view of the game's config store. Values that battles derive from the tables are kept with this object: make a new
 * one for each load of the store.
 */
export class StoreCfg implements BattleCfg {
  constructor(private readonly store: ConfigStore) {}

  row<T extends keyof BattleTables, S extends keyof BattleTables[T]>(table: T, sheet: S, id: number) {
    return ((this.sheet(table, String(sheet)) as Container | null)?.get(id) ?? undefined) as
      | BattleTables[T][S]
      | undefined
  }

  group<S extends 'SkillEffect' | 'StatusEffect'>(sheet: S, id: number) {
    const group = (this.sheet('Skill', sheet) as Container | null)?.get(id) as Container | null | undefined
    return group?.values as readonly BattleTables['Skill'][S][] | undefined
  }

  single<T extends keyof BattleTables, S extends keyof BattleTables[T]>(table: T, sheet: S) {
    return (this.sheet(table, String(sheet)) ?? undefined) as BattleTables[T][S] | undefined
  }

  private sheet(table: keyof BattleTables, sheet: string): unknown {
    return (this.store.get(table) as Container | null)?.get(sheet)
  }
}
