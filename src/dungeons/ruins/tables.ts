import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

/** item -> minutes of the idle battle's income */
export type Minutes = { readonly [code: number]: number }

export interface BuffRow {
  readonly id: number
  readonly rare: number
  /** the skill that fitting units get */
  readonly skill: number
  /** camp and class of fitting units; 0 for all */
  readonly camp: number
  readonly orienta: number
  /** 1: only one unit has the skill, and another one in each fight */
  readonly random_add?: number
}
export interface LayerRow {
  readonly id: number
  readonly award?: readonly ItemPair[]
  readonly award_effic?: Minutes
}
/** The awards for fights on a level, by event type. */
export type LevelRow = { readonly id: number; readonly cid: number } & {
  readonly [Field in `award_firm_${number}`]?: readonly ItemPair[]
} & { readonly [Field in `award_effic_${number}`]?: Minutes }

declare module '../../app/registry' {
  interface Tables {
    AncientRuins: {
      AncientRuinsRelation: { readonly id: number; readonly relation: readonly number[] }
      AncientRuinsPoint: Grouped<LevelRow>
      AncientRuinsAward: LayerRow
      AncientRuinsSkill: BuffRow
      Config: Single<{
        readonly recovery_exp: ItemPair
        /** days of a period */
        readonly reset_time: number
        /** by layer */
        readonly tier_title: readonly string[]
        /** by event type: 0 hides the event until the player is near */
        readonly type_show: readonly number[]
      }>
    }
  }
}
