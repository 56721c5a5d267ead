import { BaseProxy } from '../app/BaseProxy'
import { models } from '../app/registry'

export class FriendProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(32002, (_, body) => models.FriendModel.setSlaveAndBZ(body))
  }

  /** Lets a servant go. */
  reqRelease(roleId: number | string): void {
    this.sendMsg(12004, { target_uid: roleId })
  }

  /** Asks for the player's servants and his overlord. */
  reqBZPetList(): void {
    this.sendMsg(12003, { msg: 1 })
  }
}
