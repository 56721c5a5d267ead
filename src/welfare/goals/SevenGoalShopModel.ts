import { BaseModel } from '../../app/BaseModel'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import type { RankingactTables } from '../tables'
import { goalTable } from './GoalModel'

/** @public */
export const SevenGoalShopVal = { Red: { freebuy: 70200803 } } as const

/** The packs of the seven days. The value under a charge's id is the number of purchases. */
export class SevenGoalShopModel extends BaseModel {
  declare static readonly ins: SevenGoalShopModel

  getBuyTime(id: number): number {
    return this.get(id) ?? 0
  }

  getWeeksPack(day: number): readonly RankingactTables['WeeksPack'][] {
    return goalTable('WeeksPack').values.filter((row) => row.day === day)
  }

  getChargeCfg(id: number): ChargeConfigRow | null {
    return models.ChargeModel.getChargeCfg(id)
  }

  /** @public */
  getBuysRed(_day: number): boolean {
    return false
  }
}
