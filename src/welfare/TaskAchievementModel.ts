/*
 * Extends BaseModel with a type declaration only, which emits no code.
 */
import { BaseModel } from '../app/BaseModel'

export class TaskAchievementModel extends BaseModel {
  declare static readonly ins: TaskAchievementModel
}
