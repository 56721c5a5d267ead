import { BaseModel } from '../app/BaseModel'
import { zq } from '../app/zq'

export const CommonVal = {
  Keys: { login_count: 1, server_time: 2, guaji_pause: 3 },
  _default: { 1: 0, 2: 0, 3: 0 },
}

export class CommonModel extends BaseModel {
  declare static readonly ins: CommonModel

  /** what the server gave last */
  lastAward: { type: number; data?: unknown } | null = null
  private readonly closed = new Set<string>()

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(CommonVal._default, notify)
  }

  get loginCount(): number {
    return this.get(CommonVal.Keys.login_count) ?? 0
  }

  set loginCount(count: number) {
    this.setData(CommonVal.Keys.login_count, count)
  }

  get serverTime(): number {
    return this.get(CommonVal.Keys.server_time) ?? 0
  }

  set serverTime(seconds: number) {
    this.setData(CommonVal.Keys.server_time, seconds)
  }

  onResTip({ tip_id, params }: { tip_id: number; params?: unknown[] }): void {
    zq.module.toast(tip_id, false, params)
  }

  onResAward(award: { type: number; data?: unknown }): void {
    this.lastAward = award
  }

  /** The server closes (action 1) or opens a feature. */
  onResCloseData({ type, action, id }: { type: number; action: number; id: number | string }): void {
    if (type !== 1) {
      return
    }
    if (action === 1) {
      this.closed.add(String(id))
    } else {
      this.closed.delete(String(id))
    }
  }

  /** Whether the server has closed this view or feature. */
  isBeingBan(target: number | string): boolean {
    return this.closed.has(String(target))
  }
}
