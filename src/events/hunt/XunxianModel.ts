import { BaseModel } from '../../app/BaseModel'
import { followFields } from '../../app/reads'
import { getFreeTime, type TaskRecord, TwinKeys, XunbaoType } from './kinds'
import { TwinHunt } from './TwinHunt'

export const XunxianVar = { Keys: TwinKeys, _default: { 21: 0, 22: 0, 23: 0 } } as const

/** Holds the hunt for fairies. */
export class XunxianModel extends BaseModel {
  declare static readonly ins: XunxianModel

  readonly getFreeTime = getFreeTime
  readonly fairies = followFields(
    new TwinHunt(this, XunbaoType.xunxian, { free: 70070301, many: 70070302, task: 70070305 }),
  )

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(XunxianVar._default, notify)
  }

  /** @public */
  get xunxianTask(): ReadonlyMap<number, TaskRecord> {
    return this.fairies.tasks
  }

  /** @public */
  getXunxianFreeTime(): number {
    return this.fairies.freeIn
  }

  protected override checkRed(): void {
    this.fairies.lightBadges()
  }
}
