/*
 * Binds the shared pass logic to the seven-day goals, levels and badge.
 */
import { PassModel } from './PassModel'
import { SevenGoalModel, SevenGoalVal } from './SevenGoalModel'

/** The pass of the first seven days. */
export class SevenGoalOrderModel extends PassModel {
  declare static readonly ins: SevenGoalOrderModel

  protected readonly event = {
    // Looked up at each call, not while this object is built.
    goals: () => SevenGoalModel.ins,
    levels: 'WeeksMake',
    suffix: '',
    red: SevenGoalVal.Red.targetOrder,
  } as const
}
