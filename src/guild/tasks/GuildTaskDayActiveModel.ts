/*
 * Keeps the guild's activity points and the time of their reset, both read as 0 while no value is
 * set; the task model compares its milestones with these points.
 */
import { BaseModel } from '../../app/BaseModel'
import { GuildTaskDayActiveVal } from './GuildTaskVal'

const { Keys } = GuildTaskDayActiveVal

/** The whole guild's activity today. */
export class GuildTaskDayActiveModel extends BaseModel {
  declare static readonly ins: GuildTaskDayActiveModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(GuildTaskDayActiveVal._default, notify)
  }

  get progress(): number {
    return this.get(Keys.dayActive) ?? 0
  }

  get resetTime(): number {
    return this.get(Keys.resetTime) ?? 0
  }
}
