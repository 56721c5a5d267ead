import { BaseProxy } from '../app/BaseProxy'

export class FriendProxy extends BaseProxy {
  /** Lets a servant go. */
  reqRelease(roleId: number | string): void {
    this.sendMsg(12004, { target_uid: roleId })
  }
}
