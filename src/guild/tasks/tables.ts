/*
 * Describes the rows of the task and milestone tables, and adds them to `Tables` so that lookups
 * by name are typed.
 */
import type { ItemPair } from '../../app/cfg/rows'

export interface GuildTaskRow {
  readonly id: number
  /** key of the task's progress */
  readonly task_id: number
  /**
   * With progress 1 and target 2, a row shows "1/2".
   */
  readonly target: number
  readonly dec: string
  readonly award: readonly ItemPair[]
  /** points for the guild's activity today */
  readonly point: number
  readonly link?: string
}
export interface MilestoneRow {
  readonly id: number
  readonly point_sum: number
  readonly award: readonly ItemPair[]
}

declare module '../../app/registry' {
  interface Tables {
    GuildTask: { GuildTask: GuildTaskRow; AchiveReward: MilestoneRow }
  }
}
