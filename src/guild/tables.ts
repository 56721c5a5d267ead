import type { AttributeList, AttributeMap, ItemPair, Single } from '../app/cfg/rows'

/** One level of all guild skills: columns by cost index and attribute index. */
export interface GuildSkillRow {
  readonly id: number
  readonly [cost: `cost_${number}`]: readonly ItemPair[] | undefined
  /** in total, not on top of the level below */
  readonly [attribute: `attribute_${number}`]: AttributeList | AttributeMap | undefined
}
export interface GuildSkillConfig {
  /** by class: attribute indexes of its skills */
  readonly [skills: `${'low' | 'high'}_attribute_${number}`]: readonly number[] | undefined
}
export interface GuildSkillTables {
  GuildLow: GuildSkillRow
  GuildHigh: GuildSkillRow
  Config: Single<GuildSkillConfig>
}

declare module '../app/registry' {
  interface Tables {
    GuildSkill: GuildSkillTables
  }
}
