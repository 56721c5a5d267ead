import type { Grouped, ItemPair } from '../../app/cfg/rows'

/** Awards of a level: one for all players, and one for players with the pass. */
export interface LevelRow {
  readonly id: number
  readonly cid?: number
  /** progress that the level needs */
  readonly exp: number
  readonly free_award?: readonly ItemPair[]
  readonly pay_award: readonly ItemPair[]
}
/** Level of a track in stages (`id`), each with a pass of its own. */
export interface TrackRow extends LevelRow {
  readonly cid: number
  /** name of the stage, on its first level */
  readonly name?: string
}

/** charge -> stage of its pass */
type Passes = { readonly [charge: string]: number }

declare module '../tables' {
  interface PrivilegeTables {
    MainlevelWelfare: Grouped<TrackRow>
    TowerWelfare: Grouped<TrackRow>
    RockWelfare: Grouped<TrackRow>
    ProhibitWelfare: Grouped<TrackRow>
    SkyWelfare: Grouped<TrackRow>
    ActiveWelfare: LevelRow
    BattleWelfare: LevelRow
    BossWelfare: LevelRow
  }
  /** `…_unlock`: passes, `…_jump`: where progress is made, `…_continue`: days or weeks for which a pass runs */
  interface PrivilegeConfig {
    readonly mainlevel_unlock?: Passes
    readonly mainlevel_jump?: string
    readonly tower_unlock?: Passes
    readonly tower_jump?: string
    /** stage -> condition that opens it */
    readonly tower_stage?: { readonly [stage: string]: string }
    readonly rock_unlock?: Passes
    readonly rock_jump?: string
    readonly prohibit_unlock?: Passes
    readonly prohibit_jump?: string
    readonly sky_unlock?: Passes
    readonly sky_jump?: string
    readonly active_unlock?: number
    readonly active_jump?: string
    readonly active_continue?: number
    readonly battle_unlock?: number
    readonly battle_jump?: string
    readonly battle_continue?: number
    readonly boss_unlock?: Passes
    readonly boss_jump?: string
    readonly boss_continue?: number
    /** item whose count is the progress */
    readonly boss_property?: number
    /** stages of the idle battle, and floors of the tower, at which a pass is offered */
    readonly recommended_1?: readonly number[]
    readonly recommended_2?: readonly number[]
    /** said with such an offer */
    readonly push_3?: string
  }
}
