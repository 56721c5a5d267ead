import type { AttributeList, AttributeMap, ItemPair } from '../app/cfg/rows'

type Attributes = AttributeList | AttributeMap
type ByQuality<T> = { readonly [quality: string]: T | undefined }

/** Columns that the three kinds of fighting companions share. */
interface CompanionRow {
  readonly attribute?: Attributes
  readonly attribute_rare?: Attributes
  readonly voice?: string
}
interface CompanionConfig {
  /** chips that unlock one, by quality */
  readonly unlock: ByQuality<number>
  /** first and last slot of a line-up */
  readonly embattle_limit: readonly [first: number, last: number]
}
interface StarBonuses {
  /** star -> gain of the shown quality, one column for each quality */
  readonly [field: `star_limit_${number}`]: ByQuality<number> | undefined
}

// divine powers: columns with a number are one a quality

export interface BeautyLvRow {
  readonly id: number
  /** realm */
  readonly lv_id?: number
  readonly lv_dec?: string
  readonly num?: number
  readonly attribute_plus?: number
  /** of the step into a realm */
  readonly materials_cost?: readonly ItemPair[]
  readonly [field: `upgrade_cost${number}` | `reborn_upgrade_cost${number}`]: readonly ItemPair[] | undefined
}
export interface BeautyStarRow {
  readonly id: number
  readonly star_attribute?: number
  readonly [field: `fragment_cost${number}`]: number | undefined
  readonly [field: `extra_cost${number}` | `backspace${number}`]: readonly ItemPair[] | undefined
}
export interface LawLvRow {
  readonly id: number
  readonly lv_id?: number
  readonly lv_dec?: string
  /** least star */
  readonly restrict?: number
  /** law skill slot -> level */
  readonly skill_activate?: ByQuality<number>
  /** 1 if the preview lists the level */
  readonly preview?: number
  readonly [field: `upgrade_cost${number}` | `reborn_upgrade_cost${number}`]: readonly ItemPair[] | undefined
  readonly [field: `attribute${number}`]: Attributes | undefined
}
export interface BeautyFetterRow {
  readonly id: number
  readonly fetter_id: readonly [first: number, second: number]
  /** by fetter level */
  readonly fetter_att?: readonly Attributes[]
}
export interface BeautyConfig extends CompanionConfig, StarBonuses {
  readonly max_lv: ByQuality<number>
  readonly upgrade_number: readonly number[]
  /** highest star by merges of the server */
  readonly restrict: readonly number[]
  /** one-element lists: realm break level of the hero by slot */
  readonly embattle_unlock: readonly (readonly [level: number])[]
  /** explains how divine powers join a line-up */
  readonly Instructions?: string
}

export interface FairyLvRow {
  readonly id: number
  /** break stage */
  readonly lv_id?: number
  readonly attribute_plus?: number
  readonly [field: `upgrade_cost${number}` | `reborn_upgrade_cost${number}`]: readonly ItemPair[] | undefined
}
export interface FairyBreakLvRow {
  readonly id: number
  readonly lv?: number
  readonly break_cost?: readonly ItemPair[]
  readonly reborn_break_cost?: readonly ItemPair[]
  readonly upgrade_attribute?: number
  /** by main slot: above 0 the skill is unlocked */
  readonly skill_level?: readonly number[]
  readonly skill_help_level?: number
}
export interface FairyStarRow {
  readonly id: number
  readonly star_attribute?: number
  readonly [field: `fragment_cost${number}` | `skill_help_up${number}`]: number | undefined
  readonly [field: `extra_cost${number}`]: readonly ItemPair[] | undefined
  readonly [field: `skill_up${number}`]: readonly number[] | undefined
}
export interface FairyTalentRow {
  readonly id: number
  readonly same_id: number
  /** 1 normal, 2 great, 3 an attribute, 4 the helping skill */
  readonly type: number
  /** position in the tree, from the middle */
  readonly position: readonly [x: number, y: number]
  readonly father_id?: readonly number[]
  readonly talent_node?: number
  readonly talent_skill_star?: number
  readonly talent_cost?: ByQuality<readonly ItemPair[]>
  readonly attribute?: ByQuality<Attributes>
  readonly talent_reset?: ByQuality<readonly ItemPair[]>
}
export interface FairyFetterRow {
  readonly id: number
  /** members of the fetter; only the server reads them */
  readonly fetter_id?: readonly number[]
  /** by fetter star */
  readonly fetter_att?: ByQuality<Attributes>
}
export interface FairyConfig extends CompanionConfig, StarBonuses {
  readonly skill_slots?: readonly [first: number, last: number]
  readonly max_lv: ByQuality<number>
  readonly upgrade_number: readonly number[]
  readonly restrict: readonly number[]
  readonly embattle_unlock: readonly number[]
}

export interface MatrixStarRow {
  readonly id: number
  readonly star_attribute?: number
  readonly [field: `fragment_cost${number}` | `skill_help_up${number}`]: number | undefined
  readonly [field: `fragment_cost_help${number}` | `extra_cost${number}`]: readonly ItemPair[] | undefined
  readonly [field: `skill_up${number}`]: readonly number[] | undefined
}
export interface MatrixConfig extends CompanionConfig {
  readonly skill_slots?: readonly [first: number, last: number]
  readonly embattle_unlock: readonly number[]
}

export interface PreciousUpRow {
  readonly id: number
  readonly attribute_1?: number
  readonly [field: `upgrade_cost_${number}`]: readonly ItemPair[] | undefined
}
export interface PreciousStarRow {
  readonly id: number
  readonly attribute_1?: number
  readonly attribute_2?: number
  readonly [field: `star_cost_${number}`]: number | undefined
}
export interface PreciousAtlasRow {
  readonly id: number
  readonly upgrade_cost?: number
  readonly attribute?: Attributes
}

export interface MonsterSoulLvRow {
  readonly id: number
  readonly main_up?: number
  /** set on levels that add or raise a random attribute */
  readonly extra_up?: number
  readonly [field: `exp_${number}` | `exp_all_${number}`]: number | undefined
}
export interface ExtraValueRow {
  readonly id: number
  readonly extra_point?: number
  readonly extra_attribute?: number
  readonly [field: `addition_${number}`]: number | undefined
}
export interface MonsterSoulGroupRow {
  readonly id: number
  /** number of pieces that the step needs */
  readonly cid: number
  readonly group_name?: string
  readonly [field: `suit_${number}`]: Attributes | undefined
  readonly [field: `suit_all_${number}`]: number | undefined
}
export interface MonsterSoulConfig {
  /** share of its experience that a soul passes on as food */
  readonly exp_change: number
  readonly exp_materials: ByQuality<number>
  readonly get_way?: string
  readonly tips_dec?: string
}

declare module '../app/cfg/rows' {
  interface SkillConfigRow {
    /** energy that the skill needs */
    readonly skill_energy?: number
    /** rounds until the next use */
    readonly cd?: number
  }
  interface BeautyRow extends CompanionRow {
    /** 1 acts, 2 only helps */
    readonly skill_type?: number
    readonly skill?: number
    /** by star */
    readonly skill_lv?: readonly number[]
    /** by law skill slot */
    readonly skill_law?: ByQuality<number>
    /** name of its kind of skill */
    readonly skill_tips?: number | string
    /** energy that the skill needs */
    readonly action_point?: number
    readonly pos?: readonly [left: number, top: number]
  }
  interface BeautyTables {
    BeautyLv: BeautyLvRow
    BeautyStar: BeautyStarRow
    LawLv: LawLvRow
    fetter: BeautyFetterRow
    Config: Single<BeautyConfig>
  }
  interface FairyRow extends CompanionRow {
    readonly skills?: readonly number[]
    readonly skill_help?: number
  }
  interface FairyTables {
    Lv: FairyLvRow
    BreakLv: FairyBreakLvRow
    Star: FairyStarRow
    Talent: FairyTalentRow
    Fetter: FairyFetterRow
    Config: Single<FairyConfig>
  }
  interface MatrixRow extends CompanionRow {
    readonly skills?: readonly number[]
    readonly skill_help?: number
  }
  interface MatrixTables {
    Star: MatrixStarRow
    Config: Single<MatrixConfig>
  }
  interface PreciousRow {
    readonly show?: number
    readonly attribute_1?: Attributes
    readonly attribute_2?: Attributes
    /** attribute that counted tasks raise; by star how much, and how often at most */
    readonly att_id?: number
    readonly add_attribute?: readonly number[]
    readonly add_limit?: readonly number[]
    readonly task_num?: number
    readonly max?: number
    readonly special_des?: string
  }
  interface PreciousTables {
    PreciousUp: PreciousUpRow
    PreciousStar: PreciousStarRow
    PreciousAtlas: PreciousAtlasRow
  }
  interface MonsterSoulRow {
    /** suit */
    readonly belong?: number
    readonly attribute_1?: Attributes
    readonly point?: number
  }
  interface MonsterSoulExtraRow {
    readonly exp?: number
    readonly extra_attribute_limit?: number
  }
  interface MonsterSoulTables {
    MonsterSoulLv: MonsterSoulLvRow
    ExtraValue: ExtraValueRow
    MonsterSoulGroup: Grouped<MonsterSoulGroupRow>
    Config: Single<MonsterSoulConfig>
  }
}
