import type { AttributeList, AttributeMap, ItemPair, Single } from '../app/cfg/rows'

/** One level of all guild skills: columns by cost index and attribute index. */
export interface GuildSkillRow {
  readonly id: number
  readonly [cost: `cost_${number}`]: readonly ItemPair[] | undefined
  /** in total, not on top of the level below */
  readonly [attribute: `attribute_${number}`]: AttributeList | AttributeMap | undefined
}
export interface GuildSkillConfig {
  /** by class: attribute indexes of its skills, and the indexes of their costs */
  readonly [skills: `${'low' | 'high'}_${'attribute' | 'cost'}_${number}`]: readonly number[] | undefined
  /** highest level of each skill, by its place in the list */
  readonly low_upper_limit: readonly number[]
  readonly high_upper_limit: readonly number[]
  /** level that the previous skill must have */
  readonly low_level_limit: readonly number[]
  /** by earlier resets */
  readonly reset_cost: readonly ItemPair[]
}
export interface GuildSkillTables {
  GuildLow: GuildSkillRow
  GuildHigh: GuildSkillRow
  Config: Single<GuildSkillConfig>
}

export interface GuildConfig {
  /** vice leaders at most */
  readonly vice_num: number
  /** hours after leaving a guild in which the player can't join one */
  readonly out_time: number
  readonly announce_text_limit: number
  /** VIP level from which names and bulletins can be written */
  readonly restrict_vip: number
  /** powers that a guild can require of new members */
  readonly power_require: readonly number[]
  /** bulletin of a new guild */
  readonly announcement?: string
  readonly creat_item_cost: readonly ItemPair[]
  readonly rename_cost: readonly ItemPair[]
  readonly recruit: string
  readonly recruit_text_limit: number
  /** hours between two calls for members */
  readonly recruit_limit: number
  readonly mail_max_daily: number
}
export interface GuildLevelRow {
  readonly id: number
  /** experience for this level, counted from the first one */
  readonly exp: number
  /** members at most */
  readonly num: number
}
export interface GuildFlagRow {
  readonly id: number
  /** 1: a flag, 2: the sign on a flag */
  readonly type: number
}
export interface GuildTables {
  Config: Single<GuildConfig>
  Level: GuildLevelRow
  Flag: GuildFlagRow
  AllianceName: { readonly id: number; readonly name: string }
  /** lines of the log */
  LogString: { readonly id: number; readonly dec: string }
}

declare module '../app/registry' {
  interface Tables {
    Guild: GuildTables
    GuildSkill: GuildSkillTables
  }
}
