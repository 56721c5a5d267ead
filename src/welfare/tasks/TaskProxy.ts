import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { TaskAchievementModel } from './TaskAchievementModel'
import { TaskDailyModel } from './TaskDailyModel'

export { TaskEnum, TaskTypeEnum } from './TaskDailyModel'

export class TaskProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.task, (_, record) => TaskDailyModel.ins.setTaskData(record))
    this.onMsg(Tell.achievement, (_, { data: { key, value }, done }) => {
      TaskAchievementModel.ins.setTaskAwardState(key, done)
      TaskAchievementModel.ins.setTaskData(key, value)
    })
  }

  /** `type`: 1 for a task of the day, 2 for a task of the week */
  reqSubmitDaily(id: number, type: number): void {
    this.sendMsg(Ask.claimTask, { id, type })
  }

  /** Opens all chests for which the player has enough points. */
  reqGetAcAward(type: number, active = 0): void {
    this.sendMsg(Ask.openTaskChests, { type, active })
  }

  reqSubmitAchievement(id: number, cid: number): void {
    this.sendMsg(Ask.claimAchievement, { id, cid })
  }
}
