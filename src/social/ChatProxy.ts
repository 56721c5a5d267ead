import { BaseProxy } from '../app/BaseProxy'

export class ChatProxy extends BaseProxy {
  /** Wears a chat bubble. */
  Req_Chat_Qipao_Use(code: number): void {
    this.sendMsg(12407, { code })
  }
}
