import { BaseModel } from '../../app/BaseModel'
import type { ChargeConfigRow, ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { GoalLevelRow } from '../tables'
import { goalTable, SevenGoalModel, SevenGoalVal } from './SevenGoalModel'

/** Of a level's award. */
export const OrderState = { locked: 0, ready: 1, claimed: 2 } as const

const BOUGHT = 11
const FREE = 1000
const PAID = 2000
const POINTS_SHOP = 902
const POINTS = 10

export interface OrderLevel {
  readonly conf: GoalLevelRow
  readonly score: number
  readonly next: GoalLevelRow | undefined
}

export interface OrderSummary {
  readonly dataList: readonly OrderLevel[]
  /** what a purchase brings at once, and in all */
  readonly free_award: readonly ItemPair[]
  readonly all_award: readonly ItemPair[]
  readonly canGet: boolean
  /** the first level that wants attention */
  readonly idx: number | undefined
}

/** Things of several awards together, by their codes. */
const merged = (awards: readonly (readonly ItemPair[])[]): ItemPair[] =>
  GameUtils.combineItems(...awards).sort(([a], [b]) => a - b)

/** Levels that goal points reach; each has a free award, and one for those who bought the order. */
export class SevenGoalOrderModel extends BaseModel {
  declare static readonly ins: SevenGoalOrderModel

  getBuyOrderState(): number | undefined {
    return this.get(BOUGHT)
  }

  getCost(): number {
    return goalTable('Config').property
  }

  getScore(): number {
    return models.BagModel.getItemCount(this.getCost())
  }

  getOrderCfg(): readonly GoalLevelRow[] {
    return goalTable('WeeksMake').values
  }

  getLevelCfg(id: number): GoalLevelRow | null {
    return goalTable('WeeksMake').get(id)
  }

  getOrderLevelCfg(): GoalLevelRow | undefined {
    const score = this.getScore()
    return this.getOrderCfg()
      .filter(({ exp }) => exp <= score)
      .at(-1)
  }

  getPointsRestrict(): number {
    return goalTable('Config').points_restrict?.[0] ?? 0
  }

  /** Purchases of points that lead to the last level. */
  getToMaxScore(): number {
    const goods = zq.cfg
      .get('Shop')
      .get('Goods')
      .get(POINTS_SHOP)
      ?.values.find(({ item }) => item === this.getCost()) as { readonly number?: number } | undefined
    return Math.ceil(((this.getOrderCfg().at(-1)?.exp ?? 0) - this.getScore()) / (goods?.number ?? POINTS))
  }

  getOrderChargeCfg(): ChargeConfigRow | null {
    return models.ChargeModel.getChargeCfg(goalTable('Config').weeks_charge_id ?? 0)
  }

  get day(): number {
    return SevenGoalModel.ins.day
  }

  getFreeState({ id, exp, free_award }: GoalLevelRow, score: number): number {
    if (!free_award) {
      return OrderState.claimed
    }
    return exp > score ? OrderState.locked : this.get(FREE + id) ? OrderState.claimed : OrderState.ready
  }

  getPayState({ id, exp }: GoalLevelRow, score: number): number {
    if (!this.getBuyOrderState() || exp > score) {
      return OrderState.locked
    }
    return this.get(PAID + id) ? OrderState.claimed : OrderState.ready
  }

  getAllAward(): OrderSummary {
    const score = this.getScore()
    const levels = this.getOrderCfg()
    const isReady = (level: GoalLevelRow) =>
      [this.getFreeState(level, score), this.getPayState(level, score)].includes(OrderState.ready)
    const wantsSight = (level: GoalLevelRow) =>
      isReady(level) ||
      this.getFreeState(level, score) === OrderState.locked ||
      (!level.free_award && this.getPayState(level, score) === OrderState.locked)
    const first = levels.findIndex(wantsSight)
    const reached = levels.filter(
      (level) => level.exp <= score && this.getPayState(level, score) !== OrderState.claimed,
    )
    return {
      dataList: levels.map((conf, at) => ({ conf, score, next: levels[at + 1] })),
      free_award: merged(reached.map(({ pay_award }) => pay_award)),
      all_award: merged(levels.map(({ pay_award }) => pay_award)),
      canGet: levels.some(isReady),
      idx: first < 0 ? undefined : first,
    }
  }

  override checkRed(): void {
    zq.rd.setRdTimes(SevenGoalVal.Red.targetOrder, this.getAllAward().canGet ? 1 : 0)
    zq.gms.dispatchEvent('SevenGoalOrderChange')
  }

  override onSetMetaDatas(): void {
    this.checkRed()
  }
}
