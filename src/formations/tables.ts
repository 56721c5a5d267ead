import type { AttributeList, AttributeMap } from '../app/cfg/rows'

/** What the members' stars together give to each of them. */
export interface AureoleRow {
  /** stars that it takes */
  readonly id: number
  readonly name?: string
  readonly describe?: string
  readonly attribute?: AttributeList | AttributeMap
}

declare module '../app/cfg/rows' {
  interface PartnerTables {
    PartnerStarsAureole: AureoleRow
  }
}
