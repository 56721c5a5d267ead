import type { Grouped } from '../cfg/rows'
import { zq } from '../zq'

/** The reason why a gift was pushed. */
export const PushGiftType = { level: 1, tower: 2, jinjie: 3, egg: 4 } as const

/** A gift that the player may buy for a while. */
export interface PushGift {
  readonly id: number
  /** `PushGiftType` */
  readonly type: number
  /** row of a gift for a stage of the idle battle */
  readonly cid: number
  /** server time from which its life counts */
  readonly left_time: number
  /** tiers that were bought */
  readonly buy_state: readonly { readonly key: number; readonly value: number }[]
  readonly mark?: number
  /** 1: it is gone */
  readonly handle_type?: number
}

export interface PushGiftRow {
  readonly id: number
  readonly cid?: number
  /** seconds for which it is offered */
  readonly time?: number
  readonly recharge_id?: number | readonly number[]
  /** a label for the whole pack */
  readonly sign?: string
}

export interface ActiPushTables {
  MainlevelPush: Grouped<PushGiftRow>
  TowerPush: PushGiftRow
  BodyPush: PushGiftRow
  HatchPush: Grouped<PushGiftRow>
}

declare module '../registry' {
  interface Tables {
    ActiPush: ActiPushTables
  }
}

/** Kind of gift -> its row. */
const ROWS: { readonly [type: number]: ((gift: PushGift) => PushGiftRow | null | undefined) | undefined } = {
  [PushGiftType.level]: ({ id, cid }) => zq.cfg.get('ActiPush').get('MainlevelPush').get(id)?.get(cid),
  [PushGiftType.tower]: ({ id }) => zq.cfg.get('ActiPush').get('TowerPush').get(id),
  [PushGiftType.jinjie]: ({ id }) => zq.cfg.get('ActiPush').get('BodyPush').get(id),
  [PushGiftType.egg]: ({ id, buy_state }) => {
    // the tiers are offered one after another
    const tiers = zq.cfg.get('ActiPush').get('HatchPush').get(id)
    return tiers?.get(buy_state.length + 1) ?? tiers?.get(buy_state.length)
  },
}

export const getPushCfg = (gift: PushGift): PushGiftRow | null => ROWS[gift.type]?.(gift) ?? null

/** Seconds for which it can still be bought. */
export function getPushGiftTime(gift: PushGift): number {
  const row = getPushCfg(gift)
  return row ? (row.time ?? 0) - (zq.timer.getServerTime() - gift.left_time) : 0
}

/** Charges that a row sells. */
export const chargesOf = (row: PushGiftRow | null | undefined): readonly number[] => [row?.recharge_id ?? []].flat()

/** Whether a tier is bought. Of a gift whose tiers come one after the other, the row names the tier that is for sale. */
export const isTierBought = (gift: PushGift, tier: number): boolean =>
  chargesOf(getPushCfg(gift)).length > 1 && gift.buy_state.some(({ key, value }) => key === tier + 1 && value !== 0)
