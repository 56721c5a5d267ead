import { Ask } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'

/** Requests about invitation codes. The results come with the module's values. */
export class OverseaProxy extends BaseProxy {
  reqInviteAward(code: string): void {
    this.sendMsg(Ask.useInviteCode, { code })
  }

  reqInviteTarget(): void {
    this.sendMsg(Ask.claimInviteAward, { msg: 1 })
  }
}
