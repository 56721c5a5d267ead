/*
 * Joins a hall's list of charges to the charge table and counts what the player has bought of
 * them. A subclass supplies `rows` with charge ids and tags and the id of a badge; the base does
 * the rest from these. The counts are the model's own data, stored under the charge id, so views,
 * purchase windows and the badge read the same numbers through `getBought` and `leftOf`.
 */
import { BaseModel } from '../../../app/BaseModel'
import type { ChargeConfigRow } from '../../../app/cfg/rows'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { PAID_WITH_THINGS } from '../../../commerce/PackCell'
import { FairyDemonModel } from './FairyDemonModel'

/** A pack of a hall, by its charge. */
export interface HallPack {
  readonly cfg: ChargeConfigRow
  readonly tag: number
}

/** Holds the number of purchases of a hall's packs. */
export abstract class HallPackModel extends BaseModel {
  protected abstract readonly freeRed: number
  protected abstract get rows(): readonly { readonly charge: number; readonly tag?: number }[]

  /**
   * A row whose charge isn't in the charge table is dropped, and a row without a tag gets tag 0.
   */
  get packs(): readonly HallPack[] {
    return this.rows.flatMap(({ charge, tag = 0 }) => {
      const cfg = models.ChargeModel.getChargeCfg(charge)
      return cfg ? [{ cfg, tag }] : []
    })
  }

  getBought(chargeId: number): number {
    return this.get(chargeId) ?? 0
  }

  /**
   * With a limit of 3 and 1 bought, 2 are left. Without `buy_time` the limit counts as 0, so
   * nothing is left.
   */
  leftOf({ id, buy_time = 0 }: ChargeConfigRow): number {
    return buy_time - this.getBought(id)
  }

  /**
   * The type has to be tested besides the price, since a pack paid with items would pass as free
   * if it has no `money`.
   */
  checkFreeById(chargeId: number): boolean {
    const cfg = models.ChargeModel.getChargeCfg(chargeId)
    return !!cfg && (cfg.money ?? 0) <= 0 && cfg.type !== PAID_WITH_THINGS && this.leftOf(cfg) > 0
  }

  checkFree(): void {
    const isFree = this.rows.some(({ charge }) => this.checkFreeById(charge))
    // The badge gets 1 or 0, however many packs are free.
    zq.rd.setRdTimes(this.freeRed, Number(isFree))
  }

  protected override checkRed(): void {
    this.checkFree()
  }
}

export const DemonMonkeyLimitedBuyVal = { Red: { free: 7020240201 } } as const

export class DemonMonkeyLimitedBuyModel extends HallPackModel {
  declare static readonly ins: DemonMonkeyLimitedBuyModel
  protected override readonly freeRed = DemonMonkeyLimitedBuyVal.Red.free

  protected override get rows() {
    const rows = zq.cfg.get('Rankingact').get('LimitedMall')?.values ?? []
    return rows.map(({ id, tag }) => ({ charge: id, ...(tag && { tag }) }))
  }
}

export const FairyDemonLimitedBuyVal = { Keys: { Gain: 1 }, _default: { 1: 0 }, Red: { free: 7020260201 } } as const

/** Holds the packs of the hall of fairies and demons, which differ from period to period. */
export class FairyDemonLimitBuyModel extends HallPackModel {
  declare static readonly ins: FairyDemonLimitBuyModel
  protected override readonly freeRed = FairyDemonLimitedBuyVal.Red.free

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(FairyDemonLimitedBuyVal._default, notify)
  }

  protected override get rows() {
    // The period's `pack` selects the group of rows. If there is no such group, the list is empty
    // and the badge stays off.
    const { pack = 0 } = FairyDemonModel.ins.cycleCfg ?? {}
    const rows = zq.cfg.get('Shrine')?.get('LimitedMall').get(pack)?.values ?? []
    return rows.map(({ cid = 0, tag }) => ({ charge: cid, ...(tag && { tag }) }))
  }
}
