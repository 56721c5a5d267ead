import type { ItemPair } from '../../app/cfg/rows'

export interface GuildTaskRow {
  readonly id: number
  /** under which its progress is kept */
  readonly task_id: number
  readonly target: number
  readonly dec: string
  readonly award: readonly ItemPair[]
  /** what it adds to the guild's activity of the day */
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
