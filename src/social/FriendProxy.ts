import { BaseProxy } from '../app/BaseProxy'

export class FriendProxy extends BaseProxy {
  /** Lets a servant go. */
  reqRelease(roleId: number | string): void {
    this.sendMsg(12004, { target_uid: roleId })
  }

  /** Asks for the list of servants. */
  reqBZPetList(): void {
    this.sendMsg(12003, { msg: 1 })
  }
}
