/*
 * Answers with the constant floor 0 and stores no progress.
 */
import { BaseModel } from '../app/BaseModel'

export class TrialRuleModel extends BaseModel {
  declare static readonly ins: TrialRuleModel

  /** the floor reached */
  getLevel(): number {
    return 0
  }
}
