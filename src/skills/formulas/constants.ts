import type { SkillConfigRow } from '../../battle/BattleCfg'

/** Attribute ids of the damage-over-time kinds, by tag. */
type TagAttributes = ReadonlyMap<number, number>

/** The values of the game tables that the formulas use. */
export interface CombatConstants {
  readonly tag_to_attribute_mingzhong: TagAttributes
  readonly tag_to_attribute_kangxing: TagAttributes
  readonly tag_to_attribute_zengshang: TagAttributes
  readonly tag_to_attribute_jianshang: TagAttributes
  readonly defence_minus_constant_1: number
  /** for each battle level */
  readonly defence_minus_constant_2: number
  /** the share of a blocked hit that still lands */
  readonly def_block_minus: number
  /** the tags that mark a kind of damage over time, in their order of precedence */
  readonly DOT_TAG_TYPE: readonly number[]
}

export function combatConstants(row: SkillConfigRow): CombatConstants {
  return {
    tag_to_attribute_mingzhong: byTag(row.tag_to_attribute_mingzhong),
    tag_to_attribute_kangxing: byTag(row.tag_to_attribute_kangxing),
    tag_to_attribute_zengshang: byTag(row.tag_to_attribute_zengshang),
    tag_to_attribute_jianshang: byTag(row.tag_to_attribute_jianshang),
    defence_minus_constant_1: row.defence_minus_constant_1,
    defence_minus_constant_2: row.defence_minus_constant_2,
    def_block_minus: row.block_minus,
    DOT_TAG_TYPE: Object.keys(row.tag_to_attribute_mingzhong).map(Number),
  }
}

const byTag = (map: { readonly [tag: string]: number }): TagAttributes =>
  new Map(Object.entries(map).map(([tag, attribute]) => [Number(tag), attribute]))
