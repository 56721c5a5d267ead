import { zq } from '../app/zq'
import type { Component, Node } from '../engine'

const BACK_SECONDS = 0.5

/** The tutorial: which step the player is at, and which controls its steps may point at. */
export class GuideMgr {
  resumeGuideId = 0
  recDealy = false
  superJump = false
  private doneIds: ReadonlySet<number> = new Set()
  private readonly controls = new Map<string, Node>()
  /** the connection is back, but the server hasn't told yet where the battle stands now */
  private isComingBack = false
  readonly logic = { isFightQuickClick: false, openUICancleGuide() {}, triggerInGuajiGuide() {} }

  init(): void {
    zq.gms.on('GameReconnectSuc', this.onReconnected, this)
    zq.gms.on('LoginSuccess', this.onLogin, this)
  }

  private onReconnected(): void {
    this.isComingBack = true
  }

  /** The idle battle that was fought meanwhile counts for nothing: its wave begins anew. */
  private onLogin(): void {
    if (this.isComingBack) {
      this.isComingBack = false
      zq.timer.scheduleOnce(() => zq.gms.dispatchEvent('ExpForceFight'), BACK_SECONDS)
    }
  }

  setDoneId(ids: readonly number[]): void {
    this.doneIds = new Set(ids)
  }

  isDone(id: number): boolean {
    return this.doneIds.has(id)
  }

  registerGuide(control: string, node: Node, _trigger = true, _options?: unknown): void {
    this.controls.set(control, node)
  }

  onClickGuideComp(_control: Node | Component): void {}

  triggerGuide(_id: number, _flag = true): boolean {
    return false
  }
}
