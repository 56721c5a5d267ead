import type { ItemPair } from '../app/cfg/rows'

type Point = readonly [x: number, y: number]
type BySlot<T> = { readonly [slot: string]: T | undefined }

/** Where units stand and how the screen shakes. */
export interface FightPosConfig {
  readonly our_pos: BySlot<Point>
  readonly enemy_pos: BySlot<Point>
  /** height of the battle's centre above the bottom of the safe area, on the fight scene and on the idle scene */
  readonly screen_center: number
  readonly idle_screen_center: number
  /** shake type to its keyframes */
  readonly screen_shock?: { readonly [type: string]: readonly (readonly [x: number, y: number, ms: number])[] }
  readonly our_center?: Point
  readonly enemy_center?: Point
  /** slot of the hero */
  readonly role_pos?: number
}

export interface FightDisplayConfig {
  /** speed step to time scale */
  readonly Combat_Speed?: { readonly [step: string]: number }
  readonly combo_speed?: { readonly [step: string]: number }
  readonly matrix_scale?: number
  readonly matrix_scale2?: number
  readonly Next_Wave?: readonly [offset: number, ms: number]
  readonly Blood_Setting?: Point
  readonly battle_scene_size?: number
}

/** What differs by battle type. */
export interface BattleSettlementRow {
  /** battle type */
  readonly id: number
  readonly is_dead_match?: number
  readonly scene_map?: string
  readonly voice?: string
}

/** How a skill looks; each map's keys are effect keys of the skill. */
export interface SkillEffectClientRow {
  /** skill id */
  readonly id: number
  readonly attack_effect?: { readonly [key: string]: number }
  readonly smitten_effect?: { readonly [key: string]: number }
  readonly move_top?: number
  readonly shake_type?: readonly number[]
  /** `MOVE_CONST`: how the unit gets to its target */
  readonly act_trigger?: number
}

/** What a skin shows in place of the ordinary effects. */
export interface EffectSkinRow {
  readonly id: number
  readonly skin_effect?: { readonly [skill: string]: number }
  readonly skin_buff_effect?: { readonly [effect: string]: number }
}

export interface EffectRow {
  readonly id: number
  /** skeleton */
  readonly mc_name: string
  readonly effect_name?: string
  readonly many_effect?: readonly string[]
  /** -1 until it is taken away */
  readonly play_times?: number
  readonly layer?: number
  readonly effect_type?: number
  readonly pos?: number
  readonly pos_offset?: readonly Point[]
  readonly pos_offset_hit?: readonly Point[]
  readonly track?: number
  readonly track_speed?: number | readonly number[]
  readonly track_direction?: number
  readonly berzier?: readonly number[]
  readonly scale?: number
  readonly updown?: number
  readonly sound?: string
  readonly effect_special?: number
  readonly superposition_times?: number
}

export interface SkillEffectTables {
  SkillEffectClient: SkillEffectClientRow
  EffectSkinConfig: EffectSkinRow
  EffectConfig: EffectRow
}

export interface PeakConfig {
  readonly local_battle_reward?: ItemPair
  readonly local_lost_reward?: ItemPair
}

declare module '../app/cfg/rows' {
  interface FightTables {
    FightPosConfig: Single<FightPosConfig>
    FightDisplayConfig: Single<FightDisplayConfig>
    BattleSettlementConfig: BattleSettlementRow
  }
  interface FightRow {
    /** 2: the fight waits for its `postwar_guide`; 3: idle attacks begin switched off */
    readonly appear?: number
    /** guide that begins after the fight */
    readonly postwar_guide?: number
    /** 1: torch and tap hits alone may end an idle fight */
    readonly empty_combat?: number
  }
}
declare module '../app/registry' {
  interface Tables {
    SkillEffect: SkillEffectTables
  }
}
