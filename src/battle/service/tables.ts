import '../tables'

/** [attribute, share of the rival's lead in power, most] */
type Pressing = readonly (readonly [attribute: number, coefficient: number, cap: number])[]

export interface FightConfig {
  /** by how many times the rival is stronger */
  readonly pve_pressing?: readonly Pressing[]
  /** stored reports, by the name that a fight's `battle_data` gives */
  readonly [report: string]: unknown
}

declare module '../../app/cfg/rows' {
  interface PartnerRow {
    /** the first is the one that it is born with */
    readonly skin_group?: readonly number[]
  }
  interface FightTables {
    Config: Single<FightConfig>
  }
  interface FightRow {
    /** `VICTORY_CONDITION` */
    readonly condition?: number
  }
}
declare module '../tables' {
  interface BattleSettlementRow {
    /** set: a rival that is stronger gains attributes */
    readonly pressing?: number
  }
}
