// Base of models and windows for passes with two tracks, one of them only for buyers.
import { BaseModel } from '../app/BaseModel'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { ChargeConfigRow, ItemPair } from '../app/cfg/rows'
import { Claim } from '../app/claims'
import type { ItemObject } from '../app/items/itemKinds'
import { buyPass, termOf } from '../app/items/passes'
import { ProgressBar, register } from '../engine'
import { markedAward, markOf } from '../items/marked'
import { XListItem } from '../ui'

/** A level: the score that it needs, and its awards. */
export interface OrderLevelRow {
  readonly id: number
  readonly exp: number
  readonly free_award?: readonly ItemPair[]
  readonly pay_award: readonly ItemPair[]
}

export abstract class OrderModel extends BaseModel {
  /** keys for the purchase, and for the highest claimed level of each track */
  protected abstract readonly places: { readonly bought: number; readonly free: number; readonly pay: number }
  abstract get levels(): readonly OrderLevelRow[]
  /** the score that counts for the levels */
  abstract getScore(): number
  protected abstract get charge(): number

  /** The level that the player has reached; null below the first one. */
  getOrderLevelCfg(): OrderLevelRow | null {
    const above = this.levels.findIndex(({ exp }) => exp > this.getScore())
    return this.levels.slice(0, above < 0 ? undefined : above).at(-1) ?? null
  }

  getRechargeCfg(): ChargeConfigRow | null {
    return CfgUtils.getRechageCfg(this.charge)
  }

  /** Starts the purchase of the pass, which ends in that time. */
  buy(left: () => number): void {
    buyPass(this.charge, termOf(this.levels, this.getScore(), left), Number(this.getBuyOrderState()))
  }

  getBuyOrderState(): boolean {
    return (this.get(this.places.bought) ?? 0) > 0
  }

  getFreeState({ id, exp, free_award }: OrderLevelRow): Claim {
    return free_award ? this.stateOf(id, exp, this.places.free) : Claim.claimed
  }

  getPayState({ id, exp }: OrderLevelRow): Claim {
    return this.getBuyOrderState() ? this.stateOf(id, exp, this.places.pay) : Claim.pending
  }

  private stateOf(id: number, exp: number, claimed: number): Claim {
    if (exp > this.getScore()) {
      return Claim.pending
    }
    return (this.get(claimed) ?? 0) >= id ? Claim.claimed : Claim.ready
  }

  protected get hasReady(): boolean {
    return this.levels.some((row) => [this.getFreeState(row), this.getPayState(row)].includes(Claim.ready))
  }

  /** The rows of a window's list; `claim` takes all awards that are due. */
  levelsFor(claim: () => void, labelOf: (row: OrderLevelRow) => number): OrderLevel[] {
    const things = (award: OrderLevelRow['free_award'], state: Claim) =>
      markedAward(award ?? [], markOf(state === Claim.ready, state === Claim.claimed), claim)
    return this.levels.map((row, at) => {
      const next = this.levels[at + 1]
      return {
        label: labelOf(row),
        free: things(row.free_award, this.getFreeState(row)),
        pay: things(row.pay_award, this.getPayState(row)),
        isLocked: row.exp > this.getScore(),
        progress: next && (this.getScore() - row.exp) / (next.exp - row.exp),
      }
    })
  }
}

export interface OrderLevel {
  readonly label: number
  readonly free: readonly ItemObject[]
  readonly pay: readonly ItemObject[]
  readonly isLocked: boolean
  /** progress to the next level; undefined at the last one */
  readonly progress: number | undefined
}

export class OrderLevelItem extends XListItem<OrderLevel> {
  override dataChanged(): void {
    const { label, free, pay, isLocked, progress } = this.data
    this.updateLabel('labLevel', label)
    this.updateXList('listFree', free)
    this.updateXList('listPay', pay)
    this.setShown('imgUnlock', isLocked)
    this.setShown('expBar', progress !== undefined)
    this.get('expBar', ProgressBar, { progress: Math.min(1, Math.max(0, progress ?? 0)) })
  }
}

register('OrderLevelItem', OrderLevelItem)
