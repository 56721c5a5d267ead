import { models } from '../../app/registry'
import { zq } from '../../app/zq'

/** A row of a dungeon's table, as far as the next fight needs it. */
export interface StageRow {
  id: number
  fight_id: number
  first_award?: unknown
  [more: string]: unknown
}

interface Dungeons {
  NineTrialsModel: {
    maxChaper: number
    maxGuanKa: number
    battleBackMap: { chaperId: number; cid: number } | null
    isEnterNext: number | null
    getCurBattleNum(): number
  }
  FristChargeModel: { checkFirstRecharge(): boolean; getFirstChargeIsAll(): boolean; isBuyChaoZhiAll(): boolean }
  DivinityModel: { backUIID: number; setBackUIID(uiid: number): void }
  FriendModel: { jump(): void }
}

/** What result windows ask of the features that the fights belong to. */
export const dungeons = models as unknown as Dungeons

interface Rows {
  has(key: number | string): boolean
  get(key: number | string, offset?: number): StageRow | null
  values: StageRow[]
}

/** A table of a dungeon. */
export const rowsOf = (group: string, name: string): Rows | null =>
  (zq.cfg.get(group as 'Fight') as unknown as { get(name: string): Rows | null } | null)?.get(name) ?? null
