/*
 * Follows UnitHurtBehavior through a queue of entry indexes and applies one entry's statuses per
 * update. The node succeeds when the queue is empty and shares_H_com says that no more indexes
 * will come. Both nodes must look at the same moment of the bout, since an index means nothing
 * without its list.
 */
import { TaskStatus } from '../bt/constants'
import type { SharedBoolean, SharedNumber, SharedNumberArray } from '../bt/shared'
import type { LinkGroups } from '../scene/EFFECT_CONST'
import { FightBaseBeHavior } from './FightBaseBeHavior'
import { giveStatus, takeStatus } from './statuses'
import { entriesAt } from './UnitHurtBehavior'

/** Gives and takes the statuses of each entry after its hit has been shown. */
export class UnitBuffsBehavior extends FightBaseBeHavior {
  shared_H_D_indexs!: SharedNumberArray
  shares_H_com!: SharedBoolean
  shares_Back_com!: SharedNumber
  share_D_com!: SharedBoolean
  /** units that effects tie together */
  private links: LinkGroups = {}

  override onStart(): boolean {
    // A true left from an earlier moment would end the node on its first update.
    this.share_D_com.value = false
    this.links = {}
    return true
  }

  override onUpdate(): TaskStatus {
    if (this.guaJIEmyIsAllDie()) {
      return TaskStatus.Failure
    }
    const queue = this.shared_H_D_indexs.value
    const index = queue?.shift()
    if (index !== undefined) {
      const fight = this.getFightData()
      if (!fight) {
        return this.share_D_com.value ? TaskStatus.Success : TaskStatus.Failure
      }
      const entry = entriesAt(fight.getCurBoutInfo(), this.shares_Back_com.value)[index]
      // New statuses come before removed ones. A status may name its own slot; otherwise it
      // belongs to the entry's target.
      for (const status of entry?.addStatus ?? []) {
        giveStatus(this, status.idx ?? entry?.idx ?? 0, status, this.links)
      }
      for (const status of entry?.removeStatus ?? []) {
        takeStatus(this, status.idx ?? entry?.idx, status)
      }
    }
    // The flag alone is not enough, because shown entries may still wait in the queue.
    if (!queue?.length && this.shares_H_com.value) {
      this.share_D_com.value = true
    }
    return this.share_D_com.value ? TaskStatus.Success : TaskStatus.Running
  }

  override onEnd(): void {
    super.onEnd()
    this.shared_H_D_indexs.value = []
  }
}
