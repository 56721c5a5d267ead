import { BaseProxy } from '../../app/BaseProxy'
import { zq } from '../../app/zq'
import { TaskAchievementModel } from './TaskAchievementModel'
import { TaskDailyModel } from './TaskDailyModel'

export { TaskEnum, TaskTypeEnum } from './TaskDailyModel'

export class TaskProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(32102, () => zq.gms.dispatchEvent('UpdateTaskAchievement'))
    this.onMsg(32199, (_, record) => TaskDailyModel.ins.setTaskData(record))
    this.onMsg(32299, (_, { data: { key, value }, done }) => {
      TaskAchievementModel.ins.setTaskAwardState(key, done)
      TaskAchievementModel.ins.setTaskData(key, value)
    })
  }

  /** `type` 1 of the day, 2 of the week */
  reqSubmitDaily(id: number, type: number): void {
    this.sendMsg(12101, { id, type })
  }

  /** All chests that are reached. */
  reqGetAcAward(type: number, active = 0): void {
    this.sendMsg(12102, { type, active })
  }

  reqSubmitAchievement(id: number, cid: number): void {
    this.sendMsg(12201, { id, cid })
  }
}
