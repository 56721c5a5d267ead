/*
 * Supplies the second event's goal model and pass model with their own place, tables, suffix and
 * badge numbers, leaving the behaviour to the shared base classes. Its structure mirrors the first
 * event's models, so OrderKind can refer to either pair in the same way.
 */
import { BaseModel } from '../../app/BaseModel'
import { GoalModel } from '../../welfare/goals/GoalModel'
import { PassModel } from '../../welfare/goals/PassModel'

export const PanGuChuangShiVal = {
  Keys: {},
  _default: {},
  Red: { target: 70201301, targetOrder: 7020130101, targetTask: 7020130102 },
} as const
/** @public */
export const PanGuChuangShiShopVal = { Keys: {}, _default: {}, Red: { freebuy: 7020130103 } } as const
/** @public */
export const PanGuChuangShiOrderVal = { Keys: {}, _default: {} } as const

export class PanGuChuangShiModel extends GoalModel {
  declare static readonly ins: PanGuChuangShiModel
  protected readonly event = { place: 2, quests: 'PanguQuest', red: PanGuChuangShiVal.Red.targetTask } as const
}

/** Holds the number of purchases of the packs. */
export class PanGuChuangShiShopModel extends BaseModel {
  declare static readonly ins: PanGuChuangShiShopModel
}

export class PanGuChuangShiOrderModel extends PassModel {
  declare static readonly ins: PanGuChuangShiOrderModel
  protected readonly event = {
    // Resolved on each call, so the pass doesn't depend on when the goal model is created.
    goals: () => PanGuChuangShiModel.ins,
    levels: 'PanguMake',
    suffix: '_2',
    red: PanGuChuangShiVal.Red.targetOrder,
  } as const
}
