import { BaseModel } from '../../app/BaseModel'
import type { ChargeConfigRow, ItemPair } from '../../app/cfg/rows'
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { GoalLevelRow } from '../tables'
import { type GoalModel, goalTable } from './GoalModel'
import { freeKey, PASS_BOUGHT, paidKey } from './rules'

const POINTS_SHOP = 902
const POINTS = 10

/** The differences between the passes of events. */
export interface PassEvent {
  readonly goals: () => GoalModel
  readonly levels: 'WeeksMake' | 'NuwaMake' | 'PanguMake'
  /** end of the names of the event's fields in `Config` */
  readonly suffix: '' | '_1' | '_2'
  readonly red: number
}

export interface OrderLevel {
  readonly conf: GoalLevelRow
  readonly score: number
  readonly next: GoalLevelRow | undefined
}

export interface OrderSummary {
  readonly dataList: readonly OrderLevel[]
  /** awards that the player gets at once after buying the pass, and those of all levels */
  readonly free_award: readonly ItemPair[]
  readonly all_award: readonly ItemPair[]
  readonly canGet: boolean
  /** index of the first level with an award to claim, or of the next locked level */
  readonly idx: number | undefined
}

/**
 * The levels of an event's pass. Points open them; each has a free award, and one for players who have bought the pass.
 */
export abstract class PassModel extends BaseModel {
  protected abstract readonly event: PassEvent

  get goals(): GoalModel {
    return this.event.goals()
  }

  /** the best item of the pass, which its window shows */
  get showcase(): number {
    const { role_skin = 0, show_1 = 0, show_2 = 0 } = goalTable('Config')
    return { '': role_skin, _1: show_1, _2: show_2 }[this.event.suffix]
  }

  getBuyOrderState(): number | undefined {
    return this.get(PASS_BOUGHT)
  }

  getCost(): number {
    return goalTable('Config')[`property${this.event.suffix}`] ?? 0
  }

  getScore(): number {
    return models.BagModel.getItemCount(this.getCost())
  }

  getOrderCfg(): readonly GoalLevelRow[] {
    return goalTable(this.event.levels)?.values ?? []
  }

  getLevelCfg(id: number): GoalLevelRow | null {
    return goalTable(this.event.levels).get(id)
  }

  getOrderLevelCfg(): GoalLevelRow | undefined {
    const score = this.getScore()
    const levels = this.getOrderCfg()
    return levels.filter(({ exp }) => exp <= score).at(-1) ?? levels[0]
  }

  getPointsRestrict(): number {
    return goalTable('Config')[`points_restrict${this.event.suffix}`]?.[0] ?? 0
  }

  /** Returns how many packs of points the player has to buy to reach the last level. */
  getToMaxScore(): number {
    const goods = zq.cfg
      .get('Shop')
      .get('Goods')
      .get(POINTS_SHOP)
      ?.values.find(({ item }) => item === this.getCost())
    return Math.ceil(((this.getOrderCfg().at(-1)?.exp ?? 0) - this.getScore()) / (goods?.number ?? POINTS))
  }

  getOrderChargeCfg(): ChargeConfigRow | null {
    return models.ChargeModel.getChargeCfg(goalTable('Config')[`weeks_charge_id${this.event.suffix}`] ?? 0)
  }

  get day(): number {
    return this.goals.day
  }

  getFreeState({ id, exp, free_award = [] }: GoalLevelRow, score: number): Claim {
    if (free_award.length === 0) {
      return Claim.claimed
    }
    return exp > score ? Claim.pending : this.get(freeKey(id)) ? Claim.claimed : Claim.ready
  }

  getPayState({ id, exp }: GoalLevelRow, score: number): Claim {
    if (!this.getBuyOrderState() || exp > score) {
      return Claim.pending
    }
    return this.get(paidKey(id)) ? Claim.claimed : Claim.ready
  }

  /** Adds up the items of several awards, in the order of their codes. */
  packData(list: readonly ItemPair[]): ItemPair[] {
    return GameUtils.combineItems(list).sort(([a], [b]) => a - b)
  }

  getAllAward(): OrderSummary {
    const score = this.getScore()
    const levels = this.getOrderCfg()
    const isReady = (level: GoalLevelRow) =>
      [this.getFreeState(level, score), this.getPayState(level, score)].includes(Claim.ready)
    const wantsSight = (level: GoalLevelRow) =>
      isReady(level) ||
      this.getFreeState(level, score) === Claim.pending ||
      (!level.free_award?.length && this.getPayState(level, score) === Claim.pending)
    const first = levels.findIndex(wantsSight)
    const reached = levels.filter((level) => level.exp <= score && this.getPayState(level, score) !== Claim.claimed)
    return {
      dataList: levels.map((conf, at) => ({ conf, score, next: levels[at + 1] })),
      free_award: this.packData(reached.flatMap(({ pay_award }) => pay_award)),
      all_award: this.packData(levels.flatMap(({ pay_award }) => pay_award)),
      canGet: levels.some(isReady),
      idx: first < 0 ? undefined : first,
    }
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(this.event.red, this.getAllAward().canGet ? 1 : 0)
  }
}
