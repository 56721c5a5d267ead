/*
 * Relies on BaseModel for everything; the `ins` declaration exists for the type checker.
 */
import { BaseModel } from '../app/BaseModel'

export class TaskDailyModel extends BaseModel {
  declare static readonly ins: TaskDailyModel
}
