/** A kind of building; the war's land says where some stand. */
export interface WarBuildingRow {
  readonly id: number
  readonly name: string
  readonly hp: number
  /** for whoever holds it */
  readonly score: number
}

export interface WarMapRow {
  readonly id: number
  /** folder of its files */
  readonly map: string
}

export interface VazozizTables {
  Build: WarBuildingRow
  map: WarMapRow
}

declare module '../../app/registry' {
  interface Tables {
    Vazoziz: VazozizTables
  }
}
