/*
 * Works out the state of the player's daily tasks and of the guild's milestones, and lights their
 * common badge. One store of numbers holds claim marks under task ids, progress under the tasks'
 * task_id, and further values under Keys. Milestones compare the guild's points, kept by another
 * model, with the last one claimed here. Claims go to the server as requests and change nothing
 * locally.
 */
import { Ask } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { FinishedTask, RecordedClaim } from '../../app/claims'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { GuildTaskVal } from './GuildTaskVal'
import type { MilestoneRow } from './tables'

const { Keys, Red } = GuildTaskVal

/** the task to watch an ad */
export const AD_TASK = 1

/** The player's tasks for the guild today, and the claimed awards. */
export class GuildTaskModel extends BaseModel {
  declare static readonly ins: GuildTaskModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(GuildTaskVal._default, notify)
  }

  /** The server knows which milestones are due. */
  getGift(type: number, id = 0): void {
    zq.net.sendMsg(Ask.claimGuildGift, { type, id })
  }

  getTaskState(id: number | undefined): number {
    // Ids from resetTime upwards belong to other values of the store and must not be read as claim
    // marks.
    if (!id || id >= Keys.resetTime) {
      return 0
    }
    // The mark comes before the progress, so a claimed task isn't offered again while its progress
    // still meets the target.
    if ((this.get(id) ?? 0) > 0) {
      return FinishedTask.claimed
    }
    const row = zq.cfg.get('GuildTask').get('GuildTask').get(id)
    const progress = row ? this.getProgressByTaskId(row.task_id) : 0
    // Returns the bare progress while the target isn't reached, and 0 for an id without a row.
    return row && progress >= row.target ? FinishedTask.ready : progress
  }

  getProgressByTaskId(key: number): number {
    return this.get(key) ?? 0
  }

  /** @public */
  getProgressByGuildTaskId(id: number): number {
    return this.getProgressByTaskId(zq.cfg.get('GuildTask').get('GuildTask').get(id)?.task_id ?? 0)
  }

  // ---------------------------------------------------------------- milestones of the whole guild

  get dayActiveProgress(): number {
    return models.GuildTaskDayActiveModel.progress
  }

  /** points of the last claimed milestone */
  get dayActiveGetProgress(): number {
    // What is stored is the id of a milestone, not its points; with none claimed the result is 0.
    const id = this.get(Keys.dayActiveGetProgress) ?? 0
    return zq.cfg.get('GuildTask').get('AchiveReward').get(id)?.point_sum ?? 0
  }

  getMilestoneState({ point_sum }: MilestoneRow): RecordedClaim {
    // With 60 points and the milestone of 40 claimed last, 40 is claimed, 60 is ready and 80 is
    // pending.
    if (point_sum > this.dayActiveProgress) {
      return RecordedClaim.pending
    }
    return point_sum <= this.dayActiveGetProgress ? RecordedClaim.claimed : RecordedClaim.ready
  }

  // ---------------------------------------------------------------- badge

  /** One badge stands for both kinds of awards; without a guild nothing can be claimed. */
  protected override checkRed(): void {
    // The guild is asked for first, so the tables aren't searched without one.
    const isCalled = !!models.GuildModel.guild_id && (this.hasReadyTask() || this.hasReadyMilestone())
    zq.rd.setRdTimes(Red.dayActiveGift, Number(isCalled))
  }

  private hasReadyTask(): boolean {
    const tasks = zq.cfg.get('GuildTask').get('GuildTask').keys
    return tasks.some((id) => this.getTaskState(Number(id)) === FinishedTask.ready)
  }

  private hasReadyMilestone(): boolean {
    const milestones = zq.cfg.get('GuildTask').get('AchiveReward').values
    return milestones.some((row) => this.getMilestoneState(row) === RecordedClaim.ready)
  }
}
