import type { AttributeList, AttributeMap, ItemPair } from '../app/cfg/rows'

type Attributes = AttributeList | AttributeMap
/** one column a class, as `attribute_3` */
type ByJob = { readonly [field: `attribute_${number}`]: Attributes | undefined }

export interface PartnerLvRow {
  readonly id: number
  /** break level that a partner needs to stand here */
  readonly break_limit?: number
  readonly tier_num?: number
  readonly upgrade_cost?: readonly ItemPair[]
  /** of all levels up to here */
  readonly reborn_upgrade_cost?: readonly ItemPair[]
}
export interface PartnerBreakRow {
  readonly id: number
  readonly name?: string
  /** level at which it is due */
  readonly lv?: number
  readonly break_cost?: readonly ItemPair[]
  readonly reborn_break_cost?: readonly ItemPair[]
  readonly upgrade_attribute?: Attributes
  /** by place of the skill: above 0 it works */
  readonly skill_level?: readonly number[]
}
/** A sage stage; the one with id 0 stands for a partner that has reached none. */
export interface PartnerSageRow extends ByJob {
  readonly id: number
  readonly state_name?: string
  readonly icon_id?: number
  /** stars that it needs */
  readonly star_limit?: number
  readonly cost?: readonly ItemPair[]
  readonly reset_cost?: readonly ItemPair[]
  /** as the attribute window lists it */
  readonly attribute?: Attributes
  /** by place of the skill: the level that the stage adds */
  readonly skills_lv?: readonly number[]
  readonly extra?: string
  readonly scale?: number
  readonly color_quality?: number
}
/** A god stage; some partners pay with columns of their own. */
export interface PartnerGodRow extends PartnerSageRow {
  readonly [costs: `${'cost' | 'reset_cost'}_${string}`]: readonly ItemPair[] | undefined
}
export interface PartnerSkinStarUpRow {
  readonly id: number
  /** by quality of the skin */
  readonly [field: `fragment_cost${number}` | `up_value${number}`]: number | undefined
}
/** A fetter of one partner with others. */
export interface PartnerRelationRow {
  readonly id: number
  readonly cid: number
  readonly name?: string
  readonly relation: readonly number[]
  readonly attribute?: Attributes
  /** the skill that its owner learns */
  readonly skill?: number
}
export interface PartnerRelationLvRow {
  readonly id: number
  readonly star_num: number
  /** the values of the first fetter, and the growth of the second */
  readonly attribute_1?: Attributes
  readonly attribute_2?: number
}
/** A yoke's level; its key is the sum of stars that it takes. */
export interface YokeRow {
  readonly id: number
  readonly cid: number
  readonly name?: string
  /** partners, or skins */
  readonly relation: readonly number[]
  readonly attribute?: Attributes
}

export interface AtlasRow {
  readonly id: number
  /** kind of thing: below 7 and 10 partners by race, 7 and 9 artifacts, 8 divine powers … */
  readonly type: number
  readonly name?: string
  readonly quality?: number
  /** the form that this one awakens from */
  readonly original?: number
  readonly dlc?: number
  /** points of one level */
  readonly dot?: number
  readonly rank?: number
}
export interface AtlasAwardRow {
  readonly id: number
  /** points that this handbook level takes */
  readonly dot: number
  readonly award?: readonly ItemPair[]
}
export interface AtlasStatsRow {
  readonly id: number
  readonly dot?: number
  /** all that the level gives */
  readonly stats?: AttributeMap
  /** by place of the handbook skill */
  readonly skill_level?: readonly number[]
}
export interface AtlasSkillRow {
  readonly id: number
  readonly skill: number
}
export interface AtlasTables {
  Atlas: AtlasRow
  AtlasAward: AtlasAwardRow
  Stats: AtlasStatsRow
  Skill: AtlasSkillRow
}

declare module '../app/cfg/rows' {
  interface PartnerRow {
    readonly attribute?: Attributes
    /** the gain of every level */
    readonly qualification_attribute?: Attributes
    readonly normal_attack?: number
    readonly skill?: readonly number[]
    readonly head_id?: number
    readonly voice?: string
    /** content stage that brings it into the game */
    readonly dlc?: number
    /** set: it has no skins */
    readonly skin_limit?: number
    /** the skin that the last sage stage unlocks */
    readonly sage_skin?: number
  }
  interface PartnerConfig {
    /** break level that each skill needs */
    readonly skill_unlock: readonly number[]
    /** batches in which levels are bought */
    readonly upgrade_number: readonly number[]
    readonly red_dot_limit: number
    /** open days of the server from which stars rise with one tap */
    readonly star_limit?: number
    /** set: a missing member only brings no stars to its yokes */
    readonly fetter_lack?: number
    readonly open_god_limit?: number
    /** partner -> column of its own in the god stages */
    readonly god_cost_group?: { readonly [partner: string]: 'cost' | `cost_${string}` }
    readonly god_reset_group?: { readonly [partner: string]: 'reset_cost' | `reset_cost_${string}` }
    /** chips that stand for any partner's: by quality, and by partner */
    readonly omnipotent_cost?: { readonly [quality: string]: number }
    readonly special_omnipotent_cost?: { readonly [partner: string]: number }
  }
  interface PartnerStarRow {
    /** chips that reaching this star takes; without them it can't be bought */
    readonly fragment_cost?: number
    readonly skill_level?: readonly number[]
    readonly star_attribute?: AttributeMap
    /** by qualification */
    readonly [field: `star_attribute${number}`]: AttributeMap | undefined
  }
  interface PartnerFetterRow {
    readonly describe?: string
  }
  interface ResourcesActionRow {
    /** of the large figures that stand in place of a portrait */
    readonly partner_sp?: number
  }
  interface PartnerSkinRow {
    readonly h_voice?: string
    /** the partner that it dresses */
    readonly code: number
    /** for its partner, and for every partner of the player */
    readonly attribute?: Attributes
    readonly attribute_2?: Attributes
    readonly skill?: number
    /** the item that grants it */
    readonly unlock?: number
    readonly jump?: string
    readonly weight?: number
  }
  interface MonsterSoulRow {
    /** of a soul in an award: its random attributes, and their names */
    readonly lab?: string
    readonly [field: `extra_value${number}`]: number | undefined
  }
  interface PartnerTables {
    PartnerLv: PartnerLvRow
    PartnerBreak: PartnerBreakRow
    PartnerSage: PartnerSageRow
    PartnerGod: PartnerGodRow
    PartnerSkinStarUp: PartnerSkinStarUpRow
    PartnerRelation: Grouped<PartnerRelationRow>
    PartnerRelationLv: PartnerRelationLvRow
    Fetter: Grouped<YokeRow>
    PartnerSkinFetter: Grouped<YokeRow>
  }
}

declare module '../app/registry' {
  interface Tables {
    Atlas: AtlasTables
  }
}

declare module '../equipment/tables' {
  interface EquipConfig {
    /** set: the forge asks before it uses up good skills */
    readonly soul_compose_tips?: number
    /** least quality of a skill that is good */
    readonly soul_wash_skill_tips?: number
    /** the names of the qualities of skills */
    readonly soul_skill_view?: readonly string[]
  }
  interface EquipLifeUpgradeRow {
    readonly upgrade_cost?: readonly ItemPair[]
  }
}
