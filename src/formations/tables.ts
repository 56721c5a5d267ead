import type { AttributeList, AttributeMap } from '../app/cfg/rows'

/** A bonus for each member, for the sum of the members' stars. */
export interface AureoleRow {
  /** number of stars that the bonus needs */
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
