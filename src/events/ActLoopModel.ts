import { BaseModel } from '../app/BaseModel'
import { zq } from '../app/zq'

const TELL_DELAY = 0.1

interface OpenEvent {
  /** number of the event */
  readonly key: number
  /** server time at which it ends */
  readonly value: number
}

/** Events that come round again and again: which of them run, and until when. */
export class ActLoopModel extends BaseModel {
  declare static readonly ins: ActLoopModel

  openActivity: readonly OpenEvent[] = []
  useNewCfg = 0
  private actState = 0

  setAct(events: readonly OpenEvent[], stage: number, newCfg: number): void {
    if (events.length > this.openActivity.length) {
      zq.timer.scheduleOnce(() => zq.gms.dispatchEvent('ActLoppUpdateTab'), TELL_DELAY)
    }
    this.useNewCfg = newCfg
    this.actState = stage
    this.openActivity = events
  }

  /** stage of the running round */
  get state(): number {
    return this.actState
  }

  /** server time at which the event ends; 0 when it doesn't run */
  getActTimeById(id: number): number {
    return this.openActivity.find(({ key }) => key === id)?.value ?? 0
  }

  getIsOpenById(id: number): boolean {
    const end = this.openActivity.find(({ key }) => key === id)?.value
    return end !== undefined && zq.timer.getServerTime() <= end
  }
}
