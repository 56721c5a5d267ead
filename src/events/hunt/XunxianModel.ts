import { BaseModel } from '../../app/BaseModel'
import { zq } from '../../app/zq'
import { getFreeTime, type TaskRecord, TwinVal, XunbaoType } from './kinds'
import { TwinHunt } from './TwinHunt'

export const XunxianVar = { Keys: TwinVal, _default: { 21: 0, 22: 0, 23: 0 } } as const

const SETTLES = 0.5

/** The hunt for fairies. */
export class XunxianModel extends BaseModel {
  declare static readonly ins: XunxianModel

  readonly getFreeTime = getFreeTime
  readonly fairies = new TwinHunt(this, XunbaoType.xunxian, { free: 70070301, many: 70070302, task: 70070305 })

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(XunxianVar._default, notify)
  }

  override onSetMetaDatas(): void {
    zq.timer.scheduleOnce(() => this.checkAllRed(), SETTLES)
  }

  /** task -> how far it is @public */
  get xunxianTask(): ReadonlyMap<number, TaskRecord> {
    return this.fairies.tasks
  }

  /** @public */
  getXunxianFreeTime(): number {
    return this.fairies.freeIn
  }

  checkAllRed(): void {
    this.checkChouRed()
    this.chechTaskRed()
  }

  checkChouRed(): void {
    this.fairies.checkDrawRed()
  }

  chechTaskRed(): boolean {
    return this.fairies.checkTaskRed()
  }
}
