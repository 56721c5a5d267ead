import { BaseModel } from '../app/BaseModel'
import type { BaseModuleData } from '../app/BaseModuleData'

export class FriendModel extends BaseModel {
  declare static readonly ins: FriendModel

  override getData(): BaseModuleData
  // biome-ignore lint/suspicious/noExplicitAny: lists of players by name
  override getData(list: string): any
  override getData(list?: string): unknown {
    return list === undefined ? super.getData() : []
  }

  /** The player's entry in one of the lists. */
  updatePlayerByUid(list: readonly { role_id: number | string }[], roleId: number | string) {
    return list.find((player) => String(player.role_id) === String(roleId))
  }

  /** Whether the stamina suffices to catch a servant. */
  checkPhysicalEnought(): boolean {
    return true
  }

  /** Whether there is a place for another servant. */
  checkEmpty(): boolean {
    return true
  }

  /** Slots count from 1. */
  checkSlaveOpen(_slot: number): boolean {
    return false
  }

  /** The fight that follows returns to the servants. */
  setEndJump(): void {}
}
