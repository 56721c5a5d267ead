/*
 * Supplies the goal model and the pass model of one event with their settings; the behaviour comes
 * from the shared base classes. The pass model reaches the goal model through a function, so
 * neither instance has to exist while the classes are being defined.
 */
import { BaseModel } from '../../app/BaseModel'
import { GoalModel } from '../../welfare/goals/GoalModel'
import { PassModel } from '../../welfare/goals/PassModel'

export const NvWaBuTianVal = {
  Keys: {},
  _default: {},
  Red: { target: 70201101, targetOrder: 7020110101, targetTask: 7020110102 },
} as const
/** @public */
export const NvWaBuTianShopVal = { Keys: {}, _default: {}, Red: { freebuy: 7020110103 } } as const
/** @public */
export const NvWaBuTianOrderVal = { Keys: {}, _default: {} } as const

export class NvWaBuTianModel extends GoalModel {
  /**
   * `declare` only narrows the type and creates no field, so an inherited `ins` isn't shadowed by
   * undefined.
   */
  declare static readonly ins: NvWaBuTianModel
  protected readonly event = { place: 1, quests: 'NuwaQuest', red: NvWaBuTianVal.Red.targetTask } as const
}

/** Holds the number of purchases of the packs. */
export class NvWaBuTianShopModel extends BaseModel {
  declare static readonly ins: NvWaBuTianShopModel
}

export class NvWaBuTianOrderModel extends PassModel {
  declare static readonly ins: NvWaBuTianOrderModel
  protected readonly event = {
    goals: () => NvWaBuTianModel.ins,
    levels: 'NuwaMake',
    suffix: '_1',
    red: NvWaBuTianVal.Red.targetOrder,
  } as const
}
