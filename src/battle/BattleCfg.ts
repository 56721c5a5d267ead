/** Rows of the game tables as the battle reads them. Fields that a row leaves empty are absent. */

export interface SkillRow {
  id: number
  name?: string
  /** 0 normal attack, 1 active, 2 passive */
  skill_type: number
  cd?: number
  init_cd?: number
  attr_get?: number
  attr_get_id?: number
  attr_base?: number
  skill_energy?: number
  help_rate?: readonly number[]
}

export interface SkillEffectRow {
  id: number
  cid: number
  name?: string
  sort?: number
  flag?: string
  target_select?: number
  target_select_flag?: string
  target_select_supplement?: readonly number[]
  target_max_num?: number
  target_min_num?: number
  times_per_round?: number
  weight?: number
  power?: number
  power_supplement?: number
  condition?: readonly number[]
  status_id?: readonly number[]
  status_rate?: readonly number[]
  status_prob?: number
}

export interface StatusRow {
  id: number
  name?: string
  sort: number
  tags?: string
  flag?: string
  lifetime: number
  max_num: number
  buff_cd?: number
  buff_words?: readonly unknown[]
}

export interface StatusEffectRow {
  id: number
  cid: number
  type: number
  power?: number
  power_supplement?: number
  type_supplement?: readonly number[]
  condition?: readonly number[]
}

export interface RealityMarbleRow {
  id: number
  name?: string
  owner_skills?: readonly number[]
  owner_status?: readonly number[]
  target_skills?: readonly number[]
  target_status?: readonly number[]
  owner_skill_factor?: number
  target_skill_factor?: number
  target_constraint?: string
}

type TagMap = { readonly [tag: string]: number }

/** The single record `Skill`/`Config`. */
export interface SkillConfigRow {
  init_energy?: number
  buff_resist_rate?: number
  tag_to_attribute_mingzhong: TagMap
  tag_to_attribute_kangxing: TagMap
  tag_to_attribute_zengshang: TagMap
  tag_to_attribute_jianshang: TagMap
  defence_minus_constant_1: number
  defence_minus_constant_2: number
  block_minus: number
  buff_resist_words_sort?: { readonly [sort: string]: readonly unknown[] }
  buff_resist_words_tags?: { readonly [tag: string]: readonly unknown[] }
}

/** Partner, hero class, divine power, fairy or matrix. */
export interface UnitRow {
  id: number
  name?: string
  camp?: number
  /** class: 1 warrior, 2 tank, 3 mage, 4 support, 5 assassin */
  orienta?: number
  normal_attack?: number
  /** skills by star, unlocked at the break levels of `PartnerConfigRow` */
  skill?: readonly (number | undefined)[]
  attribute?: { readonly [attribute: string]: number }
  skin_group?: readonly number[]
}

/** The single record `Partner`/`Config`. */
export interface PartnerConfigRow {
  /** break level from which a monster has the skill at that place */
  skill_unlock: readonly number[]
}

/** A fight against monsters. */
export interface FightRow {
  id: number
  name?: string
  head_id?: number
  power?: number | string
  round?: number
  /** `VICTORY_CONDITION` */
  condition?: number
  /** code and slot of each monster */
  formation: readonly (readonly [code: number, slot: number])[]
  /** of every monster alike; rates as fractions */
  attribute: { readonly [attribute: string]: number }
  level?: number
  star?: number
  break_level?: number
  /** slot to scale, HP and attack multipliers of a boss, and how it enters */
  special?: { readonly [slot: string]: readonly [scale?: number, hp?: number, attack?: number, entry?: number] }
  enemy_skin?: { readonly [slot: string]: number }
  enemy_skill?: { readonly [slot: string]: readonly (readonly [skill: number, level: number])[] }
  /** skills that every unit of both sides gets */
  all_skill?: readonly number[]
}

export interface BattleTables {
  Skill: {
    SkillConfig: SkillRow
    SkillEffect: SkillEffectRow
    StatusConfig: StatusRow
    StatusEffect: StatusEffectRow
    RealityMarble: RealityMarbleRow
    Config: SkillConfigRow
  }
  Partner: { Partner: UnitRow; Config: PartnerConfigRow; PartnerSkin: { id: number; skill?: number } }
  Fight: { FightConfig: FightRow }
  Role: { Occupation: UnitRow }
  Beauty: { Beauty: UnitRow }
  Fairy: { Fairy: UnitRow }
  Matrix: { Matrix: UnitRow }
}

/**
 * The game tables as the battle sees them: immutable rows, looked up and never searched.
 * Everything that a battle derives from them is kept per store object, so hand in the same object every time.
 */
export interface BattleCfg {
  row<T extends keyof BattleTables, S extends keyof BattleTables[T]>(
    table: T,
    sheet: S,
    id: number,
  ): BattleTables[T][S] | undefined
  /** the rows of one group of `SkillEffect` or `StatusEffect`, ascending by `cid` */
  group<S extends 'SkillEffect' | 'StatusEffect'>(sheet: S, id: number): readonly BattleTables['Skill'][S][] | undefined
  /** a sheet that is one record */
  single<T extends keyof BattleTables, S extends keyof BattleTables[T]>(
    table: T,
    sheet: S,
  ): BattleTables[T][S] | undefined
}
