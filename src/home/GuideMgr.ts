import type { Component, Node } from '../engine'

/** The tutorial: which step the player is at, and which controls its steps may point at. */
export class GuideMgr {
  resumeGuideId = 0
  recDealy = false
  superJump = false
  private doneIds: ReadonlySet<number> = new Set()
  private readonly controls = new Map<string, Node>()
  readonly logic = { isFightQuickClick: false, openUICancleGuide() {}, triggerInGuajiGuide() {} }

  init(): void {}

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
