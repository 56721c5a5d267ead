/*
 * Asks the server for data with one fixed message.
 */
import { BaseProxy } from '../app/BaseProxy'

export class RuinsProxy extends BaseProxy {
  onReqData(): void {
    this.sendMsg(12310, { msg: 1 })
  }
}
