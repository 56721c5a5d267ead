import { BaseProxy } from '../../app/BaseProxy'

/** Invitation codes; what they bring comes with the module's values. */
export class OverseaProxy extends BaseProxy {
  reqInviteAward(code: string): void {
    this.sendMsg(20501, { code })
  }

  reqInviteTarget(): void {
    this.sendMsg(20502, { msg: 1 })
  }
}
