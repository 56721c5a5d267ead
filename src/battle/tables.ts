type Point = readonly [x: number, y: number]
type BySlot<T> = { readonly [slot: string]: T | undefined }

export interface IdleRoom {
  readonly land: number
  readonly rise: number
  readonly apart: number
  readonly size: number
}

/** Where units stand and how the screen shakes. */
export interface FightPosConfig {
  readonly our_pos: BySlot<Point>
  readonly enemy_pos: BySlot<Point>
  /** slots of both sides that lie elsewhere on the idle scene, which has less room */
  readonly idle_pos?: BySlot<Point>
  /** height of the battle's centre above the bottom of the safe area, on the fight scene and on the idle scene */
  readonly screen_center: number
  readonly idle_screen_center: number
  /** size of the figures on the idle scene, beside that on the fight scene */
  readonly idle_size?: number
  /** on screens higher than `from`, for each pixel: how far land and battle rise, rows move apart, and figures grow */
  readonly idle_tall?: { readonly from: number; readonly most_land?: number } & IdleRoom
  /** shake type to its keyframes */
  readonly screen_shock?: { readonly [type: string]: readonly (readonly [x: number, y: number, ms: number])[] }
  readonly our_center?: Point
  readonly enemy_center?: Point
  /** slot of the hero */
  readonly role_pos?: number
}

export type Keyframe = readonly [ms: number, x: number, y: number, opacity: number, scale: number]
export interface Drift {
  readonly time?: number
  readonly offset?: Point
}

type BannerStep = readonly [ms: number, x: number, y: number]

export interface FightDisplayConfig {
  /** speed step to time scale */
  readonly Combat_Speed?: { readonly [step: string]: number }
  readonly combo_speed?: { readonly [step: string]: number }
  readonly matrix_scale?: number
  readonly matrix_scale2?: number
  readonly Next_Wave?: readonly [offset: number, ms: number]
  readonly Blood_Setting?: Point
  readonly battle_scene_size?: number
  /** where torch shots begin when the own team is not there */
  readonly fire_offset?: Point
  /** the banner of a great skill: milliseconds, distance from its edge of the screen, height */
  readonly Book_Skill_Word?: {
    readonly effectmy?: readonly BannerStep[]
    readonly effectemy?: readonly BannerStep[]
    /** opacity of the scene behind it */
    readonly black?: readonly number[]
  }
  readonly fairy_skill_word?: { readonly time?: readonly number[] }
  /** numbers by kind: letter size, and how hits blink: peak scale, ms */
  readonly SCT_Setting?: { readonly [kind: string]: readonly [size: number] }
  readonly SCT_blink_Setting?: { readonly [kind: string]: readonly [scale: number, ms: number] }
  /** words of statuses and skills by style; some begin a little above the unit's bar */
  readonly BUFF_SCT_Setting?: {
    readonly [style: string]: readonly [size: number, colour: string, outline: string, above?: number]
  }
  /** where numbers and words drift to */
  readonly DMG_SCT_Offset?: Drift
  readonly BUFF_SCT_Offset?: Drift
  /** the name of a skill: heights count from the bar over its user's head */
  readonly Skill_Word?: { readonly effect?: readonly Keyframe[] }
  /** picture and name of a boss that enters */
  readonly Boss_Come?: { readonly bg?: readonly Keyframe[]; readonly name?: readonly Keyframe[] }
  /** the own side runs on to its next stage: the units' animations, each with its milliseconds */
  readonly Sprint_Action?: readonly (readonly [action: string, ms: number])[]
  /** distance0: how the own units dash; 1 to 3: how the ground, the trees and the mountains pass */
  readonly Sprint_Distance?: { readonly [layer: string]: readonly (readonly [distance: number, ms: number])[] }
  /** 1 to 3: heights of the layers of the scenery above the lower edge */
  readonly Scence_Pos?: { readonly [layer: string]: number }
}

/** Settings that differ by battle type. */
export interface BattleSettlementRow {
  /** battle type */
  readonly id: number
  /** the mode's name */
  readonly id_type?: string
  /** fight id -> the mode to which it belongs, where several share the type */
  readonly names?: { readonly [fightId: number]: string }
  readonly is_dead_match?: number
  readonly scene_map?: string
  readonly voice?: string
}

type ByEffect<T> = { readonly [key: string]: T }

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
  readonly attack_distance?: readonly number[]
  /** milliseconds after which the unit jumps instead of walking */
  readonly is_teleport?: number
  /** darkens units that take no part */
  readonly black?: number
  /** animation of the unit */
  readonly skill_action?: string
  /** milliseconds that the unit stays before it walks back */
  readonly action_delay?: number
  /** effects that gather before the skill */
  readonly power_effect?: readonly number[]
  /** picture of the skill's name */
  readonly skillword?: string | number
  /** milliseconds from one target's effect to the next */
  readonly delay?: number
  /** one effect is shown as several hits: their shares, and the milliseconds between them */
  readonly hurt_rate?: readonly number[]
  readonly hurt_time?: readonly number[]
  readonly hurt_rate2?: ByEffect<readonly number[]>
  readonly hurt_time2?: ByEffect<readonly number[]>
  readonly shake_type2?: ByEffect<readonly number[]>
}

/** The effects that a skin shows in place of the ordinary ones. */
export interface EffectSkinRow {
  readonly id: number
  readonly skin_effect?: { readonly [skill: string]: number }
  readonly skin_buff_effect?: { readonly [effect: string]: number }
}

/** A charm that fights in the idle battle; its id is the item's code. */
export interface FightSpellRow {
  readonly id: number
  /** shots */
  readonly number: number
  readonly spell_use_effect?: number
  /** animations of its figure: "appear", "disappear" */
  readonly act?: readonly string[]
  readonly pos?: readonly [number, number][]
  readonly effect: number
  /** milliseconds between shots */
  readonly attack_interval?: number
  /** damage for each level of the hero, and beside it */
  readonly damge?: readonly [perLevel: number, base: number]
  readonly single?: number
  readonly effect2?: number
}

/** How a status changes its unit's looks. */
export interface StatusLookRow {
  readonly id: number
  readonly hide_model?: number
  /** how much of the figure is still to be seen, up to 255 */
  readonly opacity?: number
  /** skeleton */
  readonly change_model?: number
}
export interface StatusEffectLookRow {
  readonly id: number
  readonly cid: number
  readonly type: number
  readonly effect?: number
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
  /** stands at the unit's feet, side by side with other such signs */
  readonly is_sign?: number
}

export interface SkillEffectTables {
  SkillEffectClient: SkillEffectClientRow
  EffectSkinConfig: EffectSkinRow
  EffectConfig: EffectRow
}

declare module '../app/cfg/rows' {
  interface FightTables {
    FightPosConfig: Single<FightPosConfig>
    FightDisplayConfig: Single<FightDisplayConfig>
    BattleSettlementConfig: BattleSettlementRow
    FightSpellConfig: FightSpellRow
  }
  interface SkillTables {
    StatusConfig: StatusLookRow
    StatusEffect: Grouped<StatusEffectLookRow>
    /** long duels: the round from which the sign is shown, the change in each round, and the skill that explains it */
    Config: Single<{
      readonly dead_match_round?: number
      readonly dead_match?: number
      readonly dead_match_skill?: number
    }>
  }
  interface FightRow {
    /** further skills of foes, by slot */
    readonly enemy_skill?: { readonly [slot: string]: readonly (readonly [skill: number, level: number])[] }
    /** 2: the fight waits for its `postwar_guide`; 3: idle attacks begin switched off */
    readonly appear?: number
    /** guides of which the first that applies begins before the fight */
    readonly prewar_guide?: readonly number[]
    /** slot to a boss; the fourth value is how it enters, 2 with a big picture */
    readonly special?: { readonly [slot: string]: readonly number[] }
    /** idle: the fight waits while another page covers it */
    readonly return_on_hook?: number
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
